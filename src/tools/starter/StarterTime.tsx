import { useState } from 'react';
import { readTime, TimeFields, typedTime } from '@/reminders/editor/TimeFields';
import { pl } from '@/text/pl';

interface StarterTimeProps {
  hour: number;
  minute: number;
  onChange: (time: { hour: number; minute: number }) => void;
}

/** Keeps the text as it is typed; the form only learns what it means. */
export function StarterTime({ hour, minute, onChange }: StarterTimeProps) {
  const [typed, setTyped] = useState(() => typedTime(hour, minute));
  return (
    <TimeFields
      labels={pl.starter}
      value={typed}
      onChange={(time) => {
        setTyped(time);
        onChange(readTime(time));
      }}
    />
  );
}
