/** Browsers on phones can vibrate; all others stay still. */
export function tap(): void {
  vibrate(8);
}

export function success(): void {
  vibrate([12, 60, 12]);
}

export function warn(): void {
  vibrate([24, 80, 24]);
}

function vibrate(pattern: number | number[]) {
  if ('vibrate' in navigator) navigator.vibrate(pattern);
}
