#include "engine_core/common_data/guilds/guild_texts.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/localizations/supported_language.h"
#include "engine_core/master_data/config.h"
#include "engine_core/master_data/guilds/colosseum_events.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/text.h"

namespace engine_core::common_data {

using namespace master_data;

namespace {

template <class Row>
std::string NameOfRow(const Ref<const Row>& row) {
    return row ? ServerText(row->name) : Texts().CommonNoun().NoneConditions();
}

std::string Choose(int64_t number, std::string first, std::string second) {
    if (number == 1) return first;
    return number == 2 ? second : Texts().CommonNoun().NoneConditions();
}

}  // namespace

std::string GuildRankName(int64_t guildRankMId) {
    return NameOfRow(GuildRankMasterObject::FindRow(guildRankMId));
}

std::string ActivityPolicyName(int64_t playStyleMId) {
    return NameOfRow(GuildPlayStyleMasterObject::FindRow(playStyleMId));
}

std::string MatchPolicyName(GuildMatchPolicy policy) {
    const auto& texts = Texts().CommonNoun();
    switch (policy) {
        case GuildMatchPolicy::Positive: return texts.MatchPolicyPositive();
        case GuildMatchPolicy::One: return texts.MatchPolicyOne();
        case GuildMatchPolicy::Private: return texts.MatchPolicyPrivate();
        case GuildMatchPolicy::None: break;
    }
    return texts.NoneConditions();
}

std::string RecruitmentText(int64_t recruitmentStatus) {
    return Choose(recruitmentStatus, Texts().CommonNoun().Recruiting(), Texts().CommonNoun().RecruitmentStopped());
}

std::string ApprovalText(int64_t isAutoEnrollment) {
    const auto& texts = Texts().CommonNoun();
    return Choose(isAutoEnrollment, texts.AutomaticAuthentication(), texts.ManualAuthentication());
}

std::string MemberCountText(int64_t count) {
    return Texts().ParamUnitAndFormat().FormatFraction(count, Tables().ConfigMaster().FindGuildMemberCountMax());
}

std::string GuildLanguageName(const std::string& code) {
    const auto& languages = Texts().AvailableLocalizationData();
    const auto* known = languages.Find([&](const auto& each) { return NameOf(each.language) == code; });
    return known ? known->displayName : Texts().CommonNoun().SupportedLanguageNone();
}

std::string HabitsText(List<std::string> habits) {
    const auto& texts = Texts().CommonNoun();
    habits.RemoveAll([&](const std::string& habit) {
        return habit == texts.NoneConditions() || habit == texts.SupportedLanguageNone();
    });
    return habits.IsEmpty() ? texts.NoneConditions() : Join(habits, " · ");
}

std::string GradeName(int64_t gradeGroupMId, int64_t gradeNumber) {
    auto grade = Tables().ColosseumGradeMaster().FindGrade(gradeGroupMId, gradeNumber);
    return grade ? ServerText(grade->name) : "";
}

}  // namespace engine_core::common_data
