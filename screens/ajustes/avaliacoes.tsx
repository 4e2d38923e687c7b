/*
 * Shows what clients think, next to the settings for asking them. The average, the testimonials
 * and the recent ratings each sit inside an AskPin, while the survey and review link panels stay
 * outside and are reachable without it.
 */
import { AveragePanel } from '@/components/clientes/avaliacoes/AveragePanel';
import { RecentPanel } from '@/components/clientes/avaliacoes/RecentPanel';
import { ReviewLinkPanel } from '@/components/clientes/avaliacoes/ReviewLinkPanel';
import { SurveyPanel } from '@/components/clientes/avaliacoes/SurveyPanel';
import { TestimonialsPanel } from '@/components/clientes/avaliacoes/TestimonialsPanel';
import { AskPin } from '@/components/conta/bloqueio/AskPin';
import { Screen } from '@/components/ui';
import type { WorkArea } from '@/lib/theme/areas';

/**
 * One constant for the three guards keeps them on the same area, and the array stays the same from
 * render to render.
 */
const AREAS: WorkArea[] = ['servicos'];

export default function Avaliacoes() {
  return (
    <Screen title="Avaliações" subtitle="O que os clientes acham" back>
      <AskPin title="O que os clientes disseram" areas={AREAS}>
        <AveragePanel />
      </AskPin>
      <SurveyPanel />
      <AskPin areas={AREAS}>
        <TestimonialsPanel />
      </AskPin>
      <ReviewLinkPanel />
      <AskPin areas={AREAS}>
        <RecentPanel />
      </AskPin>
    </Screen>
  );
}
