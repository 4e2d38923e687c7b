/*
 * Lists the people who are waiting on the day panel, first those with a booked time who have
 * arrived, then the walk-in queue. Both come from the day that is passed in and are drawn as the
 * same kind of row. Only a booked arrival gets a button, which sets its appointment to
 * "atendimento".
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Nothing, T } from '@/components/ui';
import { statusStyle } from '@/lib/agenda/atendimento/status';
import { waits } from '@/lib/agenda/fila/queue';
import { waitLabel } from '@/lib/agenda/fila/waitLabel';
import type { PanelDay } from '@/lib/agenda/painel/usePanelDay';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { SmallBtn } from './buttons';
import { usePanelLook } from './look';
import { PanelCard } from './PanelCard';

/** Who is here: for a time that was booked, or without one. */
export function Arrivals({ day: { arrivals, queue, setStatus } }: { day: PanelDay }) {
  const { c, isDark } = useTheme();
  // A booked arrival may have no client, in which case nameOf is given undefined.
  const { nameOf, withService } = usePanelLook();
  const waitOf = waits(queue);
  // Both lists count, so 2 arrivals and 3 in the queue show 5, and the empty text appears only
  // when both are empty.
  const count = arrivals.length + queue.length;
  return (
    <PanelCard title="FILA DE CHEGADA" color={statusStyle(c, isDark).chegou.fg} count={count}>
      {count === 0 && <Nothing>Ninguém esperando. Quem chegar antes da hora aparece aqui.</Nothing>}
      {arrivals.map((item) => (
        <Waiting
          key={item.a.id}
          name={nameOf(item.client?.name)}
          about={withService(`Chegou · marcado ${item.a.time}`, item.a.service)}
        >
          <SmallBtn label="Iniciar" color={c.accent} onPress={() => void setStatus(item, 'atendimento')} />
        </Waiting>
      ))}
      {queue.map(({ id, name, service, status }) => {
        // Someone already called shows that instead of a wait. An id without an entry counts as a
        // wait of 0.
        const wait = status === 'chamado' ? 'chamado' : waitLabel(waitOf.get(id) ?? 0);
        return (
          <Waiting
            key={id}
            name={nameOf(name)}
            about={`${withService('Sem hora marcada', service)} · ${wait}`}
          />
        );
      })}
    </PanelCard>
  );
}

function Waiting({ name, about, children }: { name: string; about: string; children?: ReactNode }) {
  const { sp } = useTheme();
  // The text column takes the room that is left, so a long name wraps instead of pushing the
  // button out.
  return (
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: sp(12), paddingVertical: sp(4) }}>
      <View style={{ flex: 1 }}>
        <T size={18} weight="700">
          {name}
        </T>
        <T size={14} tone="muted">
          {about}
        </T>
      </View>
      {children}
    </View>
  );
}
