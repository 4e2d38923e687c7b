/*
 * Turns clients into CSV text, one row each under Portuguese headings.
 */
import type { Client } from '@/lib/data/records';
import { toCSV } from '@/lib/format/csv';

import { formatBirthday } from './birthday';

export function clientsCSV(clients: Client[]): string {
  // Headings and cells match by position only, so a new column goes into both lists at the same
  // place.
  return toCSV(
    ['Nome', 'Telefone', 'Serviço', 'Valor médio', 'Frequência (dias)', 'Aniversário', 'Observações'],
    clients.map((client) => [
      client.name,
      client.phone,
      client.service,
      client.avgValue,
      client.frequencyDays,
      formatBirthday(client.birthday),
      client.notes,
    ]),
  );
}
