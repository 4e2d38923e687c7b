/*
 * Sets a label and its value at the two ends of a row, in the same size, with the tone given to
 * the value alone.
 */
import { Ends } from './Ends';
import { T, type Tone } from './T';
import { twoLines } from './textWidth';

type Props = { label: string; value: string; large?: boolean; tone?: Tone };

/** One line of a bill or a month: what, and how much. */
export function TotalLine({ label, value, large, tone }: Props) {
  // This size also goes to `twoLines`, so measure and text cannot drift apart.
  const text = large ? ({ size: 20, weight: '800' } as const) : ({ size: 15 } as const);
  return (
    <Ends
      least={twoLines(label, text.size)}
      end={
        <T {...text} tone={tone} style={{ flexShrink: 1, textAlign: 'right' }}>
          {value}
        </T>
      }
      style={{ paddingVertical: 4 }}
    >
      <T {...text}>{label}</T>
    </Ends>
  );
}
