/*
 * Reads a newly typed question for a form, giving either one error under its field or the question
 * without an id, which the caller must add.
 */
import type { FormField } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';
import type { CustomForm } from '@/lib/perfil/areaSettings';

import { MAX_FIELDS, parseOptions } from './customForms';

/** A new question of a form, as it is typed. */
export interface FieldForm {
  label: string;
  type: FormField['type'];
  options: string;
  required: boolean;
}

export const NEW_FIELD: FieldForm = { label: '', type: 'texto', options: '', required: false };

export function readField(
  { fields }: Pick<CustomForm, 'fields'>,
  { label, type, options: typed, required }: FieldForm,
): FormRead<FieldForm, Omit<FormField, 'id'>> {
  // Repeats and blanks are gone before options are counted, so "P, P" is one.
  const options = parseOptions(typed);
  if (!label.trim()) return { errors: { label: 'Escreva a pergunta.' } };
  if (fields.length >= MAX_FIELDS) return { errors: { label: `Máximo de ${MAX_FIELDS} perguntas.` } };
  if (type === 'escolha' && options.length < 2) {
    return { errors: { options: 'Escreva ao menos 2 opções, separadas por vírgula.' } };
  }
  // The label goes on as typed; normalizeForm trims and cuts it. Options left over from another
  // type are dropped.
  return { value: { label, type, required, options: type === 'escolha' ? options : undefined } };
}
