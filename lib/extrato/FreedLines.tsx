import { useEffect, useRef } from 'react';

import { useSums } from '@/lib/negocio/dinheiro/useSums';
import { useToast } from '@/lib/toast/useToast';

import { freedText, linesOf, type Lines } from './freedText';

/** Tells the person when a visit or a sale goes that a line of a statement had paid, wherever that happens. */
export function FreedLines() {
  const lines = useSums(linesOf);
  const { show } = useToast();
  const before = useRef<Lines | null>(null);
  useEffect(() => {
    const text = before.current && lines && freedText(before.current, lines);
    before.current = lines;
    if (text) show(text, { joins: true });
  }, [lines, show]);
  return null;
}
