import { readFile } from 'node:fs/promises';
import { resolve } from 'node:path';

const FOLDER = resolve(import.meta.dirname, 'images');

/** An image as the CMS's image service delivers it: in the width that is asked for, in its own otherwise. */
export async function readImageFile(fileName: string, width: string | null) {
  if (!/^[\w-]+\.svg$/.test(fileName)) return null;
  const image = await readFile(resolve(FOLDER, fileName), 'utf8').catch(() => null);
  return image && Number(width) > 0 ? scale(image, Number(width)) : image;
}

function scale(image: string, width: number) {
  return image.replace(/width="([\d.]+)" height="([\d.]+)"/, (_, ownWidth: string, ownHeight: string) => {
    const height = Math.round((width * Number(ownHeight)) / Number(ownWidth));
    return `width="${width}" height="${height}"`;
  });
}
