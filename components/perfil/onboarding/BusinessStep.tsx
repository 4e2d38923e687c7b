/*
 * Lays out the onboarding step where the owner picks a trade and may add a photo. The picked
 * profession goes to apply from useKit, the hook that KitLine reads its kit from.
 */
import { ProfilePhoto } from '@/components/perfil/ProfilePhoto';
import { useKit } from '@/lib/perfil/kits/useKit';

import { KitLine } from './KitLine';
import { Lead, Question } from './texts';
import { TradeChoice } from './TradeChoice';

export function BusinessStep() {
  const { apply } = useKit();
  return (
    <>
      <Lead>
        Tenho um negócio de… Escolha a área para o app já vir com exemplos, mensagens e ideias de marketing do
        seu jeito.
      </Lead>
      <TradeChoice onPick={(profession) => apply({ profession })} />
      <KitLine />
      <Question>Sua foto ou logo (opcional)</Question>
      <ProfilePhoto />
    </>
  );
}
