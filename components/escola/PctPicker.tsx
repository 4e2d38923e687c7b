import { Choices } from '@/components/ui';

const OPTIONS = [5, 10, 20].map((pct) => [pct, `${pct}%`] as const);

/** How much of the month's leftover to save. */
export const PctPicker = (props: { value: number; onChange: (pct: number) => void }) => (
  <Choices options={OPTIONS} {...props} />
);
