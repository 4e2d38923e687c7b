import { enabledAreas, startHref, type AreaPrefs } from '@/lib/theme/areas';

/** Whether a tab has been open since the app started. */
let started = false;
export const tabOpened = (): void => void (started = true);

/**
 * Where "/" leads on to; null to stay there. It is the home of the services, but also where the app starts and where many
 * ways lead back to: at the start it goes on to the home that the person chose, and always when they use no services.
 */
export const homeAhead = (prefs: AreaPrefs): ReturnType<typeof startHref> =>
  started && enabledAreas(prefs).includes('servicos') ? null : startHref(prefs);
