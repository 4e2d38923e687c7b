/*
 * Lists the packages sold to one client and opens the form for a new one. usePackages gives the
 * records and works out sessions used and money due, and each row gets these as plain numbers. The
 * panel owns the form and whether it is open; saving, removing and receiving go through their
 * hooks.
 */
import { useState } from 'react';

import { InSight, Panel, T } from '@/components/ui';
import { NEW_PACKAGE, readPackage } from '@/lib/clientes/pacotes/packageForm';
import { usePackageOperations } from '@/lib/clientes/pacotes/usePackageOperations';
import { usePackages } from '@/lib/clientes/pacotes/usePackages';
import type { Client } from '@/lib/data/records';
import { useForm } from '@/lib/form/useForm';
import { useReceive } from '@/lib/negocio/receber/useReceive';

import { NewPackage } from './NewPackage';
import { PackageRow } from './PackageRow';

/** What the client has paid ahead. */
export function PackagePanel({ client }: { client: Client }) {
  const { ready, packages, used, due } = usePackages();
  const { savePackage, removePackage } = usePackageOperations();
  const receive = useReceive();
  const [isOpen, setOpen] = useState(false);
  // Here, and not in the form: what was typed is still there when it is opened again.
  const form = useForm(NEW_PACKAGE, (typed) => readPackage(client, typed));
  // Newest first. filter makes a new array, so sorting it in place leaves the shared list alone.
  const own = packages
    .filter(({ clientId }) => clientId === client.id)
    .sort((a, b) => b.createdAt - a.createdAt);

  // The form closes only on a truthy answer from submit; otherwise it stays open with what was
  // typed.
  const create = async () => {
    if (await form.submit(savePackage)) setOpen(false);
  };
  // Resets to the very values the form holds, so closing does not empty it.
  const cancel = () => {
    form.reset(form.form);
    setOpen(false);
  };
  return (
    <Panel
      title="Pacotes e mensalidades"
      action="Novo"
      onAction={ready && !isOpen ? () => setOpen(true) : undefined}
    >
      {ready && own.length === 0 && !isOpen && (
        <T size={14} tone="muted">
          Venda um pacote de sessões: cada atendimento realizado desconta uma sessão automaticamente.
        </T>
      )}
      {own.map((sold) => (
        <PackageRow
          key={sold.id}
          sold={sold}
          used={used(sold)}
          due={due(sold)}
          onReceive={() => void receive([{ kind: 'package', id: sold.id }])}
          onRemove={() => void removePackage(sold.id)}
        />
      ))}
      {isOpen && (
        <InSight>
          <NewPackage form={form} onCreate={create} onCancel={cancel} />
        </InSight>
      )}
    </Panel>
  );
}
