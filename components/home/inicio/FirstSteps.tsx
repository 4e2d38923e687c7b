/*
 * Leads a new user through the setup steps, with the progress, the next step and a way to hide the
 * panel. The steps and their counts arrive computed in Setup; this component only draws them and
 * ties each step's id to an action. Ocultar stores hideSetup in the preferences, while `show`
 * decides whether anything is drawn.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { useActions } from '@/components/agenda/ActionsProvider';
import { DemoLink } from '@/components/perfil/DemoLink';
import { ListItem, Panel, ProgressBar, T } from '@/components/ui';
import type { StepId } from '@/lib/home/firstSteps';
import type { Setup } from '@/lib/home/useSetup';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The way into the app for somebody new, until it is gone or put away. */
export function FirstSteps({ steps, doneCount, total, pct, nextIndex, show }: Setup) {
  const { push } = useRouter();
  const { c, sp, setPrefs } = useTheme();
  const { newClient, newAppointment } = useActions();
  if (!show) return null;

  // The Record over StepId makes the compiler demand an action for each step, so a new id cannot
  // be added without one here. Steps that are done get no onPress, so their rows do nothing.
  const go: Record<StepId, () => void> = {
    services: () => push('/ajustes/servicos'),
    client: () => newClient(),
    visit: () => newAppointment(),
    online: () => push('/ajustes/agenda-online'),
  };
  // pct runs from 0 to 100, while ProgressBar is given a fraction: 50 becomes 0.5. The optional
  // chaining on the next step leaves its title blank, instead of throwing, when nextIndex points
  // at no step.
  return (
    <Panel title="Comece por aqui" action="Ocultar" onAction={() => setPrefs({ hideSetup: true })}>
      <T size={14} tone="muted" style={{ marginBottom: sp(8) }}>
        {`${doneCount} de ${total} feitos`}
      </T>
      <ProgressBar value={pct / 100} color={c.green} label={`${doneCount} de ${total} passos feitos`} />
      <T size={14} style={{ marginTop: sp(10) }}>
        Próximo passo:{' '}
        <T size={14} weight="700">
          {steps[nextIndex]?.title}
        </T>{' '}
        — leva menos de 1 minuto.
      </T>
      <View>
        {steps.map(({ id, title, hint, done }, place) => (
          <ListItem
            key={id}
            icon={done ? 'checkmark-circle' : 'ellipse-outline'}
            iconColor={done ? c.green : c.muted}
            iconBg="transparent"
            title={`${place + 1}. ${title}`}
            subtitle={done ? 'Feito' : hint}
            wrap
            last={place === steps.length - 1}
            onPress={done ? undefined : go[id]}
          />
        ))}
      </View>
      <DemoLink />
    </Panel>
  );
}
