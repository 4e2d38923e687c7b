/*
 * Draws a panel of fixed help text with a button that opens the voice screen. It takes no props
 * and holds no state. The sentences quoted in it are promises about what the assistant
 * understands, so they have to change along with it.
 */
import { useRouter } from 'expo-router';

import { Button, Panel, T } from '@/components/ui';

export function HowItWorks() {
  const { push } = useRouter();
  return (
    <Panel title="Como funciona">
      <T size={14} tone="muted">
        Pergunte do seu jeito (até com erro de digitação): saldo, gastos por categoria ou período, contas,
        orçamento, metas, faturamento, agenda, quem deve, clientes sumidos, estoque e mais. As respostas são
        calculadas no seu aparelho, funcionam sem internet, e nada é enviado para uma IA nem é pago. Diga ou
        digite “gastei 30 no mercado”, “vendi 2 bolos por 30” ou “recebi 80 da Dora no Pix”: você confere e
        confirma antes de lançar. A voz usa o reconhecimento do próprio navegador ou do teclado do celular.
        Para agendar por voz, use a Voz.
      </T>
      <Button variant="ghost" icon="mic-outline" label="Abrir Voz" onPress={() => push('/voz')} />
    </Panel>
  );
}
