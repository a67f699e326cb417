import { useState } from 'react';
import { control } from './useServer';

/** What the member would show to an admin, for whoever plays the admin in the app. */
export function AdminCode({ phone }: { phone: string }) {
  const [code, setCode] = useState('');
  const issue = async () => setCode(await control('issueHandleCode', phone));
  return (
    <>
      <button type="button" onClick={issue}>
        New code for admins
      </button>
      {code && <output>{code}</output>}
    </>
  );
}
