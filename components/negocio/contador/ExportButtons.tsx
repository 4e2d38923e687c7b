/*
 * Hands the same report to two exports, an A4 document made from HTML and a CSV sheet. Each is
 * built only when its button is pressed, from the report of the latest render.
 */
import { View } from 'react-native';

import { Button } from '@/components/ui';
import { monthCaption } from '@/lib/format/months';
import { counted } from '@/lib/format/words';
import { accountantHtml } from '@/lib/impressos/accountantReport';
import { shareHtml } from '@/lib/impressos/share';
import { A4 } from '@/lib/impressos/sheet';
import type { AccountantReport } from '@/lib/negocio/contador/report';
import { accountantCSV } from '@/lib/negocio/contador/sheets';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { shareFile } from '@/native/shareFile';

/** The month on paper, and as a spreadsheet. */
export function ExportButtons({ report, professional }: { report: AccountantReport; professional: string }) {
  const { show } = useToast();
  const { sp } = useTheme();
  const { month } = report.summary;
  // Both files share this name, and the month in it keeps the exports of different months apart.
  const name = `relatorio-contador-${month}`;

  // The catch turns a rejected share into a toast. The button drops the promise with void, so
  // nothing further up would handle it.
  const print = () =>
    shareHtml(accountantHtml(report, professional, monthCaption(month)), name, A4).catch(() =>
      show('Não foi possível gerar o PDF agora.'),
    );
  // The extension is added here because shareFile gets a complete file name, while shareHtml gets
  // the bare one.
  const save = () =>
    shareFile(`${name}.csv`, accountantCSV(report), 'text/csv').catch(() =>
      show('Não foi possível gerar a planilha agora.'),
    );
  return (
    <View style={{ gap: 10, marginBottom: sp(14) }}>
      <Button icon="document-text-outline" label="Gerar PDF" onPress={() => void print()} />
      <Button
        variant="secondary"
        icon="download-outline"
        label={`Baixar planilha CSV (${counted(report.rows.length, 'lançamento')})`}
        onPress={() => void save()}
      />
    </View>
  );
}
