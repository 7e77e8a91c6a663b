#pragma once

#include "engine_core/common_ui/characters/character_name_plates.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/pages/characters/plain_character_hub_pages.h"
#include "engine_core/pages/function_hub/card_growth_pages.h"

namespace engine_core::pages {

ENUM(PlainCharacterGrowthPageType, PlainCharacterGrowthSelection, PlainCharacterGrowthDetail)

class PlainCharacterGrowthPageManager
    : public ChildPageManagerBase<PlainCharacterHubPageManager, PlainCharacterGrowthPageManagerArgs,
                                  PlainCharacterGrowthPageType> {
public:
    GrowingCards<common_data::UserPlainCharacterData> cards;

protected:
    Destination<PlainCharacterGrowthPageType> FirstPage() const override;
    Task<PageResult> OnPreOpen() override;
};

class PlainCharacterGrowthSelectionPage : public PageBase<PlainCharacterGrowthPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;

private:
    Link<common_ui::UserPlainCharacterScroll> characters;
    // To whom the list moved last. It then stays where it is until the player opens a page from it.
    Ref<common_data::UserPlainCharacterData> latest;
};

class PlainCharacterGrowthDetailPage
    : public CardGrowthPageBase<PlainCharacterGrowthPageManager, common_data::UserPlainCharacterData> {
protected:
    Task<PageResult> OnPreOpen() override;
    void ShowCard(CancellationToken token) override;
    void ShowLevel() override { targetNamePlateUI->SetData(*card); }
    void ShowPreview(bool isRunning) override;
    common_ui::GrowthWay Liberation() const override;
    Task<Optional<common_data::ReceivedRewards>> Ask(int64_t afterLevel, CancellationToken token) override;
    common_ui::GrowthEffectUI::News Celebration() const override {
        return {.characterImageId = card->CharacterData()->ImageId(), .name = card->Name()};
    }

private:
    Link<common_ui::CharacterPortrayalUI> characterPortrayalUI;
    Link<common_ui::UserPlainCharacterNamePlateUI> targetNamePlateUI;
    Link<common_ui::CharacterStatusUI> statusUI;
    Link<common_ui::CharacterStatusUI> growthRateUI;
};

}  // namespace engine_core::pages
