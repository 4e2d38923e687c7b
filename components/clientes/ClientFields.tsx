import { ReturnDays } from '@/components/perfil/ReturnDays';
import { Field } from '@/components/ui';
import { maskDayMonth } from '@/lib/clientes/birthday';
import { RETURN_DAYS, withService } from '@/lib/clientes/clientForm';
import { formatPhone } from '@/lib/format/phone';

import { ContactButton } from './ContactButton';
import { ServiceChips } from './ServiceChips';
import type { ClientFormState } from './useClientForm';

type Props = Omit<ClientFormState, 'saving' | 'save'> & { isNew: boolean };

export function ClientFields(props: Props) {
  const { isNew, form, type, errors, warning, take, name, phone, avgValue, birthday } = props;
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
        ref={avgValue}
        label="Valor médio (R$)"
        placeholder="0,00"
        keyboardType="decimal-pad"
        value={form.avgValue}
        error={errors.avgValue}
        onChangeText={(typed) => type({ avgValue: typed })}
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
    </>
  );
}
