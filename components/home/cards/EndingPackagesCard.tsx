/*
 * Lists the sold packages that usePackages counts as ending, five at first and the others through
 * ShowMore. Each row names the client and says what is left, and a tap opens that client.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel, ShowMore, usePaged } from '@/components/ui';
import { endText, isExpired, leftText } from '@/lib/clientes/pacotes/packageText';
import { usePackages } from '@/lib/clientes/pacotes/usePackages';
import { useData } from '@/lib/data/records/DataProvider';
import { fmtShort, type Day } from '@/lib/format/dates';

const SHOWN = 5;

/** The packages whose clients should hear of a next one; nothing without any. */
export function EndingPackagesCard({ today }: { today: Day }) {
  const { push } = useRouter();
  const { nameOf } = useData();
  const { ending, remaining } = usePackages();
  const { shown, rest } = usePaged(ending, SHOWN);
  if (ending.length === 0) return null;
  return (
    <Panel title="Pacotes acabando">
      {shown.map((sold) => {
        const left = remaining(sold);
        // The total is told only while the package is valid: with 2 of 10 left, " de 10" follows
        // the text for 2, and an expired one goes without it.
        const of = isExpired(sold, today) ? '' : ` de ${sold.sessionsTotal}`;
        // At 0 the offer of a renewal replaces both the count and the total.
        const state = left === 0 ? 'terminou — ofereça a renovação' : leftText(left) + of;
        return (
          <ListItem
            key={sold.id}
            icon="cobrar"
            title={nameOf(sold.clientId)}
            subtitle={`${sold.name} · ${state}${endText(sold, today, fmtShort)}`}
            wrap
            onPress={() => push({ pathname: '/cliente/[id]', params: { id: sold.clientId } })}
          />
        );
      })}
      <ShowMore {...rest} noun="pacotes" />
    </Panel>
  );
}
