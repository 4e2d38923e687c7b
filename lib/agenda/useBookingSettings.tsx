import { useState } from 'react';

import { canReceive } from '@/lib/cobrancas/appointmentPix';
import { bookingOf } from '@/lib/perfil/defaults';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import type { BookingSettings } from '@/lib/perfil/records';
import { useToast } from '@/lib/toast/useToast';

import { bookingForm, readBookingForm, type BookingErrors, type BookingForm } from './bookingForm';

const NO_ERRORS: BookingErrors = {};

/** What the panels of the screen share. */
export interface SettingsProps {
  form: BookingForm;
  errors: BookingErrors;
  type: (change: Partial<BookingForm>) => void;
}

/** Changes some of the stored settings at once. */
export function useBookingUpdate() {
  const { update } = useProfile();
  return (settings: Partial<BookingSettings>) =>
    update((profile) => ({ booking: { ...bookingOf(profile), ...settings } }));
}

/** The settings that wait for "Salvar". */
export function useBookingSettings(): SettingsProps & { save: () => void } {
  const { profile } = useProfile();
  const { show } = useToast();
  const change = useBookingUpdate();
  // The rest follows the profile: another device may change it while this screen is open.
  const [typed, setTyped] = useState<Partial<BookingForm>>({});
  const form = { ...bookingForm(bookingOf(profile)), ...typed };
  const [errors, setErrors] = useState(NO_ERRORS);
  const read = readBookingForm(form, canReceive(profile.pix));
  // What was wrong may have been put right on another screen: the Pix key is.
  if (errors !== NO_ERRORS && 'settings' in read) setErrors(NO_ERRORS);

  const save = () => {
    if ('errors' in read) {
      setErrors(read.errors);
      if (read.message) show(read.message);
      return;
    }
    change(read.settings);
    show('Configurações da agenda salvas.', { tone: 'success' });
  };
  return { form, errors, type: (change) => setTyped((now) => ({ ...now, ...change })), save };
}
