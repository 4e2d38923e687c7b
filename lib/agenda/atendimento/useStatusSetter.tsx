import { useOperations } from '@/lib/data/records/DataProvider';
import { useToast } from '@/lib/toast/useToast';
import { success, tap, warn } from '@/native/haptics';

import type { DayItem } from '../dayItems';
import { shortName } from '../painel/panelTexts';

import { applyPanelStatus, PANEL_LABEL, type PanelStatus } from './status';

/** Gives what moves a visit of the day from step to step, and offers to take it back. */
export function useStatusSetter(): (item: DayItem, next: PanelStatus) => Promise<void> {
  const { updateAppointment } = useOperations();
  const { show } = useToast();
  return async ({ a, client }, next) => {
    // A failure was told already.
    const change = await updateAppointment(a.id, applyPanelStatus(a, next)).catch(() => null);
    if (!change) return;
    (next === 'concluido' ? success : next === 'faltou' ? warn : tap)();
    show(`${shortName(client?.name)}: ${PANEL_LABEL[next]}.`, { about: a.id, undo: change.undo });
  };
}
