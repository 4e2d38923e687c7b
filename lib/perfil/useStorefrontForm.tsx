/*
 * Connects the storefront screen to the profile: the stored profile fills the form, the form is
 * read with the rules of readStorefrontForm, and a successful submit writes the draft back.
 */
import { same } from '@/lib/data/same';
import { useForm, type FormState } from '@/lib/form/useForm';
import { useToast } from '@/lib/toast/useToast';

import { bookingOf } from './defaults';
import { useProfile } from './ProfileProvider';
import { fromVitrine } from './storefront';
import {
  readStorefrontForm,
  storefrontForm,
  type StorefrontDraft,
  type StorefrontForm,
} from './storefrontForm';

/** What the panels of the screen share. */
export type StorefrontProps = FormState<StorefrontForm, StorefrontDraft> & {
  /** Clients write to it. */
  contactPhone: string | null;
  /** Something is not saved yet. */
  isTyped: boolean;
  /** Saves the whole screen. */
  save: () => Promise<void>;
};

export function useStorefrontForm(): StorefrontProps {
  const { profile, update } = useProfile();
  const { show } = useToast();
  const { contactPhone } = bookingOf(profile);
  const stored = storefrontForm(profile);
  const form = useForm(stored, (typed) => readStorefrontForm(typed, !!contactPhone));
  const save = async () => {
    // Merges into the storefront as it is at the time of the update, so settings that this form
    // doesn't have, such as the catalog, survive. A profile without one starts from the empty
    // storefront.
    const saved = await form.submit(({ fields, shown }) =>
      update(({ vitrine }) => ({ ...fields, vitrine: { ...(vitrine ?? fromVitrine(null)), ...shown } })),
    );
    if (saved) show('Vitrine salva.', { tone: 'success' });
  };
  // Compares with the profile as it is now, so typing a value back to what is stored counts as
  // nothing to save.
  return { ...form, contactPhone, isTyped: !same(form.form, stored), save };
}
