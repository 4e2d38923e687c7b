import { ProgramPanels } from '@/components/clientes/indicacao/ProgramPanels';
import { ReferralReport } from '@/components/clientes/indicacao/ReferralReport';
import { Screen } from '@/components/ui';

export default function Indicacao() {
  return (
    <Screen title="Indicação de clientes" subtitle="Cliente indica, os dois ganham" back>
      <ProgramPanels />
      <ReferralReport />
    </Screen>
  );
}
