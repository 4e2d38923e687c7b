import type { BuildSettings } from './settings';

export type { BuildSettings } from './settings';

/** Written into the page by the server that serves it, so that one build runs at any address. */
declare global {
  interface Window {
    velmora?: { backend: string; key: string; public: string };
  }
}

const served = typeof window === 'undefined' ? undefined : window.velmora;
const origin = typeof location === 'undefined' ? '' : location.origin;

export const settings: BuildSettings = {
  backend: process.env.EXPO_PUBLIC_BACKEND_URL ?? served?.backend ?? origin,
  key: process.env.EXPO_PUBLIC_BACKEND_KEY ?? served?.key ?? '',
  publicBase: process.env.EXPO_PUBLIC_SITE_URL ?? served?.public ?? origin,
  publicFallback: process.env.EXPO_PUBLIC_SITE_FALLBACK_URL ?? served?.public ?? origin,
  releases: process.env.EXPO_PUBLIC_RELEASES_URL ?? '',
  support: process.env.EXPO_PUBLIC_SUPPORT ?? '',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'suporte@velmora.example',
  breaches: process.env.EXPO_PUBLIC_BREACHES_URL ?? 'https://api.pwnedpasswords.com',
  pushProject: process.env.EXPO_PUBLIC_PUSH_PROJECT ?? '',
  maps: process.env.EXPO_PUBLIC_MAPS_URL ?? 'https://www.openstreetmap.org',
};
