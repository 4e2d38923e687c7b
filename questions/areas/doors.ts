// Everyday facts of money, each by every way in which it comes into the app. What one way makes of the figures is right, and the
// answer of the others is how far they are from it: `node questions/compare.mjs wrong doors` gives the score.
import type { Asking } from '../ask';
import { BACK, FACTS } from '../doors/facts';
import { openDoors } from '../doors/open';
import { cents } from '../records';

type Figures = Record<string, unknown>;

/** Where money lies is left to the person, and what a screen leaves out by decision is not compared. */
const LEFT_OUT =
  /^(saldo|Livre|Início|Financeiro|a receber no mês|orçamento (Outros|Contas da casa|Moradia)$)/;
/** But of what only moves, where it lies is all there is. */
const MOVES = /own savings|from savings|cash taken/;

export async function questions({ app, ask, check }: Asking): Promise<void> {
  const through = await openDoors(app);
  for (const [fact, records, doors, known = doors.bank ? 'bank' : Object.keys(doors)[0]!] of FACTS) {
    const right = await through(records, doors[known]!).catch(() => ({}));
    await ask('what the figures say', fact, () => through(records, doors[known]!));
    const isCompared = (name: string) =>
      MOVES.test(fact) ? !name.startsWith('Livre') : !LEFT_OUT.test(name);
    for (const [door, act] of Object.entries(doors)) {
      await check(fact, door, async () => {
        const is = await through(records, act);
        const business = /Negócio/.test(door) && doors['bank, Negócio'];
        const ways = [right, ...(business ? [await through(records, business)] : [])].map((one) =>
          Object.entries(off(one, is)).filter(([name]) => isCompared(name)),
        );
        return ways.some(({ length }) => length === 0) ? [] : ways[0]!.map((one) => one.join(' '));
      });
      const { bank } = doors;
      if (!bank || bank === act) continue;
      // The statement brings the same: together they are what the statement alone is.
      await ask(`${fact}; then the statement`, door, async () => {
        const alone = await through(records, bank);
        const both = await through(records, async (use) => {
          await act(use);
          use.follow({ ...use.lists });
          return bank(use);
        });
        return { ...(both.said !== alone.said && { said: both.said }), ...off(alone, both) };
      });
    }
  }
  for (const [fact, records, act, right] of BACK)
    await ask('taken back or corrected elsewhere', fact, async () =>
      off(await through(records, right), await through(records, act)),
    );
}

/** By how much figures differ from the right ones. */
function off(right: Figures, is: Figures): Figures {
  const names = new Set([...Object.keys(right), ...Object.keys(is)]);
  names.delete('said');
  const differ = [...names].flatMap((name) => {
    const by = cents(Number(is[name] ?? 0) - Number(right[name] ?? 0));
    return by ? [[name, by]] : [];
  });
  return Object.fromEntries(differ);
}
