/** Tells when the browser loses or finds its connection; returns a function that stops listening. */
export function onConnection(listener: (online: boolean) => void): () => void {
  const found = () => listener(true);
  const lost = () => listener(false);
  window.addEventListener('online', found);
  window.addEventListener('offline', lost);
  return () => {
    window.removeEventListener('online', found);
    window.removeEventListener('offline', lost);
  };
}
