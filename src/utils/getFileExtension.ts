/** What follows the last dot, in lower case; without a dot, the whole name. */
export function getFileExtension(filename: string) {
  return filename.slice(filename.lastIndexOf('.') + 1).toLowerCase();
}
