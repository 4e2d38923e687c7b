import { createListeners } from '@/lib/data/listeners';

/** What a restore has to say. The screen that began it is gone by then: the next one takes it, once. */
let outcome: string | null = null;
const { listen, tell } = createListeners();

export function leaveOutcome(text: string): void {
  outcome = text;
  tell();
}

export const hasOutcome = (): boolean => outcome !== null;

/** Calls with an outcome that is there or comes; gives the function that ends it. */
export function onOutcome(take: (text: string) => void): () => void {
  const look = () => {
    if (outcome === null) return;
    const text = outcome;
    outcome = null;
    take(text);
  };
  look();
  return listen(look);
}
