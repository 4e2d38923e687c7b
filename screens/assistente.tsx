/*
 * Gathers the assistant and the cards about the person's life and business on one screen. Its two
 * sources, the context and the life data, may arrive in either order, and each part waits just for
 * what it needs.
 */
import { Assistant } from '@/components/assistant/Assistant';
import { HowItWorks } from '@/components/assistant/HowItWorks';
import { TodayForYouCard } from '@/components/home/cards/TodayForYouCard';
import { LifeHealthCard } from '@/components/home/life/LifeHealthCard';
import { LifeTodayCard } from '@/components/home/life/LifeTodayCard';
import { Screen } from '@/components/ui';
import { isOpen } from '@/lib/assistant/language/query';
import { useAssistantContext } from '@/lib/assistant/useAssistantContext';
import type { LifeAnswer } from '@/lib/life/records';
import { useLife } from '@/lib/life/useLife';

/**
 * One shared array, since a new [] on each render would reach the assistant as a changed prop.
 */
const NONE: LifeAnswer[] = [];

export default function Assistente() {
  const context = useAssistantContext();
  const life = useLife();
  return (
    <Screen title="Assistente" subtitle="Dinheiro, contas, metas e negócio" back>
      {context && <Assistant context={context} answers={life?.answers ?? NONE} />}
      {life && <LifeHealthCard life={life} full />}
      {life && <LifeTodayCard life={life} />}
      {context && isOpen(context, 'servicos') && <TodayForYouCard today={context.today} />}
      <HowItWorks />
    </Screen>
  );
}
