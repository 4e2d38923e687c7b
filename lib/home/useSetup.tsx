import { useAgenda } from '@/lib/data/records/DataProvider';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { firstSteps, setupProgress } from './firstSteps';

/** The first steps, and how far the person is. */
export function useSetup() {
  const { profile } = useProfile();
  // Known at once: who has taken these steps has visits around today.
  const { clients, appointments } = useAgenda();
  const { prefs } = useTheme();
  const steps = firstSteps(profile, clients, appointments);
  return {
    steps,
    ...setupProgress(
      steps.map(({ done }) => done),
      prefs.hideSetup,
    ),
  };
}

export type Setup = ReturnType<typeof useSetup>;
