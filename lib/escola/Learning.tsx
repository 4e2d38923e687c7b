import { useEffect } from 'react';

import { mayNotify } from '@/native/notifications';

import { scheduleEduReminders } from './reminder';
import { useProgress } from './useProgress';

/** Keeps the invitation to the next lesson that of the person who is signed in. */
export function Learning() {
  const { ready, progress } = useProgress();
  const { done } = progress;
  // Opening the app is no moment to ask for a permission: the school asks.
  useEffect(() => void (ready && scheduleEduReminders(done, mayNotify)), [ready, done]);
  return null;
}
