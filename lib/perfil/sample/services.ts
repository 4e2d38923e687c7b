import { presetFor } from '../kits/presets';
import type { KitService } from '../kits/records';
import type { Service } from '../records';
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
export const buildSampleServices = ({
  profession,
  existingNames,
}: {
  profession: string;
  existingNames: string[];
}): Service[] => missing([...presetFor(profession).services, ...seedAppointmentServices()], existingNames);

/** What the example clients come for. */
export const seedAppointmentServices = (): Service[] => missing(PEOPLE.map(usualService), []);

function missing(offered: Omit<Service, 'id'>[], existingNames: string[]): Service[] {
  const taken = new Set(existingNames.map(serviceKey));
  return offered.flatMap(({ name, price, frequencyDays, durationMin }) => {
    const key = serviceKey(name);
    if (taken.has(key)) return [];
    taken.add(key);
    return [{ id: demoServiceId(name), name, price, frequencyDays, durationMin }];
  });
}

const usualService = ({
  service: name,
  avgValue: price,
  frequencyDays,
}: (typeof PEOPLE)[number]): KitService => ({
  name,
  price,
  frequencyDays,
  durationMin: DURATION[name] ?? 60,
});
