import { useMemo, useState } from 'react';

import { useAccount } from '@/lib/data/account';
import { useOperations } from '@/lib/data/records/DataProvider';
import { hasStartedAt } from '@/lib/data/records/startedAt';
import type { Day } from '@/lib/format/dates';
import { useToast } from '@/lib/toast/useToast';
import { success, tap, warn } from '@/native/haptics';

import type { DayItem } from '../dayItems';
import { readStarts, startsKey, withStart } from '../horarios/localStarts';
import { shortName } from '../painel/panelTexts';

import { applyPanelStatus, PANEL_LABEL, type LocalStarts, type PanelStatus } from './status';

const NONE: LocalStarts = {};

/** Moves the visits of a day from step to step. `local` goes to `dayItems`. */
export function useStatusSetter(date: Day): {
  local: LocalStarts;
  setStatus(item: DayItem, next: PanelStatus): Promise<void>;
} {
  const keys = useAccount()?.keys;
  const { updateAppointment } = useOperations();
  const { show } = useToast();
  const kept = useMemo(() => (keys && readStarts(keys, date)) ?? NONE, [keys, date]);
  const [changed, setChanged] = useState({ date, starts: kept });
  const starts = changed.date === date ? changed.starts : kept;

  const keep = (id: string, at: number | undefined) => {
    const next = withStart((keys && readStarts(keys, date)) ?? NONE, id, at);
    setChanged({ date, starts: next });
    keys?.set(startsKey(date), JSON.stringify(next)).catch(() => undefined);
  };

  return {
    local: hasStartedAt() ? NONE : starts,
    async setStatus({ a, client }, next) {
      const fields = applyPanelStatus(a, next);
      // A failure was told already.
      const change = await updateAppointment(a.id, fields).catch(() => null);
      if (!change) return;
      // The record has the start too, but loses it when it comes back from a backend that doesn't keep it.
      const isKeptHere = !hasStartedAt();
      if (isKeptHere) keep(a.id, next === 'atendimento' ? fields.startedAt : 0);

      (next === 'concluido' ? success : next === 'faltou' ? warn : tap)();
      show(`${shortName(client?.name)}: ${PANEL_LABEL[next]}.`, {
        about: a.id,
        async undo() {
          await change.undo();
          if (isKeptHere) keep(a.id, starts[a.id]);
        },
      });
    },
  };
}
