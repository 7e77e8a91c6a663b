/*
 * Plays one celebration from start to end as a coroutine: it fills in the texts and the picture,
 * opens the transition, lets the level number run, waits for a touch and closes. The tap handler
 * and the wait share only isTouched, so a tap just raises the flag and the coroutine does the
 * rest. Leaving the page raises the same flag.
 */
#include "engine_core/common_ui/growth/growth_effect_ui.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(GrowthEffectUI, stage, characterPortrayalUI, sceneCardImage, newPowers, titleText, nameText, levels,
          beforeLevelText, levelNumber, closeButton, transition)

void GrowthEffectUI::OnCreated() {
    OnTap(closeButton, [this] { isTouched = true; });
    levelNumber->format = [](int64_t level) { return Texts().ParamUnitAndFormat().FormatLevel(level); };
}

void GrowthEffectUI::PlaceStage(bool isAboveSkills) {
    constexpr float Scale = 0.68f, Height = 400;
    stage->SetLocalScale(isAboveSkills ? Vector3{Scale, Scale, 1} : Vector3{1, 1, 1});
    stage->SetAnchoredPosition({0, isAboveSkills ? Height : 0});
}

// The news is taken by value because it is read again after the coroutine has been suspended, when
// a reference to the caller's object could dangle.
Task<> GrowthEffectUI::PlayAsync(News news, CancellationToken token) {
    ScopedHold shown = showings.Take();
    titleText->SetText(news.title);
    nameText->SetText(news.name);
    levels->SetActive(news.beforeLevel != news.afterLevel);
    beforeLevelText->SetPlainText(Texts().ParamUnitAndFormat().FormatLevel(news.beforeLevel));
    // Starts at the old level, so that RunTo can count up from there later: for a growth from 10
    // to 12 it shows 10 until the transition is open.
    levelNumber->SetValue(news.beforeLevel);
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Home, "Sfx_LevelUpEffectUI");
    bool isCard = news.sceneCardMId != 0;
    characterPortrayalUI->Owner().SetActive(!isCard);
    sceneCardImage->Owner().SetActive(isCard);
    PlaceStage(!news.newPowers.IsEmpty());
    newPowers->Owner().SetActive(!news.newPowers.IsEmpty());
    newPowers->SetItemDataList(news.newPowers);
    if (isCard) {
        co_await sceneCardImage->SetDataAsync(news.sceneCardMId, token);
    } else {
        co_await characterPortrayalUI->SetDataAsync(news.characterImageId, token);
    }
    // The picture has been awaited by now, so the stage doesn't open around one that is still
    // loading.
    co_await transition->OpenAsync(token);
    // Touches before that were meant for what lies below.
    isTouched = false;
    if (!isCard) characterPortrayalUI->Jump();
    levelNumber->RunTo(news.afterLevel);
    co_await WaitUntil([this] { return isTouched; }, token);
    // While the celebration fades, a second touch would reach what lies below.
    ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
    co_await transition->CloseAsync(token);
}

}  // namespace engine_core::common_ui
