/*
 * Keeps the kind of list to import in the route's tipo parameter: "produtos" selects products,
 * anything else clients.
 */
import { useLocalSearchParams, useRouter } from 'expo-router';

import { ListImport } from '@/components/extrato/listas/ListImport';

export default function Importar() {
  const { setParams } = useRouter();
  const { tipo } = useLocalSearchParams();
  return (
    <ListImport kind={tipo === 'produtos' ? 'produtos' : 'clientes'} onKind={(tipo) => setParams({ tipo })} />
  );
}
