/*
 * Collects the alerts of every area on one screen, leaving out the cards of locked areas and
 * naming those areas in LockedAreas instead. useAlerts decides readiness and emptiness, while the
 * lock state decides which cards are mounted.
 */
import { AlertPanels } from '@/components/agenda/avisos/AlertPanels';
import { LockedAreas } from '@/components/agenda/avisos/LockedAreas';
import { PlannedNotices } from '@/components/agenda/avisos/PlannedNotices';
import { LowStockCard } from '@/components/loja/LowStockCard';
import { BillsDueCard } from '@/components/pessoal/BillsDueCard';
import { DasCard } from '@/components/pessoal/DasCard';
import { InvoicesDueCard } from '@/components/pessoal/InvoicesDueCard';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { BILL_DAYS, useAlerts } from '@/lib/agenda/avisos/useAlerts';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { visibleAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

export default function Notificacoes() {
  const alerts = useAlerts();
  const { isLocked } = useAreaLock();
  // Only areas visible in the preferences are listed as locked. The list also holds back the "all
  // clear" message, which would be misleading while a locked area may have alerts.
  const locked = visibleAreas(useTheme().prefs).filter(isLocked);
  // Nothing is rendered before this, so the "all clear" message cannot flash during loading.
  if (!alerts.ready) {
    return (
      <Screen title="Notificações" back>
        <SkeletonList n={6} />
      </Screen>
    );
  }
  return (
    <Screen title="Notificações" back>
      {alerts.isEmpty && locked.length === 0 && (
        <EmptyState art="notificacoes" title="Tudo em dia" text="Nenhum alerta agora." />
      )}
      {!isLocked('pessoal') && (
        <>
          <BillsDueCard horizon={BILL_DAYS} />
          <InvoicesDueCard horizon={BILL_DAYS} />
          <DasCard />
        </>
      )}
      {!isLocked('loja') && <LowStockCard max={10} />}
      {!isLocked('servicos') && <AlertPanels {...alerts} />}
      <LockedAreas areas={locked} />
      <PlannedNotices />
    </Screen>
  );
}
