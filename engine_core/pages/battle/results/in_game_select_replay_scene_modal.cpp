#include "engine_core/pages/battle/results/in_game_select_replay_scene_modal.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using in_games::BattleLogMediator;
using in_games::DigestLog;
using in_games::DigestType;

COMPONENT(InGameSelectReplaySceneScrollItem, sceneTitleText, methodText, mainPicture, secondPicture, charactersText)
COMPONENT(InGameSelectReplaySceneScroll)
COMPONENT(InGameSelectReplaySceneModal, titleText, scenes)

namespace {

bool HasScene(const DigestLog& replay, std::initializer_list<DigestType> types) {
    return replay.battleLogList.Any(
        [&](const auto& log) { return std::find(types.begin(), types.end(), log->SceneType()) != types.end(); });
}
bool IsGoal(const DigestLog& replay) {
    return HasScene(replay, {DigestType::Goal});
}

// The ability, or how else it was done.
std::string MethodOf(const DigestLog& replay) {
    const auto& texts = Texts().CommonNoun();
    auto ability =
        replay.primaryCharacter ? replay.primaryCharacter->GetAbilityModelByAbilityId(replay.abilityId) : nullptr;
    if (ability) return ability->GetDisplayAbilityName();
    if (IsGoal(replay)) return replay.isCross ? texts.StatsCross() : texts.StatsShoot();
    bool isPunched = HasScene(replay, {DigestType::ShootResultPunchL, DigestType::ShootResultPunchR});
    return isPunched ? texts.StatsPunching() : texts.StatsBallCatch();
}

std::string NameOf(const in_games::BattleCharacterRef& character) {
    return character ? character->GetShortName() : "";
}

}  // namespace

void InGameSelectReplaySceneScrollItem::SetDataProtected(const Ref<DigestLog>& replay, CancellationToken rxToken) {
    const auto& texts = Texts().CommonNoun();
    std::string title = IsGoal(*replay) ? texts.GoalScorePoint() : texts.GoalSaveCountFormat();
    sceneTitleText->SetPlainText(Format(title, replay->resultValue));
    methodText->SetPlainText(MethodOf(*replay));
    const char* between = replay->isCross ? " & " : " vs ";
    charactersText->SetPlainText(NameOf(replay->primaryCharacter) + between + NameOf(replay->secondCharacter));
    for (const auto& [picture, character] :
         {std::pair(mainPicture, replay->primaryCharacter), {secondPicture, replay->secondCharacter}}) {
        std::string address =
            character ? AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(character->imageId) : "";
        Detach(picture->SetAddressAsync(address, rxToken));
    }
}

Task<> InGameSelectReplaySceneModal::OnPreOpen() {
    const auto& texts = Texts().ModalTitleAndMessage();
    bool isKeeper = Arguments().character->position == in_games::PlayerPosition::GK;
    titleText->SetText(isKeeper ? texts.InGameReplaySceneSave() : texts.InGameReplaySceneGoal());
    auto replays = List<Ref<DigestLog>>::Empty();
    for (const auto& replay : BattleLogMediator::Instance().digestLogLists) {
        if (replay->IsAbout(*Arguments().character)) replays.Add(replay);
    }
    scenes->SetItemDataList(replays);
    OnTap(scenes, [this](Ref<DigestLog> replay) { CloseWith(ReplayedScene{replay->index, Arguments()}); });
    co_return;
}

}  // namespace engine_core::pages
