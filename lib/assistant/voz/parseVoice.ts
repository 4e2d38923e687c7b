import type { Client } from '@/lib/data/records';
import type { Day } from '@/lib/format/dates';
import type { WorkingHours } from '@/lib/perfil/records';

import { matchClient } from './matchClient';
import { parseDate } from './parseDate';
import { parseTime } from './parseTime';
import type { VoiceCommand } from './records';
import { spokenText } from './spokenText';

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
const BOOKS = /\b(agend|marca|marque|encaix)/;
/** "agenda a Lívia" books; "abrir a agenda" doesn't. */
const BOOKS_BESIDE_OPENS = /\b(agend(?!a\b)|marca|marque|encaix)/;
const NAME =
  /\b(?:agendar|agende|marcar|marque|encaixar|encaixe) (?:[oa] )?(?:cliente )?([a-z]+(?: [a-z]+)?)\b/;
/** What comes after a name. */
const AFTER_NAME =
  /(^| )(hoje|amanha|depois|dia|para|as?|ao|na|no|domingo|segunda|terca|quarta|quinta|sexta|sabado)\b.*/;

/** What a sentence asks for, typed or said: "agendar Lívia amanhã às 15h". */
export function parseVoice(
  sentence: string,
  clients: readonly Client[],
  today: Day,
  hours: WorkingHours = {},
): VoiceCommand {
  const text = spokenText(sentence);
  const opens = OPENS.test(text);
  if ((opens ? BOOKS_BESIDE_OPENS : BOOKS).test(text)) return booking(text, clients, today, hours);
  return (opens && opening(text, clients)) || card(text, clients) || { kind: 'desconhecido', text: sentence };
}

function booking(text: string, clients: readonly Client[], today: Day, hours: WorkingHours): VoiceCommand {
  const client = matchClient(text, clients);
  return {
    kind: 'agendar',
    clientId: client?.id,
    clientName: client?.name ?? nameIn(text),
    date: parseDate(text, today),
    time: parseTime(text, Object.values(hours).flat()),
  };
}

function nameIn(text: string): string | undefined {
  return NAME.exec(text)?.[1]?.replace(AFTER_NAME, '') || undefined;
}

function opening(text: string, clients: readonly Client[]): VoiceCommand | undefined {
  const [, path, label] = VOICE_ROUTES.find(([words]) => words.test(text)) ?? [];
  const client = !path || /\bcliente\b/.test(text) ? matchClient(text, clients) : undefined;
  if (client) return cardOf(client);
  return path && label ? { kind: 'abrir', path, label } : undefined;
}

function card(text: string, clients: readonly Client[]): VoiceCommand | undefined {
  const client = /\b(cliente|ficha)\b/.test(text) ? matchClient(text, clients) : undefined;
  return client && cardOf(client);
}

const cardOf = ({ id, name }: Client): VoiceCommand => ({ kind: 'cliente', clientId: id, clientName: name });
