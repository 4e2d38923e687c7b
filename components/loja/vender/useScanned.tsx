/*
 * Looks a scanned code up among the products and adds a line for it, or offers to register it. The
 * returned callback handles the scan; when the screen regains focus, the effect adds the product
 * that was registered for the awaited code.
 */
import { useIsFocused, useRouter } from 'expo-router';
import { useEffect, useRef } from 'react';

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
  const isFocused = useIsFocused();
  /** The code of what is being registered meanwhile. */
  const awaited = useRef<string>(undefined);
  useEffect(() => {
    if (!isFocused || !awaited.current) return;
    const product = findByCode(current(), awaited.current);
    // Cleared before adding, and even when nothing was found: a later run of the effect must not
    // add the product twice, nor keep looking for a registration that was given up.
    awaited.current = undefined;
    if (product) add(lineOf(product));
  }, [isFocused, current, add]);

  return (code) => {
    const product = findByCode(current(), code);
    if (product) {
      add(lineOf(product));
      return show(`${product.name} adicionado.`);
    }
    show(`Código ${code} não cadastrado.`, {
      action: {
        label: 'Cadastrar',
        onPress() {
          awaited.current = code;
          push({ pathname: '/produto/[id]', params: { id: 'novo', barcode: code } });
        },
      },
    });
  };
}
