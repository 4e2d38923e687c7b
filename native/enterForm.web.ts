import type { View } from 'react-native';

/** Puts the cursor into the first field of a form that has just opened, or on its first button. */
export function enterForm(form: View): void {
  const element = form as unknown as HTMLElement;
  // Without a mouse there is hardly a keyboard, but one on the screen, which would cover the form.
  const hasKeyboard = globalThis.matchMedia?.('(hover: hover)').matches;
  if (!hasKeyboard || element.contains(document.activeElement)) return;
  const first =
    element.querySelector<HTMLElement>('input, textarea') ?? element.querySelector('[role=button]');
  (first as HTMLElement | null)?.focus({ preventScroll: true });
}
