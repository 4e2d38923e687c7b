/*
 * Turns the stored records of a person into one `Life`. What is locked is emptied first, then the
 * return info of the clients is worked out, because both the figures of the services and the
 * marketing context are built on it. Those figures, the cash and the open lists are merged into a
 * single `input`, from which the numbers, the list of today, the health and the answers are made.
 * The heavier steps are parted by an awaited `breath`, so the caller decides how the work is
 * spread.
 */
import { tookPlace } from '@/lib/agenda/atendimento/tookPlace';
import { isActive } from '@/lib/agenda/isActive';
import { onDay } from '@/lib/agenda/onDay';
import { openingOf } from '@/lib/agenda/team';
import { upcomingBirthdays } from '@/lib/clientes/datas/upcoming';
import { bucketOf, dueTodayCount } from '@/lib/clientes/followUp';
import { isLongAway } from '@/lib/clientes/missingClients';
import { returnInfo, type ReturnInfo } from '@/lib/clientes/returnInfo';
import { recordedInterval } from '@/lib/clientes/returnInterval';
import { inPieces } from '@/lib/data/inPieces';
import type { Appointment } from '@/lib/data/records';
import { toMillis, type Time } from '@/lib/format/dates';
import { monthOf } from '@/lib/format/months';
import { wayFrom } from '@/lib/home/wayFrom';
import { monthForecast } from '@/lib/negocio/monthForecast';
import { marketingWeek } from '@/lib/perfil/marketing/marketingWeek';
import type { MarketingContext } from '@/lib/perfil/marketing/records';
import { profKind } from '@/lib/perfil/professions';
import { bookingLink } from '@/lib/perfil/publicLinks';
import { runsBusiness, type WorkArea } from '@/lib/theme/areas';

import { askAssistant } from './askAssistant';
import { attempt } from './attempt';
import { bestSlot } from './bestSlot';
import { businessHealth } from './businessHealth';
import { cashAhead } from './cashAhead';
import { expenseTrend } from './expenseTrend';
import { lifeHealth } from './lifeHealth';
import { lifeNumbers } from './lifeNumbers';
import { openRecords, type GivenRecords, type LifeRecords } from './lifeRecords';
import { lifeToday } from './lifeToday';
import type { BusinessHealth, Life, LifeInput, SlotTip } from './records';
import { topProduct } from './topProduct';
import { whoToContact } from './whoToContact';

/** So many clients are looked at in one go: no more than a finger would notice. */
const PIECE = 100;

/** Works the day out step by step, with a `breath` after each. */
export async function lifeOf(all: GivenRecords, now: Time, breath: () => Promise<void>): Promise<Life> {
  // From here on only `records` may be read. Taking a list from `all` would let the figures of a
  // locked area through.
  const records = openRecords(all);
  const { today, areas, clients, appointments, txs, profile } = records;

  const returns: ReturnInfo[] = [];
  // Each piece of clients is matched against the whole list of appointments, so no client loses
  // visits to the cutting. The results keep the order of the pieces.
  for (const piece of inPieces(clients, PIECE)) {
    returns.push(...returnInfo(piece, appointments, today, profile.services));
    await breath();
  }
  // `returns` is worked out even when the services are closed, since the marketing context counts
  // missing clients from it.
  const services = isOpen(records, 'servicos') ? servicesToday(records, returns, now) : NO_SERVICES;
  await breath();
  const cash = cashAhead(records);
  await breath();
  const { accounts, bills, cards, budgets, goals } = records;
  // Goes by the areas alone: a shop behind its PIN is still a business here, while `isOpen` would
  // say no.
  const business = runsBusiness(areas);
  const topExpense = expenseTrend(txs, monthOf(today));
  const input = {
    today,
    accounts,
    txs,
    bills,
    cards,
    budgets,
    goals,
    business,
    ...services,
    ...cash,
    topExpense,
  };
  await breath();
  // `lifeToday` derives the same numbers again from `input`, so `input` must stay unchanged until
  // the result is built.
  const numbers = lifeNumbers(input);
  await breath();

  const mk = marketingContext(records, returns, input);
  // Without its records, the household would look like one that has still to be set up.
  const knowsHousehold = !records.locked.includes('pessoal');
  // One open area is enough: with the services locked and the shop open, the answer about the
  // business stays.
  const knowsBusiness = isOpen(records, 'servicos') || isOpen(records, 'loja');
  return {
    input,
    numbers,
    today: lifeToday(input).filter(({ area }) => area === 'negocio' || knowsHousehold),
    health: lifeHealth(input),
    answers: askAssistant(input)
      .filter(({ id }) => (id === 'negocio' ? knowsBusiness : knowsHousehold))
      .map((answer) => wayFrom(answer, areas)),
    ideas: marketingWeek(mk),
    mk,
    kind: mk.kind,
    business,
    areas,
  };
}

