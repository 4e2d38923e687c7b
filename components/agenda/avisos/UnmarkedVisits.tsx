/*
 * Lists visits without an outcome, page by page, each with one button for a missed and one for a
 * completed visit. The list belongs to the parent: a button only changes the record, and the row
 * goes once the parent passes a list without that visit.
 */
import { View } from 'react-native';

import { Button, ListItem, Panel, ShowMore, usePaged } from '@/components/ui';
import { DoubleTapGuard } from '@/components/ui/DoubleTapGuard';
import { STATUS_LABEL, type Appointment } from '@/lib/data/records';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { useActions } from '../ActionsProvider';

const PAGE = 5;

/** Asks how visits went that nobody has marked; nothing without any. */
export function UnmarkedVisits({ visits }: { visits: readonly Appointment[] }) {
  // The page can stay at five rows while the list shrinks, say from 7 visits to 6. The guard
  // therefore gets the length of the whole list, which changes with every visit that leaves it.
  const { shown, rest } = usePaged(visits, PAGE);
  if (visits.length === 0) return null;
  return (
    <Panel title="Concluído ou faltou?">
      {/* A marked one leaves its place, and its buttons, to the next. */}
      <DoubleTapGuard shown={visits.length}>
        {shown.map((visit) => (
          <Unmarked key={visit.id} visit={visit} />
        ))}
      </DoubleTapGuard>
      <ShowMore {...rest} noun="horários" />
    </Panel>
  );
}

/**
 * A no-show is written directly by setStatus, while a completed visit goes through the shared
 * complete action; a press on the row itself opens the further actions.
 */
function Unmarked({ visit }: { visit: Appointment }) {
  const { nameOf, setStatus } = useData();
  const { complete, more } = useActions();
  const { sp } = useTheme();
  const money = useMoney();
  const { id, date, time, service, value } = visit;
  // Also part of both spoken labels, since the visible ones are the same on every visit.
  const name = nameOf(visit.clientId);
  return (
    <View style={{ marginBottom: sp(12) }}>
      <ListItem
        icon="agenda"
        title={`${relDay(date)} ${time} · ${name}`}
        subtitle={`${service} · ${money(value)}`}
        wrap
        last
        onPress={() => more(visit)}
      />
      <View style={{ flexDirection: 'row', gap: 10 }}>
        <Button
          small
          variant="secondary"
          label={STATUS_LABEL['No-show']}
          accessibilityLabel={`${name} faltou`}
          onPress={() => void setStatus(id, 'No-show')}
          style={{ flex: 1 }}
        />
        <Button
          small
          variant="success"
          icon="checkmark"
          label={STATUS_LABEL.Realizado}
          accessibilityLabel={`Concluído: ${name}`}
          onPress={() => void complete(visit)}
          style={{ flex: 1.5 }}
        />
      </View>
    </View>
  );
}
