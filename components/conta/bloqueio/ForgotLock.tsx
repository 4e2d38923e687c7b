import { Button, T } from '@/components/ui';
import { useAreaLock } from '@/lib/conta/bloqueio/AreaLockProvider';
import { AREA_LABEL, type WorkArea } from '@/lib/theme/areas';

type Props = { area: WorkArea; onBack: () => void };

/** The way in for who can't unlock an area: whoever can sign in again is its owner. */
export function ForgotLock({ area, onBack }: Props) {
  const { forgot } = useAreaLock();
  return (
    <>
      <T style={{ textAlign: 'center' }}>
        {`Para criar um PIN novo, entre de novo na sua conta (e-mail e senha ou código). O PIN de ${AREA_LABEL[area]} será removido neste aparelho e você pode criar outro em Ajustes › Bloqueio por área. Seus dados não são apagados.`}
      </T>
      <Button label="Sair e entrar de novo" onPress={() => forgot(area)} />
      <Button variant="ghost" label="Voltar" onPress={onBack} />
    </>
  );
}
