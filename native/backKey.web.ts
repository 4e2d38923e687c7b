/**
 * A browser's back button leaves the page first and tells of it afterwards. So while somebody waits for it, the page lies
 * in the history twice: the button leads from the upper entry, which is `held`, to the one `under` it, where nothing
 * changes but that they hear of it. The upper one goes soon after the last who waits.
 *
 * The router writes the history by itself and counts its entries, so what it asks for is done as if each page lay there
 * once.
 */
type State = { held?: number; under?: number } | null;

const { history } = window;
const push = history.pushState.bind(history);
const replace = history.replaceState.bind(history);
const go = history.go.bind(history);

/** A step in the history ends a way to another page that has just begun. So none follows at once on what somebody does. */
const PAUSE = 1_000;

const waiting: (() => void)[] = [];
/** The entry on show, as it was last written. */
let shown = entry();
/** Of the page whose upper entry lies ahead, since back has led away from it. */
let ahead: number | undefined;
/** A step takes a moment, and whatever else is asked of the history waits for its end. */
let step: 'ours' | 'asked' | 'leaving' | null = null;
const asked: (() => void)[] = [];
let timer: ReturnType<typeof setTimeout>;

/** While somebody waits for it, the browser's back button leads to them instead of leaving; the last one first. */
export function onBackKey(press: () => void): () => void {
  waiting.push(press);
  settleSoon();
  return () => {
    waiting.splice(waiting.indexOf(press), 1);
    settleSoon();
  };
}

history.pushState = (state: State, title, url) =>
  inTurn(() => {
    (isHeld() ? replace : push)(state, title, url);
    ahead = undefined;
  });
history.replaceState = (state: State, title, url) => inTurn(() => replace(marked(state), title, url));
history.go = (steps = 0) =>
  inTurn(() => {
    step = 'asked';
    go(steps < 0 && isHeld() ? steps - 1 : steps);
  });
window.addEventListener('popstate', arrive, true);
// Whoever touches the page again is still here: the link led to another app.
window.addEventListener('beforeunload', () => clearTimeout(timer));
window.addEventListener('pointerdown', settleSoon, true);
// A sheet may have been open when the page was loaded anew.
settleSoon();

function inTurn(change: () => void) {
  asked.push(change);
  goOn();
}

function goOn() {
  while (!step && asked.length > 0) {
    asked.shift()!();
    shown = entry();
  }
  settleSoon();
}

function settleSoon() {
  clearTimeout(timer);
  timer = setTimeout(settle, waiting.length > 0 ? 0 : PAUSE);
}

/** Lays the page there twice while somebody waits, and otherwise once. */
function settle() {
  if (step || isHeld() === waiting.length > 0) return;
  const page = pageOf(history.state) ?? Math.random();
  if (isHeld() || ahead === page) {
    step = 'ours';
    return go(isHeld() ? -1 : 1);
  }
  replace({ ...history.state, under: page }, '');
  push({ ...history.state, under: undefined, held: page }, '');
  shown = entry();
}

function arrive(event: PopStateEvent) {
  const { state, address } = shown;
  const isPressed = step === null;
  step = null;
  if (pageOf(state) !== undefined && pageOf(state) === pageOf(history.state)) {
    event.stopImmediatePropagation();
    // What was written to one of the two entries holds for both.
    replace(marked(state), '', address);
    if (!isHeld()) ahead = pageOf(state);
    if (!isHeld() && isPressed) (waiting.at(-1) ?? leave)();
  }
  shown = entry();
  goOn();
}

/** Back was pressed before the upper entry had gone. */
function leave() {
  step = 'leaving';
  go(-1);
  // Nothing comes where this was the first page.
  setTimeout(() => {
    if (step === 'leaving') step = null;
    goOn();
  }, PAUSE);
}

function entry() {
  return { state: history.state as State, address: location.href };
}

function isHeld(): boolean {
  return (history.state as State)?.held !== undefined;
}

function pageOf(state: State): number | undefined {
  return state?.held ?? state?.under;
}

/** What somebody writes to the entry on show, which stays the upper or lower one. */
function marked(state: State): State {
  const { held, under } = (history.state as State) ?? {};
  return pageOf({ held, under }) === undefined ? state : { ...state, held, under };
}
