/** Where the administration of workshops is. */

export const LIST_HREF = '/account/admin/workshops';

/**
 * `as const` keeps the exact path in the type, where a plain template would widen to string.
 */
export const NEW_WORKSHOP_HREF = `${LIST_HREF}/new` as const;

export const editorHref = (workshopId: number) => `${LIST_HREF}/${workshopId}` as const;

export const previewHref = (workshopId: number) => `${editorHref(workshopId)}/preview` as const;
