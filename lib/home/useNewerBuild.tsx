import { useEffect, useState } from 'react';

import { build, buildCode } from '@/native/build';
import { onForeground } from '@/native/foreground';
import { settings } from '@/native/settings';

import { hasNewer, readManifest, type UpdateManifest } from './updates';

const EVERY = 6 * 60 * 60 * 1000;

/** The newest build for phones when it is newer than this one, and what puts the news away until the next check. */
export function useNewerBuild(): { newer: UpdateManifest | null; dismiss: () => void } {
  const [newer, setNewer] = useState<UpdateManifest | null>(null);

  useEffect(() => {
    if (!settings.releases) return;
    let last = 0;
    const check = async () => {
      if (Date.now() - last < EVERY) return;
      last = Date.now();
      const answer = await fetch(`${settings.releases}/version.json`, { cache: 'no-store' });
      const manifest = readManifest(await answer.json());
      if (hasNewer({ version: build.version, code: buildCode }, manifest)) setNewer(manifest);
    };
    // Offline, or without an answer that can be read, there is nothing to tell.
    const quietly = () => void check().catch(() => undefined);
    quietly();
    return onForeground((active) => active && quietly());
  }, []);

  return { newer, dismiss: () => setNewer(null) };
}
