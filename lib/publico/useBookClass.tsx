/*
 * Keeps the contact details of someone booking a class and sends the booking. `book` checks the
 * details first, then asks the backend, and ends either in `onBooked` with the token or in an
 * error text. The details stay after a refusal, so another class can be tried without typing them
 * again.
 */
import { useState } from 'react';

import type { OpenClass } from './answers';
import { book as bookPlace } from './ask';
import { failureText, missingOf, NOBODY, type Person } from './person';
import type { Refusals } from './refusals';

/**
 * The first fragment found decides, so the more telling one stands before the general 'telefone'.
 */
const REFUSALS: Refusals = [
  ['já tem lugar', 'Este número já tem lugar nesta aula.'],
  ['telefone', 'Telefone inválido. Use o DDD.'],
  ['muitas', 'Muitas reservas agora. Tente mais tarde.'],
];

/** Who books a class, and the booking itself. `onBooked` gets the token of the new one. */
export function useBookClass(slug: string, onBooked: (token: string) => void) {
  const [person, setPerson] = useState(NOBODY);
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState('');

  const book = async ({ group_id, date }: OpenClass) => {
    const missing = missingOf(person);
    // Also clears the message of an earlier attempt when nothing is missing.
    setError(missing ?? '');
    if (missing) return;
    setBusy(true);
    try {
      const { token } = await bookPlace('book_class', [group_id, date], {
        p_slug: slug,
        p_group: group_id,
        p_date: date,
        p_name: person.name.trim(),
        p_phone: person.phone,
      });
      onBooked(token);
    } catch (refusal) {
      setError(failureText(refusal, REFUSALS, 'Esta aula não está disponível. Escolha outra.'));
    } finally {
      // Runs after success and refusal alike; otherwise the form would stay busy after an error.
      setBusy(false);
    }
  };
  return {
    person,
    fill(part: Partial<Person>) {
      // Merges into the latest state, so two changes in a row don't undo each other.
      setPerson((now) => ({ ...now, ...part }));
      setError('');
    },
    busy,
    error,
    /** What was said of one class says nothing of the next. */
    forgetError: () => setError(''),
    book,
  };
}

export type ClassContact = ReturnType<typeof useBookClass>;
