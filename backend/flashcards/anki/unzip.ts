import { inflateRawSync } from 'node:zlib';

/** Gives a file of the archive; null when more than `maxBytes` come out. */
export type ReadZipped = (maxBytes: number) => Buffer | null;

/** The files of an archive by their names. What it says of their sizes is not believed; a broken one throws. */
export function unzip(archive: Buffer): Map<string, ReadZipped> {
  const end = archive.lastIndexOf(END_OF_DIRECTORY);
  const count = archive.readUInt16LE(end + 10);
  let entry = archive.readUInt32LE(end + 16);

  const files = new Map<string, ReadZipped>();
  for (let index = 0; index < count; index++) {
    if (archive.readUInt32LE(entry) !== DIRECTORY_ENTRY) throw new Error('Not a zip archive');
    const method = archive.readUInt16LE(entry + 10);
    const size = archive.readUInt32LE(entry + 20);
    const nameEnd = entry + 46 + archive.readUInt16LE(entry + 28);
    const place = archive.readUInt32LE(entry + 42);
    files.set(archive.toString('utf8', entry + 46, nameEnd), (maxBytes) => {
      const start = place + 30 + archive.readUInt16LE(place + 26) + archive.readUInt16LE(place + 28);
      return unpack(archive.subarray(start, start + size), method, maxBytes);
    });
    entry = nameEnd + archive.readUInt16LE(entry + 30) + archive.readUInt16LE(entry + 32);
  }
  return files;
}

const END_OF_DIRECTORY = Buffer.from('PK\u0005\u0006');
const DIRECTORY_ENTRY = 0x02014b50;
const STORED = 0;
const DEFLATED = 8;

function unpack(content: Buffer, method: number, maxBytes: number) {
  if (method === STORED) return content.length > maxBytes ? null : content;
  if (method !== DEFLATED) throw new Error(`Unknown compression ${method}`);
  try {
    return inflateRawSync(content, { maxOutputLength: maxBytes });
  } catch (error) {
    if ((error as { code?: unknown }).code === 'ERR_BUFFER_TOO_LARGE') return null;
    throw error;
  }
}
