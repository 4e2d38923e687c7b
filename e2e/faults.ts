import type { Page } from 'playwright-core';

/** What leads on from a screen: elements, one of which begins with these words. */
export interface WayOn {
  among: string;
  begins: string;
}

/** Waits until the page at an address has no faults, and gives those that stay. */
export async function faultsThatStay(page: Page, at: string, way: WayOn): Promise<string[]> {
  const look = `(${faultsShown})(${JSON.stringify(at)}, ${JSON.stringify(way)})`;
  try {
    await page.waitForFunction(`${look}.length === 0`, null, { polling: 100, timeout: 60_000 });
    return [];
  } catch {
    return [`${at}: ${(await page.evaluate<string[]>(look)).join(', ')}`];
  }
}

/** Runs in the page. */
function faultsShown(address: string, way: WayOn): string[] {
  if (document.querySelector('[data-old]') || location.pathname !== address.replace(/#.*/, ''))
    return ['does not open'];
  if (document.querySelector('[aria-label^=Carregando]')) return ['goes on loading'];
  const faults = new Set<string>();
  if (/Detalhe técnico|não existe no Velmora/.test(document.body.innerText)) faults.add('shows an error');
  const ways = [...document.querySelectorAll(way.among)].filter(
    (element) => element.getClientRects().length > 0,
  );
  const leadsOn = new RegExp(`^(${way.begins})`);
  if (!ways.some((element) => leadsOn.test(element.ariaLabel ?? element.textContent)))
    faults.add('has no way on');

  const pen = document.createElement('canvas').getContext('2d')!;
  for (const input of document.querySelectorAll<HTMLInputElement>('input[placeholder]')) {
    const { paddingLeft, paddingRight } = getComputedStyle(input);
    pen.font = getComputedStyle(input, '::placeholder').font;
    const room = input.clientWidth - parseFloat(paddingLeft) - parseFloat(paddingRight);
    const { placeholder } = input;
    if (input.getClientRects().length > 0 && pen.measureText(placeholder).width > room + 1)
      faults.add(`cuts "${placeholder}"`);
  }

  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const range = document.createRange();
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    const around = text.parentElement;
    // The blocks of a day are as large as their time, whatever stands in them.
    if (!around?.getClientRects().length || around.closest('[aria-hidden=true], [data-testid^=bloco-]'))
      continue;
    // Word by word: the blank at the end of a line hangs out of it.
    let right = -Infinity;
    for (const { index, 0: word } of text.data.matchAll(/\S+/g)) {
      range.setStart(text, index);
      range.setEnd(text, index + word.length);
      right = Math.max(right, range.getBoundingClientRect().right - 2);
      const lines = [...range.getClientRects()].filter(({ width }) => width > 0).map(({ top }) => top);
      if (/\d,\d\d/.test(word) && Math.max(...lines) - Math.min(...lines) > 5) faults.add(`breaks "${word}"`);
    }
    for (let box: Element | null = around; box; box = box.parentElement) {
      if (/auto|scroll/.test(getComputedStyle(box).overflowX)) break;
      if (right > box.getBoundingClientRect().right) faults.add(`cuts "${text.data}"`);
    }
  }
  return [...faults];
}
