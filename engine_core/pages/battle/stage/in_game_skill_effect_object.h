#pragma once

#include "engine_core/engine_core.h"
#include "platform/movie/movie_player.h"
#include "platform/objects/shown_while_held.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {
class CharacterPortrayalNameUI;
class CharacterPortrayalUI;
}  // namespace engine_core::common_ui

namespace engine_core::pages {

// The film of an ability: the character who uses it and his opponents, each in his kit. If a character has no film,
// `SkillClipsUI` takes its place. `Controls/SkillEffect.prefab` has both:
//
//     Detach(film->InitializeMovie(mCharaId, uniformImageId, enemyUniformImageId, token));  // ahead of time
//     if (!co_await film->Play(token)) co_await clips->PlayAsync(mCharaId, 1, token);
class InGameSkillEffectObject : public Component {
public:
    Link<MoviePlayer> backgroundMovieController;
    Link<MoviePlayer> backEnemyMovieController;
    Link<MoviePlayer> characterMovieController;
    Link<MoviePlayer> frontEnemyMovieController;
    Link<MoviePlayer> skillEffectMovieController;
    Link<Image> fadeRenderer;  // fades in during the last half second

    // Loads the character's film. Kits are given by the `imageId` of their `DeckSkin` row.
    Task<> InitializeMovie(int64_t mCharaId, int64_t uniformId, int64_t enemyUniformId, CancellationToken token);
    // Waits until the film is loaded, and plays it. False if there is none. Canceling the token stops picture, sound
    // and voice at once.
    Task<bool> Play(CancellationToken token);

protected:
    void OnUpdate() override;

private:
    Task<bool> Load(int64_t mCharaId, int64_t uniformId, int64_t enemyUniformId, CancellationToken token);
    Task<> RunLayers(CancellationToken token);
    std::array<Link<MoviePlayer>, 5> Layers() const;

    int64_t characterId = 0;
    Optional<Task<bool>> loading;  // tells whether there is a film
    ShownWhileHeld showings{*this};
};

// The character rushes in with his name behind him, and the ball flies.
class SkillClipsUI : public Component {
public:
    Link<common_ui::CharacterPortrayalUI> figure;
    Link<common_ui::CharacterPortrayalNameUI> lettering;

    Task<> PlayAsync(int64_t mCharaId, float speed, CancellationToken token);

private:
    ShownWhileHeld showings{*this};
};

}  // namespace engine_core::pages
