import { useEffect, useEffectEvent, useRef } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { useData } from '@/lib/data/records/DataProvider';
import { useNow } from '@/lib/format/useNow';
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
  useDayNotices();

  useEffect(() => void scheduleLocalPlans('bill-', billPlans(items, Date.now())), [items]);

  const planReminders = useEffectEvent(() =>
    scheduleLocalPlans('rem-', reminderPlans(reminders, Date.now())),
  );
  // That its time has come is no reason to plan a reminder again.
  const planned = JSON.stringify(reminders.map((reminder) => ({ ...reminder, firedAt: null })));
  useEffect(() => void planReminders(), [planned]);
  return null;
}

/** Notes of each reminder when its time has come. A browser announces nothing by itself, so the open page does. */
function useFiredReminders(): void {
  const now = useNow();
  const { reminders, patchReminder } = useReminders();
  const { show } = useToast();
  const fire = useEffectEvent((reminder: Reminder) => {
    patchReminder(reminder.id, { firedAt: now });
    if (!notificationsSupported) show(`Lembrete: ${reminder.text}`);
  });
  useEffect(() => dueNow(reminders, now).forEach(fire), [reminders, now]);
}

/** The notices of visits follow each change by themselves; they go when the person signs out, and come back with them. */
function useVisitNotices(userId?: string): void {
  const { appointments, clients } = useData();
  const cancelled = useRef(false);
  const plan = useEffectEvent(() => rescheduleAll(appointments, clients));
  useEffect(() => {
    if (userId && cancelled.current) void plan();
    if (!userId) void cancelAllNotices();
    cancelled.current = !userId;
    // A sync that was under way at the sign-out may still bring visits, and with each its notices.
  }, [userId, appointments]);
}
