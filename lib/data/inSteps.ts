import { createBreath } from './breath';

/** Work that may pause at each `yield`. */
type Steps<Result> = Generator<void, Result, void>;

/**
 * A function whose long work can also be done in steps. Called it does all at once; `steps` is for `unhurried`, and for
 * the steps of a larger work.
 */
export const inSteps = <Given extends unknown[], Result>(steps: (...given: Given) => Steps<Result>) =>
  Object.assign(
    (...given: Given): Result => {
      const work = steps(...given);
      for (;;) {
        const { done, value } = work.next();
        if (done) return value;
      }
    },
    { steps },
  );

/** Does the work while touches and drawing come between its steps. */
export async function unhurried<Result>(
  work: Steps<Result>,
  breath: () => Promise<void> = createBreath(),
): Promise<Result> {
  for (;;) {
    const { done, value } = work.next();
    if (done) return value;
    await breath();
  }
}
