/*
 * Works in two steps: without a book the source is shown, loading one opens the choice, and
 * leaving drops it again.
 */
import { useState } from 'react';

import { ContactChoice } from '@/components/clientes/contatos/ContactChoice';
import { ContactSource } from '@/components/clientes/contatos/ContactSource';
import type { ContactFilter } from '@/components/clientes/contatos/useContactChoice';
import type { ContactBook } from '@/components/clientes/contatos/useContactSource';

export default function Contatos() {
  const [book, setBook] = useState<ContactBook | null>(null);
  // Held here so that the filter outlives ContactChoice when another book is loaded.
  const [filter, setFilter] = useState<ContactFilter>('novos');
  if (!book) return <ContactSource onLoad={setBook} />;
  return <ContactChoice book={book} filter={filter} onFilter={setFilter} onLeave={() => setBook(null)} />;
}
