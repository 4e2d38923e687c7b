/*
 * Lists today's order, with controls to move somebody in the fixed order and to mark them as away.
 * The rows come from queue, but the arrows rewrite cfg through moveInOrder, which works from
 * people, so a press need not change the places on show. The new settings go out through setCfg,
 * and the rows follow when new props come back.
 */
import { View } from 'react-native';

import { Badge, Button, Fill, IconButton, Panel, Row, T } from '@/components/ui';
import { BOLD, longestWord } from '@/components/ui/textWidth';
import { moveInOrder, toggleAway, type TurnEntry } from '@/lib/agenda/rotation';
import type { useRotation } from '@/lib/agenda/useRotation';
import { today } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = Pick<ReturnType<typeof useRotation>, 'cfg' | 'setCfg' | 'people' | 'queue'>;

/** Today's order. The arrows move somebody in the fixed one, which decides between equals. */
export function TurnOrder({ cfg, setCfg, people, queue }: Props) {
  return (
    <>
      <Panel title="Ordem de hoje">
        {queue.map((entry, place) => (
          <TurnRow
            key={entry.id}
            entry={entry}
            place={place + 1}
            last={place === queue.length - 1}
            onMove={(by) => setCfg(moveInOrder(cfg, people, entry.id, by))}
            onAway={() => setCfg(toggleAway(cfg, entry.id, today()))}
          />
        ))}
      </Panel>
      <T size={13} tone="muted">
        A ordem fixa decide o empate (no começo do dia). &quot;Fora hoje&quot; vale só para hoje.
      </T>
    </>
  );
}

type RowProps = {
  entry: TurnEntry;
  /**
   * Counts from 1 in today's order, not in the fixed one.
   */
  place: number;
  last: boolean;
  /**
   * -1 moves up and 1 moves down. The arrows stay active on the first and last rows as well,
   * because a place on show says nothing certain about the place in the fixed order.
   */
  onMove: (by: -1 | 1) => void;
  /**
   * One call for both directions: it marks as away or brings back, and the label of the button
   * follows away.
   */
  onAway: () => void;
};

/**
 * For somebody both busy and away the "Fora hoje" badge wins over "Ocupado", though the small text
 * still says "atendendo agora". The least width is reckoned from the longest word of the name at
 * size 16 in bold, so a name of several words may break between them.
 */
function TurnRow({ entry: { name, served, busy, away }, place, last, onMove, onAway }: RowProps) {
  const { c, sp } = useTheme();
  return (
    <View
      style={{
        gap: 8,
        paddingVertical: sp(12),
        borderBottomWidth: last ? 0 : 1,
        borderBottomColor: c.border,
      }}
    >
      <Row>
        <Fill least={16 * BOLD * longestWord(name)} style={{ alignItems: 'flex-start', gap: 4 }}>
          <T weight="700">{`${place}. ${name}`}</T>
          <T size={13} tone="muted">{`${served} hoje${busy ? ' · atendendo agora' : ''}`}</T>
          {away && <Badge label="Fora hoje" color={c.warn} />}
          {busy && !away && <Badge label="Ocupado" color={c.accentInk} />}
        </Fill>
        <Row style={{ marginLeft: 'auto' }}>
          <IconButton icon="chevron-up" label={`Subir ${name} na ordem fixa`} onPress={() => onMove(-1)} />
          <IconButton icon="chevron-down" label={`Descer ${name} na ordem fixa`} onPress={() => onMove(1)} />
        </Row>
      </Row>
      <Button
        small
        variant="ghost"
        label={away ? 'Voltou hoje' : 'Fora hoje'}
        accessibilityLabel={`${away ? 'Voltou' : 'Fora hoje'}: ${name}`}
        onPress={onAway}
        style={{ alignSelf: 'flex-start' }}
      />
    </View>
  );
}
