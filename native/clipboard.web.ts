/** Browsers give a clipboard to secure addresses, and not always; else the text is selected and copied as by hand. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
  } catch {
    copySelected(text);
  }
  return true;
}

/** Fails where the address is not secure, and where the person says no. */
export async function pasteText(): Promise<string> {
  return navigator.clipboard.readText();
}

/** Nothing that takes the focus: an open sheet would take it back, and nothing be copied. */
function copySelected(text: string) {
  const shown = document.createElement('pre');
  shown.textContent = text;
  shown.style.position = 'fixed';
  document.body.append(shown);
  getSelection()?.selectAllChildren(shown);
  const copied = document.execCommand('copy');
  shown.remove();
  if (!copied) throw new Error('The browser copied nothing');
}
