#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/pages/battle/battle_windows.h"

namespace engine_core::pages {

class InGameSelectReplaySceneScrollItem : public common_ui::ScrollItemBase<in_games::DigestLog> {
public:
    Link<OrnTextUI> sceneTitleText;
    Link<OrnTextUI> methodText;
    // Who did it, and against whom or with whose help.
    Link<common_ui::CommonAddressableAssetImage> mainPicture;
    Link<common_ui::CommonAddressableAssetImage> secondPicture;
    Link<OrnTextUI> charactersText;

protected:
    void SetDataProtected(const Ref<in_games::DigestLog>& replay, CancellationToken rxToken) override;
};
class InGameSelectReplaySceneScroll
    : public common_ui::SelectablePoolScrollGridBase<InGameSelectReplaySceneScrollItem, in_games::DigestLog> {};

class InGameSelectReplaySceneModal : public common_ui::ModalBase<InGameSelectReplaySceneModal> {
public:
    Link<OrnTextUI> titleText;
    Link<InGameSelectReplaySceneScroll> scenes;

protected:
    Task<> OnPreOpen() override;
};

}  // namespace engine_core::pages
