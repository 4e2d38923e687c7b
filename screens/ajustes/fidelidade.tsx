import { CouponsPanel } from '@/components/clientes/fidelidade/CouponsPanel';
import { Screen } from '@/components/ui';

export default function Fidelidade() {
  return (
    <Screen title="Fidelidade e cupons" subtitle="Recompense quem volta" back>
      <CouponsPanel />
    </Screen>
  );
}
