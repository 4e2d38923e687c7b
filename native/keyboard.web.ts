/** As low as no phone's page is without a keyboard, unless it lies on its side. */
const LOW = 440;
/** By less a page gets shorter when the browser shows its address. */
const LEAST = 120;
/** From one field to the next the keyboard stays, and a tap ends where it began before anything moves. */
const PAUSE = 250;

const listeners = new Set<() => void>();
let isOpen = false;
/** The height of the page while nobody types. */
let whole = 0;

/** A browser doesn't tell of its keyboard: the page gets shorter while a field has the cursor. */
function look() {
  const height = window.visualViewport?.height ?? window.innerHeight;
  const isTyping = document.activeElement?.matches('input, textarea') ?? false;
  if (!isTyping) whole = height;
  const next = isTyping && height < Math.max(LOW, whole - LEAST);
  if (next === isOpen) return;
  isOpen = next;
  listeners.forEach((tell) => tell());
}

look();
window.addEventListener('resize', look);
document.addEventListener('focusin', look);
document.addEventListener('focusout', () => setTimeout(look, PAUSE));

export const isKeyboardOpen = (): boolean => isOpen;

/** Tells when it opens or closes; returns a function that stops listening. */
export function onKeyboard(tell: () => void): () => void {
  listeners.add(tell);
  return () => void listeners.delete(tell);
}
