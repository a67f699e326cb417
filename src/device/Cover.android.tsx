/*
 * Lays a plain coloured view over the app at once, and opens a modal above it only when there is
 * something to show on the cover.
 */
import { BackHandler, KeyboardAvoidingView, Modal, StyleSheet, View } from 'react-native';
import type { CoverComponent } from './Cover.contract';

/**
 * With the modal open, the back button leaves the app instead of lifting the cover.
 */
export const Cover: CoverComponent = ({ color, children }) => (
  <>
    {/* In place with the first frame, which a modal is not. */}
    <View aria-hidden style={[StyleSheet.absoluteFill, { backgroundColor: color }]} />
    <Modal
      visible={Boolean(children)}
      animationType="none"
      backdropColor={color}
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={BackHandler.exitApp}
    >
      <KeyboardAvoidingView behavior="padding" style={styles.aboveKeyboard}>
        {children}
      </KeyboardAvoidingView>
    </Modal>
  </>
);

const styles = StyleSheet.create({ aboveKeyboard: { flex: 1 } });
