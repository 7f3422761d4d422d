/** "#rrggbb" for what people write as a colour, with three or six digits; else nothing. */
export function parseHexColor(text: string) {
  const digits = /^#?([\da-f]{3}|[\da-f]{6})$/i.exec(text.trim())?.[1]?.toLowerCase();
  return digits && `#${digits.length === 3 ? digits.replaceAll(/./g, '$&$&') : digits}`;
}
