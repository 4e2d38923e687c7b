import { sum } from '@/lib/format/money';
import type { Service } from '@/lib/perfil/records';
import { serviceKey } from '@/lib/perfil/serviceKey';

/** Between the services of one visit, which are kept as one text. */
export const SEP = ' + ';
export const MOST_SERVICES = 5;

/**
 * The services that a visit's text names. One of the price list may have a plus in its own name, also beside others: the
 * longest names are looked for first.
 */
export function servicesIn(text: string, isListed: (name: string) => boolean): string[] {
  const parts = text
    .split(SEP)
    .map((part) => part.trim())
    .filter(Boolean);
  const names: string[] = [];
  while (parts.length > 0) {
    const first = (count: number) => parts.slice(0, count).join(SEP);
    let count = parts.length;
    while (count > 1 && !isListed(first(count))) count -= 1;
    names.push(first(count));
    parts.splice(0, count);
  }
  return names;
}

/** The same text once one of its services has another name. */
export function withNewName(text: string, from: string, to: string, services: readonly Service[]): string {
  const names = servicesIn(text, (name) => services.some((service) => service.name === name));
  return names.includes(from) ? names.map((name) => (name === from ? to : name)).join(SEP) : text;
}

/** The services of the price list that a visit's text names; none when a part of it was typed freely. */
export function parseCombo(text: string, services: readonly Service[]): string[] {
  const isListed = (name: string) => services.some((service) => service.name === name);
  if (isListed(text)) return [text];
  const names = servicesIn(text, isListed);
  return names.length > 1 && names.every(isListed) ? names : [];
}

/**
 * What a visit's text names, in whatever letters it was typed. As the price list has them comes first: beside "Corte + barba"
 * it may have a "Corte" and a "Barba", which together read "Corte + Barba".
 */
export function servicesNamed(text: string, services: readonly Service[]): string[] {
  const asListed = parseCombo(text, services);
  const isListed = (name: string) =>
    services.some((service) => serviceKey(service.name) === serviceKey(name));
  return asListed.length > 0 ? asListed : servicesIn(text, isListed);
}

export const toggleCombo = (names: readonly string[], name: string): string[] =>
  names.includes(name) ? names.filter((other) => other !== name) : [...names, name].slice(0, MOST_SERVICES);

export interface Combo {
  service: string;
  /** In reais. */
  value: number;
  /** Null when the price list knows no duration. */
  durationMin: number | null;
}

export function comboOf(services: readonly Service[], names: readonly string[]): Combo {
  const chosen = names.flatMap((name) => services.find((service) => service.name === name) ?? []);
  const minutes = chosen.reduce((total, { durationMin = 0 }) => total + durationMin, 0);
  return {
    service: chosen.map(({ name }) => name).join(SEP),
    value: sum(chosen.map(({ price }) => price)),
    durationMin: minutes || null,
  };
}
