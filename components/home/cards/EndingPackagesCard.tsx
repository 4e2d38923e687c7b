import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { usePackages } from '@/lib/clientes/pacotes/usePackages';
import { useData } from '@/lib/data/records/DataProvider';
import { fmtShort } from '@/lib/format/dates';

/** The packages whose clients should hear of a next one; nothing without any. */
export function EndingPackagesCard() {
  const { push } = useRouter();
  const { nameOf } = useData();
  const { ending, remaining } = usePackages();
  if (ending.length === 0) return null;
  return (
    <Panel title="Pacotes acabando">
      {ending.map((sold) => {
        const left = remaining(sold);
        const state =
          left === 0 ? 'terminou — ofereça a renovação' : `resta ${left} de ${sold.sessionsTotal}`;
        return (
          <ListItem
            key={sold.id}
            icon="cobrar"
            title={nameOf(sold.clientId)}
            subtitle={`${sold.name} · ${state}${sold.expiresOn ? ` · vence ${fmtShort(sold.expiresOn)}` : ''}`}
            wrap
            onPress={() => push({ pathname: '/cliente/[id]', params: { id: sold.clientId } })}
          />
        );
      })}
    </Panel>
  );
}
