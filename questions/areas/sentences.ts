// What people write and say. Each sentence goes where it would be said: to the assistant ("assistente"), to the voice
// commands ("voz") or the reminders ("lembretes"), or as a shared notice ("avisos") or the description of an entry that is
// typed ("receitas", "despesas"). Of those in `sentences.json` it is known what they mean; of those in `sentences.txt` only
// what they were taken for.
import type { App } from '../app';
import type { Asking } from '../ask';
import { entry, money } from '../records';
import { json, sample } from '../samples';
import { recordsOf } from '../trades';

interface Said {
  at: string;
  /** Whose records are asked, of `trades.ts`. */
  of: string;
  now: string;
  said: string;
  /**
   * Only what leaves no doubt: fields as the readers below name them, "one|other" for either. `about` are words that must be
   * in what was understood, or in the answer to a question.
   */
  means?: Record<string, unknown> & { about?: string[] };
}
type Understood = Record<string, unknown> & { text?: string };

const SAID: Said[] = [
  ...json('sentences.json'),
  ...sample('sentences.txt')
    .toString()
    .split(/^# /m)
    .flatMap((part) => {
      const [at = '', ...lines] = part.trim().split('\n');
      return lines.map((said) => ({ at, of: 'cabelo', now: '2027-01-01T16:30', said }));
    }),
];

export async function questions({ app, ask, check, at }: Asking): Promise<void> {
  const readers = await readersOf(app);
  for (const { at: where, of, now, said, means } of SAID) {
    const [today = '', time = ''] = now.split('T');
    const understood = (): Promise<Understood> => {
      at(now);
      return readers[where]!(said, recordsOf(of), today, time);
    };
    const question = of === 'cabelo' ? said : `${said} (${of})`;
    await ask(where, question, understood);
    if (means)
      await check(`${where}, not as it was meant`, question, async () => wrongIn(await understood(), means));
  }
}

const bare = (text: string) =>
  text.normalize('NFD').replace(/\p{M}/gu, '').replace(/\s+/g, ' ').toLowerCase();

function wrongIn(got: Understood, { about = [], ...exact }: NonNullable<Said['means']>): string[] {
  const text = bare(got.text ?? '');
  const isOne = (found: unknown, wanted: unknown) =>
    typeof wanted === 'string' ? wanted.split('|').includes(String(found)) : (found ?? null) === wanted;
  return [
    ...Object.entries(exact).flatMap(([field, wanted]) =>
      isOne(got[field], wanted) ? [] : `${field} ${got[field] ?? 'none'} for ${wanted ?? 'none'}`,
    ),
    ...about.flatMap((words) =>
      words.split('|').some((word) => text.includes(bare(word.trim())))
        ? []
        : `"${got.text}" without "${words}"`,
    ),
  ];
}

type Records = ReturnType<typeof recordsOf>;
type Reader = (said: string, records: Records, today: string, time: string) => Promise<Understood>;

async function readersOf(app: App): Promise<Record<string, Reader>> {
  const { replyTo } = await app('lib/assistant/replyTo');
  const { entryOf } = await app('lib/assistant/entryOf');
  const { parseVoice } = await app('lib/assistant/voz/parseVoice');
  const { readReminderForm } = await app('lib/agenda/lembretes/reminderForm');
  const { lifeOf } = await app('lib/life/lifeOf');
  const { suggestFromShared } = await app('lib/pessoal/captura/shared');
  const { categoryGuesser } = await app('lib/pessoal/captura/learner');
  const { incomeOf } = await app('lib/negocio/dinheiro/incomeOf');
  const guesses = { receita: categoryGuesser([], 'receita'), despesa: categoryGuesser([], 'despesa') };

  return {
    async assistente(said, records, today, now) {
      const { answers } = await lifeOf({ ...records, today }, now, async () => {});
      const { monthlyGoal } = records.profile;
      const context = { ...records, appts: records.appointments, today, now, monthlyGoal };
      const { launch, pays = [], bill, answer } = replyTo(said, context, answers);
      if (!launch) {
        if (answer?.reminder) return { kind: 'lembrete', ...answer.reminder };
        return answer ? { kind: 'resposta', text: `${answer.q}: ${answer.a}` } : { kind: 'nada' };
      }
      const { type, amount, category, scope, description: text, date } = entryOf(launch, null, today);
      const { onCredit, parts, clientId: client, source } = launch;
      const paid = pays.map(({ row, amount: part }: any) => `${row.kind} of ${row.date} ${money(part)}`);
      return {
        ...{ kind: onCredit ? 'fiado' : type, amount, category, scope, date, parts, client, text },
        pays: [bill?.name, ...paid].filter(Boolean).join(', '),
        by: source && `${source.kind} ${source.id ?? '?'}`,
      };
    },
    async voz(said, { clients, profile }, today, now) {
      const command = parseVoice(said, clients, today, profile.booking.hours, now, profile.services);
      const { kind, clientId: client, clientName, date, time, service, path } = command;
      return { kind, client, date, time, service, text: clientName ?? path };
    },
    async lembretes(said, { profile }, today) {
      const typed = { text: said, date: today, time: '09:00' };
      const { value, errors } = readReminderForm(
        typed,
        new Date(),
        Object.values(profile.booking.hours).flat(),
      );
      return value ? { kind: 'lembrete', ...value } : { kind: 'erro', text: Object.values(errors).join(' ') };
    },
    async avisos(said, { profile }, today) {
      const {
        type: kind,
        description: text,
        ...rest
      } = suggestFromShared(said, today, { ownName: profile.name });
      return { ...rest, kind, text };
    },
    async receitas(said, records, today) {
      const category = guesses.receita(said)?.category ?? 'Outros';
      const typed = entry(today, said, 150, { type: 'receita', category, scope: 'negocio' });
      const all = { ...records, today, appointments: [], sales: [], txs: [typed] };
      return { category, 'income of the business': money(incomeOf(all, today).total) };
    },
    despesas: async (said) => ({ category: guesses.despesa(said)?.category ?? 'Outros' }),
  };
}
