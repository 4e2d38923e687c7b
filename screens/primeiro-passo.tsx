import { useRouter } from 'expo-router';

import { FirstActionCard } from '@/components/perfil/onboarding/FirstActionCard';
import { Button, ListItem, Panel, Screen, Section, T } from '@/components/ui';
import { firstActions } from '@/lib/perfil/onboarding/firstActions';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { enabledAreas } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** One thing to do for real, right after the set-up. */
export default function PrimeiroPasso() {
  const router = useRouter();
  const { prefs, sp } = useTheme();
  const { profession } = useProfile().profile;
  const [main, ...others] = firstActions(enabledAreas(prefs), profession);
  return (
    <Screen subtitle="Último passo" title="Sua primeira vitória em 2 minutos" bottomPad={24}>
      <T tone="muted" style={{ marginBottom: sp(18) }}>
        Faça uma coisa de verdade agora e o app já começa a trabalhar por você.
      </T>
      <FirstActionCard action={main} onPress={() => router.replace(main.href)} />
      {others.length > 0 && (
        <Section title="Ou comece por">
          <Panel>
            {others.map(({ id, icon, title, sub, href }, place) => (
              <ListItem
                key={id}
                icon={icon}
                title={title}
                subtitle={sub}
                onPress={() => router.replace(href)}
                last={place === others.length - 1}
              />
            ))}
          </Panel>
        </Section>
      )}
      <Button label="Fazer depois" variant="ghost" onPress={() => router.replace('/')} />
    </Screen>
  );
}
