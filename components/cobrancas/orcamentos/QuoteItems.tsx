/*
 * Edits the list of items in a quote without keeping any state: each touch or keystroke builds a
 * new array and hands it to onChange, and the parent sends it back as items. Items are added from
 * the profile's services or as an empty row. Each row reports just the field that changed, and the
 * list merges it in by position.
 */
import { View } from 'react-native';

import { Button, Chip, DeleteButton, Field, FieldRow, Row, T } from '@/components/ui';
import { EMPTY_ITEM, qtyError, withService, type TypedItem } from '@/lib/cobrancas/orcamentos/quoteForm';
import { maskAmount } from '@/lib/format/money';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { items: TypedItem[]; onChange: (items: TypedItem[]) => void };

/** What is offered: picked from the price list or typed. */
export function QuoteItems({ items, onChange }: Props) {
  const { sp } = useTheme();
  // Only the first eight services become chips; the others have to be typed by hand.
  const services = useProfile().profile.services.slice(0, 8);
  // Rows are keyed by place. After item 1 of three is removed, the old item 2 takes over the first
  // row, which works because the fields take their text from props. Keep them free of local state,
  // or it would stay with the place and not the item. The last remaining item gets no onRemove, so
  // removing can't empty the list.
  return (
    <>
      {services.length > 0 && (
        <View style={{ gap: 8, marginBottom: sp(14) }}>
          <T size={14} tone="muted">
            Toque para adicionar um serviço:
          </T>
          <Row>
            {services.map((service) => (
              <Chip
                key={service.id}
                label={service.name}
                onPress={() => onChange(withService(items, service))}
              />
            ))}
          </Row>
        </View>
      )}
      {items.map((item, place) => (
        <ItemFields
          key={place}
          number={place + 1}
          item={item}
          onChange={(change) =>
            onChange(items.map((other, index) => (index === place ? { ...item, ...change } : other)))
          }
          onRemove={
            items.length > 1 ? () => onChange(items.filter((_, index) => index !== place)) : undefined
          }
        />
      ))}
      <Button
        small
        variant="secondary"
        icon="add"
        label="Adicionar item"
        onPress={() => onChange([...items, EMPTY_ITEM])}
        style={{ marginBottom: sp(14) }}
      />
    </>
  );
}

type ItemProps = {
  number: number;
  item: TypedItem;
  /**
   * Carries only what changed: { qty: '2' } is laid over the item and leaves its description and
   * price alone.
   */
  onChange: (change: Partial<TypedItem>) => void;
  /**
   * Undefined while the item is the only one, which also hides the button.
   */
  onRemove?: () => void;
};

/**
 * Values stay as text while typing. The quantity is kept as typed with its error beside it,
 * whereas the price is masked before it is reported.
 */
function ItemFields({ number, item, onChange, onRemove }: ItemProps) {
  return (
    <>
      <Field
        label={`Item ${number}`}
        value={item.desc}
        onChangeText={(desc) => onChange({ desc })}
        maxLength={120}
      />
      <FieldRow>
        <Field
          label="Qtd."
          value={item.qty}
          error={qtyError(item.qty)}
          onChangeText={(qty) => onChange({ qty })}
          keyboardType="number-pad"
        />
        <Field
          label={`Preço do item ${number} (R$)`}
          value={item.price}
          onChangeText={(typed) => onChange({ price: maskAmount(typed) })}
          keyboardType="decimal-pad"
        />
      </FieldRow>
      {onRemove && (
        <DeleteButton
          small
          label="Remover"
          accessibilityLabel={`Remover item ${number}`}
          onPress={onRemove}
          style={{ alignSelf: 'flex-end', marginTop: -8 }}
        />
      )}
    </>
  );
}
