#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/badges/label_badge_ui.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/matches/match_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/points.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::RewardBoosts;
using common_data::UserPlainCharacterData;

namespace {

struct PointBoost {
    int64_t pointMId = 0;
    int64_t rate = 0;  // in hundredths of a percent
};
struct CharacterBoost {
    Ref<UserPlainCharacterData> character;
    List<PointBoost> points;
    bool isInTeam = true;
};

List<PointBoost> PointsOf(const std::map<int64_t, int64_t>& rates) {
    auto points = List<PointBoost>::Empty();
    for (const auto& [point, rate] : rates) points.Add({point, rate});
    return points;
}

// Without a team everybody counts as in it.
List<CharacterBoost> CharactersOf(const RewardBoosts::Rates& boosts, const List<int64_t>& team = {}) {
    auto characters = List<CharacterBoost>::Empty();
    for (const auto& [id, rates] : boosts) {
        if (!UserPlainCharacterData::CanWrap(id)) continue;
        characters.Add({.character = UserPlainCharacterData::CreateUnobtainedData(id),
                        .points = PointsOf(rates),
                        .isInTeam = team.IsAbsent() || team.Contains(id)});
    }
    return characters;
}

}  // namespace

// A point, with how much more of it there is.
class RewardBoostScrollItem : public ScrollItemBase<PointBoost> {
protected:
    void SetDataProtected(const PointBoost& boost, CancellationToken rxToken) override {
        const auto& texts = Texts().ParamUnitAndFormat();
        percentText->SetText(Format(texts.BoostPerFormat(), boost.rate / 100));
        if (nameText) {
            auto point = master_data::PointMasterObject::FindRow(boost.pointMId);
            nameText->SetText(point ? common_data::ServerText(point->name) : "");
        }
        Detach(icon->LoadAndSettingViewAsync({.type = common_data::RewardType::Point, .targetMId = boost.pointMId},
                                             std::move(rxToken)));
    }

private:
    Link<RewardIconUI> icon;
    // Where there is room for it.
    Maybe<OrnTextUI> nameText;
    Link<OrnTextUI> percentText;
};
COMPONENT(RewardBoostScrollItem, icon, nameText, percentText)

class RewardBoostScroll : public SelectablePoolScrollGridBase<RewardBoostScrollItem, PointBoost> {};
COMPONENT(RewardBoostScroll)
class RewardBoostPointList : public SelectableUnPoolListUIBase<RewardBoostScrollItem, PointBoost> {};
COMPONENT(RewardBoostPointList)

class RewardBoostsByCharacterScrollItem : public ScrollItemBase<CharacterBoost> {
protected:
    void SetDataProtected(const CharacterBoost& boost, CancellationToken rxToken) override {
        const auto& owned = User().PlainCharacterDataTable();
        bool isOwned = bool(owned.FindCard(boost.character->CharacterMId()));
        notEarnedBadge->SetLabelBadge(isOwned ? List<LabelBadgeType>::Empty()
                                              : List<LabelBadgeType>{LabelBadgeType::NotEarned});
        notAssignedObject->SetActive(isOwned && !boost.isInTeam);
        icon->SetGrayOut(!isOwned || !boost.isInTeam);
        nameText->SetText(boost.character->Name());
        points->SetItemDataList(boost.points);
        Detach(icon->SetDataAsync(boost.character->CharacterData(), std::move(rxToken)));
    }

private:
    Link<PlainCharacterIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<LabelBadgeUI> notEarnedBadge;
    Link<SceneObject> notAssignedObject;
    Link<RewardBoostPointList> points;
};
COMPONENT(RewardBoostsByCharacterScrollItem, icon, nameText, notEarnedBadge, notAssignedObject, points)

class RewardBoostsByCharacterScroll
    : public SelectablePoolScrollGridBase<RewardBoostsByCharacterScrollItem, CharacterBoost> {};
COMPONENT(RewardBoostsByCharacterScroll)

namespace {

Task<int64_t> ShowCharacter(const CharacterBoost& boost, CancellationToken token) {
    return Open<UserPlainCharacterDetailModal>({.pages = boost.character}, std::move(token));
}

}  // namespace

class RewardBoostListModal : public ModalBase<RewardBoostListModal> {
protected:
    Task<> OnPreOpen() override {
        characters->SetItemDataList(CharactersOf(Arguments().boosts));
        OnTap(characters, ShowCharacter);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<RewardBoostsByCharacterScroll> characters;
    Link<CommonButton> closeButton;
};
COMPONENT(RewardBoostListModal, characters, closeButton)

class RewardBoostDetailModal : public ModalBase<RewardBoostDetailModal> {
protected:
    Task<> OnPreOpen() override {
        characters->SetItemDataList(CharactersOf(Arguments().boosts, Arguments().characterMIds));
        teamBoosts->SetItemDataList(PointsOf(TeamRates()));
        OnTap(characters, ShowCharacter);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    std::map<int64_t, int64_t> TeamRates() const {
        std::map<int64_t, int64_t> sums;
        for (const auto& [character, rates] : Arguments().boosts) {
            if (!Arguments().characterMIds.Contains(character)) continue;
            for (const auto& [point, rate] : rates) sums[point] += rate;
        }
        return sums;
    }

    Link<RewardBoostsByCharacterScroll> characters;
    Link<RewardBoostScroll> teamBoosts;
    Link<CommonButton> closeButton;
};
COMPONENT(RewardBoostDetailModal, characters, teamBoosts, closeButton)

}  // namespace engine_core::common_ui
