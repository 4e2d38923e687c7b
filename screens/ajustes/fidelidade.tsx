/*
 * Puts the loyalty card, the points and the coupons on one screen; each panel gets no props and
 * handles its own settings.
 */
import { CardSettings } from '@/components/clientes/fidelidade/CardSettings';
import { CouponsPanel } from '@/components/clientes/fidelidade/CouponsPanel';
import { PointsSettings } from '@/components/clientes/fidelidade/PointsSettings';
import { Screen } from '@/components/ui';

export default function Fidelidade() {
  return (
    <Screen title="Fidelidade e cupons" subtitle="Recompense quem volta" back>
      <CardSettings />
      <PointsSettings />
      <CouponsPanel />
    </Screen>
  );
}
