/**
 * Keeps the browser's back button from leaving the page at `path`, which is on show or about to be; whoever tries is
 * told of by `onLeave`. Gives the function that ends it.
 */
export function holdPage(path: string, onLeave: () => void): () => void {
  const isHeld = () => window.location.pathname === path && window.history.state?.held === true;
  const turnBack = (event: PopStateEvent) => {
    // The router hears nothing of it and keeps the screen.
    event.stopImmediatePropagation();
    if (isHeld()) return;
    window.history.forward();
    onLeave();
  };
  window.addEventListener('popstate', turnBack, true);
  // The page once more, as going back from its first entry may leave the app. By then the router has written its own.
  const again = setTimeout(() => {
    if (!isHeld()) window.history.pushState({ ...window.history.state, held: true }, '');
  }, 500);
  return () => {
    clearTimeout(again);
    window.removeEventListener('popstate', turnBack, true);
  };
}
