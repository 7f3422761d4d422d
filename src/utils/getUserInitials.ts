/** Stands for a person without a picture. */
export function getUserInitials(name?: string | null, fallback?: string | null) {
  const words = (name ?? '').split(/\s+/).filter(Boolean);
  return words.slice(0, 2).map(firstLetter).join('') || firstLetter(fallback ?? '') || '?';
}

function firstLetter([letter = '']: string) {
  return letter.toUpperCase();
}
