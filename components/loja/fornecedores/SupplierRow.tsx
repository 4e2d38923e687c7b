/*
 * Shows one supplier as a row, with its actions below while it is open, or as a form while it is
 * edited. The parent decides whether the row is open, but `editing` belongs to the row. Closing
 * the form therefore returns to the row as it was, with the actions still visible if it is still
 * the open one.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { ListItem, T } from '@/components/ui';
import { counted } from '@/lib/format/words';
import { useLoja } from '@/lib/loja/LojaProvider';
import type { Supplier } from '@/lib/loja/records';
import { suppliedBy } from '@/lib/loja/restock';
import { products } from '@/lib/loja/stores';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { SupplierActions } from './SupplierActions';
import { SupplierForm } from './SupplierForm';

type Props = { supplier: Supplier; isOpen: boolean; last: boolean; onPress: () => void };

/** A supplier and, while it is open, what can be done with it below. */
export function SupplierRow({ supplier, isOpen, last, onPress }: Props) {
  const { items } = products.use();
  const { stock } = useLoja();
  const { c, sp } = useTheme();
  const [editing, setEditing] = useState(false);
  const { name, phone, email } = supplier;
  // `low` steers the badge, the button label and the order. With 12 products and 3 low, the badge
  // says `3 p/ repor` and the order is about those 3; with none low there is no badge and all 12
  // are passed.
  const { all, low } = suppliedBy(supplier, items, stock);
  if (editing) {
    return (
      <View style={{ paddingVertical: sp(14) }}>
        <T heading={3} weight="700" style={{ marginBottom: sp(10) }}>
          Editar fornecedor
        </T>
        <SupplierForm supplier={supplier} onClose={() => setEditing(false)} />
      </View>
    );
  }
  // The outer View draws the dividing line so that it falls below the actions too; that is why
  // ListItem gets a constant `last`.
  return (
    <View style={{ borderBottomWidth: last ? 0 : 1, borderBottomColor: c.border }}>
      <ListItem
        icon="business-outline"
        title={name}
        subtitle={`${phone || email || 'sem contato'} · ${counted(all.length, 'produto')}`}
        right={low.length > 0 ? `${low.length} p/ repor` : undefined}
        rightTone="warn"
        chevron={false}
        wrap
        last
        onPress={onPress}
      />
      {isOpen && (
        <SupplierActions
          supplier={supplier}
          wanted={low.length > 0 ? low : all}
          isShort={low.length > 0}
          onEdit={() => setEditing(true)}
        />
      )}
    </View>
  );
}
