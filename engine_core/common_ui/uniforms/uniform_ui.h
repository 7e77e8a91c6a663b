#pragma once

#include "engine_core/common_data/decks/user_deck_skin_data.h"
#include "engine_core/common_ui/images/cancellable_image_base.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::skeletons {
class CharacterModelRenderer;
}

namespace engine_core::common_ui {

// Whether the kit is shown on a mannequin or on a character.
ENUM(UniformDisplayType, D3, SD)
inline UniformDisplayType Other(UniformDisplayType type) {
    return type == UniformDisplayType::D3 ? UniformDisplayType::SD : UniformDisplayType::D3;
}

class UniformIconUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(Ref<common_data::DeckSkinMasterWrapData> uniform, CancellationToken token);
    // The small picture with which kits are listed for a choice.
    Task<bool> SetDataAsync(Ref<common_data::DeckSkinMasterWrapData> uniform, UniformDisplayType type,
                            CancellationToken token);
};
class UniformPreviewMainUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(Ref<common_data::DeckSkinMasterWrapData> uniform, CancellationToken token);
};

// Shows a kit in full size.
class UniformPreviewUI : public Component {
public:
    Task<> SetDataAsync(Ref<common_data::DeckSkinMasterWrapData> uniform, CancellationToken token);
    void SetDisplayType(UniformDisplayType type);

private:
    Link<UniformPreviewMainUI> realCharaUI;
    Link<skeletons::CharacterModelRenderer> characterModelRenderer;
};

// A kit in the list from which the player chooses.
class UniformScrollItem : public ScrollItemBase<common_data::DeckSkinMasterWrapData> {
public:
    Link<UniformIconUI> iconUI;
    Link<OrnTextUI> nameText;
    // A mark for kits that the player hasn't looked at yet.
    Link<SceneObject> notificationBadge;
    // A mark for the kit that the team wears now.
    Link<SceneObject> applyIcon;

protected:
    void SetDataProtected(const Ref<common_data::DeckSkinMasterWrapData>& uniform, CancellationToken rxToken) override;
};
class UniformScroll : public SelectablePoolScrollGridBase<UniformScrollItem, common_data::DeckSkinMasterWrapData> {
public:
    // Marks the kit that is worn. Takes effect when the list is filled the next time.
    void SetWorn(int64_t uniformMId) { wornMId = uniformMId; }
    int64_t WornMId() const { return wornMId; }
    void SetDisplayType(UniformDisplayType type);
    UniformDisplayType DisplayType() const { return displayType; }

private:
    int64_t wornMId = 0;
    UniformDisplayType displayType = {};
};

struct UniformDetailModalArgs {
    Ref<common_data::DeckSkinMasterWrapData> data;
};
WINDOW(UniformDetail, UniformDetailModalArgs)

class UniformDetailModal : public ModalBase<UniformDetailModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<UniformPreviewUI> previewUI;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> descriptionText;
    Link<CommonButton> closeButton;
};

}  // namespace engine_core::common_ui
