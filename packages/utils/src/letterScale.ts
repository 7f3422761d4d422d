/** How much larger than usual the reader's browser shows letters. What is laid out for them needs as much more room. */
export function letterScale() {
  return (Number.parseFloat(getComputedStyle(document.documentElement).fontSize) || 16) / 16;
}
