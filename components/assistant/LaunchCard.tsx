/*
 * Shows an understood expense or income and lets type, scope and source be corrected before it is
 * saved. The corrections are laid over the command as a changed copy, and both the amount shown
 * and the entry to be saved are derived from that copy at each render. Saving passes the entry on
 * and reports it in words. Where the source is a card without a known id, saving waits until one
 * is chosen.
 */
import { useState } from 'react';

import { Button, Chip, Row, T } from '@/components/ui';
import { entryOf } from '@/lib/assistant/entryOf';
import { moneySaid } from '@/lib/assistant/launch/moneySaid';
import type { LaunchCommand, MoneySource } from '@/lib/assistant/records';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { relDay, today } from '@/lib/format/dates';
import { fold } from '@/lib/format/search';
import { useMoney } from '@/lib/format/useMoney';
import { OTHERS } from '@/lib/pessoal/categories';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useAccountOptions, useCardOptions } from '@/lib/pessoal/useOptions';

import { ConfirmCard } from './ConfirmCard';

type Props = {
  command: LaunchCommand;
  /** Gets what was entered, in words. */
  done: (text: string) => void;
  /** Where it may be for what a client owes. */
  owed?: { label: string; onPress: () => void };
  /** What is better done before. */
  warning?: string;
  cancel: () => void;
};

/** An entry that was understood, and what can be put right before it is saved. */
export function LaunchCard({ command, done, owed, warning, cancel }: Props) {
  const money = useMoney();
  const { addTx } = usePessoal();
  const { isLocked } = useAreaLock();
  const [accounts, allCards] = [useAccountOptions(), useCardOptions()];
  // What was changed holds for this sentence only: the next letter typed may make another command.
  const [changed, setChanged] = useState<LaunchCommand>();
  // The sentence serves as the key of the corrections. If one is made for "gastei 30" and the text
  // becomes "gastei 300", the texts differ and the new command counts again, with no effect needed
  // to reset the state.
  const launch = changed?.text === command.text ? changed : command;
  // Builds on launch and not on command, so a second correction keeps the first: changing the
  // scope after the type leaves both changed.
  const change = (fields: Partial<LaunchCommand>) => setChanged({ ...launch, ...fields });
  const cards = launch.type === 'despesa' ? allCards : [];
  // What came in goes to no card, also where one was chosen before.
  const chosen = launch.source?.kind === 'card' && cards.length === 0 ? undefined : launch.source;
  // Read from chosen and not from launch.source, so a card that was dropped because the entry
  // became an income no longer counts.
  const onCard = chosen?.kind === 'card';
  // Without a source the first account is taken. For a card nothing is assumed: if the sentence
  // said card but not which, source stays undefined, no chip is selected, and the button is
  // disabled until one is tapped.
  const source = chosen?.id ?? (onCard ? undefined : accounts[0]?.[0]);
  // The id goes either into the place of the account or into that of the card, and the other gets
  // null. With no account at all both are null, and the entry is saved without one.
  const entry = entryOf(launch, onCard ? null : (source ?? null), today(), onCard ? source : null);

  const save = () => {
    // keepScope is true just when the scope now differs from the one understood. Tapping Negócio
    // and then the original Casa again makes it false.
    addTx(entry, launch.parts, { keepScope: launch.scope !== command.scope });
    done(`Lançado: ${moneySaid(launch, money)}`);
  };
  return (
    <ConfirmCard
      title="Entendi um lançamento"
      what={`${launch.type === 'despesa' ? '−' : '+'} ${money(launch.amount)}`}
      details={detailsOf(command) + (command.date ? ` · ${relDay(entry.date)}` : '')}
      action={{ label: 'Lançar', icon: 'checkmark', onPress: save, disabled: onCard && !source }}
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
          {(accounts.length > 1 || cards.length > 0) && (
            <Row>
              {[...accounts.map(asSource('account')), ...cards.map(asSource('card'))].map(
                ({ label, ...one }) => (
                  <Chip
                    key={one.id}
                    label={label}
                    selected={one.id === source}
                    onPress={() => change({ source: one })}
                  />
                ),
              )}
            </Row>
          )}
          {!source && (
            <T size={14} tone="muted">
              {onCard
                ? 'Escolha o cartão.'
                : 'Você ainda não tem conta cadastrada; o lançamento entra sem conta.'}
            </T>
          )}
        </>
      )}
      {warning && (
        <T size={14} weight="700" tone="warn">
          {warning}
        </T>
      )}
      {owed && <Button small variant="ghost" {...owed} />}
    </ConfirmCard>
  );
}

/**
 * Gives accounts and cards one shape so that they fit in a single row of chips. The label is for
 * the chip and is split off before the rest becomes the source of the command.
 */
const asSource =
  (kind: MoneySource['kind']) =>
  ([id, name]: readonly [id: string, name: string]) => ({
    kind,
    id,
    label: kind === 'card' ? `Cartão ${name}` : name,
  });

/**
 * The order is that of the chips. The const assertion keeps the literal types, which lets a tapped
 * value go into the command without a cast.
 */
const TYPES = [
  ['despesa', 'Gasto'],
  ['receita', 'Receita'],
] as const;
const SCOPES = [
  ['pessoal', 'Casa'],
  ['negocio', 'Negócio'],
] as const;

/**
 * Avoids saying the same thing twice: where description and category are equal once folded, the
 * category stands alone. A description "bolo" in a category "Vendas" gives "bolo · Vendas".
 */
const detailsOf = ({ description, category }: LaunchCommand): string =>
  fold(description) === fold(category) ? category : `${description} · ${category}`;
