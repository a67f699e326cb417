/*
 * Shows the server's configuration and changes it through control calls. Each change goes through
 * `reloadAfter`, which waits for the call and then reads the configuration again, so the feature
 * lists show what the server holds and not merely what was picked.
 */
import { MODULE_KEYS } from '../../src/frame/config/moduleKeys';
import { CONSENT_KINDS } from '../account/records';
import { control, useServer } from './useServer';

/**
 * Kept outside the component so that it stays the same function: `useServer` has the reader among
 * its dependencies, and a new one at each render would make it load and render again without end.
 */
const readConfig = () => control('config');

/**
 * A feature that `config.modules` lacks shows as “left out”. The picked text goes through
 * `JSON.parse`, so “null” reaches the server as null and “false” as a boolean, not as strings.
 */
export function ServerSettings() {
  const { data: config, reloadAfter } = useServer(readConfig);
  if (!config) return null;
  return (
    <section>
      <h2>Server</h2>
      <p>The app asks for versions and features when it starts, and later every few minutes.</p>
      <div className="settings">
        <Version
          label="Oldest supported version"
          value={config.min_app_version}
          onChange={(min) => reloadAfter(control('setVersions', { min }))}
        />
        <Version
          label="Newest version"
          value={config.latest_app_version}
          onChange={(latest) => reloadAfter(control('setVersions', { latest }))}
        />
      </div>
      <div className="buttons">
        <button type="button" onClick={() => reloadAfter(control('expireAccessTokens'))}>
          Expire access tokens
        </button>
        {CONSENT_KINDS.map((kind) => (
          <button
            key={kind}
            type="button"
            onClick={() => reloadAfter(control('raiseConsent', kind))}
          >
            New version of “{kind}”
          </button>
        ))}
      </div>
      <details>
        <summary>Features</summary>
        <div className="settings">
          {MODULE_KEYS.map((module) => (
            <label key={module}>
              {module}
              <select
                value={String(config.modules[module] ?? null)}
                onChange={(event) =>
                  reloadAfter(control('setModules', { [module]: JSON.parse(event.target.value) }))
                }
              >
                <option value="true">on</option>
                <option value="false">off</option>
                <option value="null">left out</option>
              </select>
            </label>
          ))}
        </div>
      </details>
    </section>
  );
}

interface VersionProps {
  label: string;
  value: string;
  onChange: (value: string) => void;
}

/**
 * Typing stays in the field and is sent when the focus leaves it, even if the text is the same as
 * before. A value loaded later doesn't replace the text, as `defaultValue` counts only when the
 * field first appears.
 */
function Version({ label, value, onChange }: VersionProps) {
  return (
    <label>
      {label}
      <input defaultValue={value} onBlur={(event) => onChange(event.target.value)} />
    </label>
  );
}
