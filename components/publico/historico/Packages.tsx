/*
 * Lists the packages in one card, each with its name, what is left, a bar for what is used and, if
 * there is one, the last valid day. `left` is shown as it comes in the portal, not worked out from
 * `used` and `total`, so the bar and the text agree only as far as the data does.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import { isoToBr } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import type { ClientPortal } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Card } from '../frame/Card';

type Sold = ClientPortal['packages'][number];

/** What the client has paid ahead, and what is left of it. */
export function Packages({ packages }: { packages: Sold[] }) {
  return (
    <Card style={{ gap: 18 }}>
      <T size={18} weight="800" heading={2}>
        Meus pacotes
      </T>
      {packages.map((sold, place) => (
        <Package key={place} sold={sold} />
      ))}
    </Card>
  );
}

function Package({ sold: { name, left, used, total, expires } }: { sold: Sold }) {
  const { c } = useTheme();
  // A divisor of at least 1 keeps a total of 0 from giving NaN, and the cap keeps the bar inside
  // its track: 3 of 10 gives 30, 12 of 10 gives 100, 0 of 0 gives 0.
  const percent = Math.min(100, (100 * used) / Math.max(1, total));
  return (
    <View style={{ gap: 6 }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 }}>
        <T weight="700" style={{ flexGrow: 1, flexShrink: 1 }}>
          {name}
        </T>
        <T weight="700" tone={left > 0 ? 'green' : 'muted'}>{`${left} de ${counted(total, 'restante')}`}</T>
      </View>
      <View
        role="progressbar"
        aria-label={`${used} de ${counted(total, 'sessão usada', 'sessões usadas')}`}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(percent)}
        style={{ height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: c.surface2 }}
      >
        <View style={{ width: `${percent}%`, height: 8, backgroundColor: c.accentInk }} />
      </View>
      {expires && (
        <T size={14} tone="muted">
          {`Válido até ${isoToBr(expires)}`}
        </T>
      )}
    </View>
  );
}
