#pragma once

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_ui/badges/label_badge_ui.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"

namespace engine_core::common_ui {

struct PointBoost {
    int64_t pointMId = 0;
    int64_t rate = 0;  // in hundredths of a percent
};
// A character or a scene card that brings more of some points if he is in the team.
struct CardBoost {
    Ref<common_data::UserPlainCharacterData> character;
    Ref<common_data::UserSceneCardData> sceneCard;
    List<PointBoost> points = List<PointBoost>::Empty();
    bool isInTeam = true;

    // No value for a card that the tables don't have, and for other kinds of cards.
    static Optional<CardBoost> Of(int64_t cardMId, List<PointBoost> points, bool isInTeam = true);
};

// A point, with how much more of it there is.
class RewardBoostScrollItem : public ScrollItemBase<PointBoost> {
protected:
    void SetDataProtected(const PointBoost& boost, CancellationToken rxToken) override;

private:
    Link<RewardIconUI> icon;
    // Only layouts with room for it have a name.
    Maybe<OrnTextUI> nameText;
    Link<OrnTextUI> percentText;
};
class RewardBoostScroll : public SelectablePoolScrollGridBase<RewardBoostScrollItem, PointBoost> {};
class RewardBoostPointList : public SelectableUnPoolListUIBase<RewardBoostScrollItem, PointBoost> {};

class RewardBoostsByCharacterScrollItem : public ScrollItemBase<CardBoost> {
protected:
    void SetDataProtected(const CardBoost& boost, CancellationToken rxToken) override;

private:
    Link<PlainCharacterIconUI> icon;
    Link<SceneCardIconUI> sceneCardIcon;
    Link<SceneObject> notEarnedShade;
    Link<OrnTextUI> nameText;
    Link<LabelBadgeUI> notEarnedBadge;
    Link<SceneObject> notAssignedObject;
    Link<RewardBoostPointList> points;
};
class RewardBoostsByCharacterScroll
    : public SelectablePoolScrollGridBase<RewardBoostsByCharacterScrollItem, CardBoost> {};

// Shows the details of the card.
Task<> ShowBoostedCard(CardBoost boost, CancellationToken token);

}  // namespace engine_core::common_ui
