import { useDeferredValue, useMemo, useState } from 'react';

import { useData } from '@/lib/data/records/DataProvider';
import { useLists, useStores } from '@/lib/data/stores';
import { productIds } from '@/lib/loja/newProduct';
import { useToast } from '@/lib/toast/useToast';

import { pickText } from './files';
import { stockedProducts } from './importedProducts';
import { previewOf, readList, savedText, type ImportPreview, type ListKind } from './importPreview';

/** A list of clients or products on its way in: picked or pasted, looked at, saved. */
export function useListImport(kind: ListKind) {
  const { clients, ready, saveClients } = useData();
  const stores = useStores();
  const shop = useLists('products', 'moves');
  const { show } = useToast();
  const [{ text, name }, setList] = useState(NONE);
  // Stays as it was confirmed, while the records that it is compared with are growing.
  const [saving, setSaving] = useState<ImportPreview | null>(null);

  // Typing doesn't wait for a long list to be read.
  const settled = useDeferredValue(text);
  const read = useMemo(() => readList(settled, kind, clients), [settled, kind, clients]);
  // Before all records are there, everybody would look new.
  const canCompare = kind === 'clientes' ? ready : shop.ready;
  const preview = useMemo(
    () => saving ?? (read && canCompare ? previewOf(read, clients, shop.products) : null),
    [saving, read, canCompare, clients, shop.products],
  );

  const save = async (preview: ImportPreview) => {
    if (preview.kind === 'clientes') {
      const fresh = preview.clients.map((client) => ({ ...client, source: 'import' }));
      await saveClients([...fresh, ...preview.completed]);
      return;
    }
    const stocked = stockedProducts(preview.products, productIds(stores.products.isKnown));
    // In one breath: no product is kept without its stock.
    stores.products.saveMany(stocked.products);
    stores.moves.saveMany(stocked.moves);
  };

  return {
    text,
    name,
    preview,
    busy: saving !== null,
    type: (typed: string) => setList({ text: typed, name: '' }),
    async pick() {
      const file = await pickText().catch(() => null);
      if (!file) return;
      // A workbook or another program's own format: taken for text, each of its lines would be somebody's name.
      if (file.text.includes('\0'))
        show('Esse arquivo não é CSV nem .vcf. Salve a planilha como CSV e tente de novo.');
      else setList(file);
    },
    async importAll() {
      if (!preview || saving) return;
      setSaving(preview);
      try {
        await save(preview);
        setList(NONE);
        show(savedText(preview));
      } catch {
        show('Não foi possível importar tudo. Confira o arquivo e tente de novo.');
      }
      setSaving(null);
    },
  };
}

const NONE = { text: '', name: '' };
