import { type CSSProperties, useLayoutEffect, useRef } from 'react';
import type { CoverComponent } from './Cover.contract';

/** A modal dialog lies above all that was opened before it, and makes everything else inert. */
export const Cover: CoverComponent = ({ title, color, children }) => {
  const dialog = useRef<HTMLDialogElement>(null);
  // Before the browser paints the frame in which the app would show.
  useLayoutEffect(() => {
    const cover = dialog.current;
    // Neither Escape nor a gesture closes it.
    cover?.setAttribute('closedby', 'none');
    cover?.showModal();
    return () => cover?.close();
  }, []);
  return (
    <dialog
      ref={dialog}
      aria-label={title}
      style={{ ...wholeWindow, backgroundColor: color }}
      // For browsers that don't know "closedby".
      onCancel={(event) => event.preventDefault()}
    >
      {children}
    </dialog>
  );
};

const wholeWindow: CSSProperties = {
  display: 'flex',
  boxSizing: 'border-box',
  width: '100%',
  height: '100%',
  maxWidth: 'none',
  maxHeight: 'none',
  padding: 0,
  border: 0,
  // Browsers give it the focus, and would frame the whole window.
  outline: 'none',
};
