import { useState } from 'react';

import { uid } from '@/lib/data/ids';

import type { FormRead } from './read';
import { useForm, type FormState } from './useForm';

interface RecordFormState<T, Form, Value> extends FormState<Form, Value> {
  /** What the form changes; undefined for a new one. */
  edited: T | undefined;
  /** A new one has its id before it is saved, so that saving twice makes one. */
  id: string;
}

/**
 * The form of one record, which begins `blank` for a new one. Adding and changing are the same:
 * `save({ ...edited, ...typed, id })`.
 */
export function useRecordForm<T extends { id: string }, Form extends object, Value>(
  stored: T | undefined,
  formOf: (record: T) => Form,
  blank: Form,
  read: (form: Form, edited: T | undefined) => FormRead<Form, Value>,
): RecordFormState<T, Form, Value> {
  const [{ opened, newId }, begin] = useState(() => ({ opened: stored, newId: uid() }));
  // Deleted on another device meanwhile, it is made again as it was.
  const edited = stored ?? opened;
  const form = useForm(edited ? formOf(edited) : blank, (typed) => read(typed, edited));
  return {
    ...form,
    edited,
    id: edited?.id ?? newId,
    reset(typed) {
      form.reset(typed);
      begin({ opened: undefined, newId: uid() });
    },
  };
}
