import { useState } from 'react';
import { View } from 'react-native';

import { Button, Field, InSight, T } from '@/components/ui';
import { isNewName } from '@/lib/clientes/clientSearch';
import type { Client } from '@/lib/data/records';
import { useOperations } from '@/lib/data/records/DataProvider';
import { cut } from '@/lib/format/cut';
import { formatPhone, hasAreaCode, NO_AREA_CODE } from '@/lib/format/phone';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  typed: string;
  /** Whom the search has found. */
  found: readonly Client[];
  /** What the form says of the client's visits. */
  usual?: Pick<Client, 'service' | 'avgValue'>;
  /** How often the form was refused for want of a client. */
  refused?: number;
  onSaved: (client: Client) => void;
};

/** Below the search for a client: makes the one whose name was searched in vain, without leaving the form. */
export function QuickClient({ typed, found, ...rest }: Props) {
  const name = typed.trim();
  return (
    <>
      {found.length === 0 && (
        <T size={14} tone="muted">
          {name
            ? 'Nenhum cliente com esse nome.'
            : 'Nenhum cliente ainda: digite o nome acima e cadastre aqui mesmo.'}
        </T>
      )}
      {isNewName(typed, found) && <NewClient name={name} {...rest} />}
    </>
  );
}

function NewClient({ name, usual, refused = 0, onSaved }: Omit<Props, 'typed' | 'found'> & { name: string }) {
  const { saveClient } = useOperations();
  const { sp } = useTheme();
  const [phone, setPhone] = useState('');
  const [error, setError] = useState('');
  const save = async () => {
    if (phone && !hasAreaCode(phone)) return setError(NO_AREA_CODE);
    onSaved(await saveClient({ name, phone: phone.trim(), ...usual, source: 'app' }));
  };
  return (
    <View style={{ marginTop: sp(12) }}>
      <Field
        label="WhatsApp da cliente (opcional)"
        placeholder="(71) 99999-9999"
        keyboardType="phone-pad"
        value={phone}
        error={error}
        onChangeText={(number) => {
          setPhone(formatPhone(number));
          setError('');
        }}
      />
      {/* Whoever typed a name and "Salvar" has one more thing to do. */}
      <InSight news={refused > 0 ? String(refused) : null} takesFocus>
        <Button
          variant="secondary"
          icon="person-add-outline"
          label={`Cadastrar "${cut(name, 30)}" e escolher`}
          onPress={save}
        />
      </InSight>
    </View>
  );
}
