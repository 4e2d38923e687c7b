/*
 * Reports on referrals: one line of totals and a row for each leading referrer, which opens that
 * client's page. referralStats does all the counting from clients and appointments; only
 * formatting and the cut happen here.
 */
import { useRouter } from 'expo-router';

import { ListItem, Nothing, Panel, T } from '@/components/ui';
import { referralStats, type ReferrerStats } from '@/lib/clientes/indicacao/referralStats';
import { useData } from '@/lib/data/records/DataProvider';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';

const SHOWN = 20;

/** Who has sent whom, and what came of it. */
export function ReferralReport() {
  const money = useMoney();
  const router = useRouter();
  const { clients, appointments } = useData();
  const { referrers, invited, converted, revenue } = referralStats(clients, appointments);
  // Keeps the order referralStats gives. With 25 referrers, 20 rows are drawn, while the totals
  // above are not cut.
  const shown = referrers.slice(0, SHOWN);
  return (
    <Panel title="Relatório de indicações">
      <T size={14} tone="muted">
        {`${counted(invited, 'indicado')} · ${counted(converted, 'já atendido')} · ${money(revenue)} em atendimentos de indicados`}
      </T>
      {shown.length === 0 && <Nothing style={{ marginTop: 8 }}>Ninguém indicou ainda.</Nothing>}
      {shown.map((stats) => (
        <ListItem
          key={stats.referrer.id}
          title={stats.referrer.name}
          subtitle={lineOf(stats, money)}
          wrap
          onPress={() => router.push(`/cliente/${stats.referrer.id}`)}
        />
      ))}
    </Panel>
  );
}

/**
 * Rewards are named only above zero: with 3 invited, 2 seen and no reward, the line ends at the
 * money.
 */
function lineOf(
  { invited, converted, revenue, rewards }: ReferrerStats,
  money: (amount: number) => string,
): string {
  const brought = `${invited} indicado(s) · ${converted} atendido(s) · ${money(revenue)}`;
  return rewards > 0 ? `${brought} · ${rewards} prêmio(s)` : brought;
}
