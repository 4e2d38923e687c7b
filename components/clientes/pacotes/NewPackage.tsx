/*
 * Draws the fields for selling a package: sessions, name, price, payment and expiry. It keeps no
 * state of its own; each field is bound by its name to the form it is handed, and saving and
 * cancelling go back to the caller.
 */
import { View } from 'react-native';

import { ChoiceField, Choices, Field, SaveButtons, T } from '@/components/ui';
import { LONGEST_NAME, SESSIONS, type PackageForm } from '@/lib/clientes/pacotes/packageForm';
import type { FormState } from '@/lib/form/useForm';
import { maskDateBR } from '@/lib/format/dates';
import { digits } from '@/lib/format/search';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Of the form's state only form, choice and field are used here. Submitting and resetting belong
 * to whoever passes onCreate and onCancel.
 */
type Props = { form: FormState<PackageForm, unknown>; onCreate: () => Promise<void>; onCancel: () => void };

export function NewPackage({ form: { form, choice, field }, onCreate, onCancel }: Props) {
  const { sp } = useTheme();
  // A null in sessions stands for “Outro”, which is why the test is against null. Picking it
  // brings in the quantity field, already focused, and picking a fixed count takes the field away.
  // A count such as 4 becomes the option [4, '4'].
  return (
    <View style={{ marginTop: sp(14) }}>
      <ChoiceField
        {...choice('sessions')}
        label="Sessões"
        options={[...SESSIONS.map((count) => [count, String(count)] as const), [null, 'Outro']]}
      />
      {form.sessions === null && (
        <Field
          {...field('otherSessions', digits)}
          label="Quantidade de sessões"
          keyboardType="number-pad"
          autoFocus
        />
      )}
      <Field
        {...field('name')}
        label="Nome (opcional)"
        placeholder="Ex.: Mensalidade outubro"
        maxLength={LONGEST_NAME}
      />
      <Field {...field('price')} label="Valor do pacote (R$)" placeholder="0,00" keyboardType="decimal-pad" />
      <View style={{ marginBottom: sp(14) }}>
        <Choices
          {...choice('paid')}
          options={[
            [true, 'Já pago'],
            [false, 'A receber'],
          ]}
        />
      </View>
      <Field
        {...field('expires', maskDateBR)}
        label="Validade (opcional)"
        placeholder="DD/MM/AAAA"
        keyboardType="number-pad"
      />
      <SaveButtons label="Criar pacote" onSave={onCreate} onCancel={onCancel} />
      <T size={13} tone="muted" style={{ marginTop: sp(12) }}>
        Atendimentos de pacote pago entram como “Pago” e não contam de novo na receita (o valor do pacote
        conta no mês da venda).
      </T>
    </View>
  );
}
