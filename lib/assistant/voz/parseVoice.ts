import { MOST_SERVICES, SEP } from '@/lib/agenda/atendimento/combo';
import type { Client } from '@/lib/data/records';
import { corrected } from '@/lib/fala/corrected';
import { personIn } from '@/lib/fala/person';
import { bareText, findAll, textOf, without, wordsOf, type Found, type Word } from '@/lib/fala/sentence';
import { withStart } from '@/lib/fala/start';
import { timeIn } from '@/lib/fala/time';
import { order } from '@/lib/fala/verbs';
import { whenIn } from '@/lib/fala/when';
import { norm } from '@/lib/fala/words/norm';
import { isValidDate, type Day, type Time } from '@/lib/format/dates';
import { capital } from '@/lib/format/words';
import type { Service, WorkingHours } from '@/lib/perfil/records';

import { findNamed } from '../language/findNamed';
import { parseLaunch } from '../launch/parseLaunch';
import { parseTransfer } from '../launch/parseTransfer';

import type { VoiceCommand } from './records';

const VOICE_ROUTES: [words: RegExp, path: string, label: string][] = [
  [/\bagenda\b/, '/agenda', 'Agenda'],
  [/\b(financeiro|caixa)\b/, '/financeiro', 'Financeiro'],
  [/\bclientes\b/, '/clientes', 'Clientes'],
  [/\bcobrancas?\b/, '/cobrancas', 'Cobranças'],
  [/\brelatorios?\b/, '/relatorio', 'Relatório'],
  [/\bcampanhas?\b/, '/campanhas', 'Campanhas'],
];

/** Whole words: "abril" and "Vera" open nothing. */
const OPENS = /\b(abr(ir|e|a|o)|mostr\w*|ver(ificar)?|(ir|vai) para)\b/;
const ASKS_TO_BOOK = `agendamento|encomend[a-z]+|${order('book')}`;
const BOOKS = new RegExp(String.raw`\b(?:${ASKS_TO_BOOK}|${order('put')})\b`);
/** "Marca que a Lívia pagou" notes it. */
const BEGINS_WITH_IT = new RegExp(String.raw`^(?:${ASKS_TO_BOOK})\b(?! que\b)`);
const VERBS = [...order('book').split('|'), 'abre', 'abrir'];
/** "agenda a Lívia" books; "abrir a agenda" doesn't. */
const BOOKS_BESIDE_OPENS = new RegExp(String.raw`\b(?!agenda\b)(?:agendamento|${order('book')})\b`);

/** What a sentence asks for, typed or said: "agendar Lívia amanhã às 15h". */
export function parseVoice(
  sentence: string,
  clients: readonly Client[],
  today: Day,
  hours: WorkingHours = {},
  now?: Time,
  services: readonly Service[] = NONE,
): VoiceCommand {
  const words = firstBooked(wordsOf(corrected(withStart(sentence, VERBS), today)), clients);
  const text = bareText(words);
  const opens = OPENS.test(text);
  // "Recebi 80 da encomenda" and "bota 50 reais de gasolina" tell of money; "marca a Lívia, que pagou 30" books.
  if (!BEGINS_WITH_IT.test(text) && movesMoney(sentence, { clients, today, accounts: [] })) {
    return { kind: 'desconhecido', text: sentence };
  }
  if ((opens ? BOOKS_BESIDE_OPENS : BOOKS).test(text)) {
    const { date, time, rest } = whenIn(words, {
      today,
      now,
      work: Object.values(hours).flat(),
      workOn: hours,
    });
    const people = personIn(rest, { clients })?.used;
    const service = serviceIn(without(rest, people), services);
    return {
      kind: 'agendar',
      ...whoIn(without(rest, service?.used), clients),
      date: date && isValidDate(date) ? date : undefined,
      time,
      ...(service && { service: service.value }),
    };
  }
  return (
    (opens && opening(words, clients)) || card(words, clients) || { kind: 'desconhecido', text: sentence }
  );
}

/** "Marca a Lívia às 10 e a Jussara às 11": one after the other. */
function firstBooked(words: readonly Word[], clients: readonly Client[]): readonly Word[] {
  const [next] = findAll(words, ANOTHER);
  const before = next && words.slice(0, words.indexOf(next.used[0]!));
  const isAnother =
    before && personIn(before, { clients }) && timeIn(before) && personIn(next.used, { clients });
  return isAnother ? without(words, next.used) : words;
}
const ANOTHER = /\be (?:[a-z]+ ){1,4}as \d\S*(?: (?:horas?|h)\b)?/g;

