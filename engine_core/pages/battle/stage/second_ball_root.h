#pragma once

#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/pages/battle/battle_conductor.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/animation/animator.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

// One of those who run for a loose ball, on the colour of his side.
class SecondBallContender : public Component {
public:
    Link<common_ui::CharacterPortrayalUI> portrayal;
    Link<OrnTextUI> nameText;
    Link<Image> card;

    void SetData(const in_games::BattleDigestCharacterData& character, const CancellationToken& token);
};

// The fight for a loose ball: two to four faces, and the view opens towards the winner.
class SecondBallRoot : public Component {
public:
    Link<SecondBallContender> winner;
    List<Link<SecondBallContender>> others;
    Link<Image> winnerEffect;
    // For two, three and four of them. Where the winner stands is left to chance.
    List<Link<RectTransform>> placesOfTwo;
    List<Link<RectTransform>> placesOfThree;
    List<Link<RectTransform>> placesOfFour;

    using Cast = List<in_games::BattleDigestCharacterData>;
    // Ahead of time. The winner is the first; without anybody there is nothing to see.
    void StartSecondBallDigest(const Cast& cast, const CancellationToken& token);
    bool IsPrepared() const { return isPrepared; }
    // It stays until the words are said that come with it; without any it is only a glance.
    Task<> PlaySecondBallDigest(BattleConductor::Act words, CancellationToken token);

private:
    const List<Link<RectTransform>>& PlacesOf(const Cast& cast) const;

    ShownWhileHeld shown{*this};
    bool isPrepared = false;
};

}  // namespace engine_core::pages
