/** What comes of a piece of work, or `instead` when that takes longer than so many milliseconds. The work goes on. */
export function atMost<T>(time: number, work: Promise<T>, instead: T): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const end = new Promise<T>((done) => (timer = setTimeout(() => done(instead), time)));
  return Promise.race([work, end]).finally(() => clearTimeout(timer));
}
