import { existsSync, readFileSync } from 'node:fs';

type Size = { width: number; height: number };

/** A picture is kept as the PNG file that it came from. */
function createImage(png: Buffer) {
  return {
    toPNG: () => png,
    toDataURL: () => `data:image/png;base64,${png.toString('base64')}`,
    isEmpty: () => png.length === 0,
    // A PNG file states its size in the first part, behind eight bytes of signature and eight of that part's head.
    getSize: (): Size =>
      png.length ? { width: png.readUInt32BE(16), height: png.readUInt32BE(20) } : { width: 0, height: 0 },
  };
}

export const nativeImage = {
  createEmpty: () => createImage(Buffer.alloc(0)),
  createFromBuffer: createImage,
  createFromPath: (path: string) => createImage(existsSync(path) ? readFileSync(path) : Buffer.alloc(0)),
  createFromDataURL: (url: string) => createImage(Buffer.from(url.slice(url.indexOf(',') + 1), 'base64')),
};
