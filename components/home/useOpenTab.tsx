import { useRouter, useSegments } from 'expo-router';
import { useEffect } from 'react';

import { areaOfTab, currentTab, type TabSpec } from '@/lib/home/tabs';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { enabledAreas, focusWorkspace, startHref } from '@/lib/theme/areas';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** Whether a tab has been open since the app started. */
let started = false;

/**
 * The open tab, whose area becomes the active one if it is in use. "/" is the home of the services, but also where the
 * app starts and where many ways lead back to: at the start it goes on to the home that the person chose, and always
 * when they use no services.
 */
export function useOpenTab(): TabSpec | undefined {
  const router = useRouter();
  const { ready, prefs, setPrefs } = useTheme();
  const { onboarded } = useProfile().profile;
  const tab = currentTab(useSegments());
  const area = areaOfTab(tab);
  const areas = enabledAreas(prefs);
  const goesOn = ready && onboarded && tab?.name === 'index' && (!started || !areas.includes('servicos'));
  const home = goesOn ? startHref(prefs) : null;
  const follows = ready && area && area !== focusWorkspace(prefs) && areas.includes(area);

  useEffect(() => {
    if (home) return router.replace(home);
    if (tab && onboarded) started = true;
    if (follows) setPrefs({ workspace: area });
  }, [home, tab, onboarded, follows, area, setPrefs, router]);

  return home ? currentTab(['(tabs)', home.slice(1)]) : tab;
}
