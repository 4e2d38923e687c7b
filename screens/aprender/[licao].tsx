import { useLocalSearchParams } from 'expo-router';

import { LessonPlayer } from '@/components/escola/licao/LessonPlayer';
import { EmptyState, Screen } from '@/components/ui';
import { lessonStep } from '@/lib/escola/course';

/** One lesson of the money school. */
export default function Licao() {
  const { licao, letra } = useLocalSearchParams<{ licao: string; letra?: string }>();
  const step = lessonStep(licao);
  // Each lesson begins at its first card, also where it takes the place of the one before.
  if (step) return <LessonPlayer key={licao} {...step} startsLarge={letra === 'maior'} />;
  return (
    <Screen title="Escola do Dinheiro" back>
      <EmptyState icon="book-outline" title="Lição não encontrada" />
    </Screen>
  );
}
