/*
 * Offers the changes to a class as a whole: one place fewer, one more, or its removal.
 */
import { Chip, DeleteButton, Row } from '@/components/ui';
import { placesByLink } from '@/lib/agenda/turmas/bookings';
import type { ClassGroup } from '@/lib/agenda/turmas/records';
import { classBookings, classGroups } from '@/lib/agenda/turmas/stores';
import { useEnrolment } from '@/lib/agenda/turmas/useEnrolment';
import { useRemove } from '@/lib/data/documents/useRemove';
import { today } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ClassActions({ group }: { group: ClassGroup }) {
  const remove = useRemove(classGroups);
  const { items: bookings } = classBookings.use();
  const { addPlaces } = useEnrolment(group.id);
  const { sp } = useTheme();
  // Only this group is passed in, so bookings are counted for it alone, with today as the day to
  // count from.
  const places = placesByLink({ groups: [group], bookings }, today());
  // The message is put together while the class still exists and handed to `remove`, so it can
  // tell how many booked places are affected.
  const told = places
    ? `Turma excluída. Atenção: ${counted(places, 'vaga reservada', 'vagas reservadas')} pelo link.`
    : 'Turma excluída.';
  return (
    <Row style={{ marginTop: sp(18) }}>
      <Chip label="− vaga" accessibilityLabel="Tirar uma vaga" onPress={() => addPlaces(-1)} />
      <Chip label="+ vaga" accessibilityLabel="Abrir mais uma vaga" onPress={() => addPlaces(1)} />
      <DeleteButton small label="Excluir turma" onPress={() => remove(group.id, told)} />
    </Row>
  );
}
