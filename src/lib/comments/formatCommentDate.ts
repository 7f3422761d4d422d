const format = new Intl.DateTimeFormat('de-DE', {
  day: '2-digit',
  month: 'short',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
});

/** Such as "21. Dez. 2026, 14:05 Uhr". */
export function formatCommentDate(date: Date) {
  return `${format.format(date)} Uhr`;
}
