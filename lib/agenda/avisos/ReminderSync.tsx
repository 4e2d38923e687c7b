import { useEffect, useEffectEvent, useRef } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { useData } from '@/lib/data/records/DataProvider';
import { useNow, useToday } from '@/lib/format/useNow';
import { bills } from '@/lib/pessoal/stores';
import { useToast } from '@/lib/toast/useToast';

import { billPlans, dueNow, reminderPlans } from '../lembretes/plans';
import type { Reminder } from '../lembretes/records';
import { useReminders } from '../lembretes/RemindersProvider';
import {
  cancelAllNotices,
  notificationsSupported,
  rescheduleAll,
  scheduleLocalPlans,
} from '../notifications';

import { useDayNotices } from './useDayNotices';
import { useFirstNotice } from './useFirstNotice';

/** What came due while the page was closed is told at once, and has to fit into one message. */
const MOST_TOLD = 4;

/** Keeps what is announced in step with the records. */
export function ReminderSync() {
  useFiredReminders();
  return notificationsSupported && <OnPhone />;
}

/** A phone is silent once nobody is signed in. */
function OnPhone() {
  const { user } = useAuth();
  useVisitNotices(user?.id);
  useFirstNotice();
  return user && <Plans />;
}

function Plans() {
  const { reminders } = useReminders();
  const { items } = bills.use();
  const today = useToday();
  useDayNotices();

  useEffect(() => void scheduleLocalPlans('bill-', billPlans(items, Date.now())), [items, today]);

  const planReminders = useEffectEvent(() =>
    scheduleLocalPlans('rem-', reminderPlans(reminders, Date.now())),
  );
  // That its time has come is no reason to plan a reminder again.
  const planned = JSON.stringify(reminders.map((reminder) => ({ ...reminder, firedAt: null })));
  useEffect(() => void planReminders(), [planned, today]);
  return null;
}

/** Notes of each reminder when its time has come. A browser announces nothing by itself, so the open page does. */
function useFiredReminders(): void {
  const now = useNow();
  const { reminders, patchReminder } = useReminders();
  const { show } = useToast();
  const fire = useEffectEvent((due: readonly Reminder[]) => {
    for (const { id } of due) patchReminder(id, { firedAt: now });
    if (notificationsSupported || due.length === 0) return;
    const [shown, others] = [due.slice(0, MOST_TOLD), due.slice(MOST_TOLD)];
    const more = others.length > 0 ? `. E mais ${others.length} em Lembretes` : '';
    show(`Lembrete${due.length > 1 ? 's' : ''}: ${shown.map(({ text }) => text).join(' · ')}${more}`, {
      action: { label: 'Entendi', onPress: () => undefined, stays: true },
      outlasts: true,
    });
  });
  useEffect(() => fire(dueNow(reminders, now)), [reminders, now]);
}

/**
 * The notices of visits follow each change by themselves; they go when the person signs out, and come back with them. Only
 * the soonest visits have theirs, so each day brings others.
 */
function useVisitNotices(userId?: string): void {
  const { appointments, clients } = useData();
  const today = useToday();
  const plannedOn = useRef(today);
  const cancelled = useRef(false);
  const plan = useEffectEvent(() => rescheduleAll(appointments, clients));
  useEffect(() => {
    if (userId && (cancelled.current || plannedOn.current !== today)) void plan();
    plannedOn.current = today;
    if (!userId) void cancelAllNotices();
    cancelled.current = !userId;
    // A sync that was under way at the sign-out may still bring visits, and with each its notices.
  }, [userId, appointments, today]);
}
