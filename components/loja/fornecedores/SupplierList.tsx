/*
 * Lists the suppliers by name and keeps track of which one is open.
 */
import { useState } from 'react';

import { Panel } from '@/components/ui';
import { sortByName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';
import { suppliers } from '@/lib/loja/stores';

import { SupplierRow } from './SupplierRow';

/** All suppliers by name. One of them is open, and shows what can be done with it. */
export function SupplierList() {
  const { items } = suppliers.use();
  // One id for the whole list means that opening a supplier closes the one before. Pressing the
  // open one sets null, and an id whose supplier has been deleted matches no row.
  const [openId, setOpenId] = useState<string | null>(null);
  return (
    <Panel title={`${counted(items.length, 'fornecedor', 'fornecedores')}`}>
      {sortByName(items, ({ name }) => name).map((supplier, place) => {
        const isOpen = supplier.id === openId;
        return (
          <SupplierRow
            key={supplier.id}
            supplier={supplier}
            isOpen={isOpen}
            last={place === items.length - 1}
            onPress={() => setOpenId(isOpen ? null : supplier.id)}
          />
        );
      })}
    </Panel>
  );
}
