/*
 * Offers the way to booking, if the business has a booking address, and copies the code for the
 * client to mention there.
 */
import { useContext, useState } from 'react';

import { T } from '@/components/ui/T';
import { copyText } from '@/native/clipboard';

import { Button } from '../frame/Button';
import { PageHost } from '../frame/PageHost';

/** What to do with the card: book a time, and tell the code. */
export function UseCard({ code, slug }: { code: string; slug: string | null }) {
  const { open } = useContext(PageHost);
  const [copied, setCopied] = useState(false);
  // The label follows what `copyText` resolves to. A rejected copy is swallowed and leaves "Copiar
  // código" standing, so the client can press again.
  const copy = () => void copyText(code).then(setCopied, () => undefined);
  return (
    <>
      {slug && <Button icon="agenda" label="Agendar meu horário" onPress={() => open(`/agendar/${slug}`)} />}
      <Button
        variant="secondary"
        icon="copy"
        label={copied ? 'Código copiado' : 'Copiar código'}
        onPress={copy}
      />
      <T size={14} tone="muted" style={{ textAlign: 'center' }}>
        Ao agendar, informe o código do vale na observação. No atendimento, o valor é descontado.
      </T>
    </>
  );
}
