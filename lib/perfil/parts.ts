import { kindOf } from '@/lib/data/documents/kindOf';
import { kept } from '@/lib/data/kept';
import type { Stamped } from '@/lib/data/records';
import { same } from '@/lib/data/same';
import { compare } from '@/lib/format/compare';

import { BUSINESS, businessOf, profileOf, type Business } from './business';
import { DEFAULT_PROFILE } from './defaults';
import type { OnlyHere } from './onlyHere';
import type { Profile, Service, TemplateKey } from './records';
import { DEFAULT_TEMPLATES, EARLIER_TEMPLATES } from './templates';

// What the screens have as one profile lies in three lists, so that two phones can change it at once: the business
// itself, and these.

/** A service, with its place in the price list. */
export type ServiceRecord = Stamped & Required<Service>;

export const SERVICES = kindOf<ServiceRecord>()({
  key: 'services',
  table: 'services',
  fields: ['name', 'names', 'price', 'frequencyDays', 'durationMin', 'consumption', 'position'],
  defaults: { names: [], price: 0, frequencyDays: 0, durationMin: 60 },
  shape: { keys: { consumption: ['productId'] } },
});

/** What the person wrote in place of a text of the app; known by the key of that one. */
export interface OwnText extends Stamped {
  body: string;
}

export const TEXTS = kindOf<OwnText>()({
  key: 'message_templates',
  table: 'message_templates',
  fields: ['body'],
});

/** Lays the lists together to what screens have. Of what has not changed they get the same objects as before. */
export function createWhole() {
  const [settings, priceList, templates] = [kept(profileOf), kept(inOrder), kept(templatesOf)];
  return (
    [business]: readonly Business[],
    services: readonly ServiceRecord[],
    texts: readonly OwnText[],
    here: OnlyHere,
  ): Profile => ({
    ...DEFAULT_PROFILE,
    ...settings(business, here),
    services: priceList(services),
    templates: templates(texts),
  });
}

type Records = Record<string, Record<string, unknown>>;

/** What the lists hold of a profile: by their keys, and there by id. */
export function partsOf(profile: Profile): Record<string, Records> {
  let last = -1;
  const services = profile.services.map(({ id, position = last + 1, ...service }) => {
    last = position;
    return [id, { names: [], durationMin: 60, consumption: [], ...service, position }];
  });
  const texts = Object.entries(profile.templates).filter(
    ([key, body]) => body !== DEFAULT_TEMPLATES[key as TemplateKey],
  );
  return {
    [BUSINESS.key]: { profile: businessOf(profile) },
    [SERVICES.key]: Object.fromEntries(services),
    [TEXTS.key]: Object.fromEntries(texts.map(([key, body]) => [key, { body }])),
  };
}

/** What has to be saved, and no field more: so it leaves what others change meanwhile. */
export function changesOf(before: Records = {}, now: Records = {}) {
  const saved = Object.entries(now).flatMap(([id, fields]) => {
    const changed = Object.entries(fields).filter(([name, value]) => !same(value, before[id]?.[name]));
    return changed.length > 0 ? { ...Object.fromEntries(changed), id } : [];
  });
  return { saved, removed: Object.keys(before).filter((id) => !(id in now)) };
}

const inOrder = (services: readonly ServiceRecord[]): Service[] =>
  [...services]
    .sort((a, b) => a.position - b.position || a.createdAt - b.createdAt || compare(a.id, b.id))
    .map(({ createdAt: _created, updatedAt: _updated, ...service }) => service);

/** Who has a text of an earlier version of the app never wrote one of their own. */
const templatesOf = (texts: readonly OwnText[]) => ({
  ...DEFAULT_TEMPLATES,
  ...Object.fromEntries(
    texts.flatMap(({ id, body }) => (body === EARLIER_TEMPLATES[id as TemplateKey] ? [] : [[id, body]])),
  ),
});
