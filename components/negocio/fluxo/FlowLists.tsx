/*
 * Shows expected cash movements twice: summed by kind, then one by one. The sums cover all items,
 * while the second list stops after SHOWN, so its rows needn't add up to the totals above. Both
 * panels have their own text for an empty list.
 */
import { ListItem, Panel, T, type Tone } from '@/components/ui';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { FLOW_KIND_LABEL, type CashFlowItem } from '@/lib/negocio/fluxo/cashFlowItem';
import { totalsByKind } from '@/lib/negocio/fluxo/shownFlow';

const SHOWN = 40;

/** What is expected, by kind and then one by one. */
export function FlowLists({ items }: { items: readonly CashFlowItem[] }) {
  const money = useMoney();
  const kinds = totalsByKind(items);
  // Takes the first ones in the order given; nothing is sorted here, so the caller decides which
  // count as next.
  const next = items.slice(0, SHOWN);
  return (
    <>
      <Panel title="De onde vem e para onde vai">
        {kinds.map(({ kind, count, total }) => (
          <ListItem
            key={kind}
            title={FLOW_KIND_LABEL[kind]}
            subtitle={`${count} lançamento(s)`}
            right={money(total)}
            rightTone={toneOf(total)}
          />
        ))}
        {items.length === 0 && <T tone="muted">Nada previsto neste período.</T>}
      </Panel>
      <Panel title="Próximos lançamentos">
        {next.map(({ date, label, kind, amount }, place) => (
          <ListItem
            key={place}
            title={label}
            subtitle={`${fmtShort(date)} · ${FLOW_KIND_LABEL[kind]}`}
            right={money(amount)}
            rightTone={toneOf(amount)}
            wrap
          />
        ))}
        {items.length === 0 && (
          <T tone="muted">Cadastre contas a pagar no Pessoal e agende atendimentos para ver a previsão.</T>
        )}
      </Panel>
    </>
  );
}

/**
 * Negative amounts are money going out; zero counts as green.
 */
const toneOf = (amount: number): Tone => (amount < 0 ? 'danger' : 'green');
