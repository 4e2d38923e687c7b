/*
 * Shows what each member of the team earned in a month and what is still unpaid, with a panel for
 * the one member that is open. Appointments come from the shared data, team and sales from their
 * lists, and the services from the profile; nothing but the skeleton and the closing note is drawn
 * until both sources are ready.
 */
import { useMemo, useState } from 'react';

import { AddMember } from '@/components/loja/equipe/AddMember';
import { CommissionsPanel } from '@/components/loja/equipe/CommissionsPanel';
import { MemberPanel } from '@/components/loja/equipe/MemberPanel';
import { RankingPanel } from '@/components/loja/equipe/RankingPanel';
import { MonthNav, Screen, SkeletonList, T } from '@/components/ui';
import { useData } from '@/lib/data/records/DataProvider';
import { useLists } from '@/lib/data/stores';
import { useMonth } from '@/lib/format/useMonth';
import { commissions } from '@/lib/loja/equipe/commissions';
import { unpaidIn } from '@/lib/loja/equipe/statement';
import { useProfile } from '@/lib/perfil/ProfileProvider';

export default function Equipe() {
  const { appointments, ready } = useData();
  const lists = useLists('team', 'sales');
  const [month, setMonth] = useMonth();
  // Pressing the open member again closes the panel, pressing another one replaces it. The panel
  // is keyed by the member's id, so state it holds for one person doesn't carry over to the next.
  const [openId, setOpenId] = useState<string | null>(null);
  const { services } = useProfile().profile;
  // Both results share one memo because they need the same inputs and are shown side by side: they
  // are always from the same month and the same records.
  const [earned, unpaid] = useMemo(() => {
    const { team, sales } = lists;
    return [
      commissions(team, appointments, sales, month, services),
      unpaidIn(team, appointments, sales, month, services),
    ];
  }, [lists, appointments, month, services]);
  // Looked up in the result of the shown month. If that has no entry for the id, the panel
  // disappears, while openId stays set.
  const open = earned.find(({ member }) => member.id === openId);

  return (
    <Screen title="Equipe e comissões" subtitle="Quem atende e quem vende" back bottomPad={40}>
      {ready && lists.ready ? (
        <>
          <AddMember />
          <MonthNav month={month} onChange={setMonth} />
          <CommissionsPanel
            month={month}
            earned={earned}
            unpaid={unpaid}
            openId={openId}
            onOpen={(id) => setOpenId(id === openId ? null : id)}
          />
          {open && <MemberPanel key={open.member.id} member={open.member} month={month} />}
          <RankingPanel month={month} />
        </>
      ) : (
        <SkeletonList />
      )}
      <T size={13} tone="muted">
        Comissão de serviço considera atendimentos “Concluído” do mês com o profissional escolhido no
        agendamento (use o % por serviço para exceções). Vendas canceladas não contam. Toque no profissional
        para ver o extrato, registrar o pagamento e enviar pelo WhatsApp.
      </T>
    </Screen>
  );
}
