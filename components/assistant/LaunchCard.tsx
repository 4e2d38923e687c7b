import { useState } from 'react';

import { Chip, Row, T } from '@/components/ui';
import { entryOf } from '@/lib/assistant/entryOf';
import { moneySaid } from '@/lib/assistant/launch/moneySaid';
import type { LaunchCommand } from '@/lib/assistant/records';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { relDay, today } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';
import { useMoney } from '@/lib/format/useMoney';
import { OTHERS } from '@/lib/pessoal/categories';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { accounts } from '@/lib/pessoal/stores';

import { ConfirmCard } from './ConfirmCard';

type Props = {
  command: LaunchCommand;
  /** Gets what was entered, in words. */
  done: (text: string) => void;
  cancel: () => void;
};

/** An entry that was understood, and what can be put right before it is saved. */
export function LaunchCard({ command, done, cancel }: Props) {
  const money = useMoney();
  const { addTx } = usePessoal();
  const { isLocked } = useAreaLock();
  const open = accounts.use().items.filter(({ archived }) => !archived);
  const [accountId, setAccountId] = useState<string>();
  const account = open.find(({ id }) => id === accountId) ?? open[0];
  // What was changed holds for this sentence only: the next letter typed may make another command.
  const [changed, setChanged] = useState<LaunchCommand>();
  const launch = changed?.text === command.text ? changed : command;
  const change = (fields: Partial<LaunchCommand>) => setChanged({ ...launch, ...fields });
  const entry = entryOf(launch, account?.id ?? null, today());

  const save = () => {
    addTx(entry, 1, { keepScope: launch.scope !== command.scope });
    done(`Lançado: ${moneySaid(launch, money)}`);
  };
  return (
    <ConfirmCard
      title="Entendi um lançamento"
      what={`${launch.type === 'despesa' ? '−' : '+'} ${money(launch.amount)}`}
      details={detailsOf(command) + (command.date ? ` · ${relDay(entry.date)}` : '')}
      action={{ label: 'Lançar', icon: 'checkmark', onPress: save }}
      onCancel={cancel}
    >
      <Row>
        {TYPES.map(([type, label]) => (
          <Chip
            key={type}
            label={label}
            selected={type === launch.type}
            // A category of expenses is none of incomes.
            onPress={() => change({ type, category: type === command.type ? command.category : OTHERS })}
          />
        ))}
      </Row>
      <Row>
        {SCOPES.map(([scope, label]) => (
          <Chip
            key={scope}
            label={label}
            selected={scope === launch.scope}
            onPress={() => change({ scope })}
          />
        ))}
      </Row>
      {!isLocked('pessoal') && (
        <>
          {open.length > 1 && (
            <Row>
              {open.map(({ id, name }) => (
                <Chip key={id} label={name} selected={id === account?.id} onPress={() => setAccountId(id)} />
              ))}
            </Row>
          )}
          {open.length === 0 && (
            <T size={14} tone="muted">
              Você ainda não tem conta cadastrada; o lançamento entra sem conta.
            </T>
          )}
        </>
      )}
    </ConfirmCard>
  );
}

const TYPES = [
  ['despesa', 'Gasto'],
  ['receita', 'Receita'],
] as const;
const SCOPES = [
  ['pessoal', 'Casa'],
  ['negocio', 'Negócio'],
] as const;

const detailsOf = ({ description, category }: LaunchCommand): string =>
  fold(description) === fold(category) ? category : `${description} · ${category}`;
