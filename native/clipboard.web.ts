/** Browsers give a clipboard only to secure addresses; elsewhere the text is selected and copied as by hand. */
export async function copyText(text: string): Promise<boolean> {
  if (navigator.clipboard) await navigator.clipboard.writeText(text);
  else copySelected(text);
  return true;
}

/** Fails where the address is not secure, and where the person says no. */
export async function pasteText(): Promise<string> {
  return navigator.clipboard.readText();
}

function copySelected(text: string) {
  const field = document.createElement('textarea');
  field.value = text;
  field.style.position = 'fixed';
  document.body.append(field);
  field.select();
  const copied = document.execCommand('copy');
  field.remove();
  if (!copied) throw new Error('The browser copied nothing');
}
