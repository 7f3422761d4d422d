/**
 * Whether a key still belongs to a letter that is being put together. Of the Enter that confirms it, Safari tells so by
 * this old code alone.
 */
export function isComposing({ isComposing, keyCode }: KeyboardEvent) {
  return isComposing || keyCode === 229;
}
