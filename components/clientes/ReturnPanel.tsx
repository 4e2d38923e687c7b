import { ListItem, Panel } from '@/components/ui';
import { followUpLabel, type ReturnInfo } from '@/lib/clientes/returnInfo';
import { useClientReturn } from '@/lib/clientes/useClientReturn';
import type { Client } from '@/lib/data/records';
import { fmtLong } from '@/lib/format/dates';

/** When the client is expected again. */
export function ReturnPanel({ client }: { client: Client }) {
  const info = useClientReturn(client);
  return (
    <Panel title="Próximo velmora">
      <ListItem
        icon="velmoras"
        title={info.due ? fmtLong(info.due) : 'Sem histórico ainda'}
        {...stateOf(info)}
        wrap
        last
      />
    </Panel>
  );
}

function stateOf(info: ReturnInfo) {
  if (info.hasFuture) return { subtitle: 'Já tem horário marcado', area: 'agenda' } as const;
  if (info.daysLeft === undefined) {
    return { subtitle: 'Marque um atendimento como Concluído', area: 'velmoras' } as const;
  }
  return { subtitle: followUpLabel(info), area: info.daysLeft < 0 ? 'cobrancas' : 'velmoras' } as const;
}
