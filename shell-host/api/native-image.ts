/** A picture is kept as the PNG file that it came from. */
export const createImage = (png: Buffer) => ({
  toPNG: () => png,
  // A PNG file states its size in the first part, behind eight bytes of signature and eight of that part's head.
  getSize: () => ({ width: png.readUInt32BE(16), height: png.readUInt32BE(20) }),
});
