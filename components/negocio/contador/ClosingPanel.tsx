/*
 * Compares a month's current report with what was stored when it was closed, lists the open
 * checks, and offers to close the month or share it as a zip. Closing goes through the cloud
 * object, which asks first if the month isn't over and keeps the stored closings. The package is
 * built here from the report and can be shared whether or not the month is closed.
 */
import { View } from 'react-native';

import { Button, CheckLine, Panel, Row, T } from '@/components/ui';
import { fmtMoment } from '@/lib/format/dates';
import { monthCaption } from '@/lib/format/months';
import { useMoney } from '@/lib/format/useMoney';
import { loadZip } from '@/lib/format/zip';
import { closingChecks, closingDiff } from '@/lib/negocio/contador/closing';
import { closingZip } from '@/lib/negocio/contador/closingZip';
import type { AccountantReport } from '@/lib/negocio/contador/report';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { shareFile } from '@/native/shareFile';

import type { AccountantCloud } from './useAccountantCloud';

type Props = { report: AccountantReport; professional: string; cloud: AccountantCloud };

/** Closes a month, and says what was forgotten before and what changed after. */
export function ClosingPanel({ report, professional, cloud }: Props) {
  const { summary } = report;
  const { show } = useToast();
  const { sp } = useTheme();
  const money = useMoney();
  // These are hints and don't block closing. Their number is handed to closeMonth, so what is
  // stored agrees with the count on screen.
  const checks = closingChecks(report, money);
  // Undefined while the closings are not loaded and when this month has none. In both cases the
  // panel offers a first closing and shows no changes.
  const closing = cloud.closings?.get(summary.month);
  // The stored summary comes first, as the before side; the current one is the after side. Without
  // a closing there is nothing to compare, and the warning stays hidden.
  const changes = closing ? closingDiff(closing.summary, summary) : [];
  const caption = monthCaption(summary.month);

  const sharePackage = async () => {
    try {
      // The zip code has to be loaded before closingZip is called. A failure ends here with a
      // message, and no file is made.
      await loadZip();
    } catch {
      return show('Não foi possível preparar o pacote. Confira a internet.');
    }
    // Worked out again without the screen's money formatter, so the texts in the package don't
    // depend on how amounts are shown here.
    const written = closingChecks(report);
    // For a month that is not closed the closing time is undefined, and the package is made all
    // the same.
    const archive = closingZip(report, professional, caption, written, closing?.closed_at);
    // A share that fails or is called off ends quietly; the button can simply be pressed again.
    await shareFile(`fechamento-${summary.month}.zip`, archive, 'application/zip').catch(() => undefined);
  };

  return (
    <Panel title="Fechamento do mês">
      {closing && <CheckLine tone="green" label={`Fechado em ${fmtMoment(new Date(closing.closed_at))}`} />}
      {changes.length > 0 && (
        <View style={{ marginTop: 8 }}>
          <T size={14} weight="700" tone="warn">
            Mudou depois do fechamento:
          </T>
          {changes.map(({ label, before, after }) => (
            <T key={label} size={14}>{`${label}: ${money(before)} → ${money(after)}`}</T>
          ))}
        </View>
      )}
      <View style={{ marginTop: 8, gap: 2 }}>
        {checks.length > 0 ? (
          <>
            <T size={14} weight="700">{`Confira antes de fechar (${checks.length}):`}</T>
            {checks.map(({ key, level, text }) => (
              <T key={key} size={14} tone={level === 'warn' ? 'warn' : 'muted'}>{`• ${text}`}</T>
            ))}
          </>
        ) : (
          <CheckLine tone="green" label="Nenhuma pendência encontrada." />
        )}
      </View>
      <Row gap={10} style={{ marginVertical: sp(12) }}>
        <Button
          icon="lock-closed-outline"
          label={closing ? 'Fechar de novo' : 'Fechar mês'}
          loading={cloud.busy}
          onPress={() => cloud.closeMonth(summary, checks.length)}
          style={{ flexGrow: 1 }}
        />
        <Button
          variant="secondary"
          icon="archive-outline"
          label="Pacote (.zip)"
          accessibilityLabel={`Baixar pacote de fechamento de ${caption}`}
          onPress={() => void sharePackage()}
          style={{ flexGrow: 1 }}
        />
      </Row>
      <T size={13} tone="muted" style={{ marginBottom: 6 }}>
        O pacote traz relatório (PDF), lançamentos, receitas, despesas e DRE em planilha.
      </T>
    </Panel>
  );
}
