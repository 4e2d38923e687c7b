import { View } from 'react-native';

import { T } from '@/components/ui';
import { blockedBy } from '@/lib/agenda/daysOff';
import type { Day } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Warns on a day off; shows nothing on other days. */
export function BlockedBanner({ date }: { date: Day }) {
  const { c, sp } = useTheme();
  const period = blockedBy(useProfile().profile.timeOff, date);
  if (!period) return null;
  return (
    <View
      role="alert"
      style={{
        gap: 2,
        padding: sp(14),
        marginBottom: sp(14),
        borderRadius: 14,
        borderWidth: 1,
        borderColor: `${c.warn}55`,
        backgroundColor: c.warnSoft,
      }}
    >
      <T size={15} weight="800" tone="warn">
        {`Dia bloqueado: ${period.label}`}
      </T>
      <T size={13} tone="muted">
        Não aparece na agenda online. Ajuste em Ajustes › Folgas e férias.
      </T>
    </View>
  );
}
