/**
 * Hides the rest of the page behind a view that covers it, so that nothing there is shown, read aloud or reached by the
 * keyboard. Returns what brings it back.
 */
export function aloneOnScreen(view: unknown): () => void {
  const rest = [...document.body.children].filter(
    (part): part is HTMLElement =>
      part instanceof HTMLElement && !part.contains(view as Node) && !part.inert && part.tagName !== 'SCRIPT',
  );
  const hide = (hidden: boolean) => {
    for (const part of rest) {
      part.inert = hidden;
      part.style.visibility = hidden ? 'hidden' : '';
    }
  };
  hide(true);
  return () => hide(false);
}
