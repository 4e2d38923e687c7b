/*
 * Lists a post idea for each of the coming days and lets the whole list be copied or saved as a
 * text file. marketingMonth turns the context into days, and monthText turns those into the text
 * used for copying, saving and the fallback.
 */
import { useMemo, useState } from 'react';

import { Button, Panel, Row, T } from '@/components/ui';
import type { Day } from '@/lib/format/dates';
import { counted } from '@/lib/format/words';
import { marketingMonth } from '@/lib/perfil/marketing/marketingMonth';
import { monthText } from '@/lib/perfil/marketing/postTexts';
import type { MarketingContext } from '@/lib/perfil/marketing/records';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useCopyText } from '@/lib/toast/useCopyText';
import { useShareText } from '@/lib/toast/useShareText';
import { shareFile } from '@/native/shareFile';

import { DayPost } from './DayPost';

const COPIED = 'Calendário copiado.';

/** A post for each of the next 30 days. */
export function PostCalendar({ context }: { context: MarketingContext }) {
  const { sp } = useTheme();
  const { name } = useProfile().profile;
  const copy = useCopyText();
  const share = useShareText();
  // One date instead of a flag per row keeps at most one day open: pressing another day replaces
  // it, and pressing the open one sets null.
  const [openDay, setOpenDay] = useState<Day | null>(null);
  // Opening a day doesn't compute the month again, but a parent that passes a new context object
  // does, even if its content is equal.
  const days = useMemo(() => marketingMonth(context, 30), [context]);

  // The first seven characters of today, YYYY-MM, name the file, though the 30 days may run into
  // the next month. If shareFile rejects, the same text goes out through share.
  const save = () => {
    const text = monthText(days);
    const file = `calendario-posts-${context.today.slice(0, 7)}.txt`;
    shareFile(file, text, 'text/plain').catch(() => share(text, COPIED));
  };

  return (
    <>
      <T size={14} tone="muted">
        Um post por dia, no ritmo da semana (dica, bastidores, resultado, prova social, oferta, apresentação e
        conversa) e com as datas comemorativas. Toque num dia para ver a legenda e gerar a imagem.
      </T>
      <Row style={{ marginVertical: sp(14) }}>
        <Button
          small
          icon="copy-outline"
          label="Copiar o mês"
          onPress={() => copy(monthText(days), COPIED)}
        />
        <Button small variant="secondary" icon="download-outline" label="Baixar .txt" onPress={save} />
      </Row>
      <Panel title={`${counted(days.length, 'dia')} de posts`}>
        {days.map((day) => (
          <DayPost
            key={day.date}
            day={day}
            brand={name}
            open={day.date === openDay}
            onPress={() => setOpenDay(day.date === openDay ? null : day.date)}
          />
        ))}
      </Panel>
    </>
  );
}
