import { useState } from 'react';

import { useAccount } from '@/lib/data/account';
import { onbKey, parseProgress, type OnboardingProgress } from '@/lib/perfil/onboarding/progress';
import { enabledAreas, type WorkArea } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Place = Pick<OnboardingProgress, 'i' | 'areas'>;

/** The step and the chosen areas; whoever closes the app in the middle finds them again. */
export function useProgress() {
  const account = useAccount();
  const { prefs } = useTheme();
  const key = onbKey(account?.userId);
  const [place, setPlace] = useState(
    (): Place =>
      parseProgress(account?.keys.get(key)) ?? {
        i: 0,
        areas: prefs.areas ? [...new Set<WorkArea>(['pessoal', ...enabledAreas(prefs)])] : ['pessoal'],
      },
  );

  // A lost place costs a few taps: neither write is worth a message.
  const moveTo = (change: Partial<Place>) => {
    const next = { ...place, ...change };
    setPlace(next);
    account?.keys.set(key, JSON.stringify({ ...next, at: Date.now() })).catch(() => {});
  };
  const forget = () => void account?.keys.remove(key).catch(() => {});

  return { ...place, moveTo, forget };
}
