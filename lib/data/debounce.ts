/** Calls the function once, when `delay` milliseconds have passed since the last call. */
export function debounce(work: () => void, delay: number): (() => void) & { cancel: () => void } {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const later = () => {
    clearTimeout(timer);
    timer = setTimeout(work, delay);
  };
  return Object.assign(later, { cancel: () => clearTimeout(timer) });
}
