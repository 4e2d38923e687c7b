import { TextLink } from '@/components/ui';
import { blockedBy } from '@/lib/agenda/horarios/daysOff';
import { fmtShort, type Day } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';

import { Warning } from './Warning';

/** Warns on a day off; shows nothing on other days. `later` are the further days of a series. */
export function BlockedBanner({ date, later = [] }: { date: Day; later?: Day[] }) {
  const { timeOff } = useProfile().profile;
  const blocked = [date, ...later].flatMap((day) => {
    const label = blockedBy(timeOff, day)?.label;
    return label ? (day === date ? label : `${label} (${fmtShort(day)})`) : [];
  });
  if (blocked.length === 0) return null;
  return (
    <Warning title={`Dia bloqueado: ${blocked.join(', ')}`}>
      <TextLink to="/ajustes/folgas" size={14}>
        Não aparece na agenda online. Ajuste em Ajustes › Folgas e férias.
      </TextLink>
    </Warning>
  );
}
