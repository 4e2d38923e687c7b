/*
 * Edits a quote, or starts one, as a form in three panels: client, items and conditions. The form
 * begins as formOf gives it; useForm keeps what is typed, and readQuoteForm checks it on submit
 * before saveQuote stores it and onSaved gets the result. Leaving goes through a question that
 * depends on whether the form still equals its starting point. The shown total is worked out from
 * the typed text, before anything is saved.
 */
import { ClientPicker } from '@/components/clientes/ClientPicker';
import { backOr } from '@/components/home/backOr';
import { ChoiceField, Field, Panel, SaveBar, Screen, T } from '@/components/ui';
import { useLeaveQuestion } from '@/components/ui/useLeaveQuestion';
import { formOf, readQuoteForm, typedTotal, VALID_DAYS } from '@/lib/cobrancas/orcamentos/quoteForm';
import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import { useSaveQuote } from '@/lib/cobrancas/orcamentos/useSaveQuote';
import { useData } from '@/lib/data/records/DataProvider';
import { same } from '@/lib/data/same';
import { useForm } from '@/lib/form/useForm';
import { today } from '@/lib/format/dates';
import { maskAmount } from '@/lib/format/money';
import { formatPhone } from '@/lib/format/phone';
import { useMoney } from '@/lib/format/useMoney';

import { QuoteItems } from './QuoteItems';

type Props = {
  /** None for a new one. */
  quote?: Quote;
  /** Whom a new one is for. */
  clientId?: string;
  /**
   * Called on cancel and also before the back arrow navigates.
   */
  onClose: () => void;
  onSaved: (quote: Quote) => void;
};

export function QuoteEditor({ quote, clientId, onClose, onSaved }: Props) {
  const { clientById } = useData();
  const money = useMoney();
  const saveQuote = useSaveQuote(quote);
  // The starting point for the form and, further down, the measure of whether something has
  // changed.
  const stored = formOf(quote, clientId);
  // The client is looked up by the id in the typed form, not by the clientId prop, since another
  // may have been picked meanwhile. The reader gets the whole client because name and phone then
  // come from the record.
  const { form, errors, choice, type, field, submit } = useForm(stored, (typed) =>
    readQuoteForm(typed, clientById(typed.clientId), today()),
  );
  const total = money(typedTotal(form));
  // Without a client, name and phone are typed here, and the search text is copied into the name
  // while that still matches the previous search: going from "Mar" to "Mari" changes a name "Mar"
  // to "Mari", but leaves a name that was altered by hand. A search without letters counts as an
  // empty name. With a client those fields are gone, so a phone error moves to the save bar, after
  // any error of the items.
  const client = clientById(form.clientId);
  // The back arrow's way out: closes the editor, then goes back. Cancel uses onClose alone and
  // stays on the page.
  const leave = () => {
    onClose();
    backOr('/');
  };
  // Compares contents, so typing something and then restoring it leaves nothing to ask about.
  const ask = useLeaveQuestion(!same(form, stored), leave);
  // onSaved runs only after saveQuote has resolved, and gets the quote it returned, not the typed
  // fields.
  const save = () => submit(async (fields) => onSaved(await saveQuote(fields)));
  return (
    <Screen
      title={quote ? 'Editar orçamento' : 'Novo orçamento'}
      back={() => ask(leave)}
      bottomPad={24}
      fab={
        <SaveBar
          label="Salvar orçamento"
          // The phone of a client has no field here.
          error={errors.items ?? (client && errors.phone)}
          onSave={save}
          onCancel={() => ask(onClose)}
        />
      }
    >
      <Panel title="Cliente">
        <ClientPicker
          {...choice('clientId')}
          label="Já é cliente?"
          // Whoever is not found is new, and has a name already.
          onSearch={(typed, before) =>
            type(({ name }) => (name === nameIn(before) ? { name: nameIn(typed) } : {}))
          }
        />
        {!client && (
          <>
            <T size={14} tone="muted" style={{ marginBottom: 12 }}>
              Ainda não é cliente? Digite o nome e o WhatsApp.
            </T>
            <Field {...field('name')} label="Nome" autoCapitalize="words" maxLength={80} />
            <Field
              {...field('phone', formatPhone)}
              label="WhatsApp"
              placeholder="(71) 99999-1234"
              keyboardType="phone-pad"
            />
          </>
        )}
      </Panel>
      <Panel title="Itens">
        <Field
          {...field('title')}
          label="Título (opcional)"
          placeholder="Ex.: Noiva + madrinhas"
          maxLength={120}
        />
        <QuoteItems items={form.items} onChange={(items) => type({ items })} />
        <Field {...field('discount', maskAmount)} label="Desconto (R$)" keyboardType="decimal-pad" />
        <T size={22} weight="800" accessibilityLabel={`Total ${total}`} accessibilityLiveRegion="polite">
          {`Total: ${total}`}
        </T>
      </Panel>
      <Panel title="Condições">
        <ChoiceField
          {...choice('valid')}
          label="Válido por"
          options={VALID_DAYS.map((days) => [days, `${days} dias`])}
        />
        <Field
          {...field('notes')}
          label="Observações (opcional)"
          placeholder="Ex.: 50% de sinal para reservar a data. Deslocamento incluso."
          multiline
          maxLength={1000}
        />
      </Panel>
    </Screen>
  );
}

/** Clients are found by their phone too. */
const nameIn = (search: string): string => (/\p{L}/u.test(search) ? search : '');
