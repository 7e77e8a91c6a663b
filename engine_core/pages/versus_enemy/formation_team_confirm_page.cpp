#include "engine_core/pages/versus_enemy/formation_team_confirm_page.h"

#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_energy_data.h"
#include "engine_core/common_ui/modals/questions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/endpoints/hunt.h"
#include "engine_core/networking/endpoints/pvp_mimic.h"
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
COMPONENT(TeamConfirmPageBase, myNameText, myPowerText, enemyNameText, enemyPowerText, decks, enemyFormationUI,
          switchDeckButton, switchDeckText, teamEditButton, battleSkipToggle, startButton)
COMPONENT(FormationTeamConfirmPage, rewards, boostButton, costText)
COMPONENT(PracticeFormationTeamConfirmPage)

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

void TeamConfirmPageBase::ShowTeams(const std::string& enemyName, const common_data::Formation& enemy) {
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Battle, "Music_BattleSetup");
    enemyNameText->SetPlainText(enemyName);
    enemyPowerText->SetPlainText(Format("{0:N0}", enemy.CalcTotalCombatPower()));
    enemyFormationUI->Show(enemy);

    decks->SetItemDataList(Teams().Decks(), Teams().SelectedDeck());
    decks->SetPage(Teams().SelectedIndex(), false);
    decks->OnChangePage().Subscribe(RxToken(), [this](const auto&) { ShowDeck(); });
    ShowDeck();
    ShowEnemy(false);

    battleSkipToggle->SetIsOnSilently(SkipsBattle());
    OnChange(battleSkipToggle, [](bool isOn) {
        SkipsBattle() = isOn;
        LocalSaveManager::SaveSoon();
    });
    OnTap(switchDeckButton, [this] { ShowEnemy(!showsEnemy); });
    OnTap(teamEditButton, [](CancellationToken) { return GoToDeckEditor(); });
    OnTap(startButton, [this](CancellationToken token) { return StartMatch(token); });
}

Ref<UserFormationDeckData> TeamConfirmPageBase::ShownDeck() const {
    return Teams().Decks()[std::clamp(decks->GetPage(), 0, Teams().Decks().Count() - 1)];
}

void TeamConfirmPageBase::ShowDeck() {
    Ref<UserFormationDeckData> deck = ShownDeck();
    myNameText->SetPlainText(deck->DeckName());
    myPowerText->SetPlainText(Format("{0:N0}", deck->Formation().CalcTotalCombatPower()));
    startButton->SetInteractable(!deck->Formation().HasEmptySlot());
    OnShowDeck(*deck);
}

void TeamConfirmPageBase::ShowEnemy(bool isEnemy) {
    showsEnemy = isEnemy;
    decks->Owner().SetActive(!isEnemy);
    enemyFormationUI->Owner().SetActive(isEnemy);
    const auto& texts = LocalizationManager::Instance().Button();
    switchDeckText->SetText(isEnemy ? texts.MyTeam() : texts.EnemyTeam());
}

Task<> TeamConfirmPageBase::StartMatch(CancellationToken token) {
    // Until the battle shows.
    ScopedHold guard = apps::UIManager::Instance()->EnableTouchGuard();
    if (auto match = co_await BeginMatch(token)) {
        co_await scenes::SceneManager::LoadSceneAsync(scenes::SceneType::InGameSingleBattleScene, match);
    }
}

Task<PageResult> FormationTeamConfirmPage::OnPreOpen() {
    ShowTeams(Arguments().team->Name(), common_data::Formation(Arguments().team->Row()));
    ShowCost();
    boostButton->Owner().SetActive(Arguments().group->Boosts().AreAny());
    OnTap(boostButton, [this](CancellationToken token) { return TellBoosts(Arguments().group, token); });
    co_return PageResult::Success;
}

void FormationTeamConfirmPage::OnShowDeck(const UserFormationDeckData& deck) {
    // Who plays decides how much there is.
    rewards->SetItemDataList(Arguments().group->RewardsFor(*Arguments().team, deck.Formation().CharacterMIds()));
}

void FormationTeamConfirmPage::ShowCost() {
    Ref<common_data::UserEnergyData> energy = Arguments().group->Energy();
    int64_t cost = Arguments().group->EnergyCost();
    costText->SetText(energy ? Format("{0} {1} / {2}", energy->Name(), cost, energy->CalcCurrentValue()) : "");
}

Task<Ref<scenes::InGameSingleBattleSceneArgs>> FormationTeamConfirmPage::BeginMatch(CancellationToken token) {
    using namespace networking;
    VersusEnemyPageArgs args = Arguments();
    int64_t deckNumber = ShownDeck()->DeckNumber();
    const auto& texts = LocalizationManager::Instance().ModalTitleAndMessage();

    co_await HuntGetDataAPI::ConnectAsync({}, token);
    std::string obstacle;
    Ref<common_data::UserEnergyData> energy = args.group->Energy();
    if (!args.group->HasPlaysLeft()) obstacle = texts.DailyChallengeFinished();
    if (energy && !energy->CanPay(args.group->EnergyCost())) obstacle = texts.EnergyStaminaExhausted();
    if (!obstacle.empty()) {
        Detach(Tell({.content = obstacle}, DestroyToken()));
        co_return nullptr;
    }
    co_await common_data::SelectFormationDeck(deckNumber, token);
    auto started = co_await HuntStartAPI::ConnectAsync(
        {.mHuntTimetableId = args.group->Timetable().id, .mHuntEnemyId = args.team->MId()}, token);
    auto input = std::make_shared<const BattleV2ClientData>(std::move(started.huntPending.clientData));
    co_return New<scenes::InGameSingleBattleSceneArgs>(input, args.group, args.team);
}

Task<PageResult> PracticeFormationTeamConfirmPage::OnPreOpen() {
    auto match = co_await networking::PvpMimicGetBattleDataAPI::ConnectAsync(
        {.opponentUMasterId = Arguments().opponentUMasterId}, RxToken());
    constexpr int64_t opponent = 2;
    const auto& players = match.clientData.playerList;
    const auto* player = players.Find([](const auto& each) { return each.playerIndex == opponent; });
    ShowTeams(player ? player->name : "", common_data::Formation(match.clientData, opponent));
    co_return PageResult::Success;
}

Task<Ref<scenes::InGameSingleBattleSceneArgs>> PracticeFormationTeamConfirmPage::BeginMatch(CancellationToken token) {
    int64_t opponent = Arguments().opponentUMasterId;
    co_await common_data::SelectFormationDeck(ShownDeck()->DeckNumber(), token);
    auto match = co_await networking::PvpMimicGetBattleDataAPI::ConnectAsync({.opponentUMasterId = opponent}, token);
    auto input = std::make_shared<const networking::BattleV2ClientData>(std::move(match.clientData));
    co_return New<scenes::InGameSingleBattleSceneArgs>(in_games::InGameSingleBattleCauseType::PracticeBattle, input);
}

}  // namespace engine_core::pages
