#pragma once

#include "engine_core/engine_core.h"
#include "platform/record.h"

namespace engine_core::networking {
struct AppAPIResponseBase;
}

namespace engine_core::common_data {

// Contents that stay locked until the server opens them. The values are the server's own numbers for them.
ENUM_OF(int64_t, LockTargetContentType, None = -1, Guild = 200001, GvG = 210101, PvP = 310001,
        TrainingDeckSceneCardSlot1 = 421001, TrainingDeckSceneCardSlot2 = 421002, TrainingDeckSceneCardSlot3 = 421003,
        TrainingDeckAssistEquipmentSlots = 441001, PvEDeckSubCaptainSlot1 = 461001, PvEDeckSubCaptainSlot2 = 461002,
        PvEDeckSubCaptainSlot3 = 461003, PvEDeckSubCaptainSlot4 = 461004, PvEDeckSubCaptainSlot5 = 461005,
        LinkSkillCollection = 510001, LinkSkillTraining = 510002, LinkSkillBattle = 510003, DeckEnhancement = 710001,
        ChatSendMessage = 990001)

// Tells how a locked content opens, in the player's language. Empty if the tables don't say so.
std::string UnlockConditionOf(LockTargetContentType type);
// The same, followed by the strength that the player's team needs for it.
std::string UnlockConditionDetailOf(LockTargetContentType type);

// Which contents are open to the player, and which have just been opened.
class UserContentLockStatusData {
public:
    bool IsUnlocked(LockTargetContentType type) const { return unlockedContentTypes.Contains(type); }
    // The unlocked content to whose button the screen should point. `None` if it has done so already.
    LockTargetContentType HighlightingContentType() const { return highlightingContentType; }
    bool IsHighlighting() const { return static_cast<int64_t>(highlightingContentType) > 0; }

    void UpdateDataFromApiResponseBase(const networking::AppAPIResponseBase& response);
    void AddUnlockedContentTypes(LockTargetContentType type) { unlockedContentTypes.Add(type); }
    void UpdateHighlightingContentType(LockTargetContentType type) { highlightingContentType = type; }

private:
    List<LockTargetContentType> unlockedContentTypes = List<LockTargetContentType>::Empty();
    LockTargetContentType highlightingContentType = {};
};

}  // namespace engine_core::common_data
