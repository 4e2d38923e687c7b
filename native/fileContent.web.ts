import type { FileContent } from './fileContent';

export async function readFile(uri: string): Promise<FileContent> {
  const blob = await (await fetch(uri)).blob();
  const text = await new Promise<string>((done, fail) => {
    const reader = new FileReader();
    reader.onload = () => done(String(reader.result));
    reader.onerror = () => fail(reader.error ?? new Error('The browser could not read the file'));
    reader.readAsDataURL(blob);
  });
  // The browser holds the file in memory for as long as its address is valid.
  URL.revokeObjectURL(uri);
  return { base64: text.slice(text.indexOf(',') + 1), type: blob.type };
}

export async function readBytes(uri: string): Promise<Uint8Array> {
  const bytes = await (await fetch(uri)).arrayBuffer();
  URL.revokeObjectURL(uri);
  return new Uint8Array(bytes);
}
