import { Sheet } from '@/components/ui';
import type { Client } from '@/lib/data/records';

import { ClientFields } from './ClientFields';
import type { ClientFormProps } from './useClientForm';

type Props = ClientFormProps & {
  visible: boolean;
  /** Part of a screen, in place of a sheet of its own. */
  inline?: boolean;
};

/** Where a client is made or changed. It starts anew each time it is shown. */
export function ClientForm({ visible, inline, ...form }: Props) {
  const fields = visible && <ClientFields key={form.client?.id} {...form} />;
  if (inline) return fields;
  return (
    <Sheet visible={visible} title={formTitle(form.client)} onClose={form.onClose}>
      {fields}
    </Sheet>
  );
}

export const formTitle = (client?: Client | null): string => (client ? 'Editar cliente' : 'Novo cliente');
