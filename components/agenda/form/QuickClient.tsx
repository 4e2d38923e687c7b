/*
 * Asks for an optional phone number and saves a new client under the name it was given, with the
 * service and price already in the visit form as the usual ones. The saved record then goes to
 * `onSaved`, so the caller can choose it.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Button, Field } from '@/components/ui';
import { useBusy } from '@/components/ui/useBusy';
import type { VisitForm } from '@/lib/agenda/atendimento/visitForm';
import type { Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { cut } from '@/lib/format/cut';
import { parseMoney } from '@/lib/format/money';
import { formatPhone } from '@/lib/format/phone';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { name: string; form: VisitForm; onSaved: (client: Client) => void };

/** Makes the client whose name was searched in vain, without leaving the form. */
export function QuickClient({ name, form, onSaved }: Props) {
  const { saveClient } = useOperations();
  const { sp } = useTheme();
  const [phone, setPhone] = useState('');
  // `run` wraps the saving, and `busy` shows it on the button.
  const [busy, run] = useBusy();
  const save = async () => {
    // A price that cannot be read becomes 0, so a half-filled form does not keep the client from
    // being made.
    const usual = { service: form.service.trim(), avgValue: parseMoney(form.value) ?? 0 };
    // `onSaved` waits for the record; if saving fails, it is not called and nobody is chosen.
    onSaved(await saveClient({ name, phone: phone.trim(), ...usual, source: 'app' }));
  };
  return (
    <View style={{ marginTop: sp(12) }}>
      <Field
        label="WhatsApp da cliente (opcional)"
        placeholder="(71) 99999-9999"
        keyboardType="phone-pad"
        value={phone}
        onChangeText={(typed) => setPhone(formatPhone(typed))}
      />
      <Button
        variant="secondary"
        icon="person-add-outline"
        label={`Cadastrar "${cut(name, 30)}" e escolher`}
        loading={busy}
        onPress={() => void run(save)}
      />
    </View>
  );
}
