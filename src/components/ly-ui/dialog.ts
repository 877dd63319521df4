import { type Ref, getCurrentInstance, shallowRef } from 'vue'

/** A popup that answers whoever opened it: with a value, or with nothing when it was just closed. */
export function useAnswer<Answer>(isOpen: Ref<boolean> = shallowRef(false)) {
  let resolveOpen: ((answer?: Answer) => void) | undefined

  /** Resolves when the popup has closed. */
  function open() {
    isOpen.value = true
    resolveOpen?.()
    return new Promise<Answer | undefined>((resolve) => {
      resolveOpen = resolve
    })
  }

  function close(answer?: Answer) {
    isOpen.value = false
    resolveOpen?.(answer)
    resolveOpen = undefined
  }

  return { isOpen, open, close }
}

export type DialogButton = 'affirm' | 'cancel'

/** What the two dialog styles share. Awaited, they answer with the button that closed them. */
export function useDialog(emit: (button: DialogButton) => void, show: Ref<boolean>) {
  const { isOpen, open, close } = useAnswer<DialogButton>(show)
  const instance = getCurrentInstance()

  /** A caller that listens closes the dialog itself, often after a request; for one that awaits it closes here. */
  function affirm() {
    emit('affirm')
    if (!instance?.vnode.props?.onAffirm) close('affirm')
  }

  function cancel() {
    emit('cancel')
    close('cancel')
  }

  return { isOpen, open, close, affirm, cancel }
}
