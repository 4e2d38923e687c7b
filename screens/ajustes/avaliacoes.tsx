import { AveragePanel } from '@/components/clientes/avaliacoes/AveragePanel';
import { RecentPanel } from '@/components/clientes/avaliacoes/RecentPanel';
import { ReviewLinkPanel } from '@/components/clientes/avaliacoes/ReviewLinkPanel';
import { SurveyPanel } from '@/components/clientes/avaliacoes/SurveyPanel';
import { TestimonialsPanel } from '@/components/clientes/avaliacoes/TestimonialsPanel';
import { Screen } from '@/components/ui';

export default function Avaliacoes() {
  return (
    <Screen title="Avaliações" subtitle="O que os clientes acham" back>
      <AveragePanel />
      <SurveyPanel />
      <TestimonialsPanel />
      <ReviewLinkPanel />
      <RecentPanel />
    </Screen>
  );
}
