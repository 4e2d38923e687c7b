import type { ReactNode, Ref } from 'react';
import { Platform, TextInput, View, type TextInputProps } from 'react-native';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { focusRing } from './focusRing';
import { T } from './T';

type Props = TextInputProps & {
  label: string;
  hint?: string;
  /** Takes the place of the hint. */
  error?: string;
  /** A button inside the input, at its right end. */
  end?: ReactNode;
  ref?: Ref<TextInput>;
};

/** A text input with its label; every other property goes to the input. */
export function Field({ label, hint, error, end, style, ...input }: Props) {
  const { c, fs, sp } = useTheme();
  return (
    <View style={{ marginBottom: sp(14) }}>
      <T size={14} weight="600" style={{ marginBottom: 6 }}>
        {label}
      </T>
      <View>
        <TextInput
          accessibilityLabel={label}
          placeholderTextColor={c.muted}
          // A number is typed anew: a price of 90 would become 90100.
          selectTextOnFocus={isNumber(input.keyboardType)}
          {...input}
          style={[
            focusRing(c.accent, 0),
            {
              minHeight: 52,
              borderRadius: 12,
              borderWidth: 1,
              borderColor: error ? c.danger : c.border,
              backgroundColor: c.surface2,
              color: c.text,
              paddingHorizontal: sp(14),
              fontSize: fs(16),
            },
            end !== undefined && { paddingRight: 52 },
            input.multiline && { minHeight: 88, paddingVertical: 12, textAlignVertical: 'top', ...GROWING },
            style,
          ]}
        />
        {end && <View style={{ position: 'absolute', right: 2, top: 2 }}>{end}</View>}
      </View>
      {error ? (
        <T size={13} tone="danger" style={{ marginTop: 4 }} accessibilityLiveRegion="polite">
          {error}
        </T>
      ) : (
        hint && (
          <T size={13} tone="muted" style={{ marginTop: 4 }}>
            {hint}
          </T>
        )
      )}
    </View>
  );
}

const isNumber = (keyboard: TextInputProps['keyboardType']): boolean =>
  keyboard === 'decimal-pad' || keyboard === 'number-pad';

/** Several lines of text are shown whole. A phone does so by itself, a browser has to be told. */
const GROWING: object = Platform.OS === 'web' ? { fieldSizing: 'content' } : {};
