/** What the web site says of the newest build for phones. */
export interface UpdateManifest {
  version: string;
  versionCode: number;
}

/** A member that is missing or of another kind counts as none. */
export function readManifest(value: unknown): UpdateManifest {
  const { version, versionCode } = (value ?? {}) as Partial<Record<keyof UpdateManifest, unknown>>;
  return {
    version: typeof version === 'string' ? version : '',
    versionCode: typeof versionCode === 'number' ? versionCode : 0,
  };
}

/** Build codes decide; the version texts only where one of the codes is missing. */
export function hasNewer(
  current: { version: string | null; code: number | null },
  manifest: UpdateManifest,
): boolean {
  if (current.code && manifest.versionCode) return manifest.versionCode > current.code;
  return !!current.version && !!manifest.version && cmpVersion(manifest.version, current.version) > 0;
}

/** 1 when the first dotted version is the greater one, -1 when the second is, 0 when they are equal. */
export function cmpVersion(a: string, b: string): number {
  const [left, right] = [a, b].map((version) => version.split('.').map((part) => parseInt(part, 10) || 0));
  for (let i = 0; i < Math.max(left!.length, right!.length); i++) {
    const difference = (left![i] ?? 0) - (right![i] ?? 0);
    if (difference !== 0) return Math.sign(difference);
  }
  return 0;
}
