#pragma once

#include "engine_core/common_ui/characters/character_portrayal_ui.h"
#include "engine_core/in_games/battle/log/battle_log.h"
#include "engine_core/pages/battle/battle_conductor.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/animation/animator.h"
#include "platform/objects/shown_while_held.h"

namespace engine_core::pages {

// One of the players who run for a loose ball, on a card in the color of his side.
class SecondBallContender : public Component {
public:
    Link<common_ui::CharacterPortrayalUI> portrayal;
    Link<OrnTextUI> nameText;
    Link<Image> card;

    void SetData(const in_games::BattleDigestCharacterData& character, const CancellationToken& token);
};

// The fight for a loose ball: shows two to four faces, and then the winner's alone.
class SecondBallRoot : public Component {
public:
    Link<SecondBallContender> winner;
    List<Link<SecondBallContender>> others;
    Link<Image> winnerEffect;
    // Where the faces stand if there are two, three or four. Chance decides which place the winner gets.
    List<Link<RectTransform>> placesOfTwo;
    List<Link<RectTransform>> placesOfThree;
    List<Link<RectTransform>> placesOfFour;

    using Cast = List<in_games::BattleDigestCharacterData>;
    // Loads the faces before they are needed. The winner is the first of `cast`; if it is empty, nothing is shown.
    void StartSecondBallDigest(const Cast& cast, const CancellationToken& token);
    bool IsPrepared() const { return isPrepared; }
    // Stays until `words` have been spoken. Without any it is over sooner.
    Task<> PlaySecondBallDigest(BattleConductor::Act words, CancellationToken token);

private:
    const List<Link<RectTransform>>& PlacesOf(const Cast& cast) const;

    ShownWhileHeld shown{*this};
    bool isPrepared = false;
};

}  // namespace engine_core::pages
