/** What had the focus on each screen when it was left. One that is no longer on the page would keep its whole screen. */
const left = new Map<string, WeakRef<Element>>();
const HEADING = 'h1, [role=heading][aria-level="1"]';

/**
 * A browser tells nobody that a screen has taken the place of another: it gets its own title, and the focus goes to its
 * heading, or to where it was when the person comes back. Gives what is to be called when the screen is left.
 */
export function sayScreen(path: string): () => void {
  const note = ({ target }: FocusEvent) => {
    if (target instanceof Element && !target.matches(HEADING)) left.set(path, new WeakRef(target));
  };
  let heading: HTMLElement | undefined;
  const arrive = () => {
    heading = [...document.querySelectorAll<HTMLElement>(HEADING)].filter(isSeen).at(-1);
    if (!heading) return wait(200);
    document.title = `${heading.innerText.trim()} · Velmora`;
    document.addEventListener('focusin', note);
    // A field that asks to be filled in has it already.
    if (document.activeElement !== document.body && isSeen(document.activeElement)) return;
    const before = left.get(path)?.deref();
    if (before instanceof HTMLElement && isSeen(before)) return before.focus({ preventScroll: true });
    heading.tabIndex = -1;
    heading.style.outline = 'none';
    heading.focus({ preventScroll: true });
  };
  let timer: ReturnType<typeof setTimeout>;
  const wait = (time: number) => void (timer = setTimeout(arrive, time));
  // While records are read, a screen may stand there under another heading.
  const changes = new MutationObserver(() => {
    if (!heading || heading.isConnected) return;
    heading = undefined;
    wait(50);
  });
  changes.observe(document.body, { childList: true, subtree: true });
  wait(50);
  return () => {
    clearTimeout(timer);
    changes.disconnect();
    document.removeEventListener('focusin', note);
  };
}

function isSeen(element: Element | null): boolean {
  return (
    element !== null &&
    element.getClientRects().length > 0 &&
    getComputedStyle(element).visibility === 'visible' &&
    !element.closest('[aria-hidden=true]')
  );
}
