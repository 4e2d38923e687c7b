/*
 * Lists the forms in the profile and gives the calls that add, copy, edit and remove them. The
 * writes go through `change`, which hands the profile's update a function, so each works on the
 * forms as they are by then and not on those last rendered. `add` puts the limit before that.
 */
import { uid } from '@/lib/data/ids';
import type { CustomForm } from '@/lib/perfil/areaSettings';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useToast } from '@/lib/toast/useToast';

import { putBack } from '../placed';

import { formFromIntake, MAX_FORMS, normalizeForm } from './customForms';
import { questionsOf } from './intake';

/** The forms that the business has made for its clients. Every change is kept at once. */
export function useCustomForms() {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { forms = [] } = profile;
  const change = (next: (forms: CustomForm[]) => CustomForm[]) =>
    update((now) => ({ forms: next(now.forms ?? []).map(normalizeForm) }));

  /** Gives the id of the new form; null when there are enough of them. */
  const add = (form: CustomForm): string | null => {
    if (forms.length >= MAX_FORMS) {
      show(`Máximo de ${MAX_FORMS} formulários.`);
      return null;
    }
    change((now) => [...now, form]);
    return form.id;
  };
  return {
    forms,
    create: () => add({ id: uid(), title: 'Novo formulário', fields: [], signature: false }),
    // The title stands after the spread, so it wins over one that the copied intake brings.
    copyIntake: () => add({ ...formFromIntake(questionsOf(profile), uid()), title: 'Anamnese (cópia)' }),
    edit: (id: string, fields: (form: CustomForm) => Partial<CustomForm>) =>
      change((now) => now.map((form) => (form.id === id ? { ...form, ...fields(form) } : form))),
    remove(form: CustomForm) {
      // The place is looked up before the removal, so undo can put the form back where it stood.
      const place = forms.indexOf(form);
      change((now) => now.filter(({ id }) => id !== form.id));
      show('Formulário excluído.', { undo: () => change((now) => putBack(now, place, form)) });
    },
  };
}

export type CustomForms = ReturnType<typeof useCustomForms>;
