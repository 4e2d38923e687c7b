import { fold } from '@/lib/format/search';

import { bookingOf, DEFAULT_BOOKING } from '../defaults';
import { VELMORA_OLD } from '../inviteTexts';
import type { ProfessionKind } from '../professions';
import type { MessageTemplates, Profile, Service } from '../records';

import { PRESETS, presetFor } from './presets';
import type { KitBooking, KitService, ProfessionKit } from './records';

type Business = Pick<Profile, 'profession' | 'services' | 'templates' | 'booking'>;

interface KitPatch {
  kind: ProfessionKind;
  services: KitService[];
  templates: Partial<MessageTemplates>;
  booking: KitBooking | null;
  /** How many things it changes. */
  changed: number;
}

const KITS = Object.values(PRESETS);
const TEXTS = ['sumido', 'aniversario', 'boasvindas', 'marco'] as const;
const TIMES = ['step', 'noticeHours', 'daysAhead'] as const;

/**
 * What the kit of a profession would change. It adds services that are missing and replaces stock texts and untouched
 * booking settings; what the person wrote or chose stays.
 */
export function kitPatch(
  profile: Business,
  defaults: MessageTemplates,
  { addServices = false } = {},
): KitPatch {
  const kit = presetFor(profile.profession);
  const services = addServices ? missingServices(kit, profile.services) : [];
  const templates = newTexts(kit, profile.templates, defaults);
  const booking = newBooking(kit, profile);
  const changed = services.length + Object.keys(templates).length + (booking ? 1 : 0);
  return { kind: kit.kind, services, templates, booking, changed };
}

/** Whether the kit of the profession has not been taken up yet. */
export function kitPending(profile: Business, defaults: MessageTemplates): boolean {
  const { kind, templates } = kitPatch(profile, defaults);
  return kind !== 'outro' && (profile.services.length === 0 || templates.velmora !== undefined);
}

/** The kit's services that are not on the price list, however their names are written there. */
export function missingServices(kit: ProfessionKit, services: Service[]): KitService[] {
  const known = new Set(services.map(({ name }) => fold(name).trim()));
  return kit.services.filter(({ name }) => !known.has(fold(name)));
}

function newTexts(kit: ProfessionKit, current: MessageTemplates, defaults: MessageTemplates) {
  const texts: Partial<MessageTemplates> = {};
  // The one text that also goes back to the general one, when the profession is no trade that the app knows.
  const invitation = current.velmora;
  const isStock = invitation === VELMORA_OLD || KITS.some(({ velmora }) => velmora === invitation);
  if (isStock && invitation !== kit.velmora) texts.velmora = kit.velmora;
  if (kit.kind === 'outro') return texts;

  for (const key of TEXTS) {
    const text = current[key];
    const untouched = !text || text === defaults[key] || KITS.some((other) => other[key] === text);
    if (untouched && text !== kit[key]) texts[key] = kit[key];
  }
  return texts;
}

function newBooking(kit: ProfessionKit, profile: Business): KitBooking | null {
  const { enabled, slug, ...now } = bookingOf(profile);
  const untouched = !enabled && !slug && TIMES.every((key) => now[key] === DEFAULT_BOOKING[key]);
  if (kit.kind === 'outro' || !untouched) return null;
  const isThere = profile.booking && TIMES.every((key) => now[key] === kit.booking[key]);
  return isThere ? null : { ...kit.booking };
}
