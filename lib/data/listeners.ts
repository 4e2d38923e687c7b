/** Those who want to hear of something. `listen` gives the function that ends it. */
export function createListeners<News extends unknown[] = []>() {
  const listeners = new Set<(...news: News) => void>();
  return {
    listen(listener: (...news: News) => void): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    tell(...news: News): void {
      for (const listener of listeners) listener(...news);
    },
  };
}
