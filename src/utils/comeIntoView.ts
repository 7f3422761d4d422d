/** As the `ref` of a message: the button that brought it about may stand at the far end of a long form. */
export function comeIntoView(message: Element | null) {
  message?.scrollIntoView({ block: 'nearest' });
}
