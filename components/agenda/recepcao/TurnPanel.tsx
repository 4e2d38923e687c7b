/*
 * Shows who can take the next walk-in and lets the user choose another. The chips follow the
 * rotation's queue without those who are away. The selected chip is memberId, which can differ
 * from next once somebody has been picked.
 */
import { useRouter } from 'expo-router';

import { Chip, Panel, Row, T } from '@/components/ui';
import type { Serving } from '@/lib/agenda/fila/useServing';
import type { TurnEntry } from '@/lib/agenda/rotation';

/** Who serves the next one: whose turn it is, or somebody picked for once. */
export function TurnPanel({ serving: { rotation, memberId, pick } }: { serving: Serving }) {
  const router = useRouter();
  const { queue, next } = rotation;
  // Both marks can meet, as in "Name · vez (ocupado)". Being busy is only told here: the chip can
  // still be pressed.
  const labelOf = ({ id, name, busy }: TurnEntry) =>
    `${name}${id === next?.id ? ' · vez' : ''}${busy ? ' (ocupado)' : ''}`;
  return (
    <Panel title="Vez de quem atende" action="Rodízio" onAction={() => router.push('/rodizio')}>
      <T size={14} tone="muted" style={{ marginBottom: 10 }}>
        Ao tocar em Atender, o atendimento vai para:
      </T>
      <Row style={{ marginBottom: 6 }}>
        {queue
          .filter(({ away }) => !away)
          .map((entry) => (
            <Chip
              key={entry.id}
              label={labelOf(entry)}
              selected={entry.id === memberId}
              onPress={() => pick(entry.id)}
            />
          ))}
      </Row>
    </Panel>
  );
}
