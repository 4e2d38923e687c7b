/*
 * Renders the current step of the first-use wizard. useWizard holds the state and names the step,
 * STEPS turns that name into a title, a picture and a body, and WizardFrame surrounds the body.
 */
import type { ComponentType } from 'react';

import { BusinessStep } from '@/components/perfil/onboarding/BusinessStep';
import { MessagesStep } from '@/components/perfil/onboarding/MessagesStep';
import { MoneyStep } from '@/components/perfil/onboarding/MoneyStep';
import { ReadyStep } from '@/components/perfil/onboarding/ReadyStep';
import { ServicesStep } from '@/components/perfil/onboarding/ServicesStep';
import { useWizard, type Wizard } from '@/components/perfil/onboarding/useWizard';
import { WizardFrame } from '@/components/perfil/onboarding/WizardFrame';
import { YouStep } from '@/components/perfil/onboarding/YouStep';
import { Loading, type IllustrationName } from '@/components/ui';
import type { Step } from '@/lib/perfil/onboarding/flow';

/**
 * Record over Step makes the compiler demand an entry for each step, so the lookup below cannot
 * miss. The order here has no effect; wizard.step alone decides what is shown.
 */
const STEPS: Record<Step, { title: string; art: IllustrationName; Body: ComponentType<Wizard> }> = {
  voce: { title: 'O que você quer organizar?', art: 'onb1', Body: YouStep },
  dinheiro: { title: 'Seu dinheiro', art: 'relatorio', Body: MoneyStep },
  negocio: { title: 'Seu negócio', art: 'onb2', Body: BusinessStep },
  servicos: { title: 'Seus serviços', art: 'onb2', Body: ServicesStep },
  mensagens: { title: 'Mensagens do WhatsApp', art: 'onb3', Body: MessagesStep },
  pronto: { title: 'Tudo pronto!', art: 'relatorio', Body: ReadyStep },
};

export default function Onboarding() {
  const wizard = useWizard();
  // The step is read only after this check.
  if (!wizard.ready) return <Loading />;
  // Capitalised because JSX treats a lowercase tag as a native element, not as a variable.
  const { title, art, Body } = STEPS[wizard.step];
  return (
    <WizardFrame wizard={wizard} title={title} art={art}>
      <Body {...wizard} />
    </WizardFrame>
  );
}
