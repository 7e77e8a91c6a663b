#include "engine_core/pages/tutorial/feature_introductions.h"

#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/introductions.h"
#include "engine_core/save_data/local_save_manager.h"

namespace engine_core::pages {

using common_data::LockTargetContentType;
using common_data::TutorialIntroductionType;
using common_ui::Introduction;
using common_ui::OpenIntroductionModalAsync;

namespace {

template <class T>
using ViewedList = List<T> save_data::TutorialLocalSaveData::*;

// `introduction` is a function, so that it only begins if the player hasn't seen it.
template <class T>
Task<> ShowOnce(ViewedList<T> viewed, T type, std::function<Task<>()> introduction) {
    auto seen = [&]() -> List<T>& { return save_data::LocalSaveManager::SaveData().TutorialSaveData.*viewed; };
    if (seen().Contains(type)) co_return;
    co_await introduction();
    seen().Add(type);
    save_data::LocalSaveManager::SaveSoon();
}

Task<> ShowOnce(TutorialIntroductionType type, std::function<Task<>()> introduction) {
    return ShowOnce(&save_data::TutorialLocalSaveData::ViewedIntroductionTypeList, type, std::move(introduction));
}

}  // namespace

Task<> OpenLockContentModalAsync(LockTargetContentType contentType, CancellationToken token) {
    if (!User().ContentLockStatusData().IsUnlocked(contentType)) co_return;
    auto show = [token](Introduction introduction) {
        return [=] { return OpenIntroductionModalAsync(introduction, token); };
    };
    std::function<Task<>()> introduction;
    switch (contentType) {
        case LockTargetContentType::TrainingDeckSceneCardSlot1: introduction = show(Introduction::Scenecard); break;
        case LockTargetContentType::TrainingDeckAssistEquipmentSlots:
            introduction = show(Introduction::Assistequipment);
            break;
        case LockTargetContentType::LinkSkillCollection: introduction = show(Introduction::Linkability); break;
        case LockTargetContentType::DeckEnhancement: introduction = show(Introduction::DeckEnhancement); break;
        case LockTargetContentType::GvG:
            introduction = [token] { return common_ui::OpenGuildBattleHowToPlayModalAsync(token); };
            break;
        default: co_return;
    }
    co_await ShowOnce(&save_data::TutorialLocalSaveData::ViewedUnlockGuideContentTypeList, contentType, introduction);
}

Task<> OpenGachaTutorialAsync(CancellationToken token) {
    return ShowOnce(TutorialIntroductionType::Gacha,
                    [token] { return OpenIntroductionModalAsync(Introduction::Gacha, token); });
}
Task<> OpenCharacterLibraryTutorialAsync(CancellationToken token) {
    return ShowOnce(TutorialIntroductionType::CharacterLibrary,
                    [token] { return OpenIntroductionModalAsync(Introduction::CharacterLibrary, token); });
}
Task<> OpenHowToPlayTrainingFestivalAsync(std::string helpDescriptionList, std::string helpImageIdList,
                                          CancellationToken token) {
    return ShowOnce(TutorialIntroductionType::TrainingFestival, [=] {
        return common_ui::OpenHowToPlayModalAsync(helpDescriptionList, helpImageIdList, {}, token);
    });
}

}  // namespace engine_core::pages
