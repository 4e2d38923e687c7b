/*
 * Lets somebody key in an amount and an optional description, then hands both to onMake. The
 * amount lives in state as a count of cents; the large figure, the button label and the value
 * passed on are derived from it, so they agree. Nothing is saved here, and the entry starts again
 * from zero whenever the component is mounted anew.
 */
import { useState } from 'react';

import { Button, Field, T } from '@/components/ui';
import { keypad } from '@/lib/cobrancas/keypad';
import { brl } from '@/lib/format/money';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Keypad } from './Keypad';

type Props = { disabled: boolean; onMake: (amount: number, description: string) => void };

/** The amount is shown also while the person hides values: it is being typed. */
export function AmountEntry({ disabled, onMake }: Props) {
  const { sp } = useTheme();
  const [cents, setCents] = useState(0);
  const [description, setDescription] = useState('');
  // State counts cents while brl and onMake get reais: 1250 becomes 12.5. The button tests cents
  // itself, so a charge of zero can't be made.
  const amount = cents / 100;
  return (
    <>
      <T
        size={42}
        weight="800"
        accessibilityLabel={`Valor ${brl(amount)}`}
        accessibilityLiveRegion="polite"
        style={{ marginBottom: sp(14), textAlign: 'center', fontVariant: ['tabular-nums'] }}
      >
        {brl(amount)}
      </T>
      <Keypad onKey={(key) => setCents((now) => keypad(now, key))} onClear={() => setCents(0)} />
      <Field
        label="Descrição (opcional)"
        placeholder="Ex.: Escova"
        maxLength={40}
        value={description}
        onChangeText={setDescription}
      />
      <Button
        icon="qr-code-outline"
        label={`Gerar Pix de ${brl(amount)}`}
        disabled={disabled || cents === 0}
        onPress={() => onMake(amount, description)}
        style={{ marginBottom: sp(20) }}
      />
    </>
  );
}
