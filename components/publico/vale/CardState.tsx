/*
 * Shows whose card it is and, under a thin line, whether it can still be spent. The upper half
 * comes from the business's name, profession and photo; `Left` turns balance and expiry into one
 * verdict or into the balance with its last day.
 */
import { View } from 'react-native';

import { Fill } from '@/components/ui/Fill';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { fmtBR } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import type { PublicGiftCard } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Caption } from '../frame/Caption';
import { Card } from '../frame/Card';
import { Picture } from '../frame/Picture';

/**
 * Width and height of the photo; half of it, 28, as the radius makes the square a circle.
 */
const PHOTO = 56;

/** Where the card can be used, and what is left of it. */
export function CardState({ gift }: { gift: PublicGiftCard }) {
  const { c } = useTheme();
  const { professional, profession, photo } = gift;
  return (
    <Card>
      <Row gap={14}>
        {photo && (
          <Picture
            url={photo}
            label={`Foto de ${professional}`}
            fit="cover"
            style={{ width: PHOTO, height: PHOTO, borderRadius: PHOTO / 2 }}
          />
        )}
        <Fill>
          <Caption>COM</Caption>
          <T size={20} weight="800">
            {professional}
          </T>
          {profession !== '' && <T tone="muted">{profession}</T>}
        </Fill>
      </Row>
      <View style={{ height: 1, backgroundColor: c.border }} />
      <Left gift={gift} />
    </Card>
  );
}

function Left({ gift: { balance, expires, expired } }: { gift: PublicGiftCard }) {
  // The balance is looked at first, so a card with 0 left that has also expired reads "Vale já
  // usado", without a date.
  if (balance <= 0 || expired) {
    return (
      <T weight="700" tone="danger">
        {balance <= 0 ? 'Vale já usado' : `Vale vencido em ${fmtBR(expires ?? '')}`}
      </T>
    );
  }
  // Without `expires` the card has no end, and the balance stands alone.
  return (
    <View>
      <T weight="700" tone="green">{`Saldo: ${brl(balance)}`}</T>
      {expires && <T size={14} tone="muted">{`Válido até ${fmtBR(expires)}`}</T>}
    </View>
  );
}
