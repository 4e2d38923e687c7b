/*
 * Counts how often each React component draws, by standing in for the devtools hook that React
 * reports its commits to. It has to be installed before the app loads, since React looks for the
 * hook as it starts. The returned function prints the counts gathered since its last call.
 */
import type { Page } from 'playwright-core';
export async function countDraws(page: Page) {
  await page.addInitScript({ content: 'globalThis.__name = (f) => f;' });
  await page.addInitScript(() => {
    const names = new Map<string, number>();
    // Hands over and empties in one step, so no commit falls between two reports.
    (window as any).drawn = () => { const all = [...names]; names.clear(); return all; };
    const TAGS = new Set([0, 1, 11, 14, 15]);
    const nameOf = (f: any): string => { const t = f.type?.render ?? f.type?.type ?? f.type; return (t?.displayName ?? t?.name) || '?'; };
    const visit = (next: any, prev: any) => {
      if (TAGS.has(next.tag) && (next.flags & 1) === 1) { const n = nameOf(next); names.set(n, (names.get(n) ?? 0) + 1); }
      // The same child as before means that React skipped everything below, so nothing there drew.
      if (prev && next.child === prev.child) return;
      for (let c = next.child; c; c = c.sibling) visit(c, c.alternate);
    };
    (window as any).__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
      renderers: new Map(), supportsFiber: true, checkDCE() {}, inject: () => 1,
      onScheduleFiberRoot() {}, onCommitFiberUnmount() {}, onPostCommitFiberRoot() {},
      onCommitFiberRoot(_: unknown, root: any) { visit(root.current, root.current.alternate); },
    };
  });
  return async (what: string, top = 25) => {
    const all: [string, number][] = await page.evaluate(() => (window as any).drawn());
    const sum = all.reduce((s, [, n]) => s + n, 0);
    console.log(`\n${what}: ${sum}`);
    console.log(all.sort((a, b) => b[1] - a[1]).slice(0, top).map(([n, c]) => `${n} ${c}`).join(', '));
  };
}
