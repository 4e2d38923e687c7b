/*
 * Edits what describes a product: photo, name, codes, category and unit. The values live in the
 * form state handed in, and the scanner, the photo and the category chips write to it through the
 * same `type`. The products already stored are read just to suggest their categories.
 */
import { useScanner } from '@/components/loja/useScanner';
import { Button, Chip, ChoiceField, Field, FieldRow, Panel, Row } from '@/components/ui';
import { UNITS } from '@/lib/loja/records';
import { products } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ProductPhoto } from './ProductPhoto';
import type { ProductFormState } from './useProductForm';

const OFFERED = 8;

export function ProductFields({ state: { form, choice, type, field } }: { state: ProductFormState }) {
  const { items } = products.use();
  const { sp } = useTheme();
  // A scanned code replaces whatever the barcode field held.
  const scan = useScanner((barcode) => type({ barcode }));
  // An empty or missing category turns into an empty array, which `flatMap` removes. The set keeps
  // the first of equal names, so "Pet", null, "Pet", "Higiene" gives "Pet", "Higiene". Cutting
  // after that offers up to eight different names, in the order of the products.
  const categories = [...new Set(items.flatMap(({ category }) => category || []))].slice(0, OFFERED);
  // White space is taken out of a typed barcode: "789 1000" becomes "7891000". A chip counts as
  // selected when its text equals the field's exactly, so capitals matter.
  return (
    <Panel title="Dados">
      <ProductPhoto photo={form.photo} onChange={(photo) => type({ photo })} />
      <Field {...field('name')} label="Nome" placeholder="Ex.: Shampoo 300ml" maxLength={120} />
      <Field
        {...field('barcode', (typed) => typed.replace(/\s/g, ''))}
        label="Código de barras"
        keyboardType="number-pad"
        end={
          <Button
            small
            variant="ghost"
            label="Ler"
            accessibilityLabel="Ler código de barras"
            onPress={scan}
            style={{ minHeight: 48 }}
          />
        }
      />
      <FieldRow>
        <Field {...field('sku')} label="SKU / código interno" autoCapitalize="characters" />
        <Field {...field('category')} label="Categoria" />
      </FieldRow>
      {categories.length > 0 && (
        <Row style={{ marginBottom: sp(14) }}>
          {categories.map((category) => (
            <Chip
              key={category}
              label={category}
              selected={category === form.category}
              onPress={() => type({ category })}
            />
          ))}
        </Row>
      )}
      <ChoiceField {...choice('unit')} label="Unidade" options={UNITS.map((unit) => [unit, unit] as const)} />
    </Panel>
  );
}
