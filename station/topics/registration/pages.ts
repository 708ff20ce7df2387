/*
 * Serves the registration pages. The handler first matches the request to an applicant by the
 * cookie and the uid in the address. A POST then runs the action named in its body, and other
 * methods get the form of the step that is owed, both working from the same visit.
 */
import { answerForm, formPage, type FormParts } from '@/station/plumbing/formPage';
import { sendPage } from '@/station/plumbing/http';
import type { Route } from '@/station/plumbing/topic';
import { accountForm, payForm, payResult, signInForm } from './accountForms';
import { actions, type Visit } from './actions';
import type { Applicant, Step } from './applicants';
import { rememberApplicant, rememberedApplicant } from './session';
import { basicForm, fitmentForm, reviewNotice } from './shopForms';

const forms: Record<Step, (address: URL, applicant: Applicant) => FormParts> = {
  pay: payForm,
  userBaseInfo: basicForm,
  firstAudit: reviewNotice,
  decorationInfo: fitmentForm,
  endAudit: reviewNotice,
};

/** Whichever step the address names, an applicant sees the one that is owed. */
function partsOf(page: string, { address, applicant }: Visit) {
  // Comes before the check for an applicant, so this page is the same with or without a session.
  if (page === 'index') return accountForm(address);
  if (!applicant) return signInForm();
  return page === 'paySuccess' ? payResult(address, applicant) : forms[applicant.toPage](address, applicant);
}

const answer =
  (page: string): Route =>
  (platform, address, message, response) => {
    // The address proves nothing, but it tells when the session is that of an earlier applicant on this phone.
    const uid = address.searchParams.get('uid');
    const remembered = rememberedApplicant(platform, message);
    // A cookie for 1006 with uid=1005 counts as nobody. Without a uid, the cookie is enough only
    // on paySuccess.
    const isMeant = uid ? uid === String(remembered?.id) : page === 'paySuccess';
    const visit: Visit = {
      address,
      applicant: isMeant ? remembered : undefined,
      // Sets a header, so an action must call it before the response is sent.
      remember: stationId => rememberApplicant(platform, stationId, response),
    };
    if (message.method !== 'POST') return sendPage(response, formPage(address, partsOf(page, visit)));
    const names = Object.keys(actions) as (keyof typeof actions)[];
    return answerForm(platform, address, message, response, request =>
      actions[request.choice('action', ...names)](request, visit),
    );
  };

export const registrationPages = Object.fromEntries(
  ['index', 'pay', 'paySuccess', 'basic', 'fitment', 'review'].map(page => [`/h5/register/${page}.html`, answer(page)]),
);
