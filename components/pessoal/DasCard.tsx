/*
 * Puts together two independent reminders for a MEI, one on the yearly limit and one on the DAS,
 * whose rows open the same page. The limit card decides by itself whether it shows. The DAS part
 * needs a status from useDasDue, and meiEnabled then picks between the payment row and the
 * question whether the person is a MEI.
 */
import { useRouter } from 'expo-router';

import { ListItem, Panel } from '@/components/ui';
import { fmtShort } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { counted } from '@/lib/format/words';
import type { DasStatus } from '@/lib/pessoal/mei/das';
import { limitAlertText } from '@/lib/pessoal/mei/limit';
import { usePessoal } from '@/lib/pessoal/PessoalProvider';
import { useDasDue, useMeiAlert } from '@/lib/pessoal/useMoneyDue';

import { MeiChoice } from './mei/MeiChoice';

/**
 * What a MEI has to mind: the yearly limit, and the monthly tax once it is due. Nothing while all is well. Who may be one is
 * asked in its place.
 */
export function DasCard() {
  const money = useMoney();
  const router = useRouter();
  const { meiEnabled } = usePessoal().settings;
  // Without a status here neither DAS panel appears, so the question is not asked before there is
  // something to pay.
  const das = useDasDue();
  const open = () => router.push('/pessoal/mei');
  return (
    <>
      <MeiLimitCard onPress={open} />
      {das && !meiEnabled && (
        <Panel title="Você é MEI?">
          <MeiChoice />
        </Panel>
      )}
      {das && meiEnabled && (
        <Panel title="DAS do MEI">
          <ListItem
            icon="receipt-outline"
            area={das.late ? 'cobrancas' : 'velmoras'}
            title={titleOf(das)}
            subtitle={`${fmtShort(das.due)} · ${money(das.value)}`}
            right="Pagar"
            rightTone="accent"
            onPress={open}
          />
        </Panel>
      )}
    </>
  );
}

function MeiLimitCard({ onPress }: { onPress: () => void }) {
  const money = useMoney();
  const alert = useMeiAlert();
  if (!alert) return null;
  // A milestone of exactly 100 gets the alert icon and the cobrancas area; other values get the
  // milder look. The amounts are formatted before they go into the text.
  const { milestone, year, revenue, limit } = alert;
  const { title, body } = limitAlertText(milestone, year, money(revenue), money(limit));
  return (
    <Panel title="Limite do MEI">
      <ListItem
        icon={milestone === 100 ? 'alert-circle-outline' : 'speedometer-outline'}
        area={milestone === 100 ? 'cobrancas' : 'velmoras'}
        title={title}
        subtitle={body}
        right="Ver"
        rightTone="accent"
        wrap
        onPress={onPress}
      />
    </Panel>
  );
}

/**
 * Late is checked first, so daysLeft counts only for a DAS that is not late: 0 reads as due today,
 * and 3 is worded by counted.
 */
function titleOf({ late, daysLeft }: DasStatus): string {
  if (late) return 'DAS em atraso';
  return daysLeft === 0 ? 'DAS vence hoje' : `DAS vence em ${counted(daysLeft, 'dia')}`;
}
