/*
 * Lets the person choose the type of a Pix key and type the key itself. The parent owns both
 * values; this field reports changes and derives its hint again on each render. The type decides
 * the label, the example, the keyboard and how the key is normalized.
 */
import type { Ref } from 'react';
import type { TextInput, TextInputProps } from 'react-native';

import { Chip, Field, Row, T } from '@/components/ui';
import { normalizeKey, PIX_KEY_LABEL, type PixKeyType } from '@/lib/cobrancas/pixKey';
import { useTheme } from '@/lib/theme/ThemeProvider';

const INPUT: Record<PixKeyType, Pick<TextInputProps, 'placeholder' | 'keyboardType' | 'autoCapitalize'>> = {
  cpf: { placeholder: '000.000.000-00', keyboardType: 'numeric' },
  // New ones have letters.
  cnpj: { placeholder: '00.000.000/0000-00', keyboardType: 'default', autoCapitalize: 'characters' },
  email: { placeholder: 'voce@exemplo.com', keyboardType: 'email-address' },
  telefone: { placeholder: '(71) 99999-1234', keyboardType: 'phone-pad' },
  aleatoria: { placeholder: '123e4567-e89b-12d3-a456-426614174000', keyboardType: 'default' },
};
/**
 * The chips follow the order of the labels.
 */
const KEY_TYPES = Object.keys(PIX_KEY_LABEL) as PixKeyType[];

/**
 * `ref`, `error` and `onChangeText` are not used here but passed on to the field with the rest of
 * the input.
 */
type Props = {
  ref?: Ref<TextInput>;
  keyType: PixKeyType;
  onChangeType: (type: PixKeyType) => void;
  value: string;
  onChangeText: (text: string) => void;
  error?: string;
};

/** A Pix key and its type; a hint shows the form in which banks know the key. */
export function PixKeyField({ keyType, onChangeType, value, ...input }: Props) {
  const { sp } = useTheme();
  // "529.982.247-25" as a CPF becomes "52998224725" and brings up the hint. Typed without dots it
  // is already the same, and no hint shows; spaces around it make no difference.
  const key = normalizeKey(keyType, value);
  // The settings of the type are spread after `autoCapitalize="none"`, so that a CNPJ can ask for
  // capitals; put before it, they would lose.
  return (
    <>
      <T size={14} weight="600" style={{ marginBottom: 6 }}>
        Tipo de chave
      </T>
      <Row style={{ marginBottom: sp(14) }}>
        {KEY_TYPES.map((type) => (
          <Chip
            key={type}
            label={PIX_KEY_LABEL[type]}
            selected={type === keyType}
            onPress={() => onChangeType(type)}
          />
        ))}
      </Row>
      <Field
        {...input}
        label={`Chave (${PIX_KEY_LABEL[keyType]})`}
        autoCapitalize="none"
        {...INPUT[keyType]}
        autoCorrect={false}
        value={value}
        hint={key && key !== value.trim() ? `Será usada como: ${key}` : undefined}
      />
    </>
  );
}
