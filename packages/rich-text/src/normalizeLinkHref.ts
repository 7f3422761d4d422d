/** What somebody typed as an address, as a link needs it; no address gives "". */
export function normalizeLinkHref(input: string) {
  const address = input.trim();
  return address === '' || /^(?:https?|mailto|tel):/i.test(address) ? address : `https://${address}`;
}
