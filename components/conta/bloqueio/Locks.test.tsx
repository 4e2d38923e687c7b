/*
 * Runs the real lock providers, gates and settings against a stubbed router, sign-in, stored
 * session and biometrics. Each test prepares the stored locks, opens a path, and moves on by
 * changing that path and rendering again. What is on show is judged by the headings a screen
 * reader could reach, so screens that stay mounted behind a gate drop out of the list. Storage
 * outlives a single render, which lets tests unmount and open again to stand for a new start of
 * the app.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { Sheet, T, ToastProvider } from '@/components/ui';
import { emptyLock, setArea, type AreaLockEntry } from '@/lib/conta/bloqueio/areaLock';
import { saveLock } from '@/lib/conta/bloqueio/lockStore';
import { makePin } from '@/lib/conta/bloqueio/pin';
import { readStoredSession } from '@/lib/conta/readStoredSession';
import { tabOpened } from '@/lib/home/opening';
import { ThemeProvider } from '@/lib/theme/ThemeProvider';
import { authenticate, biometricAvailable } from '@/native/biometrics';
import { keyValue } from '@/native/keyValue';

import { AreaLocks } from './AreaLocks';
import { AskPin } from './AskPin';
import { BehindLocks, Locks } from './Locks';

/**
 * Jest lifts jest.mock above the imports and lets its factories use outer variables only if their
 * names start with `mock`. The path is read at each call, so a later assignment counts from the
 * next render on.
 */
let mockPath = '/';
const mockReplace = jest.fn();
jest.mock('expo-router', () => ({
  usePathname: () => mockPath,
  useRouter: () => ({ replace: mockReplace, canGoBack: () => false }),
  useIsFocused: () => true,
  useSegments: () => [],
}));
/**
 * One object for all tests: assigning `user` signs somebody in or out at the next render. signOut
 * by itself leaves `user` as it is.
 */
const mockAuth = { user: { id: 'ana' } as { id: string } | null, signOut: jest.fn(async () => undefined) };
jest.mock('@/lib/conta/AuthProvider', () => ({ useAuth: () => mockAuth }));
jest.mock('@/lib/conta/readStoredSession', () => ({ readStoredSession: jest.fn(async () => null) }));
// No biometrics by default, which also keeps the offer of the app lock out of the headings.
jest.mock('@/native/biometrics', () => ({
  NO_BIOMETRICS: { ok: false, label: 'digital' },
  biometricAvailable: jest.fn(async () => ({ ok: false, label: 'digital' })),
  authenticate: jest.fn(async () => false),
}));

const METRICS = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** The app on one of its screens, with a sheet open over it. */
function App() {
  return (
    <SafeAreaProvider initialMetrics={METRICS}>
      <ThemeProvider>
        <Locks>
          <ToastProvider>
            <BehindLocks away={false}>
              {mockPath === '/ajustes/bloqueio' ? <AreaLocks /> : <T heading={1}>Marina às 10:00</T>}
              {mockPath === '/ajustes/dados' && (
                <AskPin title="Exportar" areas={['servicos', 'loja']}>
                  <T heading={2}>clientes.csv</T>
                </AskPin>
              )}
              <Sheet visible={mockPath === '/agenda'} onClose={() => undefined} title="Dados da Marina" />
            </BehindLocks>
          </ToastProvider>
        </Locks>
      </ThemeProvider>
    </SafeAreaProvider>
  );
}

/**
 * Sets the path before rendering, since usePathname reads it during the render. The empty act lets
 * promises started by effects settle before the test looks at the screen.
 */
async function open(path: string) {
  mockPath = path;
  const { rerender, unmount } = render(<App />);
  await act(async () => undefined);
  return {
    unmount,
    async go(next: string) {
      mockPath = next;
      rerender(<App />);
      await act(async () => undefined);
    },
  };
}

/**
 * Saved under the same id as the user in mockAuth; a lock saved for another id would not be the
 * one these tests meet.
 */
const lock = (entry: AreaLockEntry) => saveLock('ana', setArea(emptyLock(), 'servicos', entry));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
/**
 * Queries by role leave out whatever is under aria-hidden, so a heading missing here may still be
 * mounted behind the gate.
 */
