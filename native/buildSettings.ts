/** The settings of the build. A browser build takes them from the server that serves it. */
export interface BuildSettings {
  /** Base address of the backend. */
  backend: string;
  /** The publishable key: it names the app, it opens nothing by itself. */
  key: string;
  /** Base address of the public pages: the preferred one, and one to fall back on. */
  publicBase: string;
  publicFallback: string;
  /** Where newer builds for phones are published; empty in a browser, which always loads the newest. */
  releases: string;
  /** WhatsApp number or address shown to a blocked account. */
  support: string;
  /** Takes questions about privacy and everything else. */
  supportEmail: string;
  /** Takes questions by WhatsApp; without it, that way is not offered. */
  supportWhatsApp: string;
  /** Says how often a password was found in published breaches, by the first digits of its hash. */
  breaches: string;
  /** Project under which the push relay knows this app. Without one, each phone reminds by itself. */
  pushProject: string;
  /** Shows an address on a map. */
  maps: string;
  /** Takes the address of a calendar to subscribe to. */
  calendars: string;
  /** Where the pages of Instagram are. */
  instagram: string;
  /** Where the government lets small businesses issue invoices, and where it takes their taxes. */
  invoices: string;
  taxes: string;
  /** The central bank's public series, for when the backend can't be asked. */
  rates: string;
  /** The store with the government's apps for phones. */
  apps: string;
}

/** What a build has of its own, in a browser as on a phone. */
export const ownSettings = {
  support: process.env.EXPO_PUBLIC_SUPPORT ?? '',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'suporte@velmora.example',
  supportWhatsApp: process.env.EXPO_PUBLIC_SUPPORT_WHATSAPP ?? '',
  breaches: process.env.EXPO_PUBLIC_BREACHES_URL ?? 'https://api.pwnedpasswords.com',
  pushProject: process.env.EXPO_PUBLIC_PUSH_PROJECT ?? '',
  maps: process.env.EXPO_PUBLIC_MAPS_URL ?? 'https://www.openstreetmap.org',
  calendars: process.env.EXPO_PUBLIC_CALENDARS_URL ?? 'https://calendar.google.com',
  instagram: process.env.EXPO_PUBLIC_INSTAGRAM_URL ?? 'https://www.instagram.com',
  invoices: process.env.EXPO_PUBLIC_INVOICES_URL ?? 'https://www.nfse.gov.br',
  taxes: process.env.EXPO_PUBLIC_TAXES_URL ?? 'https://www8.receita.fazenda.gov.br',
  rates: process.env.EXPO_PUBLIC_RATES_URL ?? 'https://api.bcb.gov.br',
  apps: process.env.EXPO_PUBLIC_APPS_URL ?? 'https://play.google.com/store',
};
