import { fetchWithPatience } from '@/lib/api/patience';

/** Lets the browser save what an address holds. Files of other origins have to be fetched to get a name. */
export async function saveFile(url: string, fileName: string) {
  const content = await fetchWithPatience(url)
    .then((response) => (response.ok ? response.blob() : null))
    .catch(() => null);
  if (content) saveContent(content, fileName);
  else follow(url, fileName, '_blank'); // an address that only opens must not take the page away
}

/** Saves what the page has made itself. */
export function saveContent(content: Blob, fileName: string) {
  const address = URL.createObjectURL(content);
  follow(address, fileName);
  setTimeout(() => URL.revokeObjectURL(address), SAVING_MS);
}

/** What has taken long to fetch is saved without a target only: Safari opens no window so long after a click. */
function follow(address: string, fileName: string, target = '') {
  const link = document.createElement('a');
  link.href = address;
  link.download = fileName;
  link.target = target;
  link.click();
}

const SAVING_MS = 40_000;
