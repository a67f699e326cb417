import {
  createContext,
  type KeyboardEvent,
  useContext,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import {
  Text as PlainText,
  TextInput as PlainTextInput,
  StyleSheet,
  type TextProps,
  type TextStyle,
} from 'react-native';
import { useFontScale } from './fontScale.web';
import type { TextComponent, TextInputComponent, TextRef } from './text.contract';

/** What a text passes on to the texts inside it. */
interface Scaling {
  /** Before the phone's font scale. */
  fontSize: number;
  isAllowed: boolean;
  /** The largest font scale that the text follows; 0 for no limit. */
  limit: number;
}

const PLAIN: Scaling = { fontSize: 14, isAllowed: true, limit: 0 };

const SurroundingText = createContext<Scaling | null>(null);

type ScalingProps = Pick<TextProps, 'allowFontScaling' | 'maxFontSizeMultiplier' | 'style'>;

function useScaledStyle(props: ScalingProps, surrounding: Scaling) {
  const fontScale = useFontScale();
  const style: TextStyle = StyleSheet.flatten(props.style) ?? {};
  const scaling: Scaling = {
    fontSize: style.fontSize ?? surrounding.fontSize,
    isAllowed: props.allowFontScaling ?? surrounding.isAllowed,
    limit: props.maxFontSizeMultiplier ?? surrounding.limit,
  };
  const allowedScale = scaling.limit ? Math.min(fontScale, scaling.limit) : fontScale;
  const scale = scaling.isAllowed ? allowedScale : 1;
  // Texts that shrink to fit do so through this variable, and the texts inside follow.
  const length = (value: number) => `calc(${value * scale}px * var(--shrunk, 1))`;
  const scaled = {
    fontSize: length(scaling.fontSize),
    ...(style.lineHeight === undefined ? {} : { lineHeight: length(style.lineHeight) }),
  };
  return { scaling, style: [shrinkable, style, scaled as unknown as TextStyle] };
}

/**
 * As on the phone, a text beside others gives way down to nothing, not to its longest word, and a
 * word too long for its line breaks at a syllable.
 */
const shrinkable = { minWidth: 0, hyphens: 'auto' } as TextStyle;

const SHRINKING_STEP = 0.05;

/** For texts of one line: their height says nothing, since glyphs may stand out of a tight line. */
function shrinkToFit(element: HTMLElement, smallest: number) {
  const text = document.createRange();
  text.selectNodeContents(element);
  // The element's own widths are rounded, and half a pixel too few already costs two letters.
  const overflows = () =>
    text.getBoundingClientRect().width > element.getBoundingClientRect().width + 0.01;
  let shrunk = 1;
  element.style.setProperty('--shrunk', '1');
  while (overflows() && shrunk > smallest) {
    shrunk = Math.max(smallest, shrunk - SHRINKING_STEP);
    element.style.setProperty('--shrunk', String(shrunk));
  }
}

/** The presses that a browser's text lacks: by keyboard, and the moments of touching and leaving. */
function pressHandlers({ onPress, onPressIn, onPressOut }: TextProps) {
  return {
    ...(onPress && {
      onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
        if (event.key === 'Enter') event.currentTarget.click();
      },
    }),
    ...(onPressIn && { onPointerDown: onPressIn }),
    ...(onPressOut && {
      onPointerUp: onPressOut,
      onPointerLeave: onPressOut,
      onPointerCancel: onPressOut,
    }),
  };
}

export const Text: TextComponent = ({ ref, ...props }) => {
  const surrounding = useContext(SurroundingText);
  const { scaling, style } = useScaledStyle(props, surrounding ?? PLAIN);
  const { adjustsFontSizeToFit, minimumFontScale = 0 } = props;

  const shown = useRef<TextRef>(null);
  useImperativeHandle(ref, () => shown.current as TextRef);

  // After every drawing, since any new text or style may need another size.
  useLayoutEffect(() => {
    if (!adjustsFontSizeToFit) return;
    const element = shown.current as unknown as HTMLElement;
    const shrink = () => shrinkToFit(element, Math.max(minimumFontScale, SHRINKING_STEP));
    shrink();
    const resizes = new ResizeObserver(shrink);
    resizes.observe(element);
    return () => resizes.disconnect();
  });

  return (
    <SurroundingText.Provider value={scaling}>
      <PlainText
        role={props.onPress && !props.accessibilityRole ? 'link' : undefined}
        {...props}
        {...pressHandlers(props)}
        ref={shown}
        style={style}
      />
    </SurroundingText.Provider>
  );
};

export const TextInput: TextInputComponent = (props) => {
  const { style } = useScaledStyle(props, PLAIN);
  return <PlainTextInput {...props} style={[style, withItsName, props.multiline && growing]} />;
};

/** A field that is scrolled to brings the name above it into view. */
const withItsName = { scrollMarginTop: '3em' } as unknown as TextStyle;

/** As on the phone, a text of several lines makes room for itself. */
const growing = { fieldSizing: 'content' } as TextStyle;
