import { Row, Stat } from '@/components/ui';
import { clubDues, delinquency, mrr } from '@/lib/cobrancas/clube/figures';
import type { ClubMember } from '@/lib/cobrancas/clube/records';
import type { Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ClubFigures({ members, today }: { members: readonly ClubMember[]; today: Day }) {
  const { sp } = useTheme();
  const money = useMoney();
  const active = members.filter(({ status }) => status === 'ativo').length;
  const dues = clubDues(members, today);
  const late = delinquency(members, today);
  return (
    <Row gap={10} style={{ marginBottom: sp(14) }}>
      <Stat label="RECORRENTE/MÊS" value={money(mrr(members))} tone="green" note={`${active} assinante(s)`} />
      <Stat
        label="A RECEBER"
        value={money(dues.total)}
        tone={dues.count > 0 ? 'warn' : 'default'}
        note={`${dues.count} mensalidade(s)${late > 0 ? ` · ${late}% inadimplência` : ''}`}
      />
    </Row>
  );
}
