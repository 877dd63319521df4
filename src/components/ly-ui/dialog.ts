import { type Ref, getCurrentInstance, shallowRef, watch } from 'vue'

/**
 * A popup that answers whoever opened it: with a value, or with nothing when it was just closed. `answerOf`: the answer
 * of a popup that is closed without one.
 */
export function useAnswer<Answer>(isOpen: Ref<boolean> = shallowRef(false), answerOf?: () => Answer | undefined) {
  let resolveOpen: ((answer?: Answer) => void) | undefined

  /** Resolves when the popup has closed. */
  function open() {
    isOpen.value = true
    resolveOpen?.()
    return new Promise<Answer | undefined>((resolve) => {
      resolveOpen = resolve
    })
  }

  function close(answer = answerOf?.()) {
    resolveOpen?.(answer)
    resolveOpen = undefined
    isOpen.value = false
  }

  // Its owner may close it by its flag.
  watch(isOpen, (value) => value || close())

  return { isOpen, open, close }
}

export type DialogButton = 'affirm' | 'cancel'

/** What the two dialog styles share. Awaited, they answer with the button that closed them. */
export function useDialog(emit: (button: DialogButton) => void, show: Ref<boolean>) {
  /** The button whose work the owner has begun. */
  let pressed: DialogButton | undefined
  const answer = useAnswer<DialogButton>(show, () => pressed)
  const { isOpen, close } = answer
  const instance = getCurrentInstance()

  function open() {
    pressed = undefined
    return answer.open()
  }

  /** A caller that listens closes the dialog itself, often after a request; for one that awaits it closes here. */
  function affirm() {
    pressed = 'affirm'
    emit('affirm')
    if (!instance?.vnode.props?.onAffirm) close('affirm')
  }

  function cancel() {
    emit('cancel')
    close('cancel')
  }

  /** By a tap beside it, the cross or the back key. */
  function leave() {
    pressed = undefined
    close()
  }

  return { isOpen, open, close, leave, affirm, cancel }
}
