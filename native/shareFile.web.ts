/** A browser saves the file; the phone then offers what can open it. */
export async function shareFile(
  name: string,
  contents: string | Uint8Array<ArrayBuffer> | Blob,
  type: string,
  _title?: string,
): Promise<void> {
  const file = new File([contents], name, { type });
  if (isOnHomeScreen() && navigator.canShare?.({ files: [file] })) return offer(file);
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = name;
  link.click();
  // Some browsers read the file a moment after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

/** There an iPhone opens what is saved in place of the page, with no way back. */
const isOnHomeScreen = (): boolean => 'standalone' in navigator && navigator.standalone === true;

async function offer(file: File, isAsked = false): Promise<void> {
  try {
    await navigator.share({ files: [file] });
  } catch (error) {
    const { name } = error as Error;
    // The sheet opens only right after a tap, and some files take long to make.
    if (name === 'NotAllowedError' && !isAsked) return nextTap().then(() => offer(file, true));
    if (name !== 'AbortError') throw error; // who closes the sheet has done so on purpose
  }
}

/** Asks for a tap, wherever on the screen. */
function nextTap(): Promise<void> {
  const screen = document.createElement('button');
  screen.textContent = 'O arquivo está pronto. Toque para abrir.';
  screen.style.cssText =
    'position: fixed; inset: 0; z-index: 9999; border: 0; padding: 24px; font: 600 20px sans-serif; color: #fff; background: rgb(0 0 0 / 0.95)';
  document.body.append(screen);
  screen.focus();
  return new Promise((done) => {
    screen.onclick = () => {
      screen.remove();
      done();
    };
  });
}
