/*
 * Reads what the reception typed into a draft of a walk-in who joins the queue at that moment. The
 * name is checked before the phone, and the first error ends the reading.
 */
import type { Draft } from '@/lib/data/documents/documentOperations';
import type { FormRead } from '@/lib/form/read';
import { hasAreaCode, NO_AREA_CODE } from '@/lib/format/phone';
import { digits } from '@/lib/format/search';
import type { Service } from '@/lib/perfil/records';

import { newToken } from './queue';
import type { WalkIn } from './records';

/** Somebody at the reception, as they are typed. */
export interface WalkInForm {
  name: string;
  phone: string;
  /** Of the price list; empty for none. */
  service: string;
}

export const BLANK: WalkInForm = { name: '', phone: '', service: '' };

/** What a service takes when nobody has said it. */
const USUAL_MINUTES = 30;

export const readWalkInForm =
  (services: readonly Service[]) =>
  (form: WalkInForm): FormRead<WalkInForm, Draft<WalkIn>> => {
    const name = form.name.trim();
    if (name.length < 2) return { errors: { name: 'Informe o nome.' } };
    const phone = digits(form.phone);
    // An empty phone passes, as giving one is optional; a number without an area code is refused.
    if (phone && !hasAreaCode(phone)) return { errors: { phone: NO_AREA_CODE } };
    const service = services.find((one) => one.name === form.service);
    // A service that isn't on the price list becomes null with 30 minutes, and a listed length of
    // 0 also gives 30. `joinedAt` decides the place in the queue.
    const value: Draft<WalkIn> = {
      token: newToken(),
      name,
      phone,
      service: service?.name ?? null,
      durationMin: service?.durationMin || USUAL_MINUTES,
      status: 'fila',
      source: 'app',
      joinedAt: Date.now(),
      calledAt: null,
      doneAt: null,
      appointmentId: null,
    };
    return { value };
  };
