import { useEffect, useSyncExternalStore } from 'react';

import { canInstall, describeApp, install, isInstalled, isIphone, onInstallable } from '@/native/installPage';

import { pictureUrl } from './pictureUrl';

/** Tells a browser how the page of a business is kept among the apps of a phone. */
export const brandManifestUrl = (slug: string): string => `/m/${encodeURIComponent(slug)}.webmanifest`;

/** The page of a business as an app of its own; `info` is null until the business is known. */
export function useBrandApp(slug?: string, info: { name: string; photo: string | null } | null = null) {
  const { name, photo = null } = info ?? {};
  useEffect(() => {
    if (!slug || !name) return;
    return describeApp({ name, icon: photo && pictureUrl(photo), manifest: brandManifestUrl(slug) });
  }, [slug, name, photo]);

  return {
    canInstall: useSyncExternalStore(onInstallable, canInstall, canInstall),
    ios: isIphone,
    standalone: isInstalled,
    install,
  };
}
