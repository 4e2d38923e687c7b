import type { Page } from 'playwright-core';

/** As far as React's own tools read it. */
interface Fiber {
  tag: number;
  flags: number;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

interface Hook {
  /** Components drawn since it was last asked. */
  drawn: number;
  /** Those there are in all. */
  all(): number;
}

/** Functions, also those behind `memo` and `forwardRef`. */
const COMPONENTS = [0, 11, 15];

/** Lets the pages that open after it tell what they draw. Only methods: the compiler gives others a helper that no page has. */
export async function watchDrawing(page: Page): Promise<void> {
  await page.addInitScript((components) => {
    const hook = {
      drawn: 0,
      root: null as Fiber | null,
      supportsFiber: true,
      inject() {
        return 1;
      },
      onCommitFiberRoot(_: number, { current }: { current: Fiber }) {
        this.root = current;
        this.drawn += this.count(current, current.alternate);
      },
      onCommitFiberUnmount() {},
      onPostCommitFiberRoot() {},
      all() {
        return this.root ? this.count(this.root, null) : 0;
      },
      /** Against what was there before; everything, without it. */
      count(fiber: Fiber, before: Fiber | null): number {
        let count = Number(components.includes(fiber.tag) && (!before || (fiber.flags & 1) > 0));
        // The same child as before: nothing below was looked at.
        if (fiber.child === before?.child) return count;
        for (let child = fiber.child; child; child = child.sibling) {
          count += this.count(child, before && child.alternate);
        }
        return count;
      },
    };
    Object.assign(window, { __REACT_DEVTOOLS_GLOBAL_HOOK__: hook });
  }, COMPONENTS);
}

/** The part of the components on a page that is drawn anew while something happens. */
export async function partDrawn(page: Page, happens: () => Promise<unknown>): Promise<number> {
  const read = () =>
    page.evaluate(() => {
      const hook = (window as unknown as { __REACT_DEVTOOLS_GLOBAL_HOOK__: Hook })
        .__REACT_DEVTOOLS_GLOBAL_HOOK__;
      return { drawn: hook.drawn, all: hook.all() };
    });
  const before = await read();
  await happens();
  const after = await read();
  return (after.drawn - before.drawn) / after.all;
}
