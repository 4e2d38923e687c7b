/*
 * Shows one open charge with three ways to act on it: ask by WhatsApp, show a Pix code, or mark it
 * as received. The age in days is worked out once from today and the charge date, and sets the
 * colour and the dunning stage. Asking and the open state of the code belong to the parent, while
 * the receipt is recorded from here. The upper part is a link to the record behind the charge.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { PixQr } from '@/components/cobrancas/PixQr';
import { Badge, Button, Card, Ends, Press, T } from '@/components/ui';
import { twoLines } from '@/components/ui/textWidth';
import { pixFor } from '@/lib/cobrancas/appointmentPix';
import type { Charge } from '@/lib/cobrancas/charges';
import { chargeStage, stageLabel, type DunningStage } from '@/lib/cobrancas/dunning';
import { useData } from '@/lib/data/records/DataProvider';
import { diffDays, fmtBR, type Day } from '@/lib/format/dates';
import { useMoney } from '@/lib/format/useMoney';
import { hrefOf, nameOf } from '@/lib/negocio/dinheiro/rowText';
import { paymentOf } from '@/lib/negocio/receber/settle';
import { useReceive } from '@/lib/negocio/receber/useReceive';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** After more than two weeks a charge stands out. */
const LATE = 14;

type Props = {
  charge: Charge;
  today: Day;
  /**
   * Held by the parent, so the card only asks for a change through onTogglePix.
   */
  showsPix: boolean;
  onTogglePix: () => void;
  /**
   * Gets the stage along with the charge, so the message fits the stage that the card shows.
   */
  onAsk: (charge: Charge, stage: DunningStage) => void;
};

/** One amount to be paid, with what brings the money in. */
export function ChargeCard({ charge, today, showsPix, onTogglePix, onAsk }: Props) {
  // A charge can stand for several rows. The single row gives the name, the link and the id for
  // the Pix code, while all rows are settled together.
  const { row, rows, amount, date } = charge;
  const { clientById } = useData();
  const money = useMoney();
  // Called once with a payment for each row, so one press on "Recebi" covers the whole charge and
  // not just its first row.
  const receive = useReceive();
  const { pix } = useProfile().profile;
  const { c, sp } = useTheme();
  const name = nameOf(row, clientById);
  // Counts the days from the charge date up to today: 0 on the day itself, more as the charge
  // ages.
  const days = diffDays(today, date);
  const stage = chargeStage(days);
  // One client may owe several amounts.
  const which = `${charge.what} · ${fmtBR(date)}, ${money(amount)}`;
  // With no code the Pix button is gone too, even if the parent has showsPix set.
  const code = pixFor(pix, amount, row.record.id);
  // The border turns to danger only above the limit: 14 days still warn, 15 do not.
  return (
    <Card accent={days > LATE ? c.danger : c.warn}>
      <Owed charge={charge} name={name} days={days} />
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: sp(12) }}>
        <Button
          stacked
          variant="secondary"
          icon="whatsapp"
          label="Cobrar"
          accessibilityLabel={`Cobrar ${name} no WhatsApp (${stageLabel(stage)}): ${which}`}
          onPress={() => onAsk(charge, stage)}
          style={{ flex: 1 }}
        />
        {code && (
          <Button
            stacked
            variant="secondary"
            icon="qr-code-outline"
            label="Pix"
            accessibilityLabel={`QR Code Pix de ${name}: ${which}`}
            onPress={onTogglePix}
            style={{ flex: 1 }}
          />
        )}
        <Button
          stacked
          variant="success"
          icon="cash-outline"
          label="Recebi"
          accessibilityLabel={`Marcar pagamento de ${name} como recebido: ${which}`}
          onPress={() => void receive(rows.map((one) => paymentOf(one)))}
          style={{ flex: 1 }}
        />
      </View>
      {code && showsPix && (
        <View style={{ marginTop: sp(14) }}>
          <PixQr code={code} amount={amount} recipient={pix?.name} size={180} />
        </View>
      )}
    </Card>
  );
}

/** Who owes what, and since when; a press opens what it is for. */
function Owed({ charge, name, days }: { charge: Charge; name: string; days: number }) {
  const { push } = useRouter();
  const { c } = useTheme();
  const money = useMoney();
  const { row, what, date } = charge;
  const amount = money(charge.amount);
  // Set only when part of the price is already covered: 50 open out of 80 adds the 80 after "de".
  // Otherwise it is false, which the label below must turn into an empty text so that it is not
  // read out.
  const price = charge.amount < charge.price && ` de ${money(charge.price)}`;
  // One day has its own singular text. Zero falls through to "hoje", and so would a date still to
  // come.
  const age = days > 1 ? `há ${days} dias` : days === 1 ? 'há 1 dia' : 'hoje';
  return (
    <Press
      label={`${name}, ${amount}${price || ''}, ${age}. ${OPEN[row.kind]}`}
      onPress={() => push(hrefOf(row))}
      style={{ minHeight: 44, borderRadius: 8 }}
    >
      <Ends
        least={twoLines(name, 16)}
        end={
          <View style={{ alignItems: 'flex-end', gap: 4 }}>
            <T size={17} weight="800">
              {amount}
            </T>
            {price && (
              <T size={13} tone="muted">
                {price}
              </T>
            )}
            <Badge label={age} color={days > LATE ? c.danger : c.muted} />
            <T size={12} tone="muted">
              {stageLabel(chargeStage(days))}
            </T>
          </View>
        }
      >
        <T weight="700" numberOfLines={3}>
          {name}
        </T>
        <T size={14} tone="muted">{`${what} · ${fmtBR(date)}`}</T>
      </Ends>
    </Press>
  );
}

/**
 * What a press on the card opens, told to screen readers at the end of the label. The keys are the
 * kinds of row, so a new kind needs an entry here.
 */
const OPEN = {
  visit: 'Abrir atendimento',
  package: 'Abrir cliente',
  gift: 'Abrir vales',
  club: 'Abrir clube',
  sale: 'Abrir venda',
  entry: 'Abrir lançamento',
};
