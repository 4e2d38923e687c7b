import { useRouter } from 'expo-router';

import { lineOf } from '@/lib/loja/cartLines';
import { findByCode } from '@/lib/loja/codes';
import { products } from '@/lib/loja/stores';
import type { Counter } from '@/lib/loja/useTill';
import { useToast } from '@/lib/toast/useToast';

/** Puts what the scanner has read into the cart. */
export function useScanned(add: Counter['add']): (code: string) => void {
  const { push } = useRouter();
  const { show } = useToast();
  const { current } = products.use();
  return (code) => {
    const product = findByCode(current(), code);
    if (product) {
      add(lineOf(product));
      return show(`${product.name} adicionado.`);
    }
    show(`Código ${code} não cadastrado.`, {
      action: {
        label: 'Cadastrar',
        onPress: () => push({ pathname: '/produto/[id]', params: { id: 'novo', barcode: code } }),
      },
    });
  };
}
