import { isRight } from '@/lib/fala/words/fixWord';
import { lev } from '@/lib/fala/words/lev';
import { norm } from '@/lib/fala/words/norm';
import { roundCents } from '@/lib/format/money';
import { firstName } from '@/lib/format/names';
import { OTHERS } from '@/lib/pessoal/categories';

import { findNamed } from '../language/findNamed';
import type { AssistantContext, LaunchCommand } from '../records';

import { NUMBER, valueOf } from './parseAmount';
import { parseMoneyVoice } from './parseMoneyVoice';

const LAUNCH_VERBS = 'gastei paguei comprei recebi ganhei vendi faturei torrei entrou'.split(' ');

/** Reads what came in or went out, slips of the keyboard and sales of several pieces included. Null for a question. */
export function parseLaunch(text: string, context?: Pick<AssistantContext, 'clients'>): LaunchCommand | null {
  const meant = text.split(/\s+/).map(withVerb).join(' ');
  const read = parseMoneyVoice(meant);
  const said = read.kind === 'lancar' ? read : null;
  const launch = itemsIn(meant, said) ?? said;
  return launch && { ...ofClient(launch, norm(meant), context), text };
}

function withVerb(word: string): string {
  const typed = norm(word);
  if (typed.length < 5 || /\d/.test(typed) || isRight(typed)) return word;
  return LAUNCH_VERBS.find((verb) => verb[0] === typed[0] && lev(verb, typed) <= 1) ?? word;
}

const ITEMS = new RegExp(
  String.raw`\b(vendi|comprei) (\d{1,3}) ([a-z][a-z ]{1,30}?) (?:por|a|de) (?:r?\$ ?)?(${NUMBER})( cada)?(?![\w,.]| ?(?:kg|g|ml|l|quilos?|gramas?|litros?|metros?)\b)`,
);

/** "Vendi 2 bolos por 30 cada" */
function itemsIn(text: string, said: LaunchCommand | null): LaunchCommand | null {
  const plain = norm(text).replace(/(\d) ?(reais|real|contos?)\b/g, '$1');
  const [, verb, count = '', name = '', price = '', each] = ITEMS.exec(plain) ?? [];
  if (!verb || text.includes('?')) return null;
  return {
    ...(verb === 'vendi'
      ? { type: 'receita', category: 'Vendas', scope: 'negocio' }
      : { type: 'despesa', category: said?.category ?? OTHERS, scope: said?.scope ?? 'pessoal' }),
    kind: 'lancar',
    amount: roundCents(valueOf(price) * (each ? Number(count) : 1)),
    description: `${count} ${asTyped(name, text)}`,
    ...(said?.daysAgo && { daysAgo: said.daysAgo }),
    text,
  };
}

/** The words of a normalised name as they stand in the text: "pães" for "paes". */
function asTyped(name: string, text: string): string {
  const words = text.split(/\s+/);
  const { length } = name.split(' ');
  const runs = words.map((_, place) => words.slice(place, place + length).join(' '));
  return runs.find((run) => norm(run) === name) ?? name;
}

/** What a client pays is income of the business. */
function ofClient(
  launch: LaunchCommand,
  text: string,
  context?: Pick<AssistantContext, 'clients'>,
): LaunchCommand {
  if (launch.type === 'despesa') return launch;
  const byPix = /\bpix\b/.test(text);
  const category = byPix && launch.category === OTHERS ? 'Pix recebido' : launch.category;
  const client = context && findNamed(context.clients, ({ name }) => name, text);
  if (!client) return { ...launch, category };
  return {
    ...launch,
    scope: 'negocio',
    category: category === OTHERS || category === 'Pix recebido' ? 'Serviços' : category,
    description: `${firstName(client.name)}${byPix ? ' (Pix)' : ''}`,
  };
}
