/*
 * Draws the fields for a new entry on the waiting list and keeps no state of its own. Values,
 * errors and handlers come from `state`; saving and cancelling are left to the parent.
 */
import { View } from 'react-native';

import { ClientPicker } from '@/components/clientes/ClientPicker';
import { Choices, Field, FieldRow, SaveButtons } from '@/components/ui';
import { PERIOD_LABEL, type WaitPeriod } from '@/lib/agenda/espera/records';
import type { WaitForm } from '@/lib/agenda/espera/waitForm';
import type { FormState } from '@/lib/form/useForm';
import { maskDateBR } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * Object.entries gives its keys as plain strings, so the cast brings the type WaitPeriod back. The
 * choices appear in the order of PERIOD_LABEL.
 */
const PERIODS = Object.entries(PERIOD_LABEL) as [WaitPeriod, string][];

/**
 * The form's result is `unknown` because these fields never look at it; only the parent submits.
 */
type Props = { state: FormState<WaitForm, unknown>; onSave: () => Promise<void>; onCancel: () => void };

export function WaitFields({ state, onSave, onCancel }: Props) {
  const { errors, choice, field, input } = state;
  const { sp } = useTheme();
  // Both dates pass through maskDateBR as they are typed. The picker is not a text field, so it
  // takes its value from `choice` and needs its ref and error given separately.
  return (
    <View style={{ marginTop: sp(8) }}>
      <ClientPicker adds {...choice('clientId')} ref={input('clientId')} error={errors.clientId} />
      <Field {...field('service')} label="Serviço (opcional)" maxLength={80} />
      <FieldRow style={{ alignItems: 'flex-start' }}>
        <Field {...field('from', maskDateBR)} label="De" placeholder="DD/MM/AAAA" keyboardType="number-pad" />
        <Field {...field('to', maskDateBR)} label="Até" placeholder="DD/MM/AAAA" keyboardType="number-pad" />
      </FieldRow>
      <View style={{ marginBottom: sp(14) }}>
        <Choices {...choice('period')} options={PERIODS} />
      </View>
      <Field {...field('note')} label="Observação" multiline maxLength={300} />
      <SaveButtons label="Adicionar à lista" onSave={onSave} onCancel={onCancel} />
    </View>
  );
}
