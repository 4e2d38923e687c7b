import type { KeyListener } from './everyKey';

/** Hears each key before whatever has the focus. One that the listener says true to reaches nothing else. */
export function onEveryKey(listener: KeyListener): () => void {
  const press = (event: KeyboardEvent) => {
    const { key, repeat, ctrlKey, metaKey, altKey, timeStamp } = event;
    const isTyped = !repeat && !ctrlKey && !metaKey && !altKey;
    if (!listener(isTyped ? key : '', timeStamp, textNow())) return;
    event.preventDefault();
    event.stopPropagation();
  };
  window.addEventListener('keydown', press, true);
  return () => window.removeEventListener('keydown', press, true);
}

function textNow(): () => void {
  const field = document.activeElement;
  if (!(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) return () => undefined;
  const { value, selectionStart, selectionEnd } = field;
  return () => {
    // The toolkit takes no notice of a text that was set in the usual way.
    Object.getOwnPropertyDescriptor(Object.getPrototypeOf(field), 'value')?.set?.call(field, value);
    field.dispatchEvent(new Event('input', { bubbles: true }));
    if (selectionStart !== null) field.setSelectionRange(selectionStart, selectionEnd);
  };
}
