import { useId, useState, type ReactNode, type Ref } from 'react';
import { Platform, View, type TextInput, type TextInputProps } from 'react-native';

import { LONGEST_LINE } from '@/lib/form/longest';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { fitExample } from './fitExample';
import { focusRing } from './focusRing';
import { Input } from './Input';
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
  const noteId = useId();
  const note = error || hint;
  const example = input.multiline ? undefined : input.placeholder;
  const [width, setWidth] = useState(Infinity);
  const room = width - sp(14) - (end === undefined ? sp(14) : 52) - 2;
  return (
    <View style={{ marginBottom: sp(14) }}>
      <T size={14} weight="600" style={{ marginBottom: 6 }}>
        {label}
      </T>
      <View>
        <Input
          allowFontScaling={false}
          accessibilityLabel={label}
          {...spoken(note, noteId, !!error)}
          placeholderTextColor={c.example}
          // A number is typed anew: a price of 90 would become 90100.
          selectTextOnFocus={isNumber(input.keyboardType)}
          onLayout={example ? ({ nativeEvent }) => setWidth(nativeEvent.layout.width) : undefined}
          maxLength={mayBeLong(input) ? undefined : LONGEST_LINE}
          {...input}
          style={[
            focusRing(error ? c.danger : c.accentInk, 0),
            {
              minHeight: 52,
              borderRadius: 12,
              borderWidth: 1,
              borderColor: error ? c.danger : c.border,
              backgroundColor: c.surface2,
              color: c.text,
              paddingHorizontal: sp(14),
              fontSize: example && !input.value ? fitExample(example, fs(16), room) : fs(16),
            },
            end !== undefined && { paddingRight: 52 },
            input.multiline && { minHeight: 88, paddingVertical: 12, textAlignVertical: 'top', ...GROWING },
            style,
          ]}
        />
        {end && <View style={{ position: 'absolute', right: 2, top: 2 }}>{end}</View>}
      </View>
      {note && (
        <View id={noteId} style={{ marginTop: 4 }}>
          <T
            size={13}
            tone={error ? 'danger' : 'muted'}
            accessibilityLiveRegion={error ? 'polite' : undefined}
          >
            {note}
          </T>
        </View>
      )}
    </View>
  );
}

/** Screen readers say the note after the label: a phone is given its text, a browser its place. */
function spoken(note: string | undefined, noteId: string, invalid: boolean): object {
  if (Platform.OS !== 'web') return { accessibilityHint: note };
  return { 'aria-describedby': note && noteId, 'aria-invalid': invalid };
}

/** What is pasted whole: a table, a backup, the address of a page. */
const mayBeLong = ({ multiline, inputMode, keyboardType }: TextInputProps): boolean =>
  multiline || inputMode === 'url' || keyboardType === 'url';

const isNumber = (keyboard: TextInputProps['keyboardType']): boolean =>
  keyboard === 'decimal-pad' || keyboard === 'number-pad';

/** Several lines of text are shown whole. A phone does so by itself, a browser has to be told. */
const GROWING: object = Platform.OS === 'web' ? { fieldSizing: 'content' } : {};
