import { uid } from '@/lib/data/ids';
import { same } from '@/lib/data/same';
import type { SyncedRow } from '@/lib/data/sync/accountTable';
import { join, type Fields } from '@/lib/data/sync/join';
import { fold } from '@/lib/format/search';
import { BUSINESS, businessOf, profileOf, type Business } from '@/lib/perfil/business';
import { DEFAULT_PROFILE, withDefaults } from '@/lib/perfil/defaults';
import { presetFor } from '@/lib/perfil/kits/presets';
import type { MessageTemplates, Profile, Service } from '@/lib/perfil/records';
import { isDemoServiceId } from '@/lib/perfil/sample/mark';
import { DEFAULT_TEMPLATES } from '@/lib/perfil/templates';

/** The settings of a backup, under those that somebody has made here. What the trade suggested nobody has. */
export function joinedProfile(given: Partial<Profile>, mine: Profile): Partial<Profile> {
  const kit = presetFor(mine.profession);
  const here = businessOf(mine);
  const untouched = { ...businessOf(DEFAULT_PROFILE), ...filledIn(fromBackend()) };
  const suggested = Object.entries(kit.booking).filter(([name, value]) => here[name] === value);
  const base = { ...untouched, ...Object.fromEntries(suggested) };
  const setIn = (business: Fields) => ({ ...base, ...filledIn(business, untouched) });
  const versions = {
    mine: setIn(here),
    theirs: setIn(businessOf(withDefaults(given))),
    base,
    isMineLater: true,
  };
  const joined = filledIn(join(versions, BUSINESS.shape as object), untouched);
  const { booking, ...business } = profileOf(joined as unknown as Business, {});
  return {
    ...mine,
    ...business,
    // A page that clients know by now stays open, or closed.
    booking: { ...mine.booking, ...booking, enabled: mine.booking?.enabled ?? false },
    services: joinedServices(given.services ?? [], mine),
    templates: {
      ...mine.templates,
      ...(filledIn(given.templates, DEFAULT_TEMPLATES) as Partial<MessageTemplates>),
      ...(filledIn(mine.templates, DEFAULT_TEMPLATES, kit) as Partial<MessageTemplates>),
    },
  };
}

/** What a business has there before anybody sets it up. */
const fromBackend = () => BUSINESS.fromRow(BUSINESS.toRow({} as Business) as SyncedRow);

/** The fields in which something stands, and not what is `usual` there. */
const filledIn = (fields: object = {}, ...usual: object[]): Fields =>
  Object.fromEntries(
    Object.entries(fields).filter(
      ([name, value]) => (value ?? '') !== '' && !usual.some((one) => same(value, (one as Fields)[name])),
    ),
  );

/** Each service once, by its name: with the price typed here, but not with one that the app had suggested. */
function joinedServices(given: Service[], { profession, services }: Profile): Service[] {
  const nameOf = ({ name }: Service) => fold(name).trim();
  const suggested = presetFor(profession).services;
  const isTyped = ({ id, name, price, frequencyDays, durationMin }: Service) =>
    !isDemoServiceId(id) && !suggested.some((one) => same(one, { name, price, frequencyDays, durationMin }));

  const here = new Map(services.map((service) => [nameOf(service), service]));
  const joined = given.map((theirs) => {
    const own = here.get(nameOf(theirs));
    if (!own || !isTyped(own)) return theirs;
    const { price, frequencyDays, durationMin } = own;
    return { ...theirs, price, frequencyDays, durationMin };
  });
  const [names, ids] = [new Set(given.map(nameOf)), new Set(given.map(({ id }) => id))];
  const others = services.filter((service) => !names.has(nameOf(service)));
  return [
    ...joined,
    ...others.map(({ position: _, ...own }) => ({ ...own, id: ids.has(own.id) ? uid() : own.id })),
  ];
}
