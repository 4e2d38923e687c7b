/*
 * A form for a name, an optional phone number and a service, whose result is saved to the queue.
 * useForm holds what is typed and checks it with readWalkInForm, which knows the services of the
 * profile; add then saves, clears and closes in that order.
 */
import { Button, Chip, Field, Row, Sheet } from '@/components/ui';
import { useQueue } from '@/lib/agenda/fila/stores';
import { BLANK, readWalkInForm } from '@/lib/agenda/fila/walkInForm';
import { useForm } from '@/lib/form/useForm';
import { formatPhone } from '@/lib/format/phone';
import { useProfile } from '@/lib/perfil/ProfileProvider';

type Props = { visible: boolean; onClose: () => void };

/** Puts somebody into the queue who has asked at the reception. What was typed waits there when the sheet closes. */
export function AddSheet({ visible, onClose }: Props) {
  const { services } = useProfile().profile;
  const { save } = useQueue();
  // Lives outside the sheet's content and is cleared only after a successful save, which is why
  // closing keeps the entries. Tapping the selected service again sets it back to '', so the
  // choice can be undone.
  const { form, type, field, reset, submit } = useForm(BLANK, readWalkInForm(services));

  const add = async () => {
    // If submit doesn't succeed, the sheet stays open with what was typed.
    if (!(await submit(save))) return;
    reset();
    onClose();
  };
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      title="Adicionar à fila"
      footer={<Button label="Adicionar" onPress={() => void add()} />}
    >
      <Field {...field('name')} label="Nome" autoCapitalize="words" maxLength={80} autoFocus />
      <Field {...field('phone', formatPhone)} label="Telefone (opcional)" inputMode="tel" />
      {services.length > 0 && (
        <Row accessibilityLabel="Serviço">
          {services.map(({ id, name }) => (
            <Chip
              key={id}
              label={name}
              selected={form.service === name}
              onPress={() => type({ service: form.service === name ? '' : name })}
            />
          ))}
        </Row>
      )}
    </Sheet>
  );
}
