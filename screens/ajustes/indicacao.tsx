/*
 * Sets up the referral programme and reports on who referred whom. The report sits behind the PIN
 * of the services area; the programme's settings do not.
 */
import { ProgramPanels } from '@/components/clientes/indicacao/ProgramPanels';
import { ReferralReport } from '@/components/clientes/indicacao/ReferralReport';
import { AskPin } from '@/components/conta/bloqueio/AskPin';
import { Screen } from '@/components/ui';

export default function Indicacao() {
  return (
    <Screen title="Indicação de clientes" subtitle="Cliente indica, os dois ganham" back>
      <ProgramPanels />
      <AskPin title="Quem indicou" areas={['servicos']}>
        <ReferralReport />
      </AskPin>
    </Screen>
  );
}
