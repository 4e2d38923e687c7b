/*
 * Shows one and the same client form either as a whole screen or in a sheet. Each of the two
 * wrappers calls `useClientForm` itself, so what was typed lives only as long as the wrapper is
 * mounted.
 */
import { SaveBar, SaveButtons, Screen, Sheet } from '@/components/ui';
import type { Client } from '@/lib/data/records';

import { ClientFields } from './ClientFields';
import { useClientForm, type ClientFormProps } from './useClientForm';

type Props = ClientFormProps & {
  visible: boolean;
  /** A whole screen, in place of a sheet over another one. */
  inline?: boolean;
};

/** Where a client is made or changed. It starts anew each time it is shown. */
export function ClientForm({ visible, inline, ...form }: Props) {
  // Hiding unmounts the form and drops its state; the key does the same when another client comes
  // while it is open. The sheet itself stays mounted and only its contents go.
  if (inline) return visible && <OnScreen key={form.client?.id} {...form} />;
  return (
    <Sheet visible={visible} title={formTitle(form.client)} onClose={form.onClose}>
      {visible && <InSheet key={form.client?.id} {...form} />}
    </Sheet>
  );
}

function OnScreen(props: ClientFormProps) {
  const form = useClientForm(props);
  // `save` is called through an arrow, so nothing the button passes on reaches it.
  return (
    <Screen
      {...formHeader(props.client)}
      bottomPad={24}
      fab={<SaveBar onSave={() => form.save()} onCancel={props.onClose} />}
    >
      <ClientFields isNew={!props.client} {...form} />
    </Screen>
  );
}

function InSheet(props: ClientFormProps) {
  const form = useClientForm(props);
  return (
    <>
      <ClientFields isNew={!props.client} {...form} />
      <SaveButtons onSave={() => form.save()} onCancel={props.onClose} />
    </>
  );
}

const formTitle = (client?: Client | null): string => (client ? 'Editar cliente' : 'Novo cliente');

/**
 * Null and undefined both count as a new client.
 */
export const formHeader = (client?: Client | null) => ({
  title: formTitle(client),
  subtitle: 'Só nome e WhatsApp são obrigatórios',
  back: true,
});
