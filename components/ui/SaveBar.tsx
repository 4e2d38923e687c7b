import { View } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

import { Button } from './Button';
import { useBottomInset } from './InTabsContext';
import { useColumn } from './Screen';
import { T } from './T';

type Props = {
  label?: string;
  saving?: boolean;
  disabled?: boolean;
  onSave: () => void;
  onCancel?: () => void;
};

/** The end of a form. */
export function SaveButtons({ label = 'Salvar', saving, disabled, onSave, onCancel }: Props) {
  return (
    // Where a long label leaves no room beside it, "Cancelar" goes below.
    <View style={{ flexDirection: 'row', flexWrap: 'wrap-reverse', gap: 10 }}>
      {onCancel && (
        <Button
          variant="secondary"
          label="Cancelar"
          onPress={onCancel}
          style={{ flexGrow: 1, flexShrink: 1 }}
        />
      )}
      <Button
        icon="checkmark"
        label={label}
        loading={saving}
        disabled={disabled}
        onPress={onSave}
        style={{ flexGrow: 2, flexShrink: 1 }}
      />
    </View>
  );
}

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
