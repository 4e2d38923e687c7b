/*
 * Records a sale on credit from an understood sentence. The client comes from the command or,
 * where it names none, from a picker inside the card. Confirming makes a sale with the method
 * fiado and hands the caller a sentence about it together with a function that cancels that same
 * sale.
 */
import { useState } from 'react';

import { ClientPicker } from '@/components/clientes/ClientPicker';
import type { LaunchCommand } from '@/lib/assistant/records';
import { useData } from '@/lib/data/records/DataProvider';
import { relDay } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import { useLoja } from '@/lib/loja/LojaProvider';

import { ConfirmCard } from './ConfirmCard';

type Props = {
  command: LaunchCommand;
  /** Gets what was sold, in words, and the way back. */
  done: (text: string, undo: () => void) => void;
  cancel: () => void;
};

/** Sold, but not paid: a debt of the client. Entered as an income, it would be money that nobody has. */
export function CreditCard({ command, done, cancel }: Props) {
  const { clientById } = useData();
  const { sell, cancelSale, ready } = useLoja();
  const { amount, description, date } = command;
  const [chosen, choose] = useState('');
  // A client in the command goes before a chosen one, and the picker is hidden in that case. Until
  // one is found the button stays disabled and save returns early.
  const client = clientById(command.clientId ?? chosen);
  const save = () => {
    if (!client) return;
    // One item carries the whole amount: for 30 it is qty 1 at price 30 with no discount, whatever
    // number of pieces the description mentions.
    const item = { productId: '', name: description, qty: 1, price: amount, cost: 0 };
    const sale = sell({ items: [item], discount: 0, method: 'fiado', clientId: client.id, date });
    done(`Fiado anotado: ${client.name} deve ${brl(amount)}.`, () => cancelSale(sale));
  };
  return (
    <ConfirmCard
      title="Entendi uma venda fiado"
      what={brl(amount)}
      details={[client?.name, description, date && relDay(date)].filter(Boolean).join(' · ')}
      action={{ label: 'Anotar fiado', icon: 'checkmark', onPress: save, disabled: !client || !ready }}
      onCancel={cancel}
    >
      {!command.clientId && (
        <ClientPicker adds label="Quem ficou devendo?" value={chosen} onChange={choose} />
      )}
    </ConfirmCard>
  );
}
