import { useRouter, useSegments } from 'expo-router';
import { useEffect } from 'react';

import { homeAhead, tabOpened } from '@/lib/home/opening';
import { areaOfTab, currentTab, type TabSpec } from '@/lib/home/tabs';
import { firstHome } from '@/lib/perfil/onboarding/firstActions';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { enabledAreas, focusWorkspace } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Where the start of the app leads on to, until it is there; otherwise null. */
export function useHomeAhead(): ReturnType<typeof homeAhead> {
  const { ready, prefs } = useTheme();
  const { onboarded } = useProfile().profile;
  const isStart = currentTab(useSegments())?.name === 'index';
  return ready && onboarded && isStart ? homeAhead(prefs) : null;
}

/** The open tab, whose area becomes the active one if it is in use. */
export function useOpenTab(): TabSpec | undefined {
  const router = useRouter();
  const { ready, prefs, setPrefs } = useTheme();
  const { onboarded, profession } = useProfile().profile;
  const tab = currentTab(useSegments());
  const area = areaOfTab(tab);
  const home = useHomeAhead();
  const follows = ready && area && area !== focusWorkspace(prefs) && enabledAreas(prefs).includes(area);

  // A new phone learns from the trade where its owner begins.
  const learned = ready && onboarded && !prefs.home ? firstHome(enabledAreas(prefs), profession) : null;

  useEffect(() => {
    if (learned) return setPrefs({ home: learned });
    if (home) return router.replace(home);
    if (tab && onboarded) tabOpened();
    if (follows) setPrefs({ workspace: area });
  }, [learned, home, tab, onboarded, follows, area, setPrefs, router]);

  return home ? currentTab(['(tabs)', home.slice(1)]) : tab;
}
