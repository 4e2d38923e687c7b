/** How a swiped row moves. Offsets count from its resting place: above 0 to the right, below 0 to the left. */
export const BUTTON_WIDTH = 84;

const RUN_PAST = 100;
const FURTHEST_RIGHT = 140;
const OVERPULL = 20;

type Actions = { hasRight: boolean; buttons: number };

/** Where the row stands open on its buttons. */
export function openOffset({ buttons }: Pick<Actions, 'buttons'>): number {
  return -BUTTON_WIDTH * buttons || 0;
}

/** Sideways movements belong to the row; all others to the list that scrolls and the buttons in it. */
export function isSwipe(dx: number, dy: number): boolean {
  return Math.abs(dx) > 12 && Math.abs(dx) > 1.5 * Math.abs(dy);
}

export function dragTo(offset: number, actions: Actions): number {
  const furthestLeft = actions.buttons ? openOffset(actions) - OVERPULL : 0;
  return Math.min(Math.max(offset, furthestLeft), actions.hasRight ? FURTHEST_RIGHT : 0);
}

export function release(offset: number, actions: Actions): 'run' | 'open' | 'close' {
  if (actions.hasRight && offset > RUN_PAST) return 'run';
  return actions.buttons && offset < openOffset(actions) / 2 ? 'open' : 'close';
}
