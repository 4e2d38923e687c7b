/*
 * Checks which account `useTarget` proposes for a file and which scope it reports for an account.
 * The stores are replaced by fixed items, so a result depends on the file, the earlier imports
 * given as batches, and the choices made within the same hook.
 */
import { act, renderHook } from '@testing-library/react';

import type { ParsedStatement } from '@/lib/extrato/records';
import { batches } from '@/lib/extrato/stores';
import { accounts, cards } from '@/lib/pessoal/stores';

import { useTarget } from './useTarget';

/**
 * Opens one hook with these accounts, the first name being the oldest, and returns a function that
 * brings a file, chooses an account if one is named, and finishes the import. The hook lives on
 * between calls, and so do its choices.
 */
function open(...names: string[]) {
  const items = names.map((name, createdAt) => ({ id: name, name, createdAt, archived: false }));
  jest.spyOn(accounts, 'use').mockReturnValue({ items, ready: true } as never);
  jest.spyOn(batches, 'use').mockReturnValue({ items: [], ready: true } as never);
  jest.spyOn(cards, 'use').mockReturnValue({ items: [], ready: true } as never);
  const { result, rerender } = renderHook((file?: ParsedStatement) => useTarget(file, 'negocio'));
  return (bank: string, choice?: string) => {
    // Each call makes a new object. Choices are tied to a file by identity, so an earlier one
    // can't count as made for this file, even when the bank is the same.
    rerender({ bank, rows: [] } as unknown as ParsedStatement);
    if (choice) act(() => result.current.choose(choice));
    // Read before `onDone`, while the choice still belongs to the file at hand.
    const { id, onDone } = result.current;
    act(onDone);
    return id;
  };
}

test('of the accounts of its bank, a file goes to the one last chosen, whatever came between them', () => {
  // By the third file the choices are Itaú PJ, then Nubank PJ. The first is of another bank, so
  // Nubank PJ wins over the older Nubank.
  const bring = open('Nubank', 'Nubank PJ', 'Itaú', 'Itaú PJ');
  bring('nubank', 'Nubank PJ');
  bring('itau', 'Itaú PJ');
  expect([bring('nubank'), bring('itau')]).toEqual(['Nubank PJ', 'Itaú PJ']);
});

test("an account's last statement tells whose its lines were", () => {
  const batch = (accountId: string, createdAt: number, scope: string, undone = false) => ({
    ...{ id: `${createdAt}`, kind: 'extrato', accountId, createdAt, scope, undone },
  });
  // For "a" the batch of 3 was undone, which leaves 2 as the latest and gives "negocio". "b" has a
  // single batch, "new" has none and gives null.
  const items = [
    batch('a', 1, 'pessoal'),
    batch('a', 2, 'negocio'),
    batch('a', 3, 'pessoal', true),
    batch('b', 4, 'pessoal'),
  ];
  const places = ['a', 'b', 'new'].map((id, createdAt) => ({ id, name: id, createdAt, archived: false }));
  jest.spyOn(accounts, 'use').mockReturnValue({ items: places, ready: true } as never);
  jest.spyOn(batches, 'use').mockReturnValue({ items, ready: true } as never);
  const { result } = renderHook(() => useTarget(undefined, 'pessoal'));
  const lastOf = (id: string) => {
    act(() => result.current.choose(id));
    return result.current.lastScope;
  };
  expect(['a', 'b', 'new'].map(lastOf)).toEqual(['negocio', 'pessoal', null]);
});

test('a file of another bank waits until the person says where it goes', () => {
  const bring = open('Nubank');
  // The one account is of Nubank, so the Itaú file gets null until it is chosen by hand; an
  // explicit choice outweighs the guess.
  expect([bring('nubank'), bring('itau'), bring('itau', 'Nubank')]).toEqual(['Nubank', null, 'Nubank']);
});

test('a file that names no bank goes where those of its layout went; before the first, the person says where', () => {
  const items = ['Conta da firma', 'Banco do Brasil'].map((id, createdAt) => ({
    ...{ id, name: id, kind: 'corrente', createdAt, archived: false },
  }));
  // The source joins format and signature, which is how a later CSV with signature "h:1" finds
  // this account again.
  const batch = { id: 'b', kind: 'extrato', source: 'csv h:1', accountId: 'Banco do Brasil', undone: false };
  jest.spyOn(accounts, 'use').mockReturnValue({ items, ready: true } as never);
  jest.spyOn(batches, 'use').mockReturnValue({ items: [batch], ready: true } as never);
  const goesTo = (signature: string) => {
    const file = { bank: null, format: 'csv', signature, rows: [] } as unknown as ParsedStatement;
    // A fresh hook for each signature, so no choice carries over. "h:2" matches no batch, and with
    // two checking accounts to pick from the answer is null.
    return renderHook(() => useTarget(file, 'negocio')).result.current.id;
  };
  expect([goesTo('h:1'), goesTo('h:2')]).toEqual(['Banco do Brasil', null]);
});
