import { presetFor, PRESETS } from '../kits/presets';
import type { KitService } from '../kits/records';
import type { Service } from '../records';
import { serviceKey } from '../serviceKey';

import { PEOPLE } from './agenda';
import { demoServiceId, isDemoServiceId } from './mark';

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

/** Whether a service is a mere example: with another name or price it is the person's own. */
export function isSampleService({ id, name, price }: Service): boolean {
  if (!isDemoServiceId(id)) return false;
  const made = [...Object.values(PRESETS).flatMap(({ services }) => services), ...seedAppointmentServices()];
  return made.some((one) => one.name === name && one.price === price);
}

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
