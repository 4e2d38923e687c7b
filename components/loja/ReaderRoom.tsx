import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState, type PropsWithChildren } from 'react';
import { Platform, StyleSheet, TextInput, View } from 'react-native';

import { InputContext } from '@/components/ui';
import { emitScan } from '@/lib/loja/scanBus';
import { passOnCodes } from '@/lib/loja/typedCodes';

/** Where a bar code reader is heard all the time. A browser needs nothing for that: see `useScanner`. */
export const ReaderRoom = ({ children }: PropsWithChildren) =>
  Platform.OS === 'web' ? children : <PhoneRoom>{children}</PhoneRoom>;

/**
 * On a phone only fields hear a reader. All of them pass its codes on, and while none has the focus an ear has it: the
 * search would have the phone's keyboard open, and the list scroll back to it, after each touch.
 */
export function PhoneRoom({ children }: PropsWithChildren) {
  const ear = useRef<TextInput>(null);
  const [passOn] = useState(() => passOnCodes(emitScan));
  const isSeen = useIsFocused();
  const listen = () => {
    // A field that was touched has the focus by then.
    setTimeout(() => TextInput.State.currentlyFocusedInput() ?? ear.current?.focus(), 100);
  };
  useEffect(() => {
    if (isSeen) listen();
  }, [isSeen]);
  return (
    <InputContext value={passOn}>
      <View style={{ flex: 1 }} onTouchEnd={listen} onBlur={listen}>
        {children}
        <TextInput
          ref={ear}
          showSoftInputOnFocus={false}
          submitBehavior="submit"
          onSubmitEditing={({ nativeEvent }) => {
            if (nativeEvent.text) emitScan(nativeEvent.text);
            ear.current?.clear();
          }}
          importantForAccessibility="no"
          style={styles.ear}
        />
      </View>
    </InputContext>
  );
}

const styles = StyleSheet.create({ ear: { position: 'absolute', width: 1, height: 1, opacity: 0 } });
