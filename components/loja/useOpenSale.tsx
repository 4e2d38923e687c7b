import { useRouter } from 'expo-router';

/** Gives what opens the page of a sale. */
export function useOpenSale(): (id: string) => void {
  const { push } = useRouter();
  return (id) => push({ pathname: '/venda/[id]', params: { id } });
}
