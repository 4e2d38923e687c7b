/*
 * Lists what each member earned in a month, with the sum over all rows in the panel title. The
 * amounts arrive ready in `earned`; only the percentages are looked up here, by ratesIn for the
 * month shown. Pressing a row just reports the member's id through onOpen, because the parent
 * holds `openId`.
 */
import { EmptyState, ListItem, Panel } from '@/components/ui';
import type { Month } from '@/lib/format/months';
import { numStr } from '@/lib/format/numbers';
import { useMoney } from '@/lib/format/useMoney';
import { commissionsTotal, type MemberCommission } from '@/lib/loja/equipe/commissions';
import { ratesIn } from '@/lib/loja/equipe/rates';

type Props = {
  month: Month;
  earned: MemberCommission[];
  /** What is still to be paid to each of them, by their ids. */
  unpaid: ReadonlyMap<string, number>;
  /** Whose statement is shown. */
  openId: string | null;
  onOpen: (id: string) => void;
};

/** What everybody has earned in a month. */
export function CommissionsPanel({ month, earned, unpaid, openId, onOpen }: Props) {
  const money = useMoney();
  const stateOf = ({ member, paid }: MemberCommission) => {
    // A member who is missing from `unpaid` counts as having nothing left to receive. With 0 left
    // the row says `Pago`, or nothing at all if no payment was made. With 30 left it says `A
    // pagar`, and adds the 30 only if something was already paid.
    const left = unpaid.get(member.id) ?? 0;
    if (left === 0) return paid ? 'Pago' : undefined;
    return paid ? `A pagar ${money(left)}` : 'A pagar';
  };
  return (
    <Panel title={`Comissões · total ${money(commissionsTotal(earned))}`}>
      {earned.map((one) => {
        const { member, serviceBase, productBase, total } = one;
        const { pctService, pctProduct } = ratesIn(member, month);
        return (
          <ListItem
            key={member.id}
            icon={member.id === openId ? 'chevron-down' : 'person-outline'}
            title={`${member.name}${member.active ? '' : ' (inativo)'}`}
            subtitle={`Serviços ${money(serviceBase)} × ${numStr(pctService)}% · Vendas ${money(productBase)} × ${numStr(pctProduct)}%`}
            right={money(total)}
            rightSub={stateOf(one)}
            chevron={false}
            wrap
            accessibilityLabel="Ver extrato"
            onPress={() => onOpen(member.id)}
          />
        );
      })}
      {earned.length === 0 && (
        <EmptyState
          inPanel
          icon="people-outline"
          title="Sem equipe cadastrada"
          text="Cadastre quem trabalha com você. Ao agendar ou vender, escolha o profissional e a comissão é calculada sozinha."
        />
      )}
    </Panel>
  );
}
