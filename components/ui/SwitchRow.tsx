import { useTheme } from '@/lib/theme/ThemeProvider';

import { Ends } from './Ends';
import { T } from './T';
import { longestWord } from './textWidth';
import { Toggle } from './Toggle';

type Props = {
  title: string;
  subtitle?: string;
  value: boolean;
  disabled?: boolean;
  /** Said in place of the title, where that needs its surroundings. */
  accessibilityLabel?: string;
  onChange: (on: boolean) => void;
};

/** A setting that is on or off. */
export function SwitchRow({ title, subtitle, onChange, ...toggle }: Props) {
  const { sp } = useTheme();
  return (
    <Ends
      least={15 * longestWord(title)}
      end={<Toggle accessibilityLabel={title} {...toggle} onValueChange={onChange} />}
      style={{ alignItems: 'center', paddingVertical: sp(8) }}
    >
      <T size={15} weight="600">
        {title}
      </T>
      {subtitle && (
        <T size={13} tone="muted">
          {subtitle}
        </T>
      )}
    </Ends>
  );
}
