const DIGITS = '零一二三四五六七八九'
const UNITS = ['', '十', '百', '千']
const SECTIONS = ['', '万', '亿', '万亿', '亿亿']

/** 10 is 一十, not 十. */
export function NumberToChinese(number: number): string {
  if (number === 0) return DIGITS[0]!
  let text = ''
  let needsZero = false
  for (let [rest, place] = [number, 0]; rest > 0; [rest, place] = [Math.floor(rest / 10_000), place + 1]) {
    const section = rest % 10_000
    if (needsZero) text = DIGITS[0] + text
    if (section) text = SectionToChinese(section) + SECTIONS[place] + text
    needsZero = section > 0 && section < 1000
  }
  return text
}

/** Up to four digits. Zeros at their end are not read, several in a row are read once. */
export function SectionToChinese(section: number): string {
  let text = ''
  for (let [rest, place] = [section, 0]; rest > 0; [rest, place] = [Math.floor(rest / 10), place + 1]) {
    const digit = rest % 10
    if (digit) text = DIGITS[digit]! + UNITS[place] + text
    else if (text && !text.startsWith(DIGITS[0]!)) text = DIGITS[0] + text
  }
  return text
}
