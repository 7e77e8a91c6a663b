#pragma once

#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"

namespace engine_core::common_ui {

class AssistEquipmentIconMainUI : public CancellableImageBase {
public:
    Task<bool> SetDataAsync(int64_t assistEquipmentMId, CancellationToken token);
};

// The icon of a kind of equipment.
class AssistEquipmentIconUI : public Component {
public:
    Link<AssistEquipmentIconMainUI> mainUI;
    Link<PlainCharacterIconFrameUI> frameUI;
    Link<CharacterStatusTypeBadgeUI> statusTypeBadgeUI;

    // False if a picture is missing.
    Task<bool> SetDataAsync(const common_data::AssistEquipmentMasterWrapData& data, CancellationToken token);
};

// The icon of a piece of equipment that belongs to somebody. It updates itself when the piece is locked or unlocked.
class UserAssistEquipmentIconUI : public Component {
public:
    Link<AssistEquipmentIconUI> iconUI;
    Link<SceneObject> lockedBadge;

    Task<bool> SetDataAsync(Ref<common_data::UserAssistEquipmentData> data, CancellationToken token);
};

}  // namespace engine_core::common_ui
