#include "engine_core/pages/versus_enemy/formation_team_confirm_page.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/deck.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/scenes/in_game_single_battle_scene_args.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using namespace common_ui;
using common_data::UserDataManager;
using common_data::UserFormationDeckData;
using localizations::LocalizationManager;
using save_data::LocalSaveManager;

COMPONENT(FormationTeamConfirmScrollItem, formationDeckUI)
COMPONENT(FormationTeamConfirmScroll)
COMPONENT(PrizeJsonScrollItem, icon)
COMPONENT(PrizeJsonScroll)
COMPONENT(FormationTeamConfirmPage, myNameText, myPowerText, enemyNameText, enemyPowerText, decks, enemyFormationUI,
          switchDeckButton, switchDeckText, teamEditButton, rewards, boostButton, costText, battleSkipToggle,
          startButton)

namespace {

common_data::UserFormationDeckEquipmentData& Teams() {
    return UserDataManager::Instance().UserData().FormationDeckEquipmentData();
}

bool& SkipsBattle() {
    return LocalSaveManager::SaveData().LocalConfigData.inGameBattleData.isSkipBattle;
}

}  // namespace

void FormationTeamConfirmScrollItem::SetDataProtected(const Ref<UserFormationDeckData>& deck, CancellationToken) {
    formationDeckUI->Show(deck->Formation());
}

void PrizeJsonScrollItem::SetDataProtected(const common_data::RewardData& reward, CancellationToken rxToken) {
    Detach(icon->LoadAndSettingViewAsync(reward, rxToken));
}

Task<PageResult> FormationTeamConfirmPage::OnPreOpen() {
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Battle, "Music_BattleSetup");
    common_data::Formation enemy(Arguments().team->Row());
    enemyNameText->SetText(Arguments().team->Name());
    enemyPowerText->SetPlainText(Format("{0:N0}", enemy.CalcTotalCombatPower()));
    enemyFormationUI->Show(enemy);

    decks->SetItemDataList(Teams().Decks(), Teams().SelectedDeck());
    decks->SetPage(Teams().SelectedIndex(), false);
    decks->OnChangePage().Subscribe(RxToken(), [this](const auto&) { ShowDeck(); });
    ShowDeck();
    ShowEnemy(false);
    ShowCost();

    boostButton->Owner().SetActive(Arguments().group->Boosts().AreAny());
    battleSkipToggle->SetIsOnSilently(SkipsBattle());
    OnChange(battleSkipToggle, [](bool isOn) {
        SkipsBattle() = isOn;
        LocalSaveManager::Instance().Save();
    });
    OnTap(boostButton, [this](CancellationToken token) { return TellBoosts(Arguments().group, token); });
    OnTap(switchDeckButton, [this] { ShowEnemy(!showsEnemy); });
    OnTap(teamEditButton, [](CancellationToken) { return GoToDeckEditor(); });
    OnTap(startButton, [this](CancellationToken token) { return StartMatch(token); });
    co_return PageResult::Success;
}

Ref<UserFormationDeckData> FormationTeamConfirmPage::ShownDeck() const {
    return Teams().Decks()[std::clamp(decks->GetPage(), 0, Teams().Decks().Count() - 1)];
}

void FormationTeamConfirmPage::ShowDeck() {
    Ref<UserFormationDeckData> deck = ShownDeck();
    myNameText->SetPlainText(deck->DeckName());
    myPowerText->SetPlainText(Format("{0:N0}", deck->Formation().CalcTotalCombatPower()));
    startButton->SetInteractable(!deck->Formation().HasEmptySlot());
    // Who plays decides how much there is.
    rewards->SetItemDataList(Arguments().group->RewardsFor(*Arguments().team, deck->Formation().CharacterMIds()));
}

void FormationTeamConfirmPage::ShowEnemy(bool isEnemy) {
    showsEnemy = isEnemy;
    decks->Owner().SetActive(!isEnemy);
    enemyFormationUI->Owner().SetActive(isEnemy);
    const auto& texts = LocalizationManager::Instance().Button();
    switchDeckText->SetText(isEnemy ? texts.MyTeam() : texts.EnemyTeam());
}

void FormationTeamConfirmPage::ShowCost() {
    Ref<common_data::UserEnergyData> energy = Arguments().group->Energy();
    int64_t cost = Arguments().group->EnergyCost();
    costText->SetText(energy ? Format("{0} {1} / {2}", energy->Name(), cost, energy->CalcCurrentValue()) : "");
}

Task<> FormationTeamConfirmPage::StartMatch(CancellationToken token) {
    using namespace networking;
    VersusEnemyPageArgs args = Arguments();
    Ref<UserFormationDeckData> deck = ShownDeck();
    const auto& texts = LocalizationManager::Instance().ModalTitleAndMessage();

    co_await HuntGetDataAPI::ConnectAsync({}, token);
    std::string obstacle;
    Ref<common_data::UserEnergyData> energy = args.group->Energy();
    if (!args.group->HasPlaysLeft()) obstacle = texts.DailyChallengeFinished();
    if (energy && !energy->CanPay(args.group->EnergyCost())) obstacle = texts.EnergyStaminaExhausted();
    if (!obstacle.empty()) co_return co_await Tell({.content = obstacle}, token);

    // Until the battle shows. If it is refused, the page is as before.
    ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
    constexpr auto useType = static_cast<int64_t>(common_data::DeckType::VersusEnemy);
    co_await DeckSelectAPI::ConnectAsync({.useType = useType, .partyNumber = deck->DeckNumber()}, token);
    Teams().SelectDeck(deck->DeckNumber());
    auto started = co_await HuntStartAPI::ConnectAsync(
        {.mHuntTimetableId = args.group->Timetable().id, .mHuntEnemyId = args.team->MId()}, token);
    auto input = std::make_shared<const BattleV2ClientData>(std::move(started.huntPending.clientData));
    co_await scenes::SceneManager::LoadSceneAsync(
        scenes::SceneType::InGameSingleBattleScene,
        New<scenes::InGameSingleBattleSceneArgs>(input, args.group, args.team));
}

}  // namespace engine_core::pages
