/*
 * Runs the first set-up: it works out the list of steps from the chosen areas and the trade, finds
 * the current step in it, and gives the screens their actions. Place and areas are kept by
 * useProgress, money by useFirstMoney, and the rest goes to the profile and the kit. Going on
 * stores what the current step holds before the index moves. Finishing stores what is left, sets
 * the preferences, marks the profile as onboarded, forgets the progress and leaves for another
 * route.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useAuth } from '@/lib/conta/AuthProvider';
import { trackMilestone } from '@/lib/home/events/track';
import { onboardingDetail } from '@/lib/home/milestones';
import { optionOf } from '@/lib/perfil/kits/options';
import { firstServices } from '@/lib/perfil/kits/presets';
import { useKit } from '@/lib/perfil/kits/useKit';
import { firstPrefs } from '@/lib/perfil/onboarding/firstActions';
import { areasForKind, clampStep, homeArea, onbFlow } from '@/lib/perfil/onboarding/flow';
import { ONLY_HOME } from '@/lib/perfil/onboarding/trades';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useDemo } from '@/lib/perfil/sample/useDemo';
import { HOME_HREF, showTudo } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

import { useFirstMoney } from './useFirstMoney';
import { useProgress } from './useProgress';

/** The first set-up: where the person is in it, and what its buttons do. */
export function useWizard() {
  const router = useRouter();
  const { user } = useAuth();
  const { prefs, setPrefs } = useTheme();
  const { show } = useToast();
  const { profile, update } = useProfile();
  const { kit, apply } = useKit();
  const demo = useDemo();
  const money = useFirstMoney();
  const { i, areas, moveTo, forget } = useProgress();
  /** The trade was picked by its chip, which says all that the step about the business would ask. */
  const [byChip, setByChip] = useState(false);
  const [loading, setLoading] = useState(false);
  /** Saves the service that is being typed: who goes on means to have it. */
  const keepService = useRef<() => void>(null);
  // A ref and not state, so that a second press sees it before the next render. It stays true, so
  // finish does its work once per mount.
  const finishing = useRef(false);
  // The effect suggests services once per mount: whoever deletes them all and returns to the step
  // is not given them again by it.
  const suggested = useRef(false);

  const option = optionOf(profile.profession);
  // A chip without a known kind, or of the kind "outro", says too little to count as picked.
  const picked = byChip && option !== undefined && option.kind !== 'outro';
  const flow = onbFlow(areas, profile.redo === true, picked);
  // The flow can change length with the areas and the trade, so a kept place may lie beyond its
  // end. The lookup below relies on the clamped index being inside the flow.
  const index = clampStep(i, flow.length);
  const step = flow[index]!;

  // Set up on another device meanwhile: nothing is left to ask.
  useEffect(() => {
    // Finish sets onboarded itself. Without the flag this would replace the route with "/" and
    // compete with the target that finish chose.
    if (profile.onboarded && !finishing.current) router.replace('/');
  }, [profile.onboarded, router]);

  // Tests for an empty list, so services the person already has are not added to.
  const lacksServices =
    areas.includes('servicos') &&
    profile.services.length === 0 &&
    firstServices(profile.profession).length > 0;
  const suggestServices = useEffectEvent(() => {
    if (suggested.current || !lacksServices) return;
    suggested.current = true;
    apply({ addServices: true });
    const trade = kit.label.toLowerCase();
    show(`Serviços de ${trade} sugeridos. Ajuste preços ou apague o que não faz.`);
  });
  useEffect(() => {
    if (step === 'servicos') suggestServices();
  }, [step]);

  // Sets areas and profession together. The home choice clears the profession and takes the areas
  // of "casa"; a trade that is not among the options is treated as "outro".
  const pickTrade = (trade: string) => {
    const isHome = trade === ONLY_HOME;
    setByChip(!isHome);
    moveTo({ areas: areasForKind(isHome ? 'casa' : (optionOf(trade)?.kind ?? 'outro')) });
    if (isHome) update({ profession: '' });
    else apply({ profession: trade });
  };

  // A failure is caught here and told in a message, so finish, which awaits this, still goes on to
  // the end.
  const loadDemo = async () => {
    setLoading(true);
    try {
      await demo.load();
      show('Dados de exemplo carregados. Apague quando quiser em Ajustes › Dados.');
    } catch {
      show('Não foi possível carregar os exemplos agora.');
    }
    setLoading(false);
  };

  // The order matters: typed money and services are stored first, the samples are awaited, and
  // just then is the profile marked as onboarded and the route replaced.
  const finish = async ({ withDemo = false } = {}) => {
    if (finishing.current) return;
    finishing.current = true;
    if (step === 'dinheiro') money.save();
    if (lacksServices) apply({ addServices: true });
    keepService.current?.();
    if (withDemo) await loadDemo();
    // With a single area there was nothing to choose.
    setPrefs(firstPrefs(areas, profile.profession, showTudo(prefs) ? prefs.home : undefined));
    update({ onboarded: true, redo: false });
    void trackMilestone(user?.id, 'onboarding', 'geral', onboardingDetail(areas, option?.kind));
    forget();
    router.replace(withDemo ? HOME_HREF[homeArea(areas)] : '/primeiro-passo');
  };

  // The last step returns early because finish stores the money and the typed service itself.
  const next = (): void => {
    if (index === flow.length - 1) return void finish();
    if (step === 'dinheiro') money.save();
    keepService.current?.();
    // A trade typed in own words gets its texts here.
    if (step === 'negocio') apply({ addServices: lacksServices });
    // Counts from the clamped index and not from the kept i, which may lie past the end of the
    // flow.
    moveTo({ i: index + 1 });
  };

  return {
    ready: demo.ready,
    step,
    index,
    count: flow.length,
    areas,
    money,
    keepService,
    loading,
    pickTrade,
    setAreas: (chosen: typeof areas) => moveTo({ areas: chosen }),
    back() {
      keepService.current?.();
      moveTo({ i: index - 1 });
    },
    next,
    finish,
  };
}

export type Wizard = ReturnType<typeof useWizard>;
