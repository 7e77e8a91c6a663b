#include "engine_core/pages/battle/stage/second_ball_root.h"

#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;
using in_games::BattleDigestCharacterData;

COMPONENT(SecondBallContender, portrayal, nameText, card)
COMPONENT(SecondBallRoot, winner, others, winnerEffect, placesOfTwo, placesOfThree, placesOfFour)

namespace {

bool IsOfPlayer(const BattleDigestCharacterData& character) {
    return character.Side == BattleDataMediator::Instance().playerSide;
}

}  // namespace

void SecondBallContender::SetData(const BattleDigestCharacterData& character, const CancellationToken& token) {
    auto model = BattleDataMediator::Instance().GetBattleCharacter(character.CharaId);
    nameText->SetPlainText(model ? model->GetShortName() : "");
    card->SetStyle(IsOfPlayer(character) ? "ally-card" : "enemy-card");
    Detach(portrayal->SetDataAsync(character.ImageId, token));
}

const List<Link<RectTransform>>& SecondBallRoot::PlacesOf(const Cast& cast) const {
    switch (cast.Count()) {
        case 2: return placesOfTwo;
        case 3: return placesOfThree;
        case 4: return placesOfFour;
        default: throw ArgumentError("cast", "Two to four run for a loose ball");
    }
}

void SecondBallRoot::StartSecondBallDigest(const Cast& cast, const CancellationToken& token) {
    isPrepared = !cast.IsEmpty();
    if (!isPrepared) return;
    List<Link<RectTransform>> places = PlacesOf(cast);
    std::swap(places[0], places[Random::Range(0, places.Count())]);
    List<Link<SecondBallContender>> contenders = others;
    contenders.Insert(0, winner);
    for (int32_t i = 0; i < contenders.Count(); ++i) {
        contenders[i]->Owner().SetActive(i < cast.Count());
        if (i >= cast.Count()) continue;
        auto& area = static_cast<RectTransform&>(contenders[i]->GetTransform());
        area.SetAnchoredPosition(places[i]->AnchoredPosition());
        area.SetSizeDelta(places[i]->SizeDelta());
        contenders[i]->SetData(cast[i], token);
    }
    winnerEffect->SetColor(Color::Hex(IsOfPlayer(cast[0]) ? 0x8C9BFF : 0xFF7BA8));
}

Task<> SecondBallRoot::PlaySecondBallDigest(BattleConductor::Act words, CancellationToken token) {
    ScopedHold hold = shown.Take();
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Battle, "Sfx_Rush");
    Ref<Animator> animator = Get<Animator>();
    co_await Conductor().Play(animator, "Open", token);
    if (!words) {
        // "Glance" shows the winner, too, but in half the time.
        co_await Conductor().Play(animator, "Glance", token);
    } else {
        Task<> said = words(token);
        co_await Conductor().Play(animator, "Winner", token);
        co_await said;
    }
    co_await Conductor().Play(animator, "Close", token);
}

}  // namespace engine_core::pages
