/** Attributes that tell by ear what the grey shapes tell by eye. */
export function loadingRegion(label: string) {
  return { role: 'status', 'aria-busy': true, 'aria-label': label } as const;
}
