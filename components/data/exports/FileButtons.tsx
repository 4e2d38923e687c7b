/*
 * Offers a button for each spreadsheet and one for the calendar, and hands the finished text to
 * the share sheet. The records come from the data, profile and list hooks, and a file is built
 * from them only when its button is pressed.
 */
import { Button, Row } from '@/components/ui';
import { appointmentsCSV } from '@/lib/agenda/csv';
import { deviceTz } from '@/lib/agenda/ics/wallTime';
import { clientsCSV } from '@/lib/clientes/csv';
import { useData } from '@/lib/data/records/DataProvider';
import { useLists } from '@/lib/data/stores';
import { today } from '@/lib/format/dates';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { billsCSV, goalsCSV, txsCSV } from '@/lib/pessoal/csv';
import { shareFile } from '@/native/shareFile';
import { buildICS } from '@/supabase/functions/_shared/ics';

export function FileButtons() {
  const { clients, appointments, clientById } = useData();
  const { profile } = useProfile();
  const { txs, accounts, bills, goals } = useLists('txs', 'accounts', 'bills', 'goals');

  // The third entry is a function, so drawing the buttons builds no text. In the transactions, an
  // account that is no longer found gives an empty name.
  const sheets: [label: string, name: string, text: () => string][] = [
    ['Clientes', 'clientes', () => clientsCSV(clients)],
    ['Atendimentos', 'atendimentos', () => appointmentsCSV(appointments, clientById)],
    [
      'Lançamentos',
      'lancamentos',
      () => txsCSV(txs, (id) => accounts.find((account) => account.id === id)?.name ?? ''),
    ],
    ['Contas a pagar', 'contas', () => billsCSV(bills)],
    ['Metas', 'metas', () => goalsCSV(goals)],
  ];
  // Leaves out visits before today; one dated today is still in.
  const calendar = () =>
    buildICS(
      appointments.filter(({ date }) => date >= today()),
      clientById,
      deviceTz(),
      `Velmora · ${profile.name}`,
    );

  // The name gets the day here and its prefix in share: clientes becomes velmora-clientes, the
  // day, then .csv.
  return (
    <Row>
      {sheets.map(([label, name, text]) => (
        <Button
          key={name}
          small
          variant="secondary"
          icon="download-outline"
          label={`${label} (CSV)`}
          onPress={() => share(`${name}-${today()}.csv`, text(), 'text/csv')}
        />
      ))}
      <Button
        small
        variant="secondary"
        icon="calendar-outline"
        label="Agenda (.ics)"
        onPress={() => share(`agenda-${today()}.ics`, calendar(), 'text/calendar')}
      />
    </Row>
  );
}

/** Phones also fail when the person closes the share sheet. */
const share = (name: string, text: string, type: string) =>
  void shareFile(`velmora-${name}`, text, type).catch(() => undefined);
