import { useState, type Ref } from 'react';
import { View, type TextInput, type TextInputProps } from 'react-native';

import { Field } from '@/components/ui/Field';
import { IconButton } from '@/components/ui/IconButton';
import { MAX_PASSWORD } from '@/lib/conta/password';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { PasswordMeter } from './PasswordMeter';

type Props = Pick<
  TextInputProps,
  'onSubmitEditing' | 'submitBehavior' | 'returnKeyType' | 'autoFocus' | 'placeholder'
> & {
  ref?: Ref<TextInput>;
  label: string;
  value: string;
  onChangeText: (value: string) => void;
  /** The account's address, which a new password may not contain. */
  email?: string;
  /** Shows how strong the password is, and the rules. */
  meter?: boolean;
  /** For choosing a password, where others type the one they have. */
  isNew?: boolean;
  error?: string;
};

/** The one password input of the app. */
export function PasswordField({ email = '', meter, isNew, placeholder, ...field }: Props) {
  const { c } = useTheme();
  const [shown, setShown] = useState(false);
  const [focused, setFocused] = useState(false);
  const edge = field.error ? c.danger : c.accentInk;
  return (
    <View>
      <Field
        {...field}
        secureTextEntry={!shown}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete={isNew ? 'new-password' : 'current-password'}
        textContentType={isNew ? 'newPassword' : 'password'}
        placeholder={placeholder ?? '••••••••'}
        // Dots that are any darker pass for a password that is there already.
        placeholderTextColor={placeholder ? c.example : c.border}
        maxLength={MAX_PASSWORD}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={focused && { borderWidth: 2, borderColor: edge, outlineColor: edge }}
        end={
          <IconButton
            icon={shown ? 'eye-off-outline' : 'eye-outline'}
            label={shown ? 'Ocultar senha' : 'Mostrar senha'}
            tone={c.muted}
            onPress={() => setShown(!shown)}
          />
        }
      />
      {meter && field.value !== '' && <PasswordMeter password={field.value} email={email} />}
    </View>
  );
}
