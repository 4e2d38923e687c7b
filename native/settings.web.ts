import { ownSettings, type BuildSettings } from './buildSettings';

/** Written into the page by the server that serves it, so that one build runs at any address. */
declare global {
  interface Window {
    velmora?: { backend: string; key: string; public: string };
  }
}

const served = typeof window === 'undefined' ? undefined : window.velmora;
const origin = typeof location === 'undefined' ? '' : location.origin;

export const settings: BuildSettings = {
  ...ownSettings,
  backend: process.env.EXPO_PUBLIC_BACKEND_URL ?? served?.backend ?? origin,
  key: process.env.EXPO_PUBLIC_BACKEND_KEY ?? served?.key ?? '',
  publicBase: process.env.EXPO_PUBLIC_SITE_URL ?? served?.public ?? origin,
  publicFallback: process.env.EXPO_PUBLIC_SITE_FALLBACK_URL ?? served?.public ?? origin,
  releases: process.env.EXPO_PUBLIC_RELEASES_URL ?? '',
};
