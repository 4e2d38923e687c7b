/*
 * Lists quotes under filter chips, newest first and a page at a time. The parent owns the filter;
 * this list works out each quote's view for today and uses it for the counts on the chips, the
 * rows and their labels. Because the view depends on the day, a quote can change its group without
 * being edited.
 */
import { Chip, ChipBar, EmptyState, ListItem, Panel, ShowMore, usePaged } from '@/components/ui';
import { QUOTE_LABEL, quoteView, type QuoteView } from '@/lib/cobrancas/orcamentos/quotes';
import type { Quote } from '@/lib/cobrancas/orcamentos/records';
import { fmtBR, type Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useToday } from '@/lib/format/useNow';

export type QuoteFilter = Exclude<QuoteView, 'rascunho'> | 'todos';

const FILTERS: [QuoteFilter, string][] = [
  ['aberto', QUOTE_LABEL.aberto],
  ['aceito', 'Aceitos'],
  ['recusado', 'Recusados'],
  ['vencido', 'Vencidos'],
  ['todos', 'Todos'],
];

type Props = {
  quotes: Quote[];
  filter: QuoteFilter;
  onFilter: (filter: QuoteFilter) => void;
  onOpen: (quote: Quote) => void;
};

export function QuoteList({ quotes, filter, onFilter, onOpen }: Props) {
  const today = useToday();
  // Also counts for the chips, so it runs once for each chip and once for the list on every
  // render.
  const of = (wanted: QuoteFilter) =>
    quotes.filter((quote) => wanted === 'todos' || quoteView(quote, today) === wanted);
  const listed = of(filter).sort((a, b) => b.createdAt - a.createdAt);
  const { shown, rest } = usePaged(listed, undefined, filter);
  return (
    <>
      <ChipBar>
        {FILTERS.map(([value, label]) => (
          <Chip
            key={value}
            label={`${label} (${of(value).length})`}
            selected={value === filter}
            onPress={() => onFilter(value)}
          />
        ))}
      </ChipBar>
      {listed.length === 0 ? (
        <EmptyState
          icon="document-text-outline"
          title="Nenhum orçamento aqui"
          text="Para eventos, pacotes ou serviços sob medida: monte os itens, envie o link e o cliente aceita sem precisar de PDF."
        />
      ) : (
        <Panel title="Orçamentos">
          {shown.map((quote, place) => (
            <QuoteRow
              key={quote.id}
              quote={quote}
              today={today}
              last={place === shown.length - 1}
              onPress={() => onOpen(quote)}
            />
          ))}
          <ShowMore {...rest} noun="orçamentos" />
        </Panel>
      )}
    </>
  );
}

/**
 * Has just the two views that aren't shown as danger. The row checks for them before looking up,
 * so refused, expired and draft quotes get 'danger'.
 */
const TONE = { aceito: 'green', aberto: 'warn' } as const;

type RowProps = { quote: Quote; today: Day; last: boolean; onPress: () => void };

/**
 * The subtitle uses the quote's title or, when that is null or undefined, its item names, as in
 * "Corte, Escova". An empty string would count as a title.
 */
function QuoteRow({ quote, today, last, onPress }: RowProps) {
  const money = useMoney();
  const { clientName, title, items, total, validUntil } = quote;
  const view = quoteView(quote, today);
  const label = QUOTE_LABEL[view];
  // Only an open quote that has a last day says until when; in the other views the date no longer
  // matters.
  const until = view === 'aberto' && validUntil ? ` até ${fmtBR(validUntil)}` : '';
  return (
    <ListItem
      title={`${clientName ?? 'Cliente'} · ${money(total)}`}
      subtitle={`${title ?? items.map(({ desc }) => desc).join(', ')} · ${label}${until}`}
      right={label}
      rightTone={view === 'aceito' || view === 'aberto' ? TONE[view] : 'danger'}
      wrap
      last={last}
      accessibilityLabel={`Orçamento de ${clientName ?? 'cliente'}, ${money(total)}, ${label}`}
      onPress={onPress}
    />
  );
}
