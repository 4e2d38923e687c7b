/** A browser saves the file; the phone then offers what can open it. */
export async function shareFile(
  name: string,
  contents: string | Uint8Array<ArrayBuffer> | Blob,
  type: string,
  _title?: string,
): Promise<void> {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([contents], { type }));
  link.download = name;
  link.click();
  // Some browsers read the file a moment after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}
