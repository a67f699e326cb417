import { control, useServer } from './useServer';

const readMembers = () => control('members');

const STANDINGS = ['active', 'replaced', 'frozen', 'banned'] as const;

/** Who has an account, and with what one signs in as them. */
export function MemberList() {
  const { data: members, reloadAfter } = useServer(readMembers);
  return (
    <section>
      <h2>Members</h2>
      <ul className="members">
        {members?.map(({ phone, standing, startedAs }) => (
          <li key={phone}>
            <strong>{startedAs?.name ?? phone}</strong> {startedAs?.about}
            {startedAs && (
              <p>
                {phone} · PIN {startedAs.pin}
                <br />
                <code>{startedAs.recoveryCode}</code>
              </p>
            )}
            <div className="buttons">
              <label>
                Account{' '}
                <select
                  aria-label={`Account of ${startedAs?.name ?? phone}`}
                  value={standing}
                  onChange={(event) => {
                    const chosen = STANDINGS.find((other) => other === event.target.value);
                    if (chosen) reloadAfter(control('setStanding', phone, chosen));
                  }}
                >
                  {STANDINGS.map((option) => (
                    <option key={option}>{option}</option>
                  ))}
                </select>
              </label>
              <button
                type="button"
                onClick={() => reloadAfter(control('signOutEverywhere', phone))}
              >
                Sign out everywhere
              </button>
              <button type="button" onClick={() => reloadAfter(control('scheduleDeletion', phone))}>
                Schedule deletion
              </button>
            </div>
          </li>
        ))}
      </ul>
    </section>
  );
}
