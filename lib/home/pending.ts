import type { SharedOrder } from '@/lib/loja/catalogo/sharedOrder';

/** A file for the statement import: where it lies, or what is in it. */
export type PendingFile = { name: string } & ({ uri: string } | { bytes: Uint8Array });

/** What another app has shared into this one. */
export interface SharedPayload {
  /** Media type, such as "text/plain". */
  type: string;
  text?: string;
  /** Address of the shared file. */
  file?: string;
  /** The file's own name, by which the statement import tells the kind. */
  name?: string;
}

/** Hands one thing to the screen that opens next: a new one takes its place, and it is given out once. */
function slot<Thing>() {
  let held: Thing | null = null;
  return {
    set(thing: Thing): void {
      held = thing;
    },
    take(): Thing | null {
      const thing = held;
      held = null;
      return thing;
    },
  };
}

export const { set: setPendingFile, take: takePendingFile } = slot<PendingFile>();
export const { set: setPendingOrder, take: takePendingOrder } = slot<SharedOrder>();
export const { set: setPendingShare, take: takePendingShare } = slot<SharedPayload>();
