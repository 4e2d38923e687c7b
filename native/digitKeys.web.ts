/** Hears digits and the backspace key from a keyboard, wherever its focus is. */
export function onDigitKeys(listener: (key: string) => void): () => void {
  const press = ({ key, ctrlKey, metaKey, altKey }: KeyboardEvent) => {
    if (/^(\d|Backspace)$/.test(key) && !ctrlKey && !metaKey && !altKey) listener(key);
  };
  window.addEventListener('keydown', press);
  return () => window.removeEventListener('keydown', press);
}
