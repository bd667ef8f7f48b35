/**
 * Saving when answers get lost, and when colleagues change the same thing. Which one when:
 *
 * - A record is created: `FirstSave`, so that a retry makes no second one.
 * - A record is changed, and travels whole: `OwnChanges`, so that the rest stays as colleagues have made it.
 * - A form is changed, and each of its fields can travel alone: `FormChanges`.
 * - One thing of a listed record is changed: `readAgain` first, then send it whole.
 * - A record is removed: `removeOnce`; duplicated: `duplicateOnce`.
 * - Anything else that must not happen twice: `sendOrFind`, or `mayHaveActed` to tell a refusal from a doubt.
 *
 * A plain refusal has changed nothing; only after a doubtful answer is anything looked for.
 */
export { duplicateOnce } from './duplicate-once';
export { mayHaveActed, sendOrFind } from './doubt';
export { FirstSave } from './first-save';
export { findChanges, FormChanges } from './form-changes';
export { OwnChanges, readAgain } from './own-changes';
export { removeOnce } from './remove-once';
