/*
 * Opens the window that explains a reward. ShowRewardDetail chooses it by the reward's type,
 * passes the target id in that window's own arguments and awaits it with the caller's token. A
 * type without a case ends the task with no window.
 */
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/characters/character_windows.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/common_ui/equipment/assist_equipment_windows.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/common_ui/points/point_windows.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "engine_core/common_ui/scene_cards/scene_card_windows.h"
#include "engine_core/common_ui/uniforms/uniform_ui.h"

namespace engine_core::common_ui {

using namespace common_data;

// The reward is taken by value because a coroutine may continue after the caller's object is gone.
Task<> ShowRewardDetail(RewardData reward, CancellationToken token, RewardDetailButtons buttons) {
    int64_t id = reward.targetMId;
    switch (reward.type) {
        case RewardType::AssistEquipment:
            // The sub-skills come from the reward itself, since the id alone doesn't tell them.
            co_await Open<UserAssistEquipmentDetailModal>(
                {.pages = New<UserAssistEquipmentData>(id, reward.subSkillMIds)}, token);
            break;
        case RewardType::CharacterPiece: co_await Open<CharacterPieceDetailModal>({id}, token); break;
        case RewardType::PlainCharacter: {
            // The player's own character is looked up only if the window leads to the library.
            // Otherwise, or if he doesn't have it, the window shows unobtained data.
            auto character = buttons.leadsToLibrary ? User().PlainCharacterDataTable().FindCard(id) : nullptr;
            // Must be worked out before the next line replaces a null `character`. A character he
            // lacks gets the aptitude button only through `alwaysShowsAptitude`.
            const bool showsAptitude = character || buttons.alwaysShowsAptitude;
            if (!character) character = UserPlainCharacterData::CreateUnobtainedData(id);
            co_await Open<UserPlainCharacterDetailModal>(
                {.pages = character, .hasLibraryButton = buttons.leadsToLibrary, .hasAptitudeButton = showsAptitude},
                token);
            break;
        }
        case RewardType::SceneCardPiece: co_await Open<SceneCardPieceDetailModal>({id}, token); break;
        case RewardType::SceneCard:
            // Shows unobtained data without looking for the card among the player's own.
            co_await Open<UserSceneCardDetailModal>({.pages = UserSceneCardData::CreateUnobtainedData(id)}, token);
            break;
        case RewardType::Point:
        // A present shares the point's window, so its target id is used as a point id.
        case RewardType::Present: co_await Open<PointDetailModal>({.pointMId = id}, token); break;
        case RewardType::DeckSkin: co_await Open<UniformDetailModal>({New<DeckSkinMasterWrapData>(id)}, token); break;
        case RewardType::UserTitle: co_await Open<UserTitleDetailModal>({.titleMId = id}, token); break;
        case RewardType::UserIcon: co_await Open<UserIconDetailModal>({.iconMId = id}, token); break;
        case RewardType::ChatStamp: co_await Open<ChatStampDetailModal>({.chatStampMId = id}, token); break;
        // Here a message with the reward's name is enough.
        case RewardType::GuildEmblem: co_await Tell({.content = reward.name}, token); break;
    }
}

}  // namespace engine_core::common_ui
