import { getCurrentInstance, shallowRef } from 'vue'

export type DialogButton = 'affirm' | 'cancel'

/** What the two dialog styles share: opening, closing and the answer. */
export function useDialog(emit: (button: DialogButton) => void) {
  const isOpen = shallowRef(false)
  const instance = getCurrentInstance()
  let answer: ((button?: DialogButton) => void) | undefined

  /** Resolves when the dialog has closed: with the button that closed it, or with nothing (cross, mask). */
  function open() {
    isOpen.value = true
    answer?.()
    return new Promise<DialogButton | undefined>((resolve) => {
      answer = resolve
    })
  }

  function close(button?: DialogButton) {
    isOpen.value = false
    answer?.(button)
    answer = undefined
  }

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
