/*
 * Writes visits as a table for spreadsheets, one row each, oldest first. The list is copied before
 * sorting, so the caller's order stays. Date and time are joined as text, which sorts rightly
 * because the ISO date leads with the year.
 */
import type { Appointment, Client } from '@/lib/data/records';
import { compare } from '@/lib/format/compare';
import { toCSV } from '@/lib/format/csv';
import { isoToBr } from '@/lib/format/dates';

export function appointmentsCSV(
  appointments: Appointment[],
  clientById: (id: string) => Client | undefined,
): string {
  return toCSV(
    [
      'Data',
      'Hora',
      'Cliente',
      'Telefone',
      'Serviço',
      'Valor',
      'Desconto',
      'Status',
      'Pagamento',
      'Origem',
      'Nota',
    ],
    [...appointments]
      .sort((a, b) => compare(a.date + a.time, b.date + b.time))
      .map((visit) => {
        // May be undefined when the client is gone: the visit is still exported, with those two
        // cells blank.
        const client = clientById(visit.clientId);
        return [
          isoToBr(visit.date),
          visit.time,
          client?.name,
          client?.phone,
          visit.service,
          visit.value,
          visit.discount ?? 0,
          visit.status,
          visit.payment,
          visit.source === 'online' ? 'Agenda online' : 'App',
          visit.rating,
        ];
      }),
  );
}
