import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { T } from './T';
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
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: sp(8) }}>
      <View style={{ flex: 1 }}>
        <T size={15} weight="600">
          {title}
        </T>
        {subtitle && (
          <T size={13} tone="muted">
            {subtitle}
          </T>
        )}
      </View>
      <Toggle accessibilityLabel={title} {...toggle} onValueChange={onChange} />
    </View>
  );
}
