import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import Icons from 'unplugin-icons/vite'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { designLengths } from './tools/designLengths.ts'
import { olderPhones } from './tools/olderPhones.ts'
import { nameStandInValues } from './tools/standInValues.ts'
import { leaveOutIconFont, preloadFirstScreen, vantStyles } from './tools/quickStart.ts'
import { standInServer } from './server/vite.ts'

export default defineConfig({
  plugins: [
    vue({ features: { optionsAPI: false } }),
    Icons({ compiler: 'vue3', scale: 1 }),
    // Our own components are imported by file, so that a reader finds them.
    Components({ dirs: [], dts: false, resolvers: [VantResolver()] }),
    leaveOutIconFont(),
    preloadFirstScreen(),
    standInServer(),
    nameStandInValues(),
  ],
  resolve: {
    alias: {
      '@': fileURLToPath(new URL('src', import.meta.url)),
      '#server': fileURLToPath(new URL('server', import.meta.url)),
    },
  },
  // Named only by templates, or loaded late: without these a first visit in development would reload the page.
  optimizeDeps: { include: ['vant/es', ...vantStyles(), 'dompurify'] },
  css: { postcss: { plugins: [designLengths(), olderPhones()] } },
  build: {
    // Android web view 92 and iOS 15.4; what these lack comes from src/olderPhones.ts.
    target: 'es2021',
    cssTarget: ['chrome92', 'ios15.4'],
    rolldownOptions: {
      output: {
        codeSplitting: {
          // Each with all that it imports: the first screen takes a few files in place of forty. The entry script waits
          // for `first` alone.
          groups: [
            { name: 'first', test: /src\/(firstQuestions|platform\/phoneFrame)\.ts$/, priority: 3 },
            { name: 'start', test: /src\/start\.ts$/, priority: 2 },
            { name: 'home', test: /src\/pages\/home\/home\.vue$/, priority: 1 },
          ],
        },
      },
    },
  },
  test: {
    environment: 'jsdom',
    // Each file for itself, but in a process that is used again: a new one for each costs four times as much.
    pool: 'vmForks',
    include: ['src/**/*.test.ts', 'server/**/*.test.ts', 'tools/**/*.test.ts'],
    server: { deps: { inline: ['vant'] } },
    env: { TZ: 'Asia/Shanghai' },
    restoreMocks: true,
    testTimeout: 20_000,
    hookTimeout: 20_000,
    retry: process.env.CI ? 1 : 0,
  },
})
