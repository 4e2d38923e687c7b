/*
 * Shows the weekly members and the numbered queue of a class, with a picker for adding clients.
 * The two lists let people go differently: a member is handed to `removeSoon` and disappears from
 * the list while leaving, whereas somebody waiting is removed directly. The picker passes its
 * choice to `enroll`, and its label tells whether a place is free.
 */
import { View } from 'react-native';

import { ClientPicker } from '@/components/clientes/ClientPicker';
import { T } from '@/components/ui';
import { spots } from '@/lib/agenda/turmas/classes';
import type { ClassGroup } from '@/lib/agenda/turmas/records';
import { useEnrolment } from '@/lib/agenda/turmas/useEnrolment';
import { useRemoval } from '@/lib/agenda/turmas/useRemoval';
import { useAgenda } from '@/lib/data/records/DataProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Heading } from './Heading';
import { PersonRow } from './PersonRow';

/** Who comes every week, who waits for a place, and the search that adds somebody. */
export function Enrolled({ group }: { group: ClassGroup }) {
  const { nameOf } = useAgenda();
  const { sp } = useTheme();
  const { enroll, remove } = useEnrolment(group.id);
  const { leaving, removeSoon } = useRemoval(group.id);
  // Hides members as soon as their removal is asked for, though the stored group may still hold
  // them. The picker's exclusions and the count of free places go by the stored group, so somebody
  // who is leaving is not offered there while still a member.
  const members = group.members.filter((id) => !leaving.includes(id));
  const called = (id: string) => nameOf(id, 'Cliente removido');
  return (
    <>
      <Heading>Inscritos</Heading>
      {members.length === 0 && <T tone="muted">Ninguém inscrito ainda.</T>}
      {members.map((id) => (
        <PersonRow
          key={id}
          text={called(id)}
          action="Remover"
          accessibilityLabel={`Remover ${called(id)} da turma`}
          onPress={() => removeSoon(id)}
        />
      ))}
      {group.wait.length > 0 && <Heading>Lista de espera</Heading>}
      {group.wait.map((id, place) => (
        <PersonRow
          key={id}
          text={`${place + 1}. ${called(id)}`}
          action="Tirar"
          accessibilityLabel={`Tirar ${called(id)} da espera`}
          onPress={() => remove(id)}
        />
      ))}
      <View style={{ marginTop: sp(12) }}>
        <ClientPicker
          adds
          value=""
          onChange={enroll}
          without={[...group.members, ...group.wait]}
          label={spots(group) > 0 ? 'Inscrever cliente' : 'Adicionar à espera'}
        />
      </View>
    </>
  );
}
