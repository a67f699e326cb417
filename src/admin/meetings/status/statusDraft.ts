import type { StatusForm } from '../forms/statusForm';
import type { PanelGroup } from '../records/editorState';

/** What the member has chosen, over the group as it was when they began. */
export interface StatusDraft {
  form: StatusForm;
  base: PanelGroup;
}
