import { decode, isBlurhashValid } from 'blurhash';

const WIDTH = 32;
const pictures = new Map<string, string | undefined>();

/** A blurred preview of a picture as an address for images; none for a hash that makes no sense. */
export function blurHashToDataUrl(blurHash: string, aspectRatio = 1) {
  if (!pictures.has(blurHash)) pictures.set(blurHash, paint(blurHash, aspectRatio));
  return pictures.get(blurHash);
}

function paint(blurHash: string, aspectRatio: number) {
  if (!isBlurhashValid(blurHash).result) return;
  const canvas = document.createElement('canvas');
  canvas.width = WIDTH;
  canvas.height = Math.max(1, Math.round(WIDTH / aspectRatio));
  const context = canvas.getContext('2d');
  if (!context) return;
  const pixels = new Uint8ClampedArray(decode(blurHash, canvas.width, canvas.height));
  context.putImageData(new ImageData(pixels, canvas.width, canvas.height), 0, 0);
  return canvas.toDataURL();
}
