/*
 * Lists the notices scheduled on this device, reading them again whenever the appointments change.
 * The list passes through the area locks on each render, so locking an area hides its notices
 * without another read. A null list means that it is still loading, an empty one that there is
 * nothing to show.
 */
import { useEffect, useState } from 'react';

import { ListItem, Panel, T } from '@/components/ui';
import { areaOfNotice } from '@/lib/agenda/avisos/noticeTable';
import { listScheduled } from '@/lib/agenda/notifications';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { useData } from '@/lib/data/records/DataProvider';
import { useMoneyText } from '@/lib/format/useMoney';

const SHOWN = 20;

/** What this phone will announce, the soonest first. */
export function PlannedNotices() {
  const { appointments } = useData();
  const { isLocked } = useAreaLock();
  const moneyText = useMoneyText();
  const [planned, setPlanned] = useState<Awaited<ReturnType<typeof listScheduled>> | null>(null);
  useEffect(() => {
    // Keeps a slow answer to an earlier read from overwriting a later one, or from arriving after
    // unmount.
    let current = true;
    const show = (list: NonNullable<typeof planned>) => current && setPlanned(list);
    // A failed read ends as an empty list, so the loading text does not stay.
    listScheduled().then(show, () => show([]));
    return () => {
      current = false;
    };
  }, [appointments]);

  const isOpen = ({ id }: { id: string }) => {
    const area = areaOfNotice(id);
    // A notice that belongs to no area is shown whatever is locked.
    return !area || !isLocked(area);
  };
  // Filtered before it is cut, so hidden notices do not use up the 20 places.
  const shown = planned?.filter(isOpen).slice(0, SHOWN) ?? [];
  return (
    <Panel title="Lembretes agendados no celular">
      {shown.length === 0 && (
        <T size={14} tone="muted">
          {planned
            ? 'Nenhum lembrete agendado neste dispositivo (na versão web os lembretes ficam desativados).'
            : 'Carregando…'}
        </T>
      )}
      {shown.map(({ id, title, when }) => (
        <ListItem key={id} title={moneyText(title)} subtitle={when} wrap />
      ))}
    </Panel>
  );
}
