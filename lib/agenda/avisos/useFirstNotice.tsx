import { useEffect, useEffectEvent } from 'react';

import { TO_SETTINGS } from '@/lib/toast/toSettings';
import { useToast } from '@/lib/toast/useToast';
import { onForeground } from '@/native/foreground';
import { mayNotify } from '@/native/notifications';

import { onPlanned } from '../notifications';

import { ensurePermission, lookAtPermission, NOTICES_OFF, wasAsked } from './permission';

/** Asks for the permission once the first notice has been planned, whatever it is for: the planner itself never asks. */
export function useFirstNotice(): void {
  const { show } = useToast();
  const askOnce = useEffectEvent(async () => {
    if (wasAsked() || (await mayNotify()) || wasAsked()) return;
    if (!(await ensurePermission())) show(NOTICES_OFF, TO_SETTINGS);
  });
  useEffect(() => onPlanned(() => void askOnce().catch(() => undefined)), []);

  useEffect(() => {
    const look = () => void lookAtPermission().catch(() => undefined);
    look();
    return onForeground((active) => active && look());
  }, []);
}
