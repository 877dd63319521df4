import { registerPlugin } from '@capacitor/core'

interface StatusBarPlugin {
  /** "DARK": white words, for dark ground. */
  setStyle: (look: { style: 'DARK' | 'LIGHT' }) => Promise<void>
}

const statusBar = registerPlugin<StatusBarPlugin>('StatusBar', {
  web: {
    // A browser takes words that can be read on this colour.
    async setStyle({ style }) {
      const colour = document.querySelector<HTMLMetaElement>('meta[name=theme-color]')
      if (colour) colour.content = style === 'DARK' ? '#111111' : '#ffffff'
    },
  } satisfies StatusBarPlugin,
})

/** The colour of time and battery above the page. */
export const setStatusBarText = (colour: 'black' | 'white') =>
  void statusBar.setStyle({ style: colour === 'white' ? 'DARK' : 'LIGHT' })
