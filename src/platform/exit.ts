import { registerPlugin } from '@capacitor/core'

interface AppPlugin {
  exitApp: () => Promise<void>
}

const program = registerPlugin<AppPlugin>('App', {
  // The page host has already gone back to what the browser showed before.
  web: { exitApp: async () => {} } satisfies AppPlugin,
})

/** Ends the app, where the phone allows that. */
export const exitApp = () => void program.exitApp()
