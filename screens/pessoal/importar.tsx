import { Redirect } from 'expo-router';

/** The address that this screen had before. */
export default function ImportarAntigo() {
  return <Redirect href="/extrato/importar" />;
}
