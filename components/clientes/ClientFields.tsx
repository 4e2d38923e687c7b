import { ReturnDays } from '@/components/perfil/ReturnDays';
import { Button, Field, Row } from '@/components/ui';
import { maskDayMonth } from '@/lib/clientes/birthday';
import { RETURN_DAYS, withService } from '@/lib/clientes/clientForm';
import { formatPhone } from '@/lib/format/phone';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ContactButton } from './ContactButton';
import { ServiceChips } from './ServiceChips';
import { useClientForm, type ClientFormProps } from './useClientForm';

export function ClientFields(props: ClientFormProps) {
  const { form, type, errors, saving, warning, take, save, name, phone, birthday } = useClientForm(props);
  const { fs } = useTheme();
  const isNew = !props.client;
  return (
    <>
      {isNew && <ContactButton warning={warning} onPick={take} />}
      <Field
        ref={name}
        label="Nome *"
        placeholder="Ex.: Ana Souza"
        autoCapitalize="words"
        autoFocus={isNew}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => phone.current?.focus()}
        value={form.name}
        error={errors.name}
        onChangeText={(typed) => type({ name: typed })}
      />
      <Field
        ref={phone}
        label="WhatsApp *"
        placeholder="(71) 99999-9999"
        keyboardType="phone-pad"
        value={form.phone}
        error={errors.phone}
        onChangeText={(typed) => type({ phone: formatPhone(typed) })}
      />
      <ServiceChips chosen={form.service} onChoose={(service) => type(withService(form, service))} />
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
      <ReturnDays
        title="Volta a cada"
        offered={RETURN_DAYS}
        otherLabel="Dias (personalizado)"
        form={form}
        onChange={type}
      />
      <Field
        ref={birthday}
        label="Aniversário (opcional)"
        placeholder="DD/MM ou DD/MM/AAAA"
        hint="Para lembrar de mandar parabéns."
        keyboardType="number-pad"
        maxLength={10}
        value={form.birthday}
        error={errors.birthday}
        onChangeText={(typed) => type({ birthday: maskDayMonth(typed) })}
      />
      <Field
        label="Observações"
        placeholder="Preferências, endereço, cuidados…"
        multiline
        value={form.notes}
        onChangeText={(notes) => type({ notes })}
      />
      <Row gap={10}>
        <Button
          label="Cancelar"
          variant="secondary"
          onPress={props.onClose}
          style={{ flexGrow: 1, flexBasis: fs(116) }}
        />
        <Button
          label="Salvar"
          icon="checkmark"
          loading={saving}
          onPress={() => void save()}
          style={{ flexGrow: 2, flexBasis: fs(180) }}
        />
      </Row>
    </>
  );
}
