#include "engine_core/pages/training/training_battle_preparation_page.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/skills/skill_data.h"
#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/common_ui/characters/character_status_ui.h"
#include "engine_core/common_ui/characters/trained_character_windows.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/formations/formation_deck_ui.h"
#include "engine_core/common_ui/formations/formation_windows.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/extensions/enum_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/pages/training_results/training_final_result_page_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using common_data::UserTrainedCharacterData;

COMPONENT(TrainingBattleCharacterScrollItem, characterSlotUI)
COMPONENT(TrainingBattleCharacterScroll)
COMPONENT(TrainingBattlePreparationPage, playerFrameRoot, enemyFrameRoot, playerPortrayalUI, enemyPortrayalUI, card,
          teamNameText, characterNameText, characterNickNameText, characterStatusUI, battleSkills, strategy,
          strategyText, characters, teamChangeButton, teamChangeText, teamDetailButton, matchExitConditionButton,
          battleSkipToggle, battleStartButton)

namespace {

// The captain of the opponents. If they have none, it is their first player.
Ref<UserTrainedCharacterData> CaptainOf(const networking::BattleV2ClientData& match) {
    constexpr auto Right = static_cast<int64_t>(in_games::BattleTeamSideType::Right);
    const networking::BattleV2Chara* captain = nullptr;
    for (const auto& member : match.charaList) {
        if (member.playerIndex != Right || !UserTrainedCharacterData::CanWrap(member.mCharaId)) continue;
        if (!captain || member.dutyNumber == 1) captain = &member;
    }
    return captain ? New<UserTrainedCharacterData>(*captain, 0) : Ref<UserTrainedCharacterData>();
}

Task<> ShowPlayer(TrainingBattleMember member, CancellationToken token) {
    const auto& character = member.slot.character;
    Ref<UserTrainedCharacterData> details = character ? character->Details() : nullptr;
    if (details) co_await common_ui::Open<common_ui::UserTrainedCharacterDetailModal>({.pages = details}, token);
}

}  // namespace

void TrainingBattleCharacterScrollItem::SetDataProtected(const TrainingBattleMember& member, CancellationToken) {
    characterSlotUI->Show(0, member.slot, member.isCaptain);
}

Task<PageResult> TrainingBattlePreparationPage::OnPreOpen() {
    if (auto result = co_await TrainingTipPageBase::OnPreOpen(); result != PageResult::Success) co_return result;
    HideRunUI(DestroyToken());
    const common_data::TrainingProgressData& progress = *Arguments().progress;
    const common_data::TrainingBattleData& match = *progress.battleData;
    player = {match.leftTeam, progress.currentTrainingProcessCharacterData};
    enemy = {match.rightTeam, CaptainOf(*match.clientData)};
    for (const auto& [side, portrayal] : {std::pair(&player, playerPortrayalUI), {&enemy, enemyPortrayalUI}}) {
        if (side->leader) Detach(portrayal->SetDataAsync(side->leader->PlainCharacterData()->ImageId(), RxToken()));
    }
    battleSkipToggle->SetIsOnSilently(
        save_data::LocalSaveManager::SaveData().LocalConfigData.inGameBattleData.isSkipBattle);
    OnTap(teamChangeButton, [this] {
        isEnemyTeam = !isEnemyTeam;
        ShowSide();
        card->SetTrigger("Turn");
    });
    OnTap(teamDetailButton, [this](CancellationToken token) {
        return common_ui::Open<common_ui::TeamDetailModal>({isEnemyTeam ? enemy.team : player.team}, token);
    });
    OnTap(battleSkills, common_ui::ShowSkill);
    OnHold(characters, ShowPlayer);
    OnTap(matchExitConditionButton, &common_ui::OpenMatchExitConditionListModalAsync);
    OnTap(battleStartButton,
          [this](CancellationToken) { return RootPageManager()->RequestStartBattleAsync(battleSkipToggle->IsOn()); });
    isEnemyTeam = false;
    ShowSide();
    co_return PageResult::Success;
}

Task<> TrainingBattlePreparationPage::PlayMusicAsync(CancellationToken) {
    sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Battle, "Music_BattleInGameSingle");
    co_return;
}

void TrainingBattlePreparationPage::ShowSide() {
    const Side& side = isEnemyTeam ? enemy : player;
    const auto& texts = Texts().Button();
    playerFrameRoot->SetActive(!isEnemyTeam);
    enemyFrameRoot->SetActive(isEnemyTeam);
    teamNameText->SetText(isEnemyTeam ? texts.EnemyTeam() : texts.MyTeam());
    teamChangeText->SetText(isEnemyTeam ? texts.MyTeam() : texts.EnemyTeam());
    auto members = List<TrainingBattleMember>::Empty();
    for (const auto& slot : side.team.Slots()) members.Add({slot, members.Count() == side.team.CaptainIndex()});
    characters->SetItemDataList(members);
    std::string tactic = extensions::ToLocalizationString(side.team.strategy);
    strategy->SetActive(!isEnemyTeam && !tactic.empty());
    strategyText->SetText(tactic);
    auto skills = List<common_data::SkillData>::Empty();
    if (side.leader) {
        auto character = side.leader->PlainCharacterData();
        characterNameText->SetText(character->Name());
        characterNickNameText->SetText(character->NickName());
        characterStatusUI->SetData(side.leader->FullStatus(), character->IsTrainingPlayerPositionGK());
        skills = common_data::DisplaySkills(side.leader->BattleSkillDataList(), character->MId());
    }
    battleSkills->SetItemDataList(skills);
}

}  // namespace engine_core::pages
