/*
 * Puts the server from `/server/index.ts` into Vite's middleware chain, for development and
 * preview alike. Requests whose path matches `PATHS` go to it and the others pass on to Vite.
 */
import { getRequestListener } from '@hono/node-server'
import { type Connect, type Plugin, runnerImport } from 'vite'
import type * as Server from './index'

/**
 * The last group demands a whole segment: `/store?x=1` matches, `/storefront` does not.
 */
const PATHS = /^\/(vorti|store|match\/api|file\/upload|upload|assets-host|map-service|simulated)(\/|\?|$)/

type ServerModule = typeof Server
type Answer = ReturnType<typeof getRequestListener>

/** Serves the stand-in server beside the app. In development it starts afresh when its code changes. */
export function standInServer(): Plugin {
  return {
    name: 'stand-in-server',
    configureServer({ middlewares, ssrLoadModule }) {
      middlewares.use(answerWith(() => ssrLoadModule('/server/index.ts') as Promise<ServerModule>))
    },
    async configurePreviewServer({ middlewares, config }) {
      const { module } = await runnerImport<ServerModule>('/server/index.ts', {
        root: config.root,
        resolve: { alias: config.resolve.alias },
      })
      // Preview loads the module once, so its server lasts until the process ends.
      middlewares.use(answerWith(async () => module))
    },
  }
}

function answerWith(load: () => Promise<ServerModule>): Connect.NextHandleFunction {
  let current: { createServer: ServerModule['createServer']; answer: Answer } | undefined
  return (request, response, next) => {
    if (!PATHS.test(request.url ?? '')) return next()
    load()
      .then(({ createServer }) => {
        // A reloaded module brings a new `createServer` function, which replaces the server and
        // its state; while the function is the same, requests share one server.
        if (current?.createServer !== createServer) {
          current = { createServer, answer: getRequestListener(createServer().fetch) }
        }
        return current.answer(request, response)
      })
      .catch(next)
  }
}
