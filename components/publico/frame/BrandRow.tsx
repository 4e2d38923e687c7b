import { View } from 'react-native';

import { Row } from '@/components/ui/Row';
import { T } from '@/components/ui/T';
import { BRAND_MARK } from '@/lib/theme/brandMark';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { Drawing } from './Drawing';

const SIZE = 34;

/** Who runs the page, beside the business whose page it is. `wordless` where the name could be taken for the payee's. */
export function BrandRow({ wordless }: { wordless?: boolean }) {
  const { isDark } = useTheme();
  const { grid, corner, strokeWidth, body, lastStroke } = BRAND_MARK;
  const { tile, ...ink } = isDark ? BRAND_MARK.onDark : BRAND_MARK.onLight;
  return (
    <Row gap={10}>
      <View style={{ borderRadius: (corner / grid) * SIZE, backgroundColor: tile }}>
        <Drawing
          grid={grid}
          size={SIZE}
          paths={[
            { d: body, stroke: ink.body, strokeWidth },
            { d: lastStroke, stroke: ink.lastStroke, strokeWidth },
          ]}
        />
      </View>
      {!wordless && <T weight="700">Velmora</T>}
    </Row>
  );
}
