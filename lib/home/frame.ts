interface Situation {
  /** First segment of the route. */
  first: string;
  isPublic: boolean;
  authReady: boolean;
  signedIn: boolean;
  /** A link to set a new password has been opened. */
  recovering: boolean;
  /** Read from the device; and settled for this account, so that "not onboarded" can be believed. */
  profile: { ready: boolean; known: boolean; onboarded: boolean };
}

/** Where the shell leads instead of the screen asked for; null when nowhere else. */
export function redirectOf(now: Situation): '/redefinir-senha' | '/login' | '/onboarding' | null {
  const { first, profile } = now;
  if (now.recovering && first !== 'redefinir-senha') return '/redefinir-senha';
  if (now.isPublic || !now.authReady) return null;
  if (!now.signedIn) return first === 'login' ? null : '/login';
  const isNew = profile.ready && profile.known && !profile.onboarded;
  return isNew && first !== 'onboarding' && first !== 'login' ? '/onboarding' : null;
}

/** True while the first exchange may still bring the profile of an account that was set up elsewhere. */
export function isCovered({ first, isPublic, signedIn, profile }: Situation): boolean {
  const unsettled = profile.ready && !profile.known && !profile.onboarded;
  return !isPublic && signedIn && unsettled && first !== 'login' && first !== 'onboarding';
}
