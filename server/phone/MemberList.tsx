/*
 * Lists the members that the server knows, with buttons that sign in as them or change their
 * accounts. Signing in writes what the server answers into localStorage and then calls onSignedIn.
 * The account actions go through reloadAfter, which comes from the same useServer call as the
 * list.
 */
import { AdminCode } from './AdminCode';
import { control, useServer } from './useServer';

/**
 * Defined outside the component, so that useServer is given the same function on every render.
 */
const readMembers = () => control('members');

/**
 * "as const" keeps the four words as literal types, which the search in the select below relies
 * on.
 */
const STANDINGS = ['active', 'replaced', 'frozen', 'banned'] as const;

interface MemberListProps {
  /**
   * Called only after the sign-in has been stored.
   */
  onSignedIn: () => void;
}

/** Who has an account, and with what one signs in as them. */
export function MemberList({ onSignedIn }: MemberListProps) {
  const { data: members, reloadAfter } = useServer(readMembers);
  // The entry has to be in localStorage before onSignedIn restarts the app, or the new run would
  // start without it. If the request fails, neither step happens.
  const signIn = async (phone: string) => {
    const { name, value } = await control('signIn', phone);
    localStorage.setItem(name, value);
    onSignedIn();
  };
  return (
    <section>
      <h2>Members</h2>
      <ul className="members">
        {members?.map(({ phone, standing, startedAs }) => (
          <li key={phone}>
            <div className="member">
              <span>
                <strong>{startedAs?.name ?? phone}</strong> {startedAs?.about}
              </span>
              <button type="button" onClick={() => signIn(phone)}>
                Sign in
              </button>
            </div>
            <details>
              <summary>{startedAs ? `${phone} · PIN ${startedAs.pin}` : 'Account'}</summary>
              {startedAs && <code>{startedAs.recoveryCode}</code>}
              <div className="buttons">
                <label>
                  Account{' '}
                  <select
                    aria-label={`Account of ${startedAs?.name ?? phone}`}
                    value={standing}
                    onChange={(event) => {
                      // The event gives a plain string. Finding it among STANDINGS narrows it to
                      // one of the four words, and anything else sends nothing.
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
                <button
                  type="button"
                  onClick={() => reloadAfter(control('scheduleDeletion', phone))}
                >
                  Schedule deletion
                </button>
                <AdminCode phone={phone} />
              </div>
            </details>
          </li>
        ))}
      </ul>
    </section>
  );
}
