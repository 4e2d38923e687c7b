/*
 * Shows the fields for where the money comes from and, for a transfer, where it goes. An expense
 * can switch between account and card; the card branch adds the card and the number of parcels.
 * Where accounts are lacking, a link to the page for registering them takes the place of the
 * choice.
 */
import { ChoiceField, Field, T, TextLink } from '@/components/ui';
import { parseMoney } from '@/lib/format/money';
import { digits } from '@/lib/format/search';
import { useMoney } from '@/lib/format/useMoney';
import { isCardPayment } from '@/lib/pessoal/entries';
import { partOf } from '@/lib/pessoal/installments';
import { isOnCard, parcelsOf } from '@/lib/pessoal/lancamento/entryForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

import type { EntryFormState } from './useEntryForm';

const SOURCES = [
  ['account', 'Conta / dinheiro'],
  ['card', 'Cartão de crédito'],
] as const;

/** Where the money leaves, and where it arrives. */
export function SourceSection(entry: EntryFormState) {
  const { form, choice, accounts, cards, edited } = entry;
  // A transfer without accounts leaves the first place empty, because the block for "Para" already
  // shows a link. With one account "De" appears above that link, and only from two accounts on
  // does "Para" become a choice.
  const isTransfer = form.type === 'transferencia';
  // The payment of an invoice stays one.
  const canChoose = form.type === 'despesa' && cards.length > 0 && !(edited && isCardPayment(edited));
  return (
    <>
      {canChoose && <ChoiceField {...choice('source')} label="Pagar com" options={SOURCES} />}
      {isOnCard(form, edited) ? (
        <CardFields {...entry} />
      ) : accounts.length > 0 ? (
        <ChoiceField {...choice('accountId')} label={isTransfer ? 'De' : 'Conta'} options={accounts} />
      ) : isTransfer ? null : (
        <ToAccounts>Dica: cadastre suas contas em Pessoal › Contas para ver o saldo de cada uma.</ToAccounts>
      )}
      {isTransfer &&
        (accounts.length > 1 ? (
          <ChoiceField {...choice('toAccountId')} label="Para" options={accounts} />
        ) : (
          <ToAccounts>
            Uma transferência vai de uma conta sua para outra: cadastre as duas em Pessoal › Contas.
          </ToAccounts>
        ))}
    </>
  );
}

/**
 * Parcels are asked for only on a new entry: a correction is stored through `correctTx`, which
 * takes no number of parcels.
 */
function CardFields({ form, choice, field, cards, edited }: EntryFormState) {
  const money = useMoney();
  // An amount that cannot be read becomes 0, which hides the hint while the person is still
  // typing. With 300 and 3 parcels the hint starts with "3x de" and then gives `partOf(300, 3)`; a
  // single parcel shows none.
  const [amount, parcels] = [parseMoney(form.amount) ?? 0, parcelsOf(form)];
  return (
    <>
      <ChoiceField {...choice('cardId')} label="Cartão" options={cards} />
      {!edited && <Field {...field('parcels', digits)} label="Parcelas" keyboardType="number-pad" />}
      {!edited && parcels > 1 && amount > 0 && (
        <Hint text={`${parcels}x de ${money(partOf(amount, parcels))} nas próximas faturas.`} />
      )}
    </>
  );
}

const ToAccounts = ({ children }: { children: string }) => (
  <TextLink to="/pessoal/contas-bancarias" size={13}>
    {children}
  </TextLink>
);

function Hint({ text }: { text: string }) {
  const { sp } = useTheme();
  return (
    <T size={13} tone="muted" style={{ marginBottom: sp(14) }}>
      {text}
    </T>
  );
}
