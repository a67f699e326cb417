import { showAlert } from '@/frame/kit/alerts';
import { pl } from '@/text/pl';

/** The change is saved, but the phone doesn't ring accordingly yet. */
export const showRepairAlert = () => showAlert(pl.reminders.repair.title, pl.reminders.repair.body);
