/*
 * Shows the client who comes next, with the time, the service and one large button that moves the
 * appointment a step on. The appointment comes ready from the day that is passed in; pressing the
 * button hands it back to setStatus together with the step from NEXT_STEP.
 */
import { View } from 'react-native';

import { Nothing, T } from '@/components/ui';
import { NEXT_STEP, STEP_LABEL } from '@/lib/agenda/atendimento/status';
import { timingText } from '@/lib/agenda/painel/panelTexts';
import type { PanelDay } from '@/lib/agenda/painel/usePanelDay';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { BigBtn, Pill } from './buttons';
import { usePanelLook } from './look';
import { PanelCard } from './PanelCard';

export function NextClient({ day: { next, items, isRead, setStatus } }: { day: PanelDay }) {
  const { c, sp } = useTheme();
  const { nameOf, withService } = usePanelLook();
  // Falsy without a next client and for a status that has no step after it; the button is left out
  // in both cases. The empty card says the day is done if it had items, that there are none once
  // isRead is true, and until then stays blank, so that it doesn't claim an empty day too early.
  const step = next && NEXT_STEP[next.st];
  return (
    <PanelCard title="PRÓXIMO CLIENTE" color={c.accentInk} border={c.accentInk}>
      {next ? (
        <>
          <T size={32} weight="900">
            {nameOf(next.client?.name)}
          </T>
          <T size={18} weight="600">
            {withService(next.a.time, next.a.service)}
          </T>
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: sp(10) }}>
            <Pill status={next.st} />
            <T weight="700" tone={next.late ? 'danger' : 'muted'}>
              {timingText(next)}
            </T>
          </View>
        </>
      ) : (
        <Nothing size={18} weight="700" tone="default">
          {items.length > 0 ? 'Agenda de hoje concluída 🎉' : isRead ? 'Nenhum agendamento hoje' : ' '}
        </Nothing>
      )}
      {next && step && (
        <BigBtn label={STEP_LABEL[step]} color={c.accent} onPress={() => void setStatus(next, step)} />
      )}
    </PanelCard>
  );
}
