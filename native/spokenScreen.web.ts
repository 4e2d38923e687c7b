/** What had the focus on each screen when it was left. */
const left = new Map<string, Element>();
const HEADING = 'h1, [role=heading][aria-level="1"]';
/** A screen may still be on its way, and wait for its records. */
const TRIES = [50, 200, 600, 1500];

/**
 * A browser tells nobody that a screen has taken the place of another: it gets its own title, and the focus goes to its
 * heading, or to where it was when the person comes back. Gives what is to be called when the screen is left.
 */
export function sayScreen(path: string): () => void {
  const note = ({ target }: FocusEvent) => {
    if (target instanceof Element && !target.matches(HEADING)) left.set(path, target);
  };
  const arrive = () => {
    const heading = [...document.querySelectorAll<HTMLElement>(HEADING)].filter(isSeen).at(-1);
    if (!heading) return;
    for (const timer of timers) clearTimeout(timer);
    document.title = `${heading.innerText.trim()} · Velmora`;
    document.addEventListener('focusin', note);
    // A field that asks to be filled in has it already.
    if (document.activeElement !== document.body && isSeen(document.activeElement)) return;
    const before = left.get(path);
    if (before instanceof HTMLElement && isSeen(before)) return before.focus({ preventScroll: true });
    heading.tabIndex = -1;
    heading.style.outline = 'none';
    heading.focus({ preventScroll: true });
  };
  const timers = TRIES.map((time) => setTimeout(arrive, time));
  return () => {
    for (const timer of timers) clearTimeout(timer);
    document.removeEventListener('focusin', note);
  };
}

function isSeen(element: Element | null): boolean {
  return Boolean(
    element?.checkVisibility({ visibilityProperty: true }) && !element.closest('[aria-hidden=true]'),
  );
}
