/*
 * Tests three theme panels through the real provider and the key-value store. Each test seeds the
 * prefs, acts on the panel by its spoken names and labels, and then looks at what was stored.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';

import type { Prefs } from '@/lib/theme/prefs';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { keyValue } from '@/native/keyValue';

import { AreasPanel } from './AreasPanel';
import { ModePanel } from './ModePanel';
import { PalettePanel } from './PalettePanel';

/**
 * The prefs are written before the render so that the provider starts from them. Waiting for
 * `ready` inside `act` lets the state updates that follow settle before the test goes on.
 */
async function show(panel: ReactNode, prefs: Partial<Prefs> = {}) {
  await keyValue.set('prefs', JSON.stringify(prefs));
  render(<ThemeProvider>{panel}</ThemeProvider>);
  await act(() => keyValue.ready);
}

const stored = (): Prefs => JSON.parse(keyValue.get('prefs')!);
/**
 * `getByRole` throws unless exactly one button matches, so the pattern must be narrow enough for
 * the panel shown.
 */
const press = (name: RegExp) => fireEvent.click(screen.getByRole('button', { name }));
/**
 * Sets the whole text in one change, as a paste would, so the mask gets it all at once.
 */
const type = (label: string, value: string) =>
  fireEvent.change(screen.getByLabelText(label), { target: { value } });

// Covers three inputs: 183 is unfinished, 2400 is complete but no time of day, and 19:30h has a
// stray letter that the mask drops. Only the last is stored.
test('the dark hours are kept once they are whole times', async () => {
  await show(<ModePanel />);
  press(/^Tema Automático por horário/);
  expect(screen.getByRole('button', { name: /^Tema Automático.*, selecionado$/ })).toBeTruthy();

  type('Escuro a partir de', '183');
  expect(screen.getByDisplayValue('18:3')).toBeTruthy();
  type('Escuro a partir de', '2400');
  expect(screen.getByDisplayValue('24:00')).toBeTruthy();
  expect(stored().darkFrom).toBeUndefined();
  type('Escuro a partir de', '19:30h');
  type('Claro a partir de', '0715');
  expect(stored()).toMatchObject({ mode: 'schedule', darkFrom: '19:30', darkTo: '07:15' });

  // Leaving the schedule mode hides the fields but must keep the saved hours.
  press(/^Tema Claro/);
  expect(screen.queryByLabelText('Escuro a partir de')).toBeNull();
  expect(stored().darkFrom).toBe('19:30');
});

// Removing the area in use moves `workspace` and `home` to the one that remains. Pressing that
// last area again changes nothing, so the list never becomes empty here.
test('an area that is taken away takes the home with it', async () => {
  await show(<AreasPanel />, { areas: ['servicos', 'loja'], workspace: 'servicos', home: 'tudo' });
  press(/Serviços/);
  expect(stored()).toMatchObject({ areas: ['loja'], workspace: 'loja', home: 'loja' });
  press(/Loja/);
  expect(stored().areas).toEqual(['loja']);
});

// The suggested palette is only labelled; the default stays selected until a press stores another.
test('the colours for a profession are marked and wait to be chosen', async () => {
  await show(<PalettePanel profession="Cabeleireiro(a)" />);
  expect(screen.getByText('Beleza · sugerido')).toBeTruthy();
  expect(screen.getByRole('button', { name: /^Cores Velmora.*, selecionado$/ })).toBeTruthy();
  press(/^Cores Beleza/);
  expect(stored().palette).toBe('beleza');
});
