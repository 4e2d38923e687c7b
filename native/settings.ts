/*
 * Lays the addresses and the key from the environment over `ownSettings`.
 */
import { ownSettings, type BuildSettings } from './buildSettings';

/**
 * `??` passes over only a missing variable: one set to empty text still wins over its fallback.
 */
export const settings: BuildSettings = {
  ...ownSettings,
  backend: process.env.EXPO_PUBLIC_BACKEND_URL ?? '',
  key: process.env.EXPO_PUBLIC_BACKEND_KEY ?? '',
  publicBase: process.env.EXPO_PUBLIC_SITE_URL ?? process.env.EXPO_PUBLIC_BACKEND_URL ?? '',
  publicFallback: process.env.EXPO_PUBLIC_SITE_FALLBACK_URL ?? process.env.EXPO_PUBLIC_SITE_URL ?? '',
  releases: process.env.EXPO_PUBLIC_RELEASES_URL ?? process.env.EXPO_PUBLIC_SITE_URL ?? '',
};
