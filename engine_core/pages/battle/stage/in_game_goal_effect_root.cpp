#include "engine_core/pages/battle/stage/in_game_goal_effect_root.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;
using in_games::TeamSide;

COMPONENT(InGameGoalEffectRoot, characterPicture, characterNameText, plate, word, playerScore, enemyScore)

Task<ScopedHold> InGameGoalEffectRoot::PlayAsync(in_games::BattleDigestLog goal, CancellationToken token) {
    constexpr float SecondsBefore = 1.1f, SecondsAfter = 1.4f;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    if (!goal.MainCharacterData || goal.Score.Count() != 2) co_return {};
    TeamSide side = goal.MainCharacterData->Side;
    bool isOfPlayer = side == data.playerSide;
    auto scorer = data.GetBattleCharacter(goal.MainCharacterData->CharaId);
    characterNameText->SetPlainText(scorer ? scorer->GetShortName() : "");
    plate->SetStyle(isOfPlayer ? "ally" : "enemy");
    word->SetColor(Color::Hex(isOfPlayer ? 0xFFFFFF : 0xFF9CC0));

    auto scoreOf = [&](TeamSide of) { return data.ToDisplayScore(of, goal.Score[static_cast<size_t>(of)]); };
    playerScore->Show(scoreOf(data.playerSide) - (isOfPlayer ? 1 : 0));
    enemyScore->Show(scoreOf(data.enemySide) - (isOfPlayer ? 0 : 1));
    ScopedHold hold = shown.Take();
    co_await characterPicture->SetAddressAsync(
        addressables::AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(goal.MainCharacterData->ImageId),
        token);
    co_await Conductor().Pass(SecondsBefore, token);

    ScoreDigits& changed = isOfPlayer ? *playerScore : *enemyScore;
    changed.Show(scoreOf(side));
    changed.GetTransform().SetLocalScale({2, 2, 1});
    tweens::Scale(changed.GetTransform(), {1, 1, 1}, 0.35f / data.PlaySpeed())->SetEase(Ease::OutBack);
    co_await Conductor().Pass(SecondsAfter, token);
    co_return hold;
}

}  // namespace engine_core::pages
