/*
 * Lays out a quote like a bill: sender, one line per item, discount, total, validity and notes.
 * Line amounts and the subtotal are worked out from the items by shared helpers, whereas the total
 * is shown as it was received. Amounts therefore match only if the quote itself adds up.
 */
import { View } from 'react-native';

import { Ends } from '@/components/ui/Ends';
import { Fill } from '@/components/ui/Fill';
import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { lineTotal, subtotal } from '@/lib/cobrancas/orcamentos/quotes';
import { fmtBR } from '@/lib/format/dates';
import { brl } from '@/lib/format/money';
import type { PublicQuote } from '@/lib/publico/answers';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Card } from '../frame/Card';
import { Picture } from '../frame/Picture';

/**
 * A quantity is written only above 1: two of 'Trança' read '2× Trança', a single 'Coque' just
 * 'Coque'. Subtotal and discount come as a pair, and only with a discount above 0. The total is
 * one accessible element with its own label, so that word and amount are read together; the tests
 * find it by that label.
 */
export function QuoteCard({ quote }: { quote: PublicQuote }) {
  const { c, sp } = useTheme();
  // `expired` is taken from the quote and not worked out from the date here. It only turns 'Válido
  // até' into 'Venceu' and changes the colour.
  const { items, discount, total, valid_until: until, expired, notes } = quote;
  return (
    <Card>
      <From quote={quote} />
      {items.map((item, place) => (
        <Ends
          key={place}
          end={<T weight="700">{brl(lineTotal(item))}</T>}
          style={{ paddingTop: sp(12), borderTopWidth: 1, borderTopColor: c.border }}
        >
          <T>{item.qty > 1 ? `${item.qty}× ${item.desc}` : item.desc}</T>
        </Ends>
      ))}
      {discount > 0 && (
        <View>
          <Figure label="Subtotal" value={brl(subtotal(items))} />
          <Figure label="Desconto" value={`− ${brl(discount)}`} />
        </View>
      )}
      <View
        accessible
        aria-label={`Total ${brl(total)}`}
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'baseline',
          justifyContent: 'space-between',
          columnGap: 12,
          paddingTop: sp(12),
          borderTopWidth: 2,
          borderTopColor: c.text,
        }}
      >
        <T size={18} weight="800">
          Total
        </T>
        <T size={28} weight="800">
          {brl(total)}
        </T>
      </View>
      {until && (
        <T size={14} tone={expired ? 'danger' : 'muted'}>
          {`${expired ? 'Venceu' : 'Válido até'} ${fmtBR(until)}`}
        </T>
      )}
      {!!notes && (
        <T size={14} tone="muted">
          {notes}
        </T>
      )}
    </Card>
  );
}

/**
 * The `!!` turns an empty profession into false, so that no bare empty string ends up in the
 * layout outside a `T`.
 */
function From({ quote: { professional, profession, photo } }: { quote: PublicQuote }) {
  return (
    <Row gap={14}>
      {photo && (
        <Picture
          url={photo}
          label={`Foto de ${professional}`}
          fit="cover"
          style={{ width: 52, height: 52, borderRadius: 26 }}
        />
      )}
      <Fill>
        <T size={12} weight="700" tone="muted" style={{ letterSpacing: 1 }}>
          DE
        </T>
        <T size={20} weight="800">
          {professional}
        </T>
        {!!profession && <T tone="muted">{profession}</T>}
      </Fill>
    </Row>
  );
}

/**
 * Expects the amount already formatted, which lets the discount bring its own minus sign.
 */
function Figure({ label, value }: { label: string; value: string }) {
  return (
    <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 12 }}>
      <T size={14} tone="muted">
        {label}
      </T>
      <T size={14} tone="muted">
        {value}
      </T>
    </View>
  );
}
