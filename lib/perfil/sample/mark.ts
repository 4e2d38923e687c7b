import { uid } from '@/lib/data/ids';
import { fold } from '@/lib/format/search';

/**
 * Example records say by their id what they are, from the moment in which they are made. So every device of the
 * account finds all of them again, whatever was interrupted. Clients and appointments have the field `sample` instead.
 */
export const DEMO = 'demo-';
export const DEMO_SVC_PREFIX = `${DEMO}svc-`;

export const isDemo = ({ id }: { id: string }): boolean => id.startsWith(DEMO);

export const demoId = (): string => DEMO + uid();

/** The same for the same name, so that two devices add a service only once. */
export function demoServiceId(name: string): string {
  const words = fold(name).match(/[a-z0-9]+/g) ?? ['servico'];
  return DEMO_SVC_PREFIX + words.join('-');
}

export const isDemoServiceId = (id: string): boolean => id.startsWith(DEMO_SVC_PREFIX);
