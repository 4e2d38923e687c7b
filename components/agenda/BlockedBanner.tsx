import { T } from '@/components/ui';
import { blockedBy } from '@/lib/agenda/horarios/daysOff';
import type { Day } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { Warning } from './Warning';

/** Warns on a day off; shows nothing on other days. */
export function BlockedBanner({ date }: { date: Day }) {
  const period = blockedBy(useProfile().profile.timeOff, date);
  if (!period) return null;
  return (
    <Warning title={`Dia bloqueado: ${period.label}`}>
      <T size={14} tone="muted">
        Não aparece na agenda online. Ajuste em Ajustes › Folgas e férias.
      </T>
    </Warning>
  );
}
