import type { Component } from 'vue'
import { inTime } from './inTime'
import { openView, raiseLoading } from './layers'
import { forTap } from './lostCode'
import { noteUser } from './popups'

/**
 * Opens a full-screen view of the phone whose code is fetched first. It opens nothing for a page or a popup that the user
 * has left meanwhile. `isOptional`: a step under a mask; without its code the caller goes on, and the user hears nothing.
 */
export async function fetchView<Answer>(
  load: () => Promise<{ default: Component }>,
  props: object = {},
  { isOptional = false } = {},
) {
  const isHere = noteUser()
  const endLoading = isOptional ? raiseLoading() : undefined
  const { default: component } = await (isOptional ? inTime(load()) : forTap(load())).finally(endLoading)
  return isHere() ? openView<Answer>(component, props) : undefined
}
