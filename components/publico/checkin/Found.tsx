/*
 * Tells one client how the check-in went, in a headline and a line of text. The time and the
 * service are added only when an appointment was found, and the button hands over to the next
 * client through `onNext`.
 */
import { View } from 'react-native';

import { T } from '@/components/ui/T';
import type { CheckinResult } from '@/lib/publico/answers';

import { Button } from '../frame/Button';
import { Card } from '../frame/Card';
import { useIntoView } from '../frame/useIntoView';

type Props = { result: CheckinResult; onNext: () => void };

/** The answer to one client, until the next one comes. */
export function Found({ result, onNext }: Props) {
  const [headline, text] = wordsOf(result);
  const view = useIntoView('start');
  return (
    <Card>
      <View ref={view} style={{ gap: 8 }}>
        <T size={28} weight="800" heading={1} style={CENTRED}>
          {headline}
        </T>
        <T style={CENTRED}>{text}</T>
        {result.found && <T tone="muted" style={CENTRED}>{`${result.time} · ${result.service}`}</T>}
      </View>
      <Button variant="secondary" label="Próximo cliente" onPress={onNext} />
    </Card>
  );
}

/**
 * `as const` keeps the type at 'center'; widened to any string, it wouldn't fit a text style.
 */
const CENTRED = { textAlign: 'center' } as const;

/**
 * `found` is checked first, as it settles which other fields the result has: `queue` without an
 * appointment, the name and `again` with one. For Ana, `again` false gives "Pronto, Ana!" and true
 * gives "Você já avisou, Ana!".
 */
function wordsOf(result: CheckinResult): [headline: string, text: string] {
  if (!result.found) {
    const next = result.queue
      ? 'Peça para entrar na fila de espera na recepção.'
      : 'Fale com o profissional na recepção.';
    return ['Não achamos horário hoje', next];
  }
  const { again, first_name: name } = result;
  return again
    ? [`Você já avisou, ${name}!`, 'O profissional já sabe que você chegou.']
    : [`Pronto, ${name}!`, 'O profissional foi avisado. Aguarde ser chamado.'];
}
