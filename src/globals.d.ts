/*
 * Types what templates use without an import: the members of `templateGlobals` and six names more.
 * These are types alone, so a name added here also needs its value given to the app.
 */
import type { formatDate, formatPrice } from '@/common/filters'
import type pattern from '@/common/pattern'
import type { uma } from '@/common/services'
import type sfx from '@/common/sfx'
import type { templateGlobals } from '@/libs/templateGlobals'
import type tool from '@/libs/tool'

type TemplateGlobals = typeof templateGlobals

/** What every template reaches by name: src/start.ts hands it to the app. */
declare module 'vue' {
  interface ComponentCustomProperties extends TemplateGlobals {
    $uma: typeof uma
    $sfx: typeof sfx
    $tool: typeof tool
    $pattern: typeof pattern
    formatDate: typeof formatDate
    formatPrice: typeof formatPrice
  }
}