const movesMoney = (...said: Parameters<typeof parseLaunch>): boolean =>
  !!(parseLaunch(...said) ?? parseTransfer(...said));

/** Always the same list, whose names are read once. */
const NONE: readonly Service[] = [];

/** "Marca corte e escova pra Bruna", or an order for something that has no price yet: "encomenda de bolo". */
function serviceIn(words: readonly Word[], services: readonly Service[]): Found<string> | undefined {
  const known = servicesNamed(words, services);
  if (known.length > 0) {
    return { value: known.map(({ value }) => value).join(SEP), used: known.flatMap(({ used }) => used) };
  }
  const [ordered] = findAll(words, ORDERED);
  const used = ordered?.used.slice(2) ?? [];
  return used.length > 0 ? { value: capital(textOf(used)), used } : undefined;
}

/** In the order in which they were said. */
function servicesNamed(words: readonly Word[], services: readonly Service[]): Found<string>[] {
  const found: Found<string>[] = [];
  let rest = words;
  while (found.length < MOST_SERVICES) {
    const said = bareText(rest);
    // A price list may have "Corte + barba" for "corte e barba".
    const { name } = findNamed(services, `${said} ${said.replace(/ (?:e|mais|com) /g, ' ')}`) ?? {};
    if (!name) break;
    const parts = norm(name).split(' ');
    const used = rest.filter(({ bare }) => parts.includes(bare));
    // "Trocar o freio" names no "Troca de óleo".
    if (used.length > 0 || found.length === 0) found.push({ value: name, used });
    if (used.length === 0) break;
    rest = without(rest, used);
  }
  const placeOf = ({ used: [first] }: Found<string>) => words.indexOf(first!);
  return found.sort((a, b) => placeOf(a) - placeOf(b));
}

const ORDERED = /\bencomendas? d[eo] [a-z0-9]+(?: (?!(?:pr[ao]|para|com|n[ao]|as?)\b|d[ao]  )[a-z0-9]+)*/g;

function whoIn(words: readonly Word[], clients: readonly Client[]) {
  const found = personIn(words, { clients });
  if (!found) return { clientName: strangerIn(bareText(words)) };
  const [client, ...others] = found.value;
  return others.length > 0 || found.isNear
    ? { clientName: bareText(found.used), among: found.value }
    : { clientId: client?.id, clientName: client?.name };
}

/** Someone who is no client yet stands after "pra", or after the verb. */
const STRANGER = [
  /\b(?:pr[ao]|para(?: [ao])?|com(?: [ao])?) (?:cliente )?([a-z]+(?: [a-z]+)?)\b/,
  new RegExp(String.raw`\b(?:${order('book')}) (?:[oa] )?(?:cliente )?([a-z]+(?: [a-z]+)?)\b`),
];
/** What is no part of a name. */
const AFTER_NAME = /(^| )(para|pr[ao]|as?|ao|na|no|de|as|um|uma)\b.*/;

const strangerIn = (text: string): string | undefined =>
  STRANGER.map((pattern) => pattern.exec(text)?.[1]?.replace(AFTER_NAME, '')).find(Boolean);

function opening(words: readonly Word[], clients: readonly Client[]): VoiceCommand | undefined {
  const text = bareText(words);
  const [, path, label] = VOICE_ROUTES.find(([said]) => said.test(text)) ?? [];
  const command = !path || /\bcliente\b/.test(text) ? cardOf(words, clients) : undefined;
  return command ?? (path && label ? { kind: 'abrir', path, label } : undefined);
}

const card = (words: readonly Word[], clients: readonly Client[]): VoiceCommand | undefined =>
  /\b(cliente|ficha)\b/.test(bareText(words)) ? cardOf(words, clients) : undefined;

function cardOf(words: readonly Word[], clients: readonly Client[]): VoiceCommand | undefined {
  const among = personIn(words, { clients })?.value ?? [];
  const [client, ...others] = among;
  if (others.length > 0) return { kind: 'qual', among };
  return client && { kind: 'cliente', clientId: client.id, clientName: client.name };
}
