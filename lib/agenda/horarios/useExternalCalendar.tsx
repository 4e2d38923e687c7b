/*
 * Keeps the state of one linked outside calendar for a screen. Importing by link, importing from a
 * file and disconnecting each hand their work to run, which clears the outcome, waits for the
 * work, turns its result or error into the new outcome, and then reloads the stored calendar
 * through take, as the first load does.
 */
import { useCallback, useEffect, useState } from 'react';

import { messageOf } from '@/lib/data/sync/netError';
import { pickText } from '@/lib/extrato/files';

import {
  clearIcs,
  loadExtCal,
  syncIcs,
  type CalendarSource,
  type ExternalCalendarLink,
} from './externalCalendar';

/** Of the last thing done; null while it runs and before anything was. */
export type Outcome = { message: string } | { error: string } | null;

/** The calendar that the professional has elsewhere, and the field for its address. */
export function useExternalCalendar() {
  const [calendar, setCalendar] = useState<ExternalCalendarLink | null>(null);
  const [link, setLink] = useState('');
  const [running, setRunning] = useState(false);
  const [outcome, setOutcome] = useState<Outcome>(null);

  const take = useCallback((loaded: ExternalCalendarLink | null) => {
    setCalendar(loaded);
    // Without a stored address the field keeps what was typed, so a failed first import doesn't
    // erase it.
    if (loaded?.url) setLink(loaded.url);
  }, []);
  useEffect(() => void loadExtCal().then(take), [take]);

  const run = async (work: () => Promise<string>) => {
    setRunning(true);
    setOutcome(null);
    try {
      setOutcome({ message: await work() });
    } catch (error) {
      setOutcome(failed(error));
    }
    setRunning(false);
    // Reached after a failure too, since the catch above swallows the error.
    take(await loadExtCal());
  };

  const bring = (source: CalendarSource) =>
    run(async () => {
      const events = await syncIcs(source);
      const brought = events === 1 ? 'compromisso importado' : 'compromissos importados';
      return `${events} ${brought}. Esses horários não aparecem na agenda online.`;
    });

  return {
    calendar,
    link,
    setLink,
    running,
    outcome,
    bringLink: () => bring({ url: link.trim() }),
    async bringFile() {
      // When picking fails, setOutcome returns undefined, so file is empty and no import starts.
      const file = await pickText().catch((error) => setOutcome(failed(error)));
      if (file) await bring({ text: file.text });
    },
    disconnect: () =>
      run(async () => {
        await clearIcs();
        // Needed because take never empties the field.
        setLink('');
        return 'Agenda externa removida.';
      }),
  };
}

const failed = (error: unknown): Outcome => ({ error: `Não deu certo: ${messageOf(error)}` });
