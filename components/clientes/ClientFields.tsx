/*
 * Draws the inputs of the client form and keeps no state of its own: the values, the change
 * handlers and the warning come in with the result of `useClientForm`, spread into the props. Text
 * inputs take their props from `field(name)`, spread first so that the label and keyboard written
 * after it win. The service chips and the return days go round `field` and hand their change to
 * `type`.
 */
import { ReturnDays } from '@/components/perfil/ReturnDays';
import { Field } from '@/components/ui';
import { maskDayMonth } from '@/lib/clientes/birthday';
import { fromService, RETURN_DAYS } from '@/lib/clientes/clientForm';
import { formatPhone } from '@/lib/format/phone';

import { ContactButton } from './ContactButton';
import { ServiceChips } from './ServiceChips';
import type { ClientFormState } from './useClientForm';

type Props = ClientFormState & { isNew: boolean };

/**
 * `isNew` puts the contact button on top and gives the name the focus; a client being changed gets
 * neither. `phone` and `birthday` hand `field` a formatter as well. Ten characters just hold the
 * longest birthday, DD/MM/AAAA.
 */
export function ClientFields({ isNew, form, type, field, warning, take }: Props) {
  return (
    <>
      {isNew && <ContactButton warning={warning} onPick={take} />}
      <Field
        {...field('name')}
        label="Nome *"
        placeholder="Ex.: Ana Souza"
        autoCapitalize="words"
        autoFocus={isNew}
      />
      <Field
        {...field('phone', formatPhone)}
        label="WhatsApp *"
        placeholder="(71) 99999-9999"
        keyboardType="phone-pad"
      />
      <ServiceChips chosen={form.service} onChoose={(service) => type(fromService(service))} />
      <Field {...field('service')} label="Serviço principal" placeholder="Ex.: Consultoria, Aula, Limpeza" />
      <Field {...field('avgValue')} label="Valor médio (R$)" placeholder="0,00" keyboardType="decimal-pad" />
      <ReturnDays
        title="Volta a cada"
        offered={RETURN_DAYS}
        otherLabel="Dias (personalizado)"
        form={form}
        onChange={type}
      />
      <Field
        {...field('birthday', maskDayMonth)}
        label="Aniversário (opcional)"
        placeholder="DD/MM ou DD/MM/AAAA"
        hint="Para lembrar de mandar parabéns."
        keyboardType="number-pad"
        maxLength={10}
      />
      <Field
        {...field('notes')}
        label="Observações"
        placeholder="Preferências, endereço, cuidados…"
        multiline
      />
    </>
  );
}
