// What a sum pays, by each way in which the app learns of it: a line of the bank, that line when it waits for an answer, and a
// sentence. Five stay wrong on purpose: an import takes no visit that nobody marked, and no sum of two days from a stranger.
import type { Asking } from '../ask';
import { phones } from '../phone';
import { client, entry, money, plain, sale, visit } from '../records';
import { recordsOf } from '../trades';

const TODAY = '2027-03-18';
const CLIENTS = 'Ana Souza, Alice Nogueira, Davi Nogueira, Lorenzo Duarte, Célia Moura'.split(', ');
const MOTHER = 'Renata Pires';

type Fact = [about: string, debts: string, payer: string, amount: number, right: string, only?: string];

/** Debts as "who amount day-of-March", and what of them is paid. "over" is booked, and nobody has marked it as done. */
// prettier-ignore
const FACTS: Fact[] = [
  ['one as high', 'Ana 35 9, Ana 20 12', 'Ana Souza', 20, 'Ana 20 12'],
  ['all of them', 'Ana 35 9, Ana 20 12', 'Ana Souza', 55, 'Ana 35 9, Ana 20 12'],
  ['the oldest two', 'Ana 35 9, Ana 20 12, Ana 10 15', 'Ana Souza', 55, 'Ana 35 9, Ana 20 12'],
  ['all of one day, where more is open', 'Ana 100 1, Ana 80 16, Ana 30 16', 'Ana Souza', 110, 'Ana 80 16, Ana 30 16'],
  ['two of one day, where more is open', 'Ana 100 1, Ana 80 16, Ana 50 16, Ana 30 16', 'Ana Souza', 110, 'Ana 80 16, Ana 30 16'],
  ['the last three', 'Ana 200 1, Ana 80 9, Ana 80 12, Ana 80 16', 'Ana Souza', 240, 'Ana 80 9, Ana 80 12, Ana 80 16'],
  ['a part', 'Ana 600 9', 'Ana Souza', 300, 'Ana 300 9'],
  ['one, and a part of the next', 'Ana 35 9, Ana 80 12', 'Ana Souza', 60, 'Ana 35 9, Ana 25 12'],
  ['what was on credit', 'Ana 35 9 fiado, Ana 80 12', 'Ana Souza', 35, 'Ana 35 9'],
  ['today’s visit, not a part of an older one', 'Ana 100 1, Ana 60 18 over', 'Ana Souza', 60, 'Ana 60 18'],
  ['today’s visit', 'Ana 60 18 over', 'Ana Souza', 60, 'Ana 60 18'],
  ['an old debt and today’s visit', 'Ana 100 1, Ana 60 18 over', 'Ana Souza', 160, 'Ana 100 1, Ana 60 18'],
  ['brother and sister, of one day', 'Alice 150 16, Davi 150 16', MOTHER, 300, 'Alice 150 16, Davi 150 16'],
  ['brother and sister, of two days', 'Alice 150 9, Davi 120 16', MOTHER, 270, 'Alice 150 9, Davi 120 16'],
  ['brother and sister, the day of both', 'Alice 100 9, Alice 150 16, Davi 130 16', MOTHER, 280, 'Alice 150 16, Davi 130 16'],
  ['brother and sister, one day, more open', 'Alice 150 9, Alice 150 16, Davi 150 16', MOTHER, 300, 'Alice 150 16, Davi 150 16'],
  ['brother and sister, two days each', 'Alice 150 9, Davi 150 9, Alice 150 16, Davi 150 16', MOTHER, 600, 'Alice 150 9, Davi 150 9, Alice 150 16, Davi 150 16'],
  ['a father, the visits of his son', 'Lorenzo 160 9, Lorenzo 160 16', 'Fabio Duarte', 320, 'Lorenzo 160 9, Lorenzo 160 16'],
  ['a father, the day of his son’s two', 'Lorenzo 90 2, Lorenzo 160 16, Lorenzo 40 16', 'Fabio Duarte', 200, 'Lorenzo 160 16, Lorenzo 40 16'],
  ['a stranger, two of a day', 'Célia 90 2, Célia 160 16, Célia 40 16', 'Paulo Reis Lima', 200, 'Célia 160 16, Célia 40 16'],
  ['noted already, brother and sister', 'Alice 150 16 noted, Davi 150 16 noted', MOTHER, 300, 'Alice 150 16 noted, Davi 150 16 noted', 'bank'],
  ['noted already, two of a day', 'Ana 80 16 noted, Ana 30 16 noted', 'Ana Souza', 110, 'Ana 80 16 noted, Ana 30 16 noted', 'bank'],
  ['the noted one, not a part of another', 'Ana 200 1, Ana 60 16 noted', 'Ana Souza', 60, 'Ana 60 16 noted', 'bank'],
  ['more than is owed', 'Ana 35 9, Ana 20 12', 'Ana Souza', 70, 'Ana 35 9, Ana 20 12', 'sentence'],
];

