import { View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';

import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  w?: DimensionValue;
  h?: DimensionValue;
  /** Corner radius. */
  r?: number;
  style?: StyleProp<ViewStyle>;
};

/** The grey block that stands for content while it loads. */
export function Bone({ w, h, r = 10, style }: Props) {
  const { c } = useTheme();
  return <View style={[{ width: w, height: h, borderRadius: r, backgroundColor: c.surface2 }, style]} />;
}
