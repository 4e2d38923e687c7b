/**
 * The address of the page on which a client pays a Pix code. The code stands in the fragment, which a browser
 * keeps to itself.
 */
export function payLink(publicBase: string, code: string): string {
  return `${publicBase.replace(/\/$/, '')}/pagar#${encodeURIComponent(code)}`;
}

/** The code in the fragment of a pay link; empty when it can't be read. */
export function codeFromHash(hash: string): string {
  try {
    return decodeURIComponent(hash.replace(/^#/, ''));
  } catch {
    return '';
  }
}
