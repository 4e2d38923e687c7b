import { AlertPanels } from '@/components/agenda/avisos/AlertPanels';
import { PlannedNotices } from '@/components/agenda/avisos/PlannedNotices';
import { LowStockCard } from '@/components/loja/LowStockCard';
import { BillsDueCard } from '@/components/pessoal/BillsDueCard';
import { DasCard } from '@/components/pessoal/DasCard';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { BILL_DAYS, useAlerts } from '@/lib/agenda/avisos/useAlerts';

export default function Notificacoes() {
  const alerts = useAlerts();
  if (!alerts.ready) {
    return (
      <Screen title="Notificações" back>
        <SkeletonList n={6} />
      </Screen>
    );
  }
  return (
    <Screen title="Notificações" back>
      {alerts.isEmpty && <EmptyState art="notificacoes" title="Tudo em dia" text="Nenhum alerta agora." />}
      <BillsDueCard horizon={BILL_DAYS} />
      <DasCard />
      <LowStockCard max={10} />
      <AlertPanels {...alerts} />
      <PlannedNotices />
    </Screen>
  );
}
