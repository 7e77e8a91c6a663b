#include "engine_core/pages/rankings/ranking_filter.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/master_data/account/profile_extensions.h"
#include "engine_core/master_data/characters/parents.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/number.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::PlainCharacterMasterWrapData;
using common_data::RankingData;
using common_data::ServerText;
using master_data::UserProfileExtensionType;
using Setting = master_data::UserRankingSettingMasterValueObject;

COMPONENT(RankingFilter, choice)

namespace {

// The player's own entry in his profile, for example his country; 0 if he hasn't made one.
int64_t OptionOf(const networking::UserProfileUserStatus& player, int64_t extensionMId) {
    const auto* own = player.profileExtensionList.Find(
        &networking::UserProfileUserStatusExtension::mUserProfileExtensionId, extensionMId);
    return own ? ParseInteger(own->value).ValueOr(0) : 0;
}

}  // namespace

void RankingFilter::Offer(const RankingData& ranking, const networking::UserProfileUserStatus& player) {
    int64_t option = OptionOf(player, ranking.SplitId());
    if (split == ranking.Split() && splitId == ranking.SplitId() && ownOption == option) return;
    split = ranking.Split();
    splitId = ranking.SplitId();
    ownOption = option;
    ownPart = Everybody;
    bool isOfCharacters = split == Setting::Character || split == Setting::ParentCharacter;
    Choices choices = isOfCharacters ? Characters(split == Setting::ParentCharacter) : PartsOfWorld();
    hasChoices = !choices.IsEmpty();
    choice->Owner().SetActive(hasChoices);
    choice->Offer(std::move(choices));
}

// Countries or regions, that of the player first.
RankingFilter::Choices RankingFilter::PartsOfWorld() {
    auto type = UserProfileExtensionType(splitId);
    auto choices = Choices::Empty();
    auto add = [&](const auto& row, bool isOwn) {
        if (isOwn) ownPart = row->index;
        choices.Insert(isOwn ? 0 : choices.size(), {row->index, ServerText(row->label)});
    };
    if (split == Setting::ProfileExtensionGrouping) {
        for (const auto& group : Tables().UserProfileExtensionOptionGroupingMaster().FindGroups(type)) {
            add(group, group->includingOptionIndexList.Contains(ownOption));
        }
    } else {
        for (const auto& option : Tables().UserProfileExtensionOptionMaster().FindOptions(type)) {
            add(option, option->index == ownOption);
        }
    }
    return choices;
}

RankingFilter::Choices RankingFilter::Characters(bool areParents) {
    auto parents = Tables().CharaParentMaster().FindAll([](const auto& row) { return row.isPlayable; });
    std::ranges::stable_sort(parents, {}, [](const auto& row) { return row->sortNumber; });
    auto choices = Choices::Empty();
    for (const auto& parent : parents) {
        if (areParents) {
            choices.Add({parent->parentMCharaId, ServerText(parent->name)});
            continue;
        }
        List<int64_t> characters = parent->mCharaIdList;
        characters.Sort();
        for (int64_t id : characters) {
            if (auto character = PlainCharacterMasterWrapData::TryCreate(id)) choices.Add({id, character->FullName()});
        }
    }
    return choices;
}

bool RankingFilter::HasOwn(const networking::UserRankingUser& list) const {
    int64_t chosen = Chosen();
    if (chosen == Everybody) return true;
    if (split == Setting::Character) return chosen == list.myChara.mCharaId;
    if (split != Setting::ParentCharacter) return chosen == ownPart;
    auto character = PlainCharacterMasterWrapData::TryCreate(list.myChara.mCharaId);
    return character && chosen == character->ParentMId();
}

}  // namespace engine_core::pages
