import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

import type { BookingErrors } from '@/lib/agenda/bookingForm';

/** Leads to a field that "Salvar" found wrong: on this long screen it may be far away. */
export function useWrongField(errors: BookingErrors, name = '') {
  const field = useRef<TextInput>(null);
  useEffect(() => {
    if (errors[name]) field.current?.focus();
  }, [errors, name]);
  return field;
}
