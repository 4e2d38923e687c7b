import { useState } from 'react';

import { isNetErr } from '@/lib/data/sync/netError';

import type { OpenClass } from './answers';
import { ask } from './ask';
import { CLASS_REFUSALS, missingContact } from './classes';
import { refusalText } from './refusals';

const NOT_OPEN = 'Esta aula não está disponível. Escolha outra.';

/** Who books a class, and the booking itself. `onBooked` gets the token of the new one. */
export function useBookClass(slug: string, onBooked: (token: string) => void) {
  const [name, setName] = useState('');
  const [phone, setPhone] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string | null>(null);

  const book = async ({ group_id, date }: OpenClass) => {
    const missing = missingContact(name, phone);
    setError(missing);
    if (missing || busy) return;
    setBusy(true);
    try {
      const { token } = await ask('book_class', {
        p_slug: slug,
        p_group: group_id,
        p_date: date,
        p_name: name.trim(),
        p_phone: phone,
      });
      onBooked(token);
    } catch (refusal) {
      setError(
        isNetErr(refusal) ? 'Sem internet. Tente de novo.' : refusalText(refusal, CLASS_REFUSALS, NOT_OPEN),
      );
    } finally {
      setBusy(false);
    }
  };
  return { name, setName, phone, setPhone, busy, error, book };
}

export type ClassContact = ReturnType<typeof useBookClass>;
