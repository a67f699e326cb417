/*
 * Asks for the kind of target first and then for the details that kind needs: a fellowship, a
 * region or a group, while a global one needs none. Switching the scope sends only the scope, so
 * details picked under another one stay in the form. They do no harm, because targetOf in
 * announcementForm reads only the fields of the scope in force.
 */
import { Choice } from '@/admin/kit/Choice';
import type { FieldErrors } from '@/api/reply';
import { pl } from '@/text/pl';
import type { TargetOptions } from '../records/managed';
import type { Scope } from '../records/vocabulary';
import type { AnnouncementForm } from './announcementForm';
import { GroupPicker } from './GroupPicker';

const texts = pl.announcements.editor;

interface TargetFieldsProps {
  options: TargetOptions;
  scopes: readonly Scope[];
  form: AnnouncementForm;
  onChange: (changes: Partial<AnnouncementForm>) => void;
  /**
   * The fellowship key serves two inputs, the fellowship itself and the one that narrows a region,
   * because the request sends both under that name.
   */
  errors: FieldErrors;
  disabled: boolean;
}

/** Where a new announcement is to stand, out of what its author may choose. */
export function TargetFields(props: TargetFieldsProps) {
  const { options, scopes, form, onChange, errors, disabled } = props;
  return (
    <>
      <Choice
        label={texts.target}
        options={scopes.map((value) => ({ value, label: pl.announcements.admin.scopes[value] }))}
        value={form.scope}
        onChange={(scope) => onChange({ scope })}
        errors={errors.scope}
        disabled={disabled}
      />
      {form.scope === 'fellowship' && (
        <Choice
          label={texts.fellowship}
          options={options.fellowships.map(({ code, name }) => ({ value: code, label: name }))}
          value={form.fellowship}
          onChange={(fellowship) => onChange({ fellowship })}
          errors={errors.fellowship}
          disabled={disabled}
        />
      )}
      {form.scope === 'region' && <RegionFields {...props} />}
      {form.scope === 'group' && (
        <GroupPicker
          groupId={form.groupId}
          onChange={({ id, name }) => onChange({ groupId: id, groupName: name })}
          errors={errors.group_id}
          disabled={disabled}
        />
      )}
    </>
  );
}

/**
 * Region first, then the fellowship within it. The second choice appears only when the chosen
 * region has something to offer there.
 */
function RegionFields({ options, form, onChange, errors, disabled }: TargetFieldsProps) {
  // Undefined until a region is chosen, or if the form's code isn't among the options; narrower is
  // then empty and the second choice stays hidden.
  const chosen = options.regions.find(({ code }) => code === form.region);
  const narrower = chosen ? fellowshipsOf(chosen) : [];
  // Region and fellowship go out in a single change, since a fellowship picked for the old region
  // may not be on offer in the new one.
  const choose = (code: string) => {
    const region = options.regions.find((one) => one.code === code);
    // The first entry becomes the preset. For a region with without_fellowship that is the region
    // as a whole; for one that offers only AA and AH it is AA, so an author without the right to
    // the whole region doesn't start on a target they can't use.
    const [first] = region ? fellowshipsOf(region) : [];
    onChange({ region: code, regionFellowship: first?.value ?? '' });
  };
  return (
    <>
      <Choice
        label={texts.region}
        options={options.regions.map(({ code, name }) => ({ value: code, label: name }))}
        value={form.region}
        onChange={choose}
        errors={errors.region}
        disabled={disabled}
      />
      {narrower.length > 0 && (
        <Choice
          label={texts.regionFellowship}
          options={narrower}
          value={form.regionFellowship}
          onChange={(regionFellowship) => onChange({ regionFellowship })}
          errors={errors.fellowship}
          disabled={disabled}
        />
      )}
    </>
  );
}

/** The region as a whole comes first, for whoever may publish for all of it. */
const fellowshipsOf = ({ without_fellowship, fellowships }: TargetOptions['regions'][number]) => [
  ...(without_fellowship ? [{ value: '', label: texts.regionNoFellowship }] : []),
  ...fellowships.map((code) => ({ value: code, label: code })),
];
