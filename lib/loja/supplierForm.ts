/*
 * Turns a supplier into the texts of a form and back, with '' in the form standing for what the
 * record lacks.
 */
import type { Content } from '@/lib/data/records';
import type { FormRead } from '@/lib/form/read';

import type { Supplier } from './records';

/** A supplier as it is typed. */
export type SupplierForm = Record<keyof Content<Supplier>, string>;

export const formOf = (supplier?: Supplier): SupplierForm => ({
  name: supplier?.name ?? '',
  phone: supplier?.phone ?? '',
  email: supplier?.email ?? '',
  doc: supplier?.doc ?? '',
  notes: supplier?.notes ?? '',
});

/**
 * Only the name is required. Blanks alone count as none, and the error stands under the field's
 * own key.
 */
export function readSupplierForm(form: SupplierForm): FormRead<SupplierForm, Content<Supplier>> {
  const name = form.name.trim();
  if (!name) return { errors: { name: 'Informe o nome do fornecedor.' } };
  // The order of the names must match that of the fields, as they are paired by position. A blank
  // text becomes null.
  const [phone, email, doc, notes] = [form.phone, form.email, form.doc, form.notes].map(
    (text) => text.trim() || null,
  );
  return { value: { name, phone, email, doc, notes } };
}
