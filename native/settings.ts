/** The settings of the build. A browser build takes them from the server that serves it. */
export interface BuildSettings {
  /** Base address of the backend. */
  backend: string;
  /** The publishable key: it names the app, it opens nothing by itself. */
  key: string;
  /** Base address of the public pages: the preferred one, and one to fall back on. */
  publicBase: string;
  publicFallback: string;
  /** WhatsApp number or address shown to a blocked account. */
  support: string;
  /** Takes questions about privacy and everything else. */
  supportEmail: string;
  /** Says how often a password was found in published breaches, by the first digits of its hash. */
  breaches: string;
}

export const settings: BuildSettings = {
  backend: process.env.EXPO_PUBLIC_BACKEND_URL ?? '',
  key: process.env.EXPO_PUBLIC_BACKEND_KEY ?? '',
  publicBase: process.env.EXPO_PUBLIC_SITE_URL ?? process.env.EXPO_PUBLIC_BACKEND_URL ?? '',
  publicFallback: process.env.EXPO_PUBLIC_SITE_FALLBACK_URL ?? process.env.EXPO_PUBLIC_SITE_URL ?? '',
  support: process.env.EXPO_PUBLIC_SUPPORT ?? '',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'suporte@velmora.example',
  breaches: process.env.EXPO_PUBLIC_BREACHES_URL ?? 'https://api.pwnedpasswords.com',
};
