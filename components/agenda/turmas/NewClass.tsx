/*
 * Form in a sheet for creating a class. Each input writes to the state of `useForm`, and the
 * button submits it through `readClass`, saves the result and gives the new id to the parent. Only
 * after that is the form cleared, the sheet closed and the toast shown.
 */
import { Button, Chip, ErrorText, Field, Row, Sheet, T } from '@/components/ui';
import { NEW_CLASS, readClass, WEEKDAYS } from '@/lib/agenda/turmas/classForm';
import { classGroups } from '@/lib/agenda/turmas/stores';
import { useForm } from '@/lib/form/useForm';
import { maskTime } from '@/lib/format/dates';
import { digits } from '@/lib/format/search';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

type Props = { visible: boolean; onClose: () => void; onCreated: (id: string) => void };

/** Keeps what was typed while it is closed. */
export function NewClass({ visible, onClose, onCreated }: Props) {
  const { save } = classGroups.use();
  const { show } = useToast();
  const { sp } = useTheme();
  const { form, errors, type, field, submit, reset } = useForm(NEW_CLASS, readClass);
  // Days are indexes into `WEEKDAYS`, kept in the order of tapping: from [1], tapping 3 gives [1,
  // 3], and tapping 1 then leaves [3]. A new array is built each time, so the form's state is not
  // changed in place.
  const toggle = (day: number) =>
    type(({ days }) => ({ days: days.includes(day) ? days.filter((one) => one !== day) : [...days, day] }));
  const create = async () => {
    // When `submit` does not succeed, the sheet stays open with its input. Resetting before this
    // point would lose what was typed.
    if (!(await submit((group) => onCreated(save(group).id)))) return;
    reset();
    onClose();
    show('Turma criada.');
  };
  return (
    <Sheet visible={visible} onClose={onClose} title="Nova turma">
      <Field {...field('name')} label="Nome" placeholder="Pilates das 18h" maxLength={80} />
      <T size={14} weight="600" style={{ marginBottom: 6 }}>
        Dias
      </T>
      <Row style={{ marginBottom: sp(14) }}>
        {WEEKDAYS.map((label, day) => (
          <Chip key={day} label={label} selected={form.days.includes(day)} onPress={() => toggle(day)} />
        ))}
      </Row>
      <ErrorText text={errors.days ?? ''} />
      <Field {...field('time', maskTime)} label="Horário" placeholder="18:00" keyboardType="number-pad" />
      <Field {...field('capacity', digits)} label="Vagas" keyboardType="number-pad" maxLength={3} />
      <Button icon="checkmark" label="Criar turma" onPress={create} />
    </Sheet>
  );
}
