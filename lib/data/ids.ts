/** A new id for a record of any kind, in the form of a random UUID. */
export function uid(): string {
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (digit) =>
    (digit === 'x' ? random(16) : 8 + random(4)).toString(16),
  );
}

const random = (below: number): number => Math.floor(Math.random() * below);
