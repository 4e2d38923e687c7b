/*
 * Edits the stock settings of a product within the form state handed in: the level for the alert,
 * the supplier and whether it is active. A new product is also asked for its first quantity.
 */
import { useRouter } from 'expo-router';

import { Button, Chip, ChoiceField, Field, FieldRow, Panel, Row } from '@/components/ui';
import { suppliers } from '@/lib/loja/stores';

import type { ProductFormState } from './useProductForm';

export function StockFields({ state, isNew }: { state: ProductFormState; isNew: boolean }) {
  const { push } = useRouter();
  const { items } = suppliers.use();
  const { form, choice, type, field } = state;
  // `initial` is asked just once, as later changes of stock are recorded as moves. The option with
  // null lets a supplier be taken off again. Without any suppliers there is nothing to choose, so
  // a button to register them stands there instead.
  return (
    <Panel title="Estoque">
      <FieldRow>
        <Field {...field('minStock')} label="Estoque mínimo (alerta)" keyboardType="decimal-pad" />
        {isNew && (
          <Field {...field('initial')} label="Estoque inicial" placeholder="0" keyboardType="decimal-pad" />
        )}
      </FieldRow>
      {items.length > 0 ? (
        <ChoiceField
          {...choice('supplierId')}
          label="Fornecedor"
          options={[[null, 'Nenhum'], ...items.map(({ id, name }) => [id, name] as const)]}
        />
      ) : (
        <Button variant="ghost" label="Cadastrar fornecedores" onPress={() => push('/fornecedores')} />
      )}
      {!isNew && (
        <Row>
          <Chip
            label={form.active ? 'Ativo (aparece no caixa)' : 'Inativo'}
            selected={form.active}
            onPress={() => type({ active: !form.active })}
          />
        </Row>
      )}
    </Panel>
  );
}
