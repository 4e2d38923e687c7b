/*
 * Plays payments, corrections and withdrawals against something with a price, then checks what
 * came in and what is still owed. receive and giveBack handle single parts by their id, partsAfter
 * a change of the payment state or the price. Each step starts from what the last one left.
 */
import { giveBack, partsAfter, receive, soFar, type Paid, type Parts } from './parts';

const on = '2027-03-25';

/** What one does with something that costs so much, step by step. */
type Step = { takes: number; id: string } | { givesBack: string } | 'Recebi' | 'Pendente' | { price: number };

function after(price: number, steps: Step[]): { came: number; owed: number } {
  let now: { isPaid: boolean; parts: Parts } = { isPaid: false, parts: null };
  let cost = price;
  // Null from giveBack means that there was nothing to take back, so the state stays.
  const set = (next: Paid | null) => {
    if (next) now = next;
  };
  const change = (isPaid: boolean, next = cost) => {
    // The same parts go in on both sides, for partsAfter works out new ones only then; parts that
    // differ come back as given.
    const parts = partsAfter({ ...now, price: cost }, { isPaid, parts: now.parts, price: next }, on);
    [now, cost] = [{ isPaid, parts }, next];
  };
  for (const step of steps) {
    if (step === 'Recebi') change(true);
    else if (step === 'Pendente') change(false);
    else if ('price' in step) change(now.isPaid, step.price);
    else if ('takes' in step) set(receive(now.parts, cost, { id: step.id, on, amount: step.takes }));
    else set(giveBack(now.parts, cost, [step.givesBack]));
  }
  // Something paid counts as its price, whatever its parts add up to: 700 received for 600 gives
  // 600.
  const came = now.isPaid ? cost : soFar(now.parts, cost);
  return { came, owed: cost - came };
}

const pix = (takes: number, id = 'pix'): Step => ({ takes, id });

// "Pendente" after 300 of 600 by pix removes only the rest of 300. After 600 by pix the rest is 0,
// so the pix part goes too.
test.each<[string, number, Step[], number, number]>([
  ['a part', 600, [pix(300)], 300, 300],
  ['the same line twice', 600, [pix(300), pix(300)], 300, 300],
  ['two parts', 600, [pix(300, 'a'), pix(300, 'b')], 600, 0],
  ['a part and the rest', 600, [pix(300), 'Recebi'], 600, 0],
  ['the part is taken back, the rest stays', 600, [pix(300), 'Recebi', { givesBack: 'pix' }], 300, 300],
  ['what was not there takes nothing back', 600, ['Recebi', { givesBack: 'pix' }], 600, 0],
  ['the rest by mistake', 600, [pix(300), 'Recebi', 'Pendente'], 300, 300],
  ['all of it by mistake', 600, [pix(600), 'Pendente'], 0, 600],
  ['once more after a mistake', 600, [pix(600), 'Pendente', 'Recebi'], 600, 0],
  ['more than it cost', 600, [pix(700)], 600, 0],
  ['a price that is corrected once paid', 60, ['Recebi', { price: 180 }], 180, 0],
  ['a price that is corrected before', 600, [pix(300), { price: 700 }], 300, 400],
  ['cents', 0.3, [pix(0.1, 'a'), pix(0.2, 'b')], 0.3, 0],
])('%s', (_, price, steps, came, owed) => {
  expect(after(price, steps)).toEqual({ came, owed });
});
