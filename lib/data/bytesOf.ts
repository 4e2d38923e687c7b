/** All that a stream brings. */
export async function bytesOf(stream: ReadableStream<Uint8Array>): Promise<Uint8Array<ArrayBuffer>> {
  const pieces: Uint8Array[] = [];
  const reader = stream.getReader();
  // The length is unknown until the stream ends, so the pieces are kept and joined once.
  for (let next = await reader.read(); !next.done; next = await reader.read()) pieces.push(next.value);
  return joined(pieces);
}

export function joined(pieces: Uint8Array[]): Uint8Array<ArrayBuffer> {
  // Pieces of 3 and 2 bytes make 5, the second starting at 3. No pieces make an empty array.
  const bytes = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0));
  let at = 0;
  for (const piece of pieces) {
    bytes.set(piece, at);
    at += piece.length;
  }
  return bytes;
}
