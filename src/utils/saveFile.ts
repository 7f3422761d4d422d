/** Lets the browser save what an address holds. Files of other origins have to be fetched to get a name. */
export async function saveFile(url: string, fileName: string) {
  const content = await fetch(url)
    .then((response) => (response.ok ? response.blob() : null))
    .catch(() => null);
  const address = content ? URL.createObjectURL(content) : url;

  const link = document.createElement('a');
  link.href = address;
  link.download = fileName;
  link.target = '_blank'; // an address that only opens must not take the page away
  link.click();

  if (content) setTimeout(() => URL.revokeObjectURL(address), SAVING_MS);
}

const SAVING_MS = 40_000;
