import { existsSync, readdirSync } from 'node:fs'
import type { Plugin } from 'vite'

/** The chunks that the entry page needs, in the order in which they would ask for each other. */
const START = ['start', 'home']

/** Lets the browser fetch what the first screen needs at once, not one after the other. */
export function preloadFirstScreen(): Plugin {
  return {
    name: 'preload-first-screen',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle = {} }) {
        return Object.values(bundle).flatMap((file) => {
          if (file.type !== 'chunk' || !START.includes(file.name)) return []
          const styles = [...(file.viteMetadata?.importedCss ?? [])]
          return [
            { tag: 'link', attrs: { rel: 'modulepreload', crossorigin: true, href: `/${file.fileName}` } },
            ...styles.map((href) => ({
              tag: 'link',
              attrs: { rel: 'preload', as: 'style', crossorigin: true, href: `/${href}` },
            })),
          ]
        })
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
