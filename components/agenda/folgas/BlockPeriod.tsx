/*
 * Draws the form that closes the agenda for a period, and the button that closes it on the
 * national holidays. What is typed goes through `readDaysOff` when "Bloquear" is pressed, and the
 * result is handed to `block`. Both ways of blocking come from one `useDaysOff`, which is given
 * the navigation to visits already booked.
 */
import { router } from 'expo-router';
import { View } from 'react-native';

import { Button, Choices, Field, FieldRow, Panel } from '@/components/ui';
import { readDaysOff } from '@/lib/agenda/horarios/daysOff';
import { useDaysOff } from '@/lib/agenda/horarios/useDaysOff';
import { useForm } from '@/lib/form/useForm';
import { maskDateBR } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

const NEW = { label: 'Folga', start: '', end: '' };
/**
 * A tap on one of these writes the same `label` that the "Nome" field edits, so a ready name can
 * be taken or typed over.
 */
const NAMES = ['Folga', 'Férias', 'Feriado', 'Curso'];

/**
 * With an id this opens that visit; without one it falls back to the screen at `/turmas`.
 */
const openBooked = (id?: string) =>
  id ? router.push({ pathname: '/agendamento/[id]', params: { id } }) : router.push('/turmas');

/** Keeps clients away for a day or some weeks. */
export function BlockPeriod() {
  const { sp } = useTheme();
  const { block, addHolidays } = useDaysOff(openBooked);
  const { choice, field, submit } = useForm(NEW, readDaysOff);
  return (
    <Panel title="Bloquear período">
      <View style={{ marginBottom: sp(14) }}>
        <Choices {...choice('label')} options={NAMES.map((name) => [name, name])} />
      </View>
      <Field {...field('label')} label="Nome" maxLength={40} />
      <FieldRow style={{ alignItems: 'flex-start' }}>
        <Field
          {...field('start', maskDateBR)}
          label="De"
          placeholder="DD/MM/AAAA"
          keyboardType="number-pad"
        />
        <Field
          {...field('end', maskDateBR)}
          label="Até (opcional)"
          placeholder="DD/MM/AAAA"
          keyboardType="number-pad"
        />
      </FieldRow>
      <Button label="Bloquear" onPress={() => void submit(block)} style={{ marginBottom: sp(4) }} />
      <Button variant="ghost" label="Adicionar feriados nacionais" onPress={addHolidays} />
    </Panel>
  );
}
