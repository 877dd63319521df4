import { existsSync, readdirSync } from 'node:fs'
import type { Plugin } from 'vite'

/** The chunks that the entry page needs besides those of the entry script, the most urgent first. */
const START = ['rolldown-runtime', 'start', 'home']

/**
 * Lets the browser fetch what the first screen needs at once, not one after the other. It has few connections, so the
 * order counts: the entry script, which asks for the first rows, then what it starts.
 */
export function preloadFirstScreen(): Plugin {
  return {
    name: 'preload-first-screen',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle = {} }) {
        const chunks = Object.values(bundle)
          .flatMap((file) => (file.type === 'chunk' && START.includes(file.name) ? file : []))
          .toSorted((one, other) => START.indexOf(one.name) - START.indexOf(other.name))
        const styles = chunks.flatMap(({ viteMetadata }) => [...(viteMetadata?.importedCss ?? [])])
        const preload = (file: string, attrs: Record<string, string>) => ({
          tag: 'link',
          attrs: { ...attrs, crossorigin: true, href: `/${file}` },
          injectTo: 'head' as const,
        })
        return [
          ...chunks.map(({ fileName }) => preload(fileName, { rel: 'modulepreload' })),
          ...styles.map((file) => preload(file, { rel: 'preload', as: 'style' })),
        ]
      },
    },
  }
}

/** Vant's popups bring an icon font of 30 kB, of which we show no sign: our icons are drawn inline. */
export function leaveOutIconFont(): Plugin {
  return {
    name: 'leave-out-icon-font',
    enforce: 'pre',
    load: (id) => (id.endsWith('/vant/es/icon/index.css') ? '' : undefined),
  }
}

/** The style modules of all Vant controls. */
export function vantStyles() {
  const folder = 'node_modules/vant/es'
  return readdirSync(folder)
    .filter((control) => existsSync(`${folder}/${control}/style/index.mjs`))
    .map((control) => `vant/es/${control}/style/index`)
}
