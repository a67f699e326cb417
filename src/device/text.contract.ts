import type { ComponentType, Ref } from 'react';
import type {
  Text as PlainText,
  TextInput as PlainTextInput,
  TextInputProps,
  TextProps,
} from 'react-native';

export type TextRef = PlainText;
type TextInputRef = PlainTextInput;

/** Texts grow with the member's font size unless their properties say otherwise. */
export type TextComponent = ComponentType<TextProps & { ref?: Ref<TextRef> }>;
export type TextInputComponent = ComponentType<TextInputProps & { ref?: Ref<TextInputRef> }>;
