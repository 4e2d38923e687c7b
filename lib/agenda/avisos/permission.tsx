import { useSyncExternalStore } from 'react';

import { createListeners } from '@/lib/data/listeners';
import { keyValue } from '@/native/keyValue';
import { ensurePermission as ask, mayNotify, notificationsSupported } from '@/native/notifications';

export const NOTICES_OFF =
  'Os avisos do Velmora estão desligados neste celular. Ligue em Ajustes do aparelho › Velmora › Notificações.';

/** The phone tells whether notices are allowed, not whether anybody was asked. */
const ASKED = 'notices_asked';
export const wasAsked = (): boolean => keyValue.get(ASKED) !== null;

let off = false;
const { listen, tell } = createListeners();
const areOff = () => off;

/** Has the person refused notices, or switched them off since? Then nothing may promise them. */
export const useNoticesOff = (): boolean => useSyncExternalStore(listen, areOff, areOff);

/** Asks the person, unless they allow notices already; true when they may be shown. */
export async function ensurePermission(): Promise<boolean> {
  await keyValue.set(ASKED, '1');
  const isAllowed = await ask();
  note(isAllowed);
  return isAllowed;
}

/** The person may have been in the phone's settings. */
export async function lookAtPermission(): Promise<void> {
  note(!wasAsked() || (await mayNotify()));
}

function note(isAllowed: boolean): void {
  // In a browser there is nothing that the person could switch on.
  const isOff = notificationsSupported && !isAllowed;
  if (off === isOff) return;
  off = isOff;
  tell();
}
