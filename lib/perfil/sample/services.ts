import { presetFor } from '../kits/presets';
import type { Profile, Service } from '../records';
import { serviceKey } from '../serviceKey';

import { PEOPLE } from './agenda';
import { demoServiceId } from './mark';

/** In minutes; an hour for the others. */
const DURATION: Record<string, number> = {
  'Limpeza completa': 180,
  'Manutenção ar-condicionado': 120,
  'Encomenda de doces': 30,
  'Manicure e pedicure': 90,
};

/** The services of the trade and of the example clients that the price list lacks. */
export function buildSampleServices({
  profession,
  services,
}: Pick<Profile, 'profession' | 'services'>): Service[] {
  const taken = new Set(services.map(({ name }) => serviceKey(name)));
  const offered = [...presetFor(profession).services, ...PEOPLE.map(usualService)];
  return offered.flatMap((service) => {
    const key = serviceKey(service.name);
    if (taken.has(key)) return [];
    taken.add(key);
    return [{ ...service, id: demoServiceId(service.name) }];
  });
}

const usualService = ({ service: name, avgValue: price, frequencyDays }: (typeof PEOPLE)[number]) => ({
  name,
  price,
  frequencyDays,
  durationMin: DURATION[name] ?? 60,
});
