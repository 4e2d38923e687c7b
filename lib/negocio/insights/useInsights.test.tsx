/*
 * Checks that locking an area hides both its own cards and those that tell of it. Figures and lock
 * are mocked, so only the filter in useInsights is at work.
 */
import { renderHook } from '@testing-library/react';

import { useInsights } from './useInsights';

/**
 * "both" drops out either way: by area for servicos, by tellsOf for loja.
 */
const mockCards = [
  { id: 'pace', area: 'servicos' },
  { id: 'both', area: 'servicos', tellsOf: 'loja' },
  { id: 'stock', area: 'loja' },
];
jest.mock('@/lib/data/createFigures', () => ({ createFigures: () => ({ use: () => mockCards }) }));
let mockLocked: string;
const mockLock = { isLocked: (area: string) => area === mockLocked };
jest.mock('@/lib/conta/bloqueio/AreaLockProvider', () => ({ useAreaLock: () => mockLock }));

test.each([
  ['servicos', ['stock']],
  ['loja', ['pace']],
])('with %s locked, no card tells of it', (locked, open) => {
  mockLocked = locked;
  expect(renderHook(useInsights).result.current?.map(({ id }) => id)).toEqual(open);
});
