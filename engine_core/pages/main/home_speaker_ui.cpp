#include "engine_core/pages/main/home_speaker_ui.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/user_formation_deck_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_data/users/user_notices.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/gifts/gift_windows.h"
#include "engine_core/pages/missions/mission_windows.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"
#include "platform/text/scripts.h"

namespace engine_core::pages {

using common_data::PlainCharacterMasterWrapData;

COMPONENT(HomeSpeakerUI, flipper, portrayal, premiumPortrayal, lettering, background, nameText, balloon, balloonLine,
          balloonText, balloonArrow)

namespace {

constexpr double SecondsBetweenLines = 12;

List<Ref<PlainCharacterMasterWrapData>> Team() {
    auto team = List<Ref<PlainCharacterMasterWrapData>>::Empty();
    if (auto deck = User().FormationDeckEquipmentData().SelectedDeck()) {
        const common_data::Formation& formation = deck->Formation();
        int32_t count = formation.Slots().Count();
        for (int32_t i = 0; i < count; ++i) {
            const auto& member = formation.Slots()[(formation.CaptainIndex() + i) % count].character;
            if (member) team.Add(New<PlainCharacterMasterWrapData>(member->PlainCharacterData().Row().id));
        }
    }
    if (!team.IsEmpty()) return team;
    for (const auto& owned : User().PlainCharacterDataTable().DataList()) team.Add(owned->CharacterData());
    return team;
}

}  // namespace

void HomeSpeakerUI::OnCreated() {
    flipper->OnRequestPrevious().Subscribe(*this, [this](Unit) { Turn(-1); });
    flipper->OnRequestNext().Subscribe(*this, [this](Unit) { Turn(1); });
    flipper->OnTapContents().Subscribe(*this, [this](Unit) {
        SayNextLine();
        Detach(sounds::VoiceManager::Instance()->PlayHomeVoiceAsync(team[shown]->Row(), DestroyToken()));
        Portrayal().Jump();
    });
}

void HomeSpeakerUI::ShowTeam() {
    team = Team();
    saidLines = 0;
    flipper->SetShowHide(!team.IsEmpty());
    balloon->Owner().SetActive(false);
    if (!team.IsEmpty()) Turn(0);
}

void HomeSpeakerUI::Turn(int32_t step) {
    shown = (shown + step + team.Count()) % team.Count();
    const PlainCharacterMasterWrapData& character = *team[shown];
    nameText->SetPlainText(character.Name());
    background->SetColor(character.GrowthType());
    Detach(lettering->SetDataAsync(character, DestroyToken()));
    // If the other view comes next, it is still hidden here, and so doesn't fade out its former character.
    Detach(Portrayal().SetDataAsync(character.ImageId(), DestroyToken()));
    portrayal->Owner().SetActive(&Portrayal() == &*portrayal);
    premiumPortrayal->Owner().SetActive(&Portrayal() == &*premiumPortrayal);
    if (step != 0) SayNextLine();
}

common_ui::CharacterPortrayalUI& HomeSpeakerUI::Portrayal() const {
    constexpr int64_t Premium = 3;
    return team[shown]->Rarity() < Premium ? *portrayal : *premiumPortrayal;
}

Task<> HomeSpeakerUI::TalkAsync(CancellationToken token) {
    while (!team.IsEmpty()) {
        SayNextLine();
        // A touch on the character may have brought another line meanwhile.
        co_await WaitUntil([this] { return Clock::Time() >= lastLineAt + SecondsBetweenLines; }, token);
    }
}

void HomeSpeakerUI::SayNextLine() {
    List<Line> lines = Lines();
    Say(lines[saidLines++ % lines.Count()]);
}

void HomeSpeakerUI::Say(const Line& line) {
    lastLineAt = Clock::Time();
    // The balloon is switched off and on again, so that its animation begins again.
    balloon->Owner().SetActive(false);
    balloonText->SetText(line.text);
    balloonArrow->SetActive(line.go);
    // If the language runs from right to left, the arrow is at the left edge. The letters aren't mirrored.
    const Vector3 scale = {HasRightToLeft(line.text) ? -1.0f : 1.0f, 1, 1};
    balloonLine->GetTransform().SetLocalScale(scale);
    balloonText->Owner().GetTransform().SetLocalScale(scale);
    balloon->Owner().SetActive(true);
    OnTap(balloon, [this, go = line.go](CancellationToken) { return go ? Follow(go) : NextFrame(); });
}

// Afterward, what the line was about may be done.
Task<> HomeSpeakerUI::Follow(Task<> (*go)()) {
    co_await go();
    if (!IsDestroyed()) SayNextLine();
}

// What a character can say. Things that wait for the player come first, and the best of them at the top. Small talk
// follows.
List<HomeSpeakerUI::Line> HomeSpeakerUI::Lines() {
    const auto& texts = Texts().CommonMessage();
    auto lines = List<Line>::Empty();
    if (User().MissionData().finishedMissionCount.Value() > 0) {
        lines.Add({texts.HomeLineMissions(), [] { return common_ui::Open<MissionSelectionModal>({}, {}); }});
    }
    if (User().GiftData().hasUnreceivedGift.Value()) {
        lines.Add({texts.HomeLineGifts(), [] { return common_ui::Open<GiftBoxModal>({}, {}); }});
    }
    auto energy = User().EnergyDataTable().GetValueOrDefault(common_data::EnergyType::Training);
    if (energy && energy->IsFull()) {
        lines.Add({texts.HomeLineEnergy(), [] { return GoTo(MainPageType::TrainingPreparation); }});
    } else if (energy) {
        lines.Add({texts.HomeLineRest()});
    }
    if (User().PlainCharacterDataTable().CanAnyGrow()) {
        lines.Add({texts.HomeLineGrowth(), [] { return GoTo(MainPageType::FunctionHub); }});
    }
    int32_t hour = DateTime::LocalNow().Hour();
    lines.Add({hour < 5    ? texts.HomeLineNight()
               : hour < 11 ? texts.HomeLineMorning()
               : hour < 18 ? texts.HomeLineDay()
                           : texts.HomeLineEvening()});
    lines.Add({texts.HomeLineClub()});
    return lines;
}

}  // namespace engine_core::pages
