/*
 * Offers a few real tasks to start with, chosen by firstActions from the areas switched on in the
 * preferences and from the profession. The first becomes the large card, the others plain rows
 * beneath it. Each way onward replaces this screen in the history, so going back does not lead
 * here again.
 */
import { useRouter } from 'expo-router';

import { FirstActionCard } from '@/components/perfil/onboarding/FirstActionCard';
import { FirstActionRow } from '@/components/perfil/onboarding/FirstActionRow';
import { Button, Screen, Section, T } from '@/components/ui';
import { firstActions } from '@/lib/perfil/onboarding/firstActions';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { enabledAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** One thing to do for real, right after the set-up. */
export default function PrimeiroPasso() {
  const router = useRouter();
  const { prefs, sp } = useTheme();
  const { profession } = useProfile().profile;
  // The order of the list decides which action gets the card. The code counts on at least one,
  // since main is used without a check; with exactly one, others is empty and its section is left
  // out.
  const [main, ...others] = firstActions(enabledAreas(prefs), profession);
  return (
    <Screen subtitle="Último passo" title="Sua primeira vitória em 2 minutos" bottomPad={24}>
      <T tone="muted" style={{ marginBottom: sp(14) }}>
        Faça uma coisa de verdade agora e o app já começa a trabalhar por você.
      </T>
      <FirstActionCard action={main} onPress={() => router.replace(main.href)} />
      {others.length > 0 && (
        <Section title="Ou comece por">
          {others.map((action) => (
            <FirstActionRow key={action.id} action={action} onPress={() => router.replace(action.href)} />
          ))}
        </Section>
      )}
      <Button label="Fazer depois" variant="ghost" small onPress={() => router.replace('/')} />
    </Screen>
  );
}
