/*
 * Edits the list of products a service uses up, each with a quantity kept as typed text. The list
 * belongs to the parent: adding, retyping and removing each build a new array for onChange, and
 * the rows redraw from the used prop that comes back. Only the open or closed state of the product
 * picker is held here.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { Button, Chip, Field, IconButton, Row, T } from '@/components/ui';
import { products } from '@/lib/loja/stores';
import { isUsedQty, type UsedProduct } from '@/lib/perfil/serviceForm';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = { used: UsedProduct[]; onChange: (used: UsedProduct[]) => void };

/**
 * Limit on the chips drawn at once: with 55 products left to choose, the last 15 get no chip until
 * earlier ones are added.
 */
const OFFERED = 40;

/** What a service takes out of the stock; nothing is shown to a business without products. */
export function UsedProducts({ used, onChange }: Props) {
  const { items } = products.use();
  const { sp } = useTheme();
  const [choosing, setChoosing] = useState(false);
  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // each render, also when the stock goes from empty to filled.
  if (items.length === 0) return null;

  // Inactive products and those already listed are left out, so the picker doesn't add an id
  // twice; the id is the row key below.
  const others = items.filter(({ id, active }) => active && !used.some(({ productId }) => productId === id));
  // The quantity is text, so a half-typed '0,' can stay in the field. Later edits find the row by
  // object identity, not by id.
  const add = (productId: string) => {
    onChange([...used, { productId, qty: '1' }]);
    setChoosing(false);
  };

  return (
    <View style={{ marginBottom: sp(14) }}>
      <T size={14} weight="600">
        Produtos usados (opcional)
      </T>
      <T size={13} tone="muted" style={{ marginTop: 4, marginBottom: sp(10) }}>
        Ao concluir o atendimento, o estoque baixa sozinho. Ex.: 1 tubo de tinta, 0,1 do frasco de shampoo.
      </T>
      {used.map((row) => {
        // Searched in all items, not just the active ones, so a row keeps its name after its
        // product is deactivated. An id that isn't found gets the removed label and the unit 'un'.
        const product = items.find(({ id }) => id === row.productId);
        return (
          <View key={row.productId}>
            <T weight="600" style={{ marginBottom: 4 }}>
              {product?.name ?? 'Produto removido'}
            </T>
            <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: 12 }}>
              <View style={{ flex: 1 }}>
                <Field
                  label={`Qtd. (${product?.unit ?? 'un'})`}
                  keyboardType="decimal-pad"
                  value={row.qty}
                  error={isUsedQty(row.qty) ? undefined : 'Exemplo: 0,5'}
                  onChangeText={(qty) =>
                    onChange(used.map((other) => (other === row ? { ...row, qty } : other)))
                  }
                />
              </View>
              <View style={{ marginBottom: sp(14) + 2 }}>
                <IconButton
                  icon="trash-outline"
                  label={`Tirar ${product?.name ?? 'produto'}`}
                  onPress={() => onChange(used.filter((other) => other !== row))}
                />
              </View>
            </View>
          </View>
        );
      })}
      {choosing && (
        <Row>
          {others.slice(0, OFFERED).map(({ id, name }) => (
            <Chip key={id} label={name} onPress={() => add(id)} />
          ))}
        </Row>
      )}
      {!choosing && others.length > 0 && (
        <Button
          small
          variant="secondary"
          icon="add"
          label="Adicionar produto usado"
          onPress={() => setChoosing(true)}
          style={{ alignSelf: 'flex-start' }}
        />
      )}
    </View>
  );
}
