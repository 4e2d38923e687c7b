/*
 * Checks that the title follows a heading that changes after the screen has opened, and that the
 * focus ends on the final heading. The page is written by hand, and fake timers run through the
 * waits.
 */
import { sayScreen } from '@/native/spokenScreen';

const show = (html: string) => void (document.body.innerHTML = html);
const later = () => jest.advanceTimersByTimeAsync(3000);

beforeEach(() => {
  jest.useFakeTimers();
  // The test's page has no layout: all of it is seen.
  Element.prototype.getClientRects = () => [{}] as unknown as DOMRectList;
  // jsdom does not work out innerText, so the plain text content takes its place.
  Object.defineProperty(HTMLElement.prototype, 'innerText', {
    configurable: true,
    get(this: HTMLElement) {
      return this.textContent;
    },
  });
});
afterEach(() => jest.useRealTimers());

test('a screen whose records come late has its own title and the focus on its heading', async () => {
  show('');
  const leave = sayScreen('/clientes');
  await later();
  show('<h1>Preparando…</h1>');
  await later();
  expect(document.title).toBe('Preparando… · Velmora');
  show('<h1>Clientes</h1>');
  await later();
  expect(document.title).toBe('Clientes · Velmora');
  expect(document.activeElement?.textContent).toBe('Clientes');
  leave?.();
});