const headings = () => screen.queryAllByRole('heading').map((heading) => heading.textContent);
/**
 * A label has to match as a whole: '1' finds the key, not the dots that read "1 de 4 números
 * digitados".
 */
async function type(pin: string) {
  for (const digit of pin) fireEvent.click(screen.getByLabelText(digit));
  // The digits are judged a moment after the last one is drawn.
  await act(() => new Promise<void>((done) => setTimeout(done, 20)));
}

beforeEach(async () => {
  // Sets each stored key to null, so that no lock, wait or preference reaches the next test.
  await keyValue.write(Object.fromEntries(keyValue.keys().map((key) => [key, null])));
  // Forgets calls but keeps implementations: what mockResolvedValue sets in one test also holds
  // for those after it.
  jest.clearAllMocks();
  mockAuth.user = { id: 'ana' };
});

test('behind the gate nothing is read aloud, not even an open sheet; the PIN brings all of it back', async () => {
  await lock(makePin('1234'));
  const { go } = await open('/mais');
  expect(headings()).toEqual(['Marina às 10:00']);
  await go('/agenda');
  // The gate's own heading is the only one left, though the screen and its open sheet are both
  // still mounted.
  expect(headings()).toEqual(['Serviços bloqueado']);
  await type('1234');
  expect(headings()).toEqual(['Marina às 10:00', 'Dados da Marina']);
});

test('the way to the home that was chosen asks for no PIN of another area; the services do', async () => {
  // With this home, '/' stands for the personal area until a tab has been opened, and that area
  // has no lock.
  await keyValue.set('prefs', JSON.stringify({ areas: ['servicos', 'pessoal'], home: 'pessoal' }));
  await lock(makePin('1234'));
  const { go } = await open('/');
  expect(headings()).toEqual(['Marina às 10:00']);
  await go('/pessoal');
  expect(headings()).toEqual(['Marina às 10:00']);
  // From here on '/' is no longer the way to the chosen home but the screen of the services, which
  // is locked.
  tabOpened();
  await go('/');
  expect(headings()).toEqual(['Serviços bloqueado']);
});

test('the way out of a locked area leads to one that is open', async () => {
  // Two areas are locked, so the shop is the one the button can lead to.
  const locked = setArea(setArea(emptyLock(), 'servicos', { mode: 'bio' }), 'pessoal', { mode: 'bio' });
  await saveLock('ana', locked);
  await open('/agenda');
  press('Ir para outra área');
  expect(mockReplace).toHaveBeenCalledWith('/loja');
});

test('settings are open with all areas locked, but give no records away before the PIN', async () => {
  // With 0 minutes an unlocked area is locked again as soon as it is left, which the way over
  // '/mais' at the end shows.
  const always = { ...setArea(emptyLock(), 'servicos', makePin('1234')), afterMin: 0 };
  await saveLock('ana', always);
  const { go } = await open('/ajustes/dados');
  expect(headings()).toEqual(['Marina às 10:00', 'Exportar']);
  press('Desbloquear Exportar');
  // The button in the panel calls `ask`, which brings up the gate over a settings screen that is
  // not locked itself.
  expect(headings()).toEqual(['Serviços bloqueado']);
  await type('1234');
  expect(headings()).toEqual(['Marina às 10:00', 'clientes.csv']);
  await go('/mais');
  await go('/ajustes/dados');
  expect(headings()).toEqual(['Marina às 10:00', 'Exportar']);
});

