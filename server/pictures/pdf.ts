import { paperOf } from './documents'

/** As much as fits into a line. */
const LINE = /.{1,32}/gu

/** An agreement as a PDF file of one page, in the Chinese font that viewers bring along. */
export function pdfPage(name: string) {
  const { title, sections } = paperOf(name)
  const lines = sections.flatMap(([heading, words]) => ['', heading, ...(words.match(LINE) ?? [])])
  const text = [
    `BT /F 22 Tf 60 770 Td 26 TL <${hex(title)}> Tj /F 14 Tf`,
    ...lines.map((line) => `T* <${hex(line)}> Tj`),
    'ET',
  ].join('\n')
  return fileOf([
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${text.length}>>stream\n${text}\nendstream`,
    '<</Type/Font/Subtype/Type0/BaseFont/STSong-Light/Encoding/UniGB-UCS2-H/DescendantFonts[6 0 R]>>',
    '<</Type/Font/Subtype/CIDFontType0/BaseFont/STSong-Light/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 5>>/DW 1000>>',
  ])
}

const hex = (text: string) => Buffer.from(text, 'utf16le').swap16().toString('hex')

/** The objects with the table of where each one begins. */
function fileOf(objects: string[]) {
  let file = '%PDF-1.4\n'
  const starts = objects.map((object, index) => {
    const start = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(start).padStart(10, '0')} 00000 n \n`
  })
  const size = objects.length + 1
  return `${file}xref\n0 ${size}\n0000000000 65535 f \n${starts.join('')}trailer<</Size ${size}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`
}
