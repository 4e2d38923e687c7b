/*
 * Lets the person choose, take or remove the background photo, and tune how it looks. The photo
 * and its settings live in the page style; picking is done by the caller, which passes in what is
 * being picked at the moment. Once the photo has an address to show, the focus point, the size
 * line, the two sliders and the contrast check appear, all working on the same style.
 */
import { Button, DeleteButton, Ico, Row, Slider, T } from '@/components/ui';
import { useStyleImage } from '@/lib/perfil/pageImages/useStyleImage';
import type { Background } from '@/lib/perfil/pageStyle';
import { usePageStyle } from '@/lib/perfil/usePageStyle';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { ContrastBox } from './ContrastBox';
import { FocusPicker } from './FocusPicker';
import { Part } from './Part';
import type { Picking } from './usePicking';

/** The photo behind the pages, and what makes texts readable on it. */
export function BusinessPhoto({ picking, pick }: Picking) {
  const { c, fs } = useTheme();
  // Most controls pass a plain object to change. The focus point passes a function, as its answer
  // comes after a measurement: it then works on the photo of that moment, and stays null if the
  // photo was removed meanwhile.
  const { style, change } = usePageStyle();
  // The overlay runs from 0 to 0.9 and is shown as a percentage, so 0.45 reads "45%". The blur
  // moves in whole steps from 0 to 12.
  const { bg, overlay, blur } = style;
  // Can be empty while a photo is set. The tools below need both, but the remove button needs just
  // bg, so a photo that cannot be shown can still be removed.
  const uri = useStyleImage(bg);
  // Says "Abrindo…" just for this photo, while both buttons are disabled during the picking of the
  // logo too.
  const chooseLabel = picking === 'bg' ? 'Abrindo…' : bg ? 'Trocar foto' : 'Escolher da galeria';
  return (
    <Part
      title="Foto de fundo do negócio"
      text="Uma foto do seu espaço (fachada, cadeiras, recepção). Fica nítida: guardamos até 2560 px, sem esticar."
    >
      <Row style={{ flexWrap: 'nowrap', alignItems: 'flex-start' }}>
        <Ico name="information-circle-outline" size={fs(18)} color={c.muted} />
        <T size={13} tone="muted" style={{ flex: 1 }}>
          Use só fotos e logos do seu próprio negócio ou que você tem direito de usar. Evite fotos com rostos
          de clientes sem autorização.
        </T>
      </Row>
      <Row>
        <Button
          small
          icon="images-outline"
          label={chooseLabel}
          disabled={picking !== null}
          onPress={() => pick('bg', 'library')}
        />
        <Button
          small
          variant="secondary"
          icon="camera-outline"
          label="Tirar foto"
          disabled={picking !== null}
          onPress={() => pick('bg', 'camera')}
        />
        {bg && <DeleteButton small label="Remover" onPress={() => change({ bg: null })} />}
      </Row>
      {bg && uri && (
        <>
          <T size={14} tone="muted">
            Toque na foto para escolher o ponto principal (fica sempre à vista no tablet e no celular).
          </T>
          <FocusPicker
            uri={uri}
            {...bg}
            onPick={(fx, fy) => change((now) => ({ bg: now.bg && { ...now.bg, fx, fy } }))}
          />
          <SizeLine bg={bg} />
          <Slider
            label="Escurecer / clarear a foto"
            value={overlay}
            max={0.9}
            format={(value) => `${Math.round(100 * value)}%`}
            onChange={(value) => change({ overlay: value })}
            testID="slider-veu"
          />
          <Slider
            label="Desfoque da foto"
            value={blur}
            max={12}
            step={1}
            format={(value) => (value === 0 ? 'nenhum' : `${value} px`)}
            onChange={(value) => change({ blur: value })}
            testID="slider-desfoque"
          />
          <ContrastBox />
        </>
      )}
    </Part>
  );
}

/** Below this a photo looks coarse on a tablet. */
const SHARP = 1600;

/**
 * A small photo gets a warning in place of the line that gives its size and where it is kept.
 */
function SizeLine({ bg: { w, h, url } }: { bg: Background }) {
  // The longer side decides, so upright and wide photos are judged alike: 1600×900 passes,
  // 1599×1200 does not.
  const isSmall = Math.max(w, h) < SHARP;
  // A url marks a photo that is in the cloud as well; without one it is on this device alone until
  // the next sync.
  const place = url ? 'na nuvem e neste aparelho' : 'neste aparelho (sobe na próxima sincronização)';
  return (
    <T size={13} tone={isSmall ? 'warn' : 'muted'}>
      {isSmall
        ? `Foto pequena (${w}×${h}). Em tablet ela pode perder nitidez; prefira uma foto maior.`
        : `${w}×${h} px · ${place}`}
    </T>
  );
}
