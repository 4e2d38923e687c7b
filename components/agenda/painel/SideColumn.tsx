/*
 * Stacks the cards beside the timeline: one for each appointment being served, then the next
 * client, then the arrivals. The last two depend on settings in PanelStyle, while the first are
 * shown whenever there are any. All of them draw on the same day, and finishing an appointment
 * goes through its setStatus.
 */
import { useContext } from 'react';

import { T } from '@/components/ui';
import { statusStyle } from '@/lib/agenda/atendimento/status';
import type { PanelDay } from '@/lib/agenda/painel/usePanelDay';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Arrivals } from './Arrivals';
import { SmallBtn } from './buttons';
import { PanelStyle, usePanelLook } from './look';
import { NextClient } from './NextClient';
import { PanelCard } from './PanelCard';

/** Who is being served, who comes next and who waits. */
export function SideColumn({ day }: { day: PanelDay }) {
  const { proximo, fila } = useContext(PanelStyle).painel;
  const { c, isDark } = useTheme();
  const { nameOf, withService } = usePanelLook();
  // A card has the colour of the status it is in, its button the colour of the status it leads to.
  const colors = statusStyle(c, isDark);
  return (
    <>
      {day.serving.map((item) => (
        <PanelCard
          key={item.a.id}
          title="EM ATENDIMENTO"
          color={colors.atendimento.fg}
          border={colors.atendimento.fg}
        >
          <T size={24} weight="800">
            {nameOf(item.client?.name)}
          </T>
          <T tone="muted">{withService(item.a.time, item.a.service)}</T>
          <SmallBtn
            label="Concluir"
            color={colors.concluido.fg}
            onPress={() => void day.setStatus(item, 'concluido')}
          />
        </PanelCard>
      ))}
      {proximo && <NextClient day={day} />}
      {fila && <Arrivals day={day} />}
    </>
  );
}
