import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';

import { Button, Chip, Field, Row, T } from '@/components/ui';
import { formOf, readClientForm, RETURN_DAYS, withService, type ClientForm } from '@/lib/clientes/clientForm';
import type { PickedContact } from '@/lib/clientes/pickedContact';
import { useData } from '@/lib/data/DataProvider';
import type { Client } from '@/lib/data/records';
import { today } from '@/lib/format/dates';
import { formatPhone } from '@/lib/format/phone';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ContactButton } from './ContactButton';

export interface ClientFieldsProps {
  /** The client to change; none for a new one. */
  client?: Client | null;
  onClose: () => void;
  /** Gets the stored client. When it gives true it has left the form itself. */
  onSaved?: (client: Client) => boolean | void;
}

export function ClientFields({ client, onClose, onSaved }: ClientFieldsProps) {
  const { saveClient } = useData();
  const { services } = useProfile().profile;
  const { sp } = useTheme();
  const [form, setForm] = useState(() => formOf(client));
  const [contact, setContact] = useState<PickedContact | null>(null);
  const [checked, setChecked] = useState(false);
  const [saving, setSaving] = useState(false);
  const name = useRef<TextInput>(null);
  const phone = useRef<TextInput>(null);
  const birthday = useRef<TextInput>(null);

  const read = readClientForm(form, today());
  const errors = checked ? read.errors : {};
  const type = (change: Partial<ClientForm>) => setForm((typed) => ({ ...typed, ...change }));

  const save = async () => {
    setChecked(true);
    if (!read.client) {
      // It may have scrolled out of sight.
      (read.errors.name ? name : read.errors.phone ? phone : birthday).current?.focus();
      return;
    }
    const origin = { email: contact?.email ?? null, source: contact ? 'contacts' : 'app' };
    setSaving(true);
    try {
      const saved = await saveClient({ ...read.client, ...(client ? { id: client.id } : origin) });
      if (!onSaved?.(saved)) onClose();
    } catch {
      // The person has been told, and what was typed is still here.
      setSaving(false);
    }
  };

  return (
    <>
      {!client && (
        <ContactButton
          warning={contact?.warning}
          onPick={(picked) => {
            setContact(picked);
            type(picked.typed);
          }}
        />
      )}
      <Field
        ref={name}
        label="Nome *"
        placeholder="Ex.: Ana Souza"
        autoCapitalize="words"
        autoFocus={!client}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => phone.current?.focus()}
        value={form.name}
        error={errors.name}
        onChangeText={(name) => type({ name })}
      />
      <Field
        ref={phone}
        label="WhatsApp *"
        placeholder="(71) 99999-9999"
        keyboardType="phone-pad"
        value={form.phone}
        error={errors.phone}
        onChangeText={(phone) => type({ phone: formatPhone(phone) })}
      />
      {services.length > 0 && (
        <Row style={{ marginBottom: sp(14) }}>
          {services.map((service) => (
            <Chip
              key={service.id}
              label={service.name}
              selected={form.service === service.name}
              onPress={() => setForm(withService(form, service))}
            />
          ))}
        </Row>
      )}
      <Field
        label="Serviço principal"
        placeholder="Ex.: Consultoria, Aula, Limpeza"
        value={form.service}
        onChangeText={(service) => type({ service })}
      />
      <Field
        label="Valor médio (R$)"
        placeholder="0,00"
        keyboardType="decimal-pad"
        value={form.avgValue}
        onChangeText={(avgValue) => type({ avgValue })}
      />
      <T size={14} weight="600">
        Volta a cada
      </T>
      <Row style={{ marginTop: 8, marginBottom: sp(14) }}>
        {RETURN_DAYS.map((days) => (
          <Chip
            key={days}
            label={`${days} dias`}
            selected={form.days === days}
            onPress={() => type({ days })}
          />
        ))}
        <Chip label="Outro" selected={form.days === null} onPress={() => type({ days: null })} />
      </Row>
      {form.days === null && (
        <Field
          label="Dias (personalizado)"
          placeholder="Ex.: 60"
          keyboardType="number-pad"
          value={form.otherDays}
          onChangeText={(otherDays) => type({ otherDays })}
        />
      )}
      <Field
        ref={birthday}
        label="Aniversário (opcional)"
        placeholder="DD/MM ou DD/MM/AAAA"
        hint="Para lembrar de mandar parabéns."
        keyboardType="numbers-and-punctuation"
        maxLength={10}
        value={form.birthday}
        error={errors.birthday}
        onChangeText={(birthday) => type({ birthday: birthday.replace(/[^\d/]/g, '') })}
      />
      <Field
        label="Observações"
        placeholder="Preferências, endereço, cuidados…"
        multiline
        value={form.notes}
        onChangeText={(notes) => type({ notes })}
      />
      <Row gap={10}>
        <Button label="Cancelar" variant="secondary" onPress={onClose} style={{ flex: 1 }} />
        <Button
          label="Salvar"
          icon="checkmark"
          loading={saving}
          onPress={() => void save()}
          style={{ flex: 2 }}
        />
      </Row>
    </>
  );
}
