/*
 * Shows one question with its answer in a card whose colours follow the tone of the answer. The
 * answer text passes through the money formatter before it is drawn, the question does not. It
 * keeps no state.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { useToneColors } from '@/components/home/life/tones';
import { Button, Card, IconCircle, T } from '@/components/ui';
import type { AssistantReply } from '@/lib/assistant/records';
import { useMoneyText } from '@/lib/format/useMoney';

/** An answer, with the way to where its matter is handled. */
export function AnswerCard({ answer }: { answer: Omit<AssistantReply, 'next'> }) {
  const { push } = useRouter();
  const moneyText = useMoneyText();
  // The button needs both href and cta: an answer with one of them and not the other is shown
  // without a way on.
  const { q, a, tone, href, cta } = answer;
  const { fg, bg } = useToneColors()(tone);
  return (
    <Card style={{ flexDirection: 'row', gap: 12 }}>
      <IconCircle icon="chatbubble-ellipses-outline" color={fg} bg={bg} size={40} />
      <View style={{ flex: 1, gap: 4 }}>
        <T weight="800">{q}</T>
        <T size={15}>{moneyText(a)}</T>
        {href && cta && (
          <Button
            small
            variant="secondary"
            label={cta}
            onPress={() => push(href)}
            style={{ alignSelf: 'flex-start', marginTop: 8 }}
          />
        )}
      </View>
    </Card>
  );
}
