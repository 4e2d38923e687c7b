import { useLocalSearchParams } from 'expo-router';

import { NotBuilt } from '@/components/home/NotBuilt';

export default function Ajuda() {
  const { erro } = useLocalSearchParams<{ erro?: string }>();
  // The way to see the page that stands in for a screen that fails.
  if (erro === 'teste') throw new Error('Teste da tela de erro');
  return <NotBuilt />;
}
