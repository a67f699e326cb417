import { useEffect, useState } from 'react';
import { Text as PlainText, TextInput as PlainTextInput, type TextProps } from 'react-native';
import type { TextComponent, TextInputComponent } from './text.contract';

/** From the text to the moment when it surely stands on the screen. */
const PLACED_MS = 100;

export const Text: TextComponent = (props) =>
  props.accessibilityLiveRegion === undefined ? (
    <HyphenatedText {...props} />
  ) : (
    <LiveText {...props} />
  );

/** Long Polish words in large letters break at a syllable, not anywhere. */
const HyphenatedText: TextComponent = (props) => (
  <PlainText android_hyphenationFrequency="normal" {...props} />
);

/**
 * The phone announces changes of a live text, but not one that comes live to the screen. Becoming
 * live there counts as a change.
 */
function LiveText({ accessibilityLiveRegion, ...props }: TextProps) {
  const [isPlaced, setPlaced] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setPlaced(true), PLACED_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <HyphenatedText
      {...props}
      accessibilityLiveRegion={isPlaced ? accessibilityLiveRegion : 'none'}
    />
  );
}

export const TextInput: TextInputComponent = PlainTextInput;