export async function questions({ app, check, at }: Asking): Promise<void> {
  const createPhone = await phones(app);
  const { candidatesFor } = await app('lib/extrato/pendentes/candidates');
  const { replyTo } = await app('lib/assistant/replyTo');
  at(`${TODAY}T18:00`);
  for (const [about, debts, payer, amount, right, only] of FACTS) {
    const phone = createPhone({ profile: 'Studio Aurora', holder: null });
    Object.assign(phone.lists, { clients: CLIENTS.map((name) => client(name)), ...recordsIn(debts) });
    const records = phone.money(TODAY);
    const description = `PIX RECEBIDO ${plain(payer)}`;
    const wrong = (offers: string[]) =>
      offers.some((one) => sorted(one) === sorted(right)) ? [] : [offers.join(' | ') || 'nothing'];
    const question = `${about}: ${debts}; ${payer} pays ${money(amount)}`;

    if (only !== 'bank')
      await check('by a sentence', question, () => {
        const who = debts.split(' ')[0];
        const parent = payer === MOTHER ? 'a mãe da Alice e do Davi' : `o pai do ${who}`;
        const said = CLIENTS.includes(payer) ? `recebi ${amount} da ${who}` : `${parent} pagou ${amount}`;
        const { pays = [] } = replyTo(said, { ...recordsOf('cabelo'), ...records, now: '18:00' });
        return wrong([
          paidIn(pays.map(({ row, amount: part }: any) => ({ id: row.record.id, amount: part }))),
        ]);
      });
    if (only === 'sentence') continue;
    await check('by a line that waits', question, () => {
      const line = entry(TODAY, description, amount, { type: 'receita', accountId: 'a', importId: 'line' });
      const offers = candidatesFor(line, { ...records, txs: [line] });
      return wrong(offers.map(({ record }: any) => paidIn(record.pays, record.shows ?? [record.id])));
    });
    await check('by a line of the bank', question, async () => {
      const row = { key: 'line', date: TODAY, amount, description };
      const target = { accountId: 'a', cardId: null, scope: 'negocio', today: TODAY };
      const { match } = (await phone.bring([row], target)).shown[0];
      return wrong([match ? paidIn(match.pays, match.shows ?? match.ids) : '']);
    });
  }
}

/** Each is called as the fact has it. */
function recordsIn(debts: string) {
  const all = debts.split(', ').map((id, place) => {
    const [who = '', price, day = '', state] = id.split(' ');
    const clientId = CLIENTS.find((name) => name.startsWith(who))!;
    const [amount, date] = [Number(price), `2027-03-${day.padStart(2, '0')}`];
    if (state === 'fiado') return { ...sale(clientId, amount, date, state), id };
    const paid = { payment: 'Pago', parts: [{ id: 'resto', on: date, amount }] };
    const more = { ...(state === 'over' && { status: 'Agendado' }), ...(state === 'noted' && paid) };
    return { ...visit(clientId, amount, date, more), id, time: `1${place}:00`, durationMin: 30 };
  });
  return { sales: all.filter((one) => 'total' in one), appointments: all.filter((one) => 'value' in one) };
}

/** What is paid, or what was noted that a line shows. */
const paidIn = (pays: { id: string; amount: number }[], shows: string[] = []): string =>
  pays.length > 0
    ? pays.map(({ id, amount }) => id.replace(/ .*? (\d+).*/, ` ${amount} $1`)).join(', ')
    : shows.map((ref) => ref.replace('appt:', '')).join(', ');

const sorted = (text: string) => text.split(', ').sort().join();
