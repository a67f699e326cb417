import { Text as PlainText, TextInput as PlainTextInput } from 'react-native';
import type { TextComponent, TextInputComponent } from './text.contract';

/** Long Polish words in large letters break at a syllable, not anywhere. */
export const Text: TextComponent = (props) => (
  <PlainText android_hyphenationFrequency="normal" {...props} />
);
export const TextInput: TextInputComponent = PlainTextInput;
