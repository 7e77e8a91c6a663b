#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/battle/battle_windows.h"

namespace engine_core::pages {

// Whether there are scenes of his to be seen again. In a match of several segments he is a model in each.
bool HasReplays(const in_games::BattleCharacterModel& character);
// "Goals 2   Assists 1"
std::string DeedsOf(const in_games::BattleCharacterModel& character);

// A character with what he did, and whether scenes of his can be seen again.
class InGameStatsScrollItem : public common_ui::ScrollItemBase<in_games::BattleCharacterModel> {
public:
    Link<common_ui::CommonAddressableAssetImage> picture;
    Link<Image> sideImage;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> deedsText;
    Link<OrnTextUI> activityPointText;
    Link<SceneObject> replayMark;

protected:
    void SetDataProtected(const in_games::BattleCharacterRef& character, CancellationToken rxToken) override;
};
class InGameStatsScroll
    : public common_ui::SelectablePoolScrollGridBase<InGameStatsScrollItem, in_games::BattleCharacterModel> {};

// The most active first.
class InGameStatsListModal : public common_ui::ModalBase<InGameStatsListModal> {
public:
    Link<InGameStatsScroll> stats;

protected:
    Task<> OnPreOpen() override;

private:
    Task<> ShowDetail(in_games::BattleCharacterRef character, CancellationToken token);
};

}  // namespace engine_core::pages
