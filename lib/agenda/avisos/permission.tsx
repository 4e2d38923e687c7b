import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';

import { createListeners } from '@/lib/data/listeners';
import { TO_SETTINGS } from '@/lib/toast/toSettings';
import { useToast } from '@/lib/toast/useToast';
import { onForeground } from '@/native/foreground';
import { keyValue } from '@/native/keyValue';
import { ensurePermission as ask, mayNotify } from '@/native/notifications';

export const NOTICES_OFF =
  'Os avisos do Velmora estão desligados neste celular. Ligue em Ajustes do aparelho › Velmora › Notificações.';

/** The phone tells whether notices are allowed, not whether anybody was asked. */
const ASKED = 'notices_asked';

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

const planned = createListeners();

/** For the planner, which never asks: something that the person has noted down is to be announced. */
export const noticePlanned = planned.tell;

/** Asks for the permission when the first notice has been planned, whatever it is for. */
export function useFirstNotice(): void {
  const { show } = useToast();
  const askOnce = useEffectEvent(async () => {
    if (keyValue.get(ASKED) || (await mayNotify()) || keyValue.get(ASKED)) return;
    if (!(await ensurePermission())) show(NOTICES_OFF, TO_SETTINGS);
  });
  useEffect(() => planned.listen(() => void askOnce().catch(() => undefined)), []);

  useEffect(() => {
    const look = async () => note(!keyValue.get(ASKED) || (await mayNotify()));
    void look().catch(() => undefined);
    return onForeground((active) => void (active && look().catch(() => undefined)));
  }, []);
}

function note(isAllowed: boolean): void {
  if (off === !isAllowed) return;
  off = !isAllowed;
  tell();
}
