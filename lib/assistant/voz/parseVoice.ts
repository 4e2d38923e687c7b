import type { Client } from '@/lib/data/records';
import { personIn } from '@/lib/fala/person';
import { bareText, wordsOf, type Word } from '@/lib/fala/sentence';
import { whenIn } from '@/lib/fala/when';
import { isValidDate, type Day, type Time } from '@/lib/format/dates';
import type { WorkingHours } from '@/lib/perfil/records';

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
const BOOKS = /\b(agend|marca|marque|encaix|(bot|coloc|coloqu|reserv)(a|e|ar)\b)/;
/** "agenda a Lívia" books; "abrir a agenda" doesn't. */
const BOOKS_BESIDE_OPENS = /\b(agend(?!a\b)|marca|marque|encaix)/;

/** What a sentence asks for, typed or said: "agendar Lívia amanhã às 15h". */
export function parseVoice(
  sentence: string,
  clients: readonly Client[],
  today: Day,
  hours: WorkingHours = {},
  now?: Time,
): VoiceCommand {
  const words = wordsOf(sentence);
  const text = bareText(words);
  const opens = OPENS.test(text);
  if ((opens ? BOOKS_BESIDE_OPENS : BOOKS).test(text)) {
    const { date, time, rest } = whenIn(words, { today, now, work: Object.values(hours).flat() });
    return {
      kind: 'agendar',
      ...whoIn(rest, clients),
      date: date && isValidDate(date) ? date : undefined,
      time,
    };
  }
  return (
    (opens && opening(words, clients)) || card(words, clients) || { kind: 'desconhecido', text: sentence }
  );
}

function whoIn(words: readonly Word[], clients: readonly Client[]) {
  const found = personIn(words, { clients });
  if (!found) return { clientName: strangerIn(bareText(words)) };
  const [client, ...others] = found.value;
  return others.length > 0
    ? { clientName: bareText(found.used), among: found.value }
    : { clientId: client?.id, clientName: client?.name };
}

/** Someone who is no client yet stands after "pra", or after the verb. */
const STRANGER = [
  /\b(?:pr[ao]|para(?: [ao])?|com(?: [ao])?) (?:cliente )?([a-z]+(?: [a-z]+)?)\b/,
  /\b(?:agend|marc|marqu|encaix)(?:ar|a|e) (?:[oa] )?(?:cliente )?([a-z]+(?: [a-z]+)?)\b/,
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
