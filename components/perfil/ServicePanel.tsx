/*
 * Edits, creates or deletes a service of the profile. useForm holds what is typed and reads it
 * into `value`, which reaches saveService by two ways: the save button, through `submit`, and the
 * `keep` handle, which a parent calls. Deleting goes straight to the profile and offers an undo in
 * the toast.
 */
import { useImperativeHandle, type Ref } from 'react';
import { View } from 'react-native';

import { ChoiceField, DeleteButton, Field, Panel, SaveButtons } from '@/components/ui';
import { putBack } from '@/lib/clientes/placed';
import { useForm } from '@/lib/form/useForm';
import { durationLabel } from '@/lib/format/duration';
import { useSaveService } from '@/lib/loja/equipe/useSaveService';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { Service } from '@/lib/perfil/records';
import { durationsFor, formOf, readServiceForm, RETURN_DAYS } from '@/lib/perfil/serviceForm';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { ReturnDays } from './ReturnDays';
import { UsedProducts } from './UsedProducts';

type Props = {
  service?: Service;
  onClose: () => void;
  /** Saves what is typed, as far as it is a service, for a screen that is left by a button of its own. */
  keep?: Ref<() => void>;
};

/** The form of one service; without `service`, of a new one. */
export function ServicePanel({ service, onClose, keep }: Props) {
  const { profile, removeService, update } = useProfile();
  const { show } = useToast();
  const saveService = useSaveService();
  const { sp } = useTheme();
  const { form, value, choice, type, field, submit } = useForm(formOf(service), readServiceForm);

  // No dependency list is given, so the handle is renewed after each render and works with the
  // latest `value`. When the form does not read as a service, `value` is empty and the call saves
  // nothing; it neither closes the form.
  useImperativeHandle(keep, () => () => {
    if (value) saveService(value, service);
  });

  // The panel closes only when `submit` reports success; otherwise it stays open with what was
  // typed.
  const save = async () => {
    if (await submit((draft) => saveService(draft, service))) onClose();
  };
  const remove = (removed: Service) => {
    // The place has to be looked up before the removal, after which the id would no longer be
    // found. In a list of A, B and C, removing B remembers 1, and the undo gives that to putBack.
    const place = profile.services.findIndex(({ id }) => id === removed.id);
    removeService(removed.id);
    show('Serviço excluído.', {
      // The function form takes the list as it stands when undo is pressed, not the one this
      // render saw.
      undo: () => update(({ services }) => ({ services: putBack(services, place, removed) })),
    });
    onClose();
  };

  return (
    <View style={{ marginTop: sp(14) }}>
      <Panel title={service ? 'Editar serviço' : 'Novo serviço'}>
        <Field
          {...field('name')}
          label="Nome do serviço"
          placeholder="Ex.: Corte feminino"
          autoFocus={!service}
        />
        <Field {...field('price')} label="Preço padrão (R$)" placeholder="0,00" keyboardType="decimal-pad" />
        <ChoiceField
          {...choice('durationMin')}
          label="Duração (agenda online)"
          options={durationsFor(service).map((minutes) => [minutes, durationLabel(minutes)])}
        />
        <ReturnDays
          title="Cliente costuma voltar a cada"
          offered={RETURN_DAYS}
          otherLabel="Dias"
          form={form}
          onChange={type}
        />
        <UsedProducts used={form.products} onChange={(products) => type({ products })} />
        <SaveButtons label="Salvar serviço" onSave={save} onCancel={onClose} />
        {service && (
          <DeleteButton label="Excluir serviço" onPress={() => remove(service)} style={{ marginTop: 10 }} />
        )}
      </Panel>
    </View>
  );
}
