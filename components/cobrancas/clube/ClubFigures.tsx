/*
 * Sums up the club in two figures: what active memberships bring in each month, and what is owed
 * now. The first comes straight from the members, the second from the shared debts, which may not
 * be there yet.
 */
import { Row, Stat } from '@/components/ui';
import { delinquency, mrr } from '@/lib/cobrancas/clube/figures';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import type { Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { owedBy } from '@/lib/negocio/dinheiro/debtsOf';
import { useDebts } from '@/lib/negocio/dinheiro/useDebts';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ClubFigures({ members, today }: { members: readonly ClubMember[]; today: Day }) {
  const { sp } = useTheme();
  const money = useMoney();
  const active = members.filter(({ status }) => status === 'ativo').length;
  const debts = useDebts();
  // Stays without a value until the debts are there, and so does owed below; a total of zero is
  // still shown as money.
  const dues = debts && owedBy(debts, 'club');
  const late = delinquency(members, today);
  const monthly = money(mrr(members));
  const owed = dues && money(dues.total);
  const activeNote = `${active} assinante(s)`;
  // Three open dues with late at 25 read "3 mensalidade(s) · 25% inadimplência"; at 0 the second
  // part is left out. Without debts the note is a single space.
  const duesNote = dues
    ? `${dues.rows.length} mensalidade(s)${late > 0 ? ` · ${late}% inadimplência` : ''}`
    : ' ';
  return (
    <Row gap={10} style={{ marginBottom: sp(14) }}>
      <Stat
        label="RECORRENTE/MÊS"
        value={monthly}
        tone="green"
        note={activeNote}
        accessibilityLabel={`Receita recorrente ${monthly} por mês. ${activeNote}`}
      />
      <Stat
        label="A RECEBER"
        value={owed}
        tone={dues && dues.total > 0 ? 'warn' : 'default'}
        note={duesNote}
        accessibilityLabel={`Mensalidades a receber ${owed ?? ''}. ${duesNote}`}
      />
    </Row>
  );
}
