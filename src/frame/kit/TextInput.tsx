import { TextInput as PhoneTextInput } from '@/device/text';
import type { TextInputComponent } from '@/device/text.contract';
import { noteTyping } from './reveal';

/** What all fields are made of: nothing scrolls away while somebody types. */
export const TextInput: TextInputComponent = ({ onChangeText, onFocus, ...props }) => (
  <PhoneTextInput
    {...props}
    onFocus={(event) => {
      noteTyping();
      onFocus?.(event);
    }}
    onChangeText={(text) => {
      noteTyping();
      onChangeText?.(text);
    }}
  />
);
