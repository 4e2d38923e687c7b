/*
 * Measures how far services are towards their goals in a month, and turns those goals into form
 * texts and back. For the progress, sharesOf splits each visit done into its services, and the
 * parts are then matched to a service by the keys of its names. formOf and readGoals meet only
 * through the field names that fieldOf makes.
 */
import { groupBy } from '@/lib/data/groupBy';
import type { Appointment } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import { amountError, parseMoney, sum, UNREAD } from '@/lib/format/money';
import { monthOf, type Month } from '@/lib/format/months';
import { amountStr } from '@/lib/format/numbers';
import type { ServiceGoal } from '@/lib/perfil/areaSettings';
import type { Service } from '@/lib/perfil/records';
import { serviceKey, underAllNames } from '@/lib/perfil/serviceKey';

import { sharesOf } from './sharesOf';

/** By the id of the service. */
export type ServiceGoals = Record<string, ServiceGoal>;

/** How far a service is in a month. */
export interface ServiceGoalStatus {
  service: Service;
  goal: ServiceGoal;
  /** Visits done. */
  count: number;
  /** Their prices, paid or not, in reais. */
  revenue: number;
  /** Of the goal that is nearer, in whole percent; it can pass 100. */
  pct: number;
}

/**
 * The result keeps the order of the services and leaves out those with neither a count nor a
 * revenue to reach.
 */
export function serviceGoalProgress(
  goals: ServiceGoals,
  services: readonly Service[],
  appointments: readonly Appointment[],
  month: Month,
): ServiceGoalStatus[] {
  const done = appointments
    .filter(({ status, date }) => status === 'Realizado' && monthOf(date) === month)
    .map((visit) => sharesOf(visit, services));
  // One service can be listed under several names with the same id; grouped by id, they let a
  // visit count under whichever name it was booked.
  const named = groupBy(underAllNames(services), ({ id }) => id);
  return services.flatMap((service) => {
    const goal = goals[service.id];
    if (!goal?.count && !goal?.revenue) return [];
    // This relies on underAllNames listing each service at least once; without an entry the lookup
    // would throw.
    const keys = new Set(named.get(service.id)!.map(({ name }) => serviceKey(name)));
    // One element is left per visit, so a service named twice in a visit counts once, while the
    // amounts of both parts go into the revenue.
    const own = done
      .map((shares) => shares.filter(([name]) => keys.has(serviceKey(name))))
      .filter(({ length }) => length > 0);
    const revenue = sum(own.flat().map(([, amount]) => amount));
    const reached = [partOf(own.length, goal.count), partOf(revenue, goal.revenue)];
    return { service, goal, count: own.length, revenue, pct: Math.round(100 * Math.max(...reached)) };
  });
}

/** The texts of all fields, by the id of the service and what its field is for. */
export type ServiceGoalsForm = Record<string, string>;

/**
 * Gives "count c" for the id c. The key is not split again, so an id may contain spaces.
 */
export const fieldOf = (id: string, name: keyof ServiceGoal): string => `${name} ${id}`;

export const formOf = (goals: ServiceGoals, services: readonly Service[]): ServiceGoalsForm =>
  Object.fromEntries(
    services.flatMap(({ id }) => [
      [fieldOf(id, 'count'), amountStr(goals[id]?.count ?? 0)],
      [fieldOf(id, 'revenue'), amountStr(goals[id]?.revenue ?? 0)],
    ]),
  );

/** The goals of services that are no longer offered stay as they are. */
export function readGoals(
  form: ServiceGoalsForm,
  before: ServiceGoals,
  services: readonly Service[],
): FormRead<ServiceGoalsForm, ServiceGoals> {
  const revenueOf = ({ id }: Service) => form[fieldOf(id, 'revenue')] ?? '';
  // A single revenue that can't be read stops the whole form, and only the first one found gets
  // the error.
  const unread = services.find((service) => amountError(revenueOf(service)));
  if (unread) return { errors: { [fieldOf(unread.id, 'revenue')]: UNREAD } };
  const offered = new Set(services.map(({ id }) => id));
  const others = Object.entries(before).filter(([id]) => !offered.has(id));
  const typed = services.map((service): [string, ServiceGoal] => [
    service.id,
    {
      count: aboveZero(Number(form[fieldOf(service.id, 'count')])),
      revenue: aboveZero(parseMoney(revenueOf(service))),
    },
  ]);
  // A service with both fields empty is dropped here, which also removes the goal it had before.
  const reached = typed.filter(([, { count, revenue }]) => count || revenue);
  return { value: Object.fromEntries([...others, ...reached]) };
}

/**
 * A goal that is not set counts as 0 reached, so the other one decides and nothing is divided by
 * zero.
 */
const partOf = (reached: number, goal?: number | null): number => (goal ? reached / goal : 0);

/**
 * Null, 0 and NaN fail the first test and negative numbers the second, so they end up as no goal.
 */
const aboveZero = (value: number | null): number | null => (value && value > 0 ? value : null);
