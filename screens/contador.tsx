/*
 * Builds the report of one month from the accountant records and gives it to the figures, the
 * closing and the exports, so that all three rest on one calculation. The cloud state is also
 * created once here and shared by the closing and both link panels. The month can be changed while
 * the records are still loading.
 */
import { useMemo } from 'react';

import { ClosingPanel } from '@/components/negocio/contador/ClosingPanel';
import { ExportButtons } from '@/components/negocio/contador/ExportButtons';
import { FreshLink } from '@/components/negocio/contador/FreshLink';
import { LinkPanel } from '@/components/negocio/contador/LinkPanel';
import { ReportPanels } from '@/components/negocio/contador/ReportPanels';
import { useAccountantCloud } from '@/components/negocio/contador/useAccountantCloud';
import { MonthNav, Screen, SkeletonList, T } from '@/components/ui';
import { useMonth } from '@/lib/format/useMonth';
import { accountantMonth } from '@/lib/negocio/contador/report';
import { useAccountantRecords } from '@/lib/negocio/contador/useAccountantRecords';
import { useProfile } from '@/lib/perfil/ProfileProvider';

/** A month for the accountant: as figures, as files and behind a link. */
export default function Contador() {
  // An empty name gets the fallback too, because || doesn't stop at null and undefined.
  const professional = useProfile().profile.name || 'Profissional';
  const { records, ready } = useAccountantRecords();
  // Gets the records themselves, not the report of the chosen month.
  const cloud = useAccountantCloud(records);
  const [month, setMonth] = useMonth();
  // The month comes after the spread, so it wins over a field of the same name in the records.
  // This also runs before ready is true, but its result is drawn only afterwards.
  const report = useMemo(() => accountantMonth({ ...records, month }), [records, month]);

  return (
    <Screen title="Relatório para o contador" subtitle="Mensal · PDF e planilha" back bottomPad={24}>
      <MonthNav month={month} onChange={setMonth} />
      {ready ? (
        <>
          <ReportPanels month={report.summary} />
          <ClosingPanel report={report} professional={professional} cloud={cloud} />
          <ExportButtons report={report} professional={professional} />
          <LinkPanel cloud={cloud} />
          <FreshLink cloud={cloud} />
          <T size={13} tone="muted">
            A planilha abre no Excel/Google Planilhas (separador ;). Valores negativos são despesas.
          </T>
        </>
      ) : (
        <SkeletonList />
      )}
    </Screen>
  );
}
