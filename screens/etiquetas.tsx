/*
 * Leads to the choice of product labels, or to an empty state if there are no products.
 */
import { LabelChoice } from '@/components/loja/etiquetas/LabelChoice';
import { EmptyState, Screen, SkeletonList } from '@/components/ui';
import { useLoja } from '@/lib/loja/LojaProvider';
import { products } from '@/lib/loja/stores';

export default function Etiquetas() {
  const { ready } = useLoja();
  // A store that hasn't been read can look empty as well, so the body tests ready before it says
  // that there are no products.
  const isEmpty = products.use().items.length === 0;
  return (
    <Screen
      title="Etiquetas"
      subtitle={isEmpty ? undefined : 'Nome, preço e código de barras em folha A4 (3 colunas)'}
      back
      bottomPad={40}
    >
      {!ready && <SkeletonList />}
      {ready && isEmpty && (
        <EmptyState
          icon="pricetags-outline"
          title="Nenhum produto ainda"
          text="Cadastre produtos para imprimir etiquetas com preço e código de barras."
        />
      )}
      {ready && !isEmpty && <LabelChoice />}
    </Screen>
  );
}
