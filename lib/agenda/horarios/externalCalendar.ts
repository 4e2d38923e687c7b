import { backend } from '@/lib/data/sync/backend';
import { isNetErr, messageOf } from '@/lib/data/sync/netError';
import type { Tables } from '@/lib/database.types';
import { cut } from '@/lib/format/cut';

import { parseIcsBusy } from '../ics/busySpans';
import { deviceTz } from '../ics/wallTime';

type Row = Tables<'external_calendars'>;

/** What the backend knows of the calendar that the professional has elsewhere. */
export type ExternalCalendarLink = Pick<Row, 'url' | 'synced_at' | 'events' | 'error'>;

/** An address to read now and again, or the text of a file, which leaves a stored address as it is. */
export type CalendarSource = { url: string } | { text: string };

const HOUR = 60 * 60_000;
const DAY = 24 * HOUR;
const MOST_SPANS = 2500;

export async function loadExtCal(): Promise<ExternalCalendarLink | null> {
  const { data } = await backend
    .from('external_calendars')
    .select('url, synced_at, events, error')
    .maybeSingle();
  return data;
}

/** Puts the busy times of a calendar in the place of the last ones. Gives their number, or fails with the reason. */
export async function syncIcs(source: CalendarSource): Promise<number> {
  const user_id = await signedIn();
  const url = 'url' in source ? source.url : undefined;
  try {
    const text = 'url' in source ? await fetchIcs(source.url) : source.text;
    if (!text.includes('BEGIN:VCALENDAR')) throw new Error('o arquivo não é um calendário .ics');
    const now = Date.now();
    const p_spans = parseIcsBusy(text, deviceTz(), now - DAY, now + 180 * DAY, MOST_SPANS);
    const { error } = await backend.rpc('replace_external_busy', { p_spans, p_url: url });
    if (error) throw reasonOf(error);
    return p_spans.length;
  } catch (failure) {
    const error = cut(messageOf(failure), 200);
    await backend.from('external_calendars').upsert({ user_id, error, ...(url && { url }) });
    throw failure;
  }
}

/** Forgets the calendar; its busy times go with it. */
export async function clearIcs(): Promise<void> {
  const { error } = await backend
    .from('external_calendars')
    .delete()
    .eq('user_id', await signedIn());
  if (error) throw reasonOf(error);
}

export const STALE_AFTER = 3 * HOUR;

/** Reads the linked calendar again once it is stale. Gives when it was last read, or tried. */
export async function autoSyncIcs(): Promise<number> {
  const link = await loadExtCal();
  const readAt = Date.parse(link?.synced_at ?? '') || 0;
  if (link?.url && Date.now() - readAt <= STALE_AFTER) return readAt;
  // The reason of a failure is kept beside the link.
  if (link?.url) await syncIcs({ url: link.url }).catch(() => undefined);
  return Date.now();
}

async function signedIn(): Promise<string> {
  const { data } = await backend.auth.getSession();
  if (!data.session) throw new Error('entre na sua conta');
  return data.session.user.id;
}

const reasonOf = (error: Error): Error => (isNetErr(error) ? new Error('verifique a internet') : error);

/** The server reads it: browsers may not read the calendars of others. */
async function fetchIcs(url: string): Promise<string> {
  const { data, error } = await backend.functions.invoke<{ text?: string; error?: string }>('ics-fetch', {
    body: { url },
  });
  if (error || !data) throw new Error('não foi possível baixar o calendário');
  if (data.error) throw new Error(data.error);
  return data.text ?? '';
}