/**
 * An area that was not chosen and one that is locked are treated alike: neither may show figures.
 */
const isOpen = ({ areas, locked }: LifeRecords, area: WorkArea): boolean =>
  areas.includes(area) && !locked.includes(area);

type Services = Pick<LifeInput, 'health' | 'toCall' | 'contacts' | 'apptsToday' | 'hasWorked' | 'freeSlot'>;
/**
 * Spread into `input` when the services are closed, so that no field is missing. The null `health`
 * tells "no services" from a score of 0. The object is shared by all calls and must not be
 * changed.
 */
const NO_SERVICES: Services = {
  health: null,
  toCall: 0,
  contacts: [],
  apptsToday: 0,
  hasWorked: false,
  freeSlot: null,
};

function servicesToday(records: LifeRecords, returns: ReturnInfo[], now: Time): Services {
  const { today, appointments: appts, classes, profile } = records;
  // A visit that is over leaves `apptsToday` and sets `hasWorked`. With two active visits today,
  // one of them over, the result is 1 and true.
  const ofToday = onDay(appts, today);
  // Many mark in the evening what was done during the day.
  const isOver = (visit: Appointment) =>
    visit.status === 'Realizado' || !!tookPlace(visit, toMillis(today, now)).status;
  return {
    health: healthOf(records, returns),
    toCall: dueTodayCount(returns, today),
    contacts: whoToContact(
      returns.filter((info) => bucketOf(info, today) === 'hoje'),
      5,
    ),
    apptsToday: ofToday.filter((visit) => isActive(visit) && !isOver(visit)).length,
    hasWorked: ofToday.some(isOver),
    freeSlot: attempt((): SlotTip | null => bestSlot({ ...openingOf(profile), appts, classes, today, now })),
  };
}

/**
 * Without a monthly goal the forecast is not worked out at all, and `businessHealth` gets a goal
 * of 0 with neither `soFar` nor `forecast`.
 */
function healthOf(records: LifeRecords, returns: ReturnInfo[]): BusinessHealth {
  const { today, appointments, profile } = records;
  const goal = profile.monthlyGoal || 0;
  if (!goal) return businessHealth({ appts: appointments, returns, today, goal });
  const { received, pending, forecast } = monthForecast(records, monthOf(today), goal);
  // What is pending counts towards the goal as well: 3000 received and 500 pending give a `soFar`
  // of 3500.
  return businessHealth({
    appts: appointments,
    returns,
    today,
    goal,
    soFar: received + pending,
    forecast,
  });
}

/**
 * Takes `freeSlot` from the finished `input` instead of searching again, so the ideas speak of the
 * same slot as the list of today. It can only become 0 or 1 here.
 */
function marketingContext(
  records: LifeRecords,
  returns: ReturnInfo[],
  { freeSlot }: LifeInput,
): MarketingContext {
  const { today, profile, clients, sales, moves } = records;
  // A client is missing only without a future visit and with a known `daysSince`. The comparison
  // with undefined matters, as 0 days is a real value. `main` is undefined when the profile has no
  // services.
  return {
    kind: profKind(profile.profession),
    today,
    name: profile.name,
    link: bookingLink(profile.booking),
    main: profile.services[0]?.name,
    freeSlots: freeSlot ? 1 : 0,
    birthdays: upcomingBirthdays(clients, today).length,
    missing: returns.filter(
      ({ client, hasFuture, daysSince, lastService }) =>
        !hasFuture &&
        daysSince !== undefined &&
        isLongAway(recordedInterval(client, lastService, profile.services), daysSince),
    ).length,
    topProduct: isOpen(records, 'loja') ? topProduct(sales, monthOf(today), moves) : null,
  };
}
