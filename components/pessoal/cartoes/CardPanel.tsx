/*
 * Edits a credit card, makes a new one, or archives one that exists. The accounts serve as choices
 * for where the invoice is paid from, and the first of them is the default for a new card. Saving
 * and archiving end differently: a save reports the card's id through `onSaved`, while archiving
 * calls `onClose`.
 */
import { Button, ChoiceField, Field, FieldRow, Panel, SaveButtons } from '@/components/ui';
import { useRecordForm } from '@/lib/form/useRecordForm';
import { digits } from '@/lib/format/search';
import { formOf, newForm, readCardForm } from '@/lib/pessoal/cartoes/cardForm';
import type { FinCard } from '@/lib/pessoal/records';
import { cards } from '@/lib/pessoal/stores';
import { useAccountOptions } from '@/lib/pessoal/useOptions';
import { useToast } from '@/lib/toast/useToast';

type Props = { card?: FinCard; onSaved: (id: string) => void; onClose: () => void };

/** The form of one card; without `card`, of a new one. */
export function CardPanel({ card, onSaved, onClose }: Props) {
  const { save, update } = cards.use();
  const accounts = useAccountOptions();
  const { show } = useToast();
  // Each option is a pair with the account id first, so `[0]?.[0]` is the id of the first account.
  // With no accounts it falls back to an empty string, and the choice is not drawn at all.
  const blank = newForm(accounts[0]?.[0] ?? '');
  const { id, choice, field, submit } = useRecordForm(card, formOf, blank, readCardForm);

  const keep = () =>
    submit((typed) => {
      // A new card starts as not archived; an existing one keeps its own flag and any other field
      // the form does not cover, because it is spread before the typed values.
      save({ archived: false, ...card, ...typed, id });
      show('Cartão salvo.');
      // `onClose` is not called after a save, so the parent has to leave the form in `onSaved`.
      onSaved(id);
    });
  // Writes the flag alone, so unsaved typing is lost, and the undo writes it back.
  const archive = (id: string) => {
    update(id, { archived: true });
    onClose();
    show('Cartão arquivado.', { undo: () => void update(id, { archived: false }) });
  };

  return (
    <Panel title={card ? 'Editar cartão' : 'Novo cartão'}>
      <Field {...field('name')} label="Nome" placeholder="Ex.: Nubank" maxLength={60} autoFocus={!card} />
      <Field {...field('limit')} label="Limite (R$)" placeholder="0,00" keyboardType="decimal-pad" />
      <FieldRow style={{ alignItems: 'flex-start' }}>
        <Field
          {...field('closing', digits)}
          label="Dia do fechamento"
          keyboardType="number-pad"
          maxLength={2}
        />
        <Field {...field('due', digits)} label="Dia do vencimento" keyboardType="number-pad" maxLength={2} />
      </FieldRow>
      {accounts.length > 0 && (
        <ChoiceField {...choice('accountId')} label="Paga pela conta" options={accounts} />
      )}
      <SaveButtons label="Salvar cartão" onSave={keep} onCancel={onClose} />
      {card && (
        <Button
          variant="ghost"
          icon="archive-outline"
          label="Arquivar cartão"
          onPress={() => archive(card.id)}
        />
      )}
    </Panel>
  );
}