test('five wrong PINs make everybody wait, also after a start anew and in the settings', async () => {
  await lock(makePin('1234'));
  const first = await open('/');
  // Each round is judged at its fourth digit, because the length of the saved PIN is known; the
  // fifth failure starts the wait of 30 s.
  for (let tries = 0; tries < 5; tries++) await type('9999');
  screen.getByText('Muitas tentativas. Tente em 30 s.');
  first.unmount();

  const { go } = await open('/');
  // Matched by its beginning only, since the seconds left may have dropped by now.
  screen.getByText(/^Muitas tentativas/);
  // Even the right PIN does nothing here: the pad ignores keys during the wait, so the gate stays.
  await type('1234');
  expect(headings()).toEqual(['Serviços bloqueado']);
  await go('/ajustes/bloqueio');
  // The first of these buttons belongs to Pessoal, which has no lock yet, so the sheet starts with
  // a new PIN and asks for none in use.
  fireEvent.click(screen.getAllByRole('button', { name: 'PIN' })[0]!);
  await type('1111');
  press('Continuar');
  await type('1111');
  press('Salvar PIN');
  await screen.findByText('PIN de Pessoal salvo.');
  // Saving a PIN for an area that had none must not end the wait, or anybody could get round it
  // that way.
  press('Trocar PIN de Serviços');
  screen.getByText(/^Muitas tentativas/);
});

test('a forgotten PIN goes only when nobody is signed in any more', async () => {
  await lock(makePin('1234'));
  await open('/');
  const leave = async () => {
    press('Esqueci o PIN');
    press('Sair e entrar de novo');
    await act(async () => undefined);
  };
  // The stored session still names the user after signOut has resolved, so the sign-out does not
  // count as done and no reset may be noted for the lock.
  jest.mocked(readStoredSession).mockResolvedValueOnce({ user: { id: 'ana' } });
  await leave();
  expect(mockAuth.signOut).toHaveBeenCalledTimes(1);
  expect(keyValue.get('area_lock_reset:ana')).toBeNull();
});

test('a new PIN is typed twice, and the lock that is there comes first', async () => {
  await open('/ajustes/bloqueio');
  fireEvent.click(screen.getAllByRole('button', { name: 'PIN' })[1]!);
  await type('1234');
  press('Continuar');
  // The repeated PIN differs, so the sheet goes back to its first step with no digits, and both
  // entries have to be made again.
  await type('1243');
  press('Salvar PIN');
  screen.getByText('Os PINs não são iguais. Comece de novo.');
  await type('1234');
  press('Continuar');
  await type('1234');
  press('Salvar PIN');
  await screen.findByText('PIN de Serviços salvo.');
  expect(screen.getByText('Clientes e agenda · com PIN')).toBeTruthy();

  fireEvent.click(screen.getAllByRole('button', { name: 'Desligado' })[1]!);
  // The area has a PIN by now, so turning the lock off asks for it first. Four digits are enough
  // to be judged, without a button.
  await type('0000');
  screen.getByText('PIN incorreto.');
  await type('1234');
  await screen.findByText('Clientes e agenda · sem bloqueio');
});

test('the lock of the app covers it until the phone knows its owner, or nobody is signed in', async () => {
  jest.mocked(biometricAvailable).mockResolvedValue({ ok: true, label: 'rosto' });
  await keyValue.set('app_lock', JSON.stringify({ biometric: true }));
  const { go } = await open('/');
  expect(headings()).toEqual(['Velmora bloqueado']);
  screen.getByText('Use seu rosto para continuar. Seus dados ficam protegidos no aparelho.');
  // The cover asks for the face by itself; nothing has been pressed up to here.
  expect(authenticate).toHaveBeenCalledTimes(1);

  let signedOut = () => {};
  // Keeps signOut pending until the test resolves it, to show that the cover stays while the
  // sign-out is still under way.
  mockAuth.signOut.mockReturnValueOnce(new Promise((done) => (signedOut = () => done(undefined))));
  press('Entrar com senha ou código');
  await act(async () => undefined);
  expect(headings()).toEqual(['Velmora bloqueado']);
  mockAuth.user = null;
  await act(async () => signedOut());
  await go('/login');
  expect(headings()).toEqual(['Marina às 10:00']);
});

test('the lock of the app is offered once', async () => {
  jest.mocked(biometricAvailable).mockResolvedValue({ ok: true, label: 'digital' });
  const first = await open('/');
  expect(headings()).toContain('Entrar com digital?');
  press('Agora não');
  // Rendering anew shows that the answer was stored and not just kept in the state of the
  // component.
  first.unmount();
  await open('/');
  expect(headings()).toEqual(['Marina às 10:00']);
});
