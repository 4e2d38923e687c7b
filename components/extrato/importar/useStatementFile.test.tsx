/*
 * Follows one pasted table through the hook: columns pointed out, asked for again, left, and
 * finally imported. It shows that the mapping is saved on import and not when it is applied.
 */
import { act, renderHook } from '@testing-library/react';

import { useStatementFile } from './useStatementFile';

/**
 * The prefix `mock` is needed: Jest lifts `jest.mock` above the other code and lets its factory
 * use outer variables with such names.
 */
const mockSave = jest.fn();
jest.mock('expo-router', () => ({ useRouter: () => ({}) }));
jest.mock('@/lib/extrato/useImport', () => ({
  useImport: () => ({ presetFor: () => () => undefined, savePreset: mockSave }),
}));

test('columns that were pointed out hold for the next file once this one was imported', async () => {
  const { result } = renderHook(useStatementFile);
  await act(() => result.current.paste('Quando;O que;Quanto\n04/05/2026;PIX ANA;10,00\nontem;LUZ;-5,00'));
  // Two separate `act` calls, because `applyColumns` reads the choice of the last render and would
  // miss one set in the same step.
  const pointOut = (amount: number) => {
    act(() => result.current.setChoice({ header: 0, columns: { date: 0, desc: [1], amount } }));
    act(() => result.current.applyColumns());
  };
  // Columns count from 0, so 2 is "Quanto". "ontem" is no date, which leaves that row unread while
  // the other one is kept.
  pointOut(2);
  expect(result.current).toMatchObject({ choice: null, file: { parsed: { unread: [{ why: 'sem data' }] } } });
  // Where lines were left out, the preview leads back.
  act(() => void result.current.askColumns());
  expect(result.current.choice).toMatchObject({ header: 0, columns: { date: 0, amount: 2 } });
  act(() => result.current.leaveColumns());
  expect(result.current).toMatchObject({ choice: null, file: { name: 'texto colado.csv' } });
  expect(mockSave).not.toHaveBeenCalled();

  pointOut(2);
  act(() => result.current.onDone());
  expect(mockSave).toHaveBeenCalledWith(
    'extrato',
    expect.any(String),
    expect.objectContaining({ date: 0, amount: 2 }),
    'texto colado.csv',
  );
  expect(result.current.file).toBeNull();
});
