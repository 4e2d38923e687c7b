/*
 * Joins the form of the booking settings to the stored profile. What is typed stays in the form
 * until `save` submits it, and goes through the same partial update that other hooks use for
 * immediate changes.
 */
import { canReceive } from '@/lib/cobrancas/appointmentPix';
import { useForm, type FormState } from '@/lib/form/useForm';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { BookingSettings } from '@/lib/perfil/records';
import { useToast } from '@/lib/toast/useToast';

import { bookingForm, readBookingForm, type BookingForm } from './bookingForm';

/** What the panels of the screen share. */
export type SettingsProps = FormState<BookingForm, Partial<BookingSettings>>;

/** Changes some of the stored settings at once. */
export function useBookingUpdate() {
  const { update } = useProfile();
  // The function form merges into the profile as it is at the moment of writing, so settings that
  // aren't passed keep their present values.
  return (settings: Partial<BookingSettings>) =>
    update((profile) => ({ booking: { ...bookingOf(profile), ...settings } }));
}

/** The settings that wait for "Salvar". */
export function useBookingSettings(): SettingsProps & { save: () => Promise<void> } {
  const { profile } = useProfile();
  const { show } = useToast();
  const change = useBookingUpdate();
  // The reader gets the Pix state of the present profile, as a deposit depends on it.
  const form = useForm(bookingForm(bookingOf(profile)), (typed) =>
    readBookingForm(typed, canReceive(profile.pix)),
  );
  const save = async () => {
    if (await form.submit(change)) show('Configurações da agenda salvas.', { tone: 'success' });
  };
  return { ...form, save };
}
