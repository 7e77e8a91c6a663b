#include "engine_core/pages/training_results/training_final_result_page_manager.h"

#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/community/friend_follow_type.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/feelings.h"
#include "engine_core/common_ui/characters/training_character_status_ui.h"
#include "engine_core/common_ui/controls/celebration_ui.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/pages/training/training_header_ui.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/pages/training_board/sugoroku_board_world_ui_manager.h"
#include "platform/animation/tween.h"
#include "platform/loop/frame_loop.h"
#include "platform/tasks/waits.h"
#include "platform/ui/mask.h"

namespace engine_core::pages {

COMPONENT(TrainingFinalResultPageManager, characterPortrayalUI, characterNamePlateUI, background, celebration,
          cheeringPicture, pitch)

List<networking::FestivalEffectStatus> FindBonusesSetOff(const common_data::TrainingProgressData& progress) {
    List<networking::FestivalEffectStatus> bonuses;
    std::ranges::copy_if(progress.effectStatusList, std::back_inserter(bonuses),
                         &networking::FestivalEffectStatus::isCausedNow);
    return bonuses;
}

Task<PageResult> TrainingFinalResultPageManager::OnPreOpen() {
    HideRunUI(DestroyToken());
    if (adv::TessaroAdvManager::ExistsInstance()) {
        auto story = adv::TessaroAdvManager::Instance();
        story->SetAutoMode(save_data::TessaroAdvAutoMode::Manual);
        story->footerUI->Owner().SetActive(false);
    }
    auto trainee = Arguments().progress->trainingDeckData.trainee;
    characterNamePlateUI->SetData(*trainee);
    background->SetColor(trainee->CharacterData()->GrowthType());
    Detach(characterPortrayalUI->SetDataAsync(trainee->CharacterData()->ImageId(), DestroyToken()));
    Detach(cheeringPicture->SetAddressAsync(
        common_ui::PictureOf(trainee->CharacterData()->ImageId(), common_ui::Feeling::Triumph), DestroyToken()));
    // The page waits for the trainee's picture, but not longer than this.
    constexpr double MostSeconds = 0.3;
    co_await WaitUntil(
        [this, end = Clock::RealTime() + MostSeconds] {
            return characterPortrayalUI->IsImageLoaded() || Clock::RealTime() > end;
        },
        DestroyToken());
    co_return co_await TrainingChildPageManagerBase::OnPreOpen();
}

void TrainingFinalResultPageManager::Celebrate() {
    constexpr float Height = 70, SecondsUp = 0.16f, SecondsOfLight = 2, FadeSeconds = 0.5f;
    celebration->Play(Arguments().progress->trainingDeckData.trainee->CharacterData()->GrowthType());
    // The rays fade after a while.
    tweens::Fade(*celebration->rays->targetImage, 0, FadeSeconds)->SetDelay(SecondsOfLight);
    if (!cheeringPicture->IsImageLoaded()) return characterPortrayalUI->Jump();
    characterPortrayalUI->Owner().SetActive(false);
    cheeringPicture->Owner().SetActive(true);
    auto& figure = static_cast<RectTransform&>(cheeringPicture->GetTransform());
    tweens::Move(figure, figure.AnchoredPosition() + Vector2{0, Height}, SecondsUp)->SetLoops(4, LoopType::Yoyo);
}

void TrainingFinalResultPageManager::MovePitch(bool makesRoom) {
    constexpr float WordsHeight = 560, Seconds = 0.2f;
    tweens::To<float>(
        pitch.get(), [mask = pitch] { return mask->insetBottom; },
        [mask = pitch](float inset) { mask->insetBottom = inset; }, makesRoom ? WordsHeight : 0, Seconds);
}

void HideRunUI(CancellationToken token) {
    if (auto root = TrainingRootPageManager::Instance()) root->trainingCharacterStatusUI->SetInactive();
    if (!SugorokuBoardWorldUIManager::ExistsInstance()) return;
    auto board = SugorokuBoardWorldUIManager::Instance();
    board->CloseTrainingCardHeader(false);
    Detach(board->CloseTrainingBottomLayoutUI(token));
    Detach(board->trainingHeaderUI->HideAsync(token));
}

bool TrainingFinalResultPageManager::ShouldOpenPage(TrainingFinalResultPageType page) const {
    const common_data::TrainingProgressData& progress = *Arguments().progress;
    switch (page) {
        using enum TrainingFinalResultPageType;
        case FinalResultStatus:
        case FinalResultRank: return true;
        case FinalResultFestivalBonusActivate: return !hasToldBonuses && !FindBonusesSetOff(progress).IsEmpty();
        case FinalResultFestivalScore: return !progress.pointProgressList.IsEmpty();
        case FinalResultFriendFollow: {
            using common_data::FriendFollowType;
            const auto& friendData = progress.supportFriendData;
            return friendData.Exists() && friendData.userStatus.uMasterId != User().ProfileData().UMasterId() &&
                   (friendData.followType == FriendFollowType::None ||
                    friendData.followType == FriendFollowType::FollowedOnly);
        }
    }
    return false;
}

// The player can only return to pages that show something to read.
bool TrainingFinalResultPageManager::IsAddedToStack(TrainingFinalResultPageType page) const {
    return page != TrainingFinalResultPageType::FinalResultFestivalBonusActivate &&
           page != TrainingFinalResultPageType::FinalResultFriendFollow;
}

Task<> TrainingFinalResultPageManager::EndThisPageAsync(CancellationToken) {
    return TrainingRootPageManager::Instance()->EndTrainingPageAsync();
}

}  // namespace engine_core::pages
