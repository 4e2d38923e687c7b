/*
 * Renders the card for all areas with an empty day, once with the shop locked and once with the
 * household locked, and counts the household's all-done text: one the first time, none the second.
 */
import { act, render, screen } from '@testing-library/react';

import type { Life } from '@/lib/life/records';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';

import { LifeTodayCard } from './LifeTodayCard';

jest.mock('expo-router', () => ({ usePathname: () => '/tudo', useRouter: () => ({}) }));
/**
 * Jest lifts its mocks above the imports and lets their factories use outer variables if the name
 * starts with "mock". Both are read when the hook is called, by which time they are set.
 */
let mockLocked: string[];
const mockLock = { isLocked: (area: string) => mockLocked.includes(area) };
jest.mock('@/lib/conta/bloqueio/AreaLockProvider', () => ({ useAreaLock: () => mockLock }));

test.each([
  [['loja'], 1],
  [['pessoal'], 0],
])(
  'a day without anything to do speaks of the household, unless that is locked: %j',
  async (locked, times) => {
    mockLocked = locked;
    const life = { today: [], areas: ['loja', 'pessoal'] } as Partial<Life> as Life;
    await act(async () => void render(<LifeTodayCard life={life} />, { wrapper: ThemeProvider }));
    expect(screen.queryAllByText(/^Tudo em dia por aqui/)).toHaveLength(times);
  },
);
