import { crc32 } from 'node:zlib';

export type ZipEntry = { path: string; content: Buffer };

/** An archive of files as they are, without compression: PDFs and pictures would not get smaller. */
export function zip(entries: readonly ZipEntry[], now = new Date()) {
  const files: Buffer[] = [];
  const directory: Buffer[] = [];
  let offset = 0;

  for (const { path, content } of entries) {
    const name = Buffer.from(path);
    const facts = Buffer.alloc(26);
    facts.writeUInt16LE(20, 0); // version needed
    facts.writeUInt16LE(0x0800, 2); // the name is UTF-8
    facts.writeUInt32LE(toDosTime(now), 6);
    facts.writeUInt32LE(crc32(content), 10);
    facts.writeUInt32LE(content.length, 14);
    facts.writeUInt32LE(content.length, 18);
    facts.writeUInt16LE(name.length, 22);

    const place = Buffer.alloc(14); // comment and disk stay 0
    place.writeUInt32LE(0o100644 * 0x1_0000, 6); // a file that its owner may write
    place.writeUInt32LE(offset, 10);
    files.push(signature(0x04034b50), facts, name, content);
    // Marked as made on Unix, or some programs read the names in an old alphabet.
    directory.push(signature(0x02014b50), Buffer.from([20, 3]), facts, place, name);
    offset += 4 + facts.length + name.length + content.length;
  }

  const size = directory.reduce((sum, part) => sum + part.length, 0);
  const end = Buffer.alloc(18);
  end.writeUInt16LE(entries.length, 4);
  end.writeUInt16LE(entries.length, 6);
  end.writeUInt32LE(size, 8);
  end.writeUInt32LE(offset, 12);
  return Buffer.concat([...files, ...directory, signature(0x06054b50), end]);
}

/** Local time in steps of two seconds, since 1980. */
function toDosTime(date: Date) {
  const time = (date.getHours() << 11) | (date.getMinutes() << 5) | (date.getSeconds() >> 1);
  const day = ((date.getFullYear() - 1980) << 9) | ((date.getMonth() + 1) << 5) | date.getDate();
  return day * 0x1_0000 + time;
}

function signature(value: number) {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32LE(value);
  return bytes;
}
