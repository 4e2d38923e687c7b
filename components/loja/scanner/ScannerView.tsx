/*
 * Leads from the question about camera access to the live camera, and passes what it reads to
 * `onCode`. The kind of code selects a set of texts, a frame size and a reading mode from `LOOK`.
 * Typing stays within reach on the way: from the question, from the camera, and by itself when the
 * camera fails.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { backOr } from '@/components/home/backOr';
import type { ScanKind } from '@/components/loja/useScanner';
import { Button, IconButton, Screen, T } from '@/components/ui';
import { digits } from '@/lib/format/search';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { Scanner, useCameraAccess } from '@/native/scanner';

import { CameraQuestion } from './CameraQuestion';

/**
 * Counts the digits held in the bars. The line printed for typing is longer, so this length does
 * not fit typed codes.
 */
const BOLETO_DIGITS = 44;

/**
 * What products and boletos have in common; `home` is where the back button leads when there is no
 * page to return to.
 */
const BARS = {
  title: 'Código de barras',
  reason: 'ler o código de barras dos produtos',
  typing: 'Digitar o código',
  home: '/produtos',
} as const;
/**
 * Each kind in `Props` needs an entry here. `as const` keeps `reads` a literal that `Scanner` can
 * be given.
 */
const LOOK = {
  produto: { ...BARS, reads: 'product', width: 280, height: 150, hint: 'Aponte para o código de barras' },
  boleto: {
    ...BARS,
    reads: 'boleto',
    width: 320,
    height: 110,
    hint: 'Deite o celular e aponte para as barras do boleto',
  },
  nota: {
    title: 'Ler QR da nota',
    reason: 'ler o QR code da nota fiscal',
    reads: 'qr',
    width: 250,
    height: 250,
    hint: 'Aponte para o QR code da NFC-e',
    typing: 'Digitar manualmente',
    home: '/financeiro',
  },
} as const;

/**
 * `nota` is added here because `useScanner` does not open the scanner for it.
 */
type Props = { kind: ScanKind | 'nota'; onCode: (code: string) => void; onType: () => void };

/** Reads a code by the camera, once that is allowed. */
export function ScannerView(props: Props) {
  // Three answers are possible: null while it is not yet known, false when the camera may not be
  // used, true when it may. `Camera` is a component of its own, so nothing of it is mounted before
  // access is granted.
  const { granted, ask } = useCameraAccess();
  if (granted) return <Camera {...props} />;
  const { title, reason, typing } = LOOK[props.kind];
  return (
    <Screen title={title} back>
      {granted === null ? (
        <T tone="muted">Carregando câmera…</T>
      ) : (
        <CameraQuestion ask={ask} reason={reason} typing={typing} onType={props.onType} />
      )}
    </Screen>
  );
}

/** Over the whole screen, with a frame to aim by. */
function Camera({ kind, onCode, onType }: Props) {
  const { c, sp } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const { show } = useToast();
  const { reads, width, height, hint, typing, home } = LOOK[kind];

  // When a boleto is wanted, a product code of 13 digits is ignored and the camera goes on
  // looking. The same code may arrive many times, so `onCode` has to cope with repeats.
  const read = (code: string) => {
    // Other things have such bars too; a boleto is told by its length.
    if (kind !== 'boleto' || digits(code).length === BOLETO_DIGITS) onCode(code);
  };
  // Goes on to typing, so that a broken camera does not leave a black screen.
  const fail = () => {
    show('A câmera não abriu. Digite o código.');
    onType();
  };

  // The frame is drawn over the picture, and its size is not passed to `Scanner`, so it guides the
  // eye without limiting what is read. The insets keep the buttons clear of the notch and the bar
  // at the bottom.
  return (
    <View style={styles.screen}>
      <Scanner reads={reads} onCode={read} onFailure={fail} />
      <View style={[styles.frame, { width, height, borderColor: c.cardAccent }]} />
      <View style={{ position: 'absolute', top: top + sp(16), left: sp(16) }}>
        <IconButton icon="chevron-back" label="Voltar" onPress={() => backOr(home)} />
      </View>
      <View style={[styles.foot, { gap: sp(14), paddingTop: sp(16), paddingBottom: bottom + sp(28) }]}>
        <T weight="700" style={{ color: '#FFFFFF', textAlign: 'center' }}>
          {hint}
        </T>
        <Button variant="secondary" label={typing} onPress={onType} />
      </View>
    </View>
  );
}

/**
 * The frame lets touches through, so it does not block what lies under it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000000' },
  frame: {
    position: 'absolute',
    top: '35%',
    alignSelf: 'center',
    borderRadius: 16,
    borderWidth: 3,
    pointerEvents: 'none',
  },
  foot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    paddingHorizontal: 16,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
});
