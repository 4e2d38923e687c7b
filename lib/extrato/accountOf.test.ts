/*
 * Checks how the account for a statement of Itaú is found, from the names of accounts and from
 * earlier imports. Both tables write their cases as short strings, which `account` and `statement`
 * turn into records. The name of an account is its id too, so a statement can point to it by name.
 */
import { stamped } from '@/lib/data/testing/stamped';

import { accountOf, accountSaid, isOfAnother } from './accountOf';

/**
 * A "*" at the end marks an archived account and is cut from id and name. The opening balance is
 * not 0, because `accountSaid` passes over accounts without one.
 */
const account = (name: string) => ({
  ...stamped(name.replace('*', '')),
  name: name.replace('*', ''),
  kind: 'corrente' as const,
  opening: 7057.05,
  archived: name.endsWith('*'),
});
/** "itau: Conta", or "itau: Conta, undone". */
const statement = (text: string) => {
  // "itau: Conta, undone" splits into three parts; without the third, `undone` is false.
  const [source, accountId, undone] = text.split(/: |, /);
  return { source: source!, accountId: accountId!, undone: !!undone };
};

test.each<[string, string[], string[], chosen: string | null, said: string | undefined]>([
  ['what was said in the first set-up may be of any bank', ['Conta'], [], null, 'Conta'],
  ['an account named after the bank', ['Conta', 'Itaú'], [], 'Itaú', 'Conta'],
  ['one named after another bank', ['Nubank'], [], null, undefined],
  ['statements of this bank went there', ['Conta'], ['itau: Conta'], 'Conta', undefined],
  ['statements of another bank went there', ['Conta'], ['nubank: Conta'], null, undefined],
  ['that was taken back', ['Conta'], ['itau: Conta, undone'], null, 'Conta'],
  ['two accounts of one bank', ['Itaú', 'Itaú PJ'], [], null, 'Itaú'],
  ['both of which have statements', ['Conta', 'Itaú PJ'], ['itau: Conta', 'itau: Itaú PJ'], null, undefined],
  ['one of which is archived', ['Itaú*', 'Itaú PJ'], ['itau: Itaú', 'itau: Itaú PJ'], 'Itaú PJ', undefined],
])('whose statement of Itaú it is: %s', (_name, names, earlier, chosen, said) => {
  const [accounts, statements] = [names.map(account), earlier.map(statement)];
  expect([accountOf('itau', accounts, statements), accountSaid('itau', accounts, statements)?.name]).toEqual([
    chosen,
    said,
  ]);
});

// "csv" names no bank and doesn't count as one: where only such files went, the name decides, and
// "Conta" speaks for no bank.
test.each<[string, string, string[], boolean]>([
  ['nothing speaks for another bank', 'Conta', [], false],
  ['it is named after one', 'Nubank', [], true],
  ['only statements of another went there', 'Conta', ['nubank: Conta', 'csv: Conta'], true],
  ['those of several banks do', 'Conta', ['nubank: Conta', 'itau: Conta'], false],
  ['nobody knows what went there', 'Conta', ['csv: Conta'], false],
])(
  'whether an account is asked about before a file of Itaú goes there: %s',
  (_name, name, earlier, asked) => {
    expect(isOfAnother('itau', account(name), earlier.map(statement))).toBe(asked);
  },
);
