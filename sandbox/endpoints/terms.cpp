#include "engine_core/networking/endpoints/terms.h"

#include "platform/device/json_files.h"
#include "sandbox/call.h"

using namespace sandbox;

namespace {

struct Terms {
    LocalText serviceTerms;
    LocalText privacyPolicy;
    LocalText paymentLaw;
    LocalText transactionLaw;
    LocalText licence;
};
RECORD(Terms, serviceTerms, privacyPolicy, paymentLaw, transactionLaw, licence)

Terms ReadTerms() {
    return platform::ReadJsonFile<Terms>("sandbox/world/terms.json");
}

}  // namespace

ANSWER_TO_ANYONE(TermsGetTerms) {
    Terms terms = ReadTerms();
    reply.hasAgreed = call.player && call.player->Get<Profile>().user.isTermsAgreed;
    reply.serviceTerms = call.In(terms.serviceTerms);
    reply.privacyPolicy = call.In(terms.privacyPolicy);
    reply.paymentLaw = call.In(terms.paymentLaw);
}

ANSWER(TermsAgreeToTerms) {
    call.player->Edit<Profile>().user.isTermsAgreed = true;
}

ANSWER_TO_ANYONE(TermsGetLicence) {
    reply.licence = call.In(ReadTerms().licence);
}

ANSWER_TO_ANYONE(TermsGetPaymentLaw) {
    reply.paymentLaw = call.In(ReadTerms().paymentLaw);
}

ANSWER_TO_ANYONE(TermsGetTransactionLaw) {
    reply.transactionLaw = call.In(ReadTerms().transactionLaw);
}
