/*
 * Edits the contact details held by the booking state: each change goes out through `fill` with
 * just the field concerned. A missing name or phone is marked at its field and given the focus;
 * other errors are not shown here.
 */
import { useEffect, useRef } from 'react';
import { View, type TextInput } from 'react-native';

import { Field } from '@/components/ui/Field';
import { formatPhone } from '@/lib/format/phone';
import { NO_NAME, NO_PHONE } from '@/lib/publico/agenda';
import type { BookingState } from '@/lib/publico/useBooking';

/** Who books, and what they want to say. */
export function ContactFields({ details, fill, error }: Pick<BookingState, 'details' | 'fill' | 'error'>) {
  const name = useRef<TextInput>(null);
  const phone = useRef<TextInput>(null);
  // Each field compares this text with its own message, so at most one of them is marked.
  const missing = error?.text;
  // Whoever presses the button below no longer sees the fields on a small phone.
  useEffect(() => {
    // The effect depends on the error object, not its text: a new object with the same message
    // moves the focus again.
    if (error?.text === NO_NAME) name.current?.focus();
    if (error?.text === NO_PHONE) phone.current?.focus();
  }, [error]);
  return (
    <View>
      <Field
        ref={name}
        label="Nome"
        value={details.name}
        error={missing === NO_NAME ? missing : undefined}
        onChangeText={(text) => fill({ name: text })}
        autoCapitalize="words"
        autoComplete="name"
        maxLength={80}
      />
      <Field
        ref={phone}
        label="WhatsApp"
        value={details.phone}
        error={missing === NO_PHONE ? missing : undefined}
        onChangeText={(text) => fill({ phone: formatPhone(text) })}
        inputMode="tel"
        autoComplete="tel"
        placeholder="(71) 99999-1234"
      />
      <Field
        label="Observação (opcional)"
        value={details.note}
        onChangeText={(note) => fill({ note })}
        multiline
        maxLength={300}
      />
    </View>
  );
}
