import { View } from 'react-native';

import type { IconName } from '@/lib/theme/icons';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from './Button';
import type { ButtonProps } from './buttonLook';
import { useBottomInset } from './InTabsContext';
import { useColumn } from './Screen';
import { T } from './T';

type Props = {
  label?: string;
  icon?: IconName;
  saving?: boolean;
  disabled?: boolean;
  onSave: ButtonProps<IconName>['onPress'];
  onCancel?: () => void;
};

/** The end of a form, on a screen or in a sheet: what it is for stands beside "Cancelar", or above it. */
export function SaveButtons({
  label = 'Salvar',
  icon = 'checkmark',
  saving,
  disabled,
  onSave,
  onCancel,
}: Props) {
  return (
    // Where a long label leaves no room beside it, "Cancelar" goes below.
    <View style={{ flexDirection: 'row', flexWrap: 'wrap-reverse', gap: 10 }} {...END_OF_FORM}>
      {onCancel && (
        <Button
          variant="secondary"
          label="Cancelar"
          onPress={onCancel}
          style={{ flexGrow: 1, flexShrink: 1 }}
        />
      )}
      <Button
        icon={icon}
        label={label}
        loading={saving}
        disabled={disabled}
        onPress={onSave}
        style={{ flexGrow: 2, flexShrink: 1 }}
      />
    </View>
  );
}

/** Here Enter finds in a browser what saves the form. */
const END_OF_FORM: object = { dataSet: { endOfForm: '' } };

/** The same under the thumb while a long form scrolls. Its place is the `fab` of `Screen`. */
export function SaveBar({ error, warning, ...buttons }: Props & { error?: string; warning?: string }) {
  const { c, sp } = useTheme();
  const bottom = useBottomInset();
  const column = useColumn();
  return (
    <View style={{ borderTopWidth: 1, borderTopColor: c.border, backgroundColor: c.bg }}>
      <View style={[column, { gap: sp(8), paddingTop: sp(12), paddingBottom: sp(12) + bottom }]}>
        {error && (
          <T weight="600" tone="danger" accessibilityLiveRegion="assertive">
            {error}
          </T>
        )}
        {warning && (
          <T size={14} weight="600" tone="warn" numberOfLines={1}>
            {warning}
          </T>
        )}
        <SaveButtons {...buttons} />
      </View>
    </View>
  );
}
