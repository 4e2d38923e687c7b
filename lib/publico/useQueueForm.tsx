/*
 * Holds what is typed to join a queue and sends it when `join` is called. The person is checked
 * first, then booked, and the token that comes back is handed to `onJoined`. That callback is
 * awaited inside the same try, so its failure becomes an error text as well.
 */
import { useState } from 'react';

import { book } from './ask';
import { failureText, missingOf, NOBODY, type Person } from './person';
import type { Refusals } from './refusals';

const REFUSALS: Refusals = [
  ['já está na fila', 'Este número já está na fila.'],
  ['cheia', 'A fila está cheia no momento. Fale com o profissional.'],
  ['muitas', 'Muitas entradas agora. Tente mais tarde.'],
  ['telefone', 'Telefone inválido. Use o DDD.'],
  ['indispon', 'A fila não está aberta.'],
];

/** What somebody types to join the queue. `onJoined` gets the token of their place. */
export function useQueueForm(slug: string, onJoined: (token: string) => Promise<void>) {
  const [person, setPerson] = useState(NOBODY);
  const [service, setService] = useState<string | null>(null);
  const [error, setError] = useState('');

  const join = async () => {
    const missing = missingOf(person);
    // An empty string stands for no error, so this line either shows what is missing or wipes the
    // message of the attempt before.
    setError(missing ?? '');
    if (missing) return;
    try {
      const name = person.name.trim();
      const token = await book('join_queue', [], {
        p_slug: slug,
        p_name: name,
        p_phone: person.phone,
        p_service: service,
      });
      await onJoined(token);
    } catch (refusal) {
      setError(failureText(refusal, REFUSALS, 'Não foi possível entrar na fila. Tente de novo.'));
    }
  };
  return {
    person,
    fill(part: Partial<Person>) {
      // Merges into the newest state, so two fills in a row both count.
      setPerson((now) => ({ ...now, ...part }));
      setError('');
    },
    clear: () => setPerson(NOBODY),
    service,
    /** The same one again takes the choice back. */
    choose: (name: string) => setService((now) => (now === name ? null : name)),
    error,
    join,
  };
}

export type QueueForm = ReturnType<typeof useQueueForm>;
