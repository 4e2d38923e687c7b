import { Children, type ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

/** Short fields side by side, each with its equal part of the line. */
export function FieldRow({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    // A label on two lines leaves the inputs at one height.
    <View style={[{ flexDirection: 'row', alignItems: 'flex-end', gap: 10 }, style]}>
      {Children.toArray(children).map((field, place) => (
        <View key={place} style={{ flex: 1 }}>
          {field}
        </View>
      ))}
    </View>
  );
}
