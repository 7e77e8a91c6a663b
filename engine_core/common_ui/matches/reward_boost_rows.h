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
// A character or scene card that increases some rewards when he is in the team.
struct CardBoost {
    Ref<common_data::UserPlainCharacterData> character;
    Ref<common_data::UserSceneCardData> sceneCard;
    List<PointBoost> points = List<PointBoost>::Empty();
    bool isInTeam = true;
    std::string note;  // beside the rates, for example where they count

    // No value if the tables don't have the card, or if it is of another kind.
    static Optional<CardBoost> Of(int64_t cardMId, List<PointBoost> points, bool isInTeam = true);
};

// A kind of point, and by how much it is increased.
class RewardBoostScrollItem : public ScrollItemBase<PointBoost> {
protected:
    void SetDataProtected(const PointBoost& boost, CancellationToken rxToken) override;

private:
    Link<RewardIconUI> icon;
    // The name of the point, for layouts with enough room.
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
    Link<OrnTextUI> nameText;
    Link<LabelBadgeUI> notEarnedBadge;
    Link<SceneObject> notAssignedObject;
    Link<RewardBoostPointList> points;
    Link<OrnTextUI> noteText;
};
class RewardBoostsByCharacterScroll
    : public SelectablePoolScrollGridBase<RewardBoostsByCharacterScrollItem, CardBoost> {};

// Shows the details of the card.
Task<> ShowBoostedCard(CardBoost boost, CancellationToken token);

}  // namespace engine_core::common_ui
