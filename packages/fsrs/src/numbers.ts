/** Rounds the exact binary value to eight decimals; scaling by 1e8 first would round some halves wrongly. */
export function round8(value: number) {
  return Number(value.toFixed(8));
}

export function clamp(value: number, lower: number, upper: number) {
  return Math.min(Math.max(value, lower), upper);
}
