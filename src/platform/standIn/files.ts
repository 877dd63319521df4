/** A browser keeps files among its downloads. */
export async function save({ name, dataUrl }: { name: string; dataUrl: string }) {
  const link = document.createElement('a')
  link.href = dataUrl
  link.download = name
  link.click()
}
