#pragma once

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_ui/images/common_images.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/movie/movie_player.h"
#include "platform/objects/shown_while_held.h"
#include "platform/render/particle_system.h"

namespace engine_core::pages {

struct TrainingMemory {
    int64_t visualNumber = 0;
    // The character who speaks in the memory.
    Ref<common_data::PlainCharacterMasterWrapData> character;
};

// The beginning of a memory, which names its character.
class TrainingMemoryCutInUI : public Component {
public:
    Link<OrnTextUI> nickNameText;
    Link<OrnTextUI> nameText;

    void SetData(const common_data::PlainCharacterMasterWrapData& character);
    // Shows the beginning, and hides it again at the end or when the token is canceled.
    Task<> OpenAndCloseAsync(float waitSeconds, CancellationToken token);

private:
    ShownWhileHeld showings{*this};
};

// Plays a memory of a training. The player taps on a beating heart. Each tap opens the eyes a little further and makes
// the picture clearer, until it is complete or a film begins.
class TrainingMemoryPlayerUI : public Component {
public:
    Task<> LoadAsync(TrainingMemory newMemory, CancellationToken token);
    // Returns when the picture has faded out.
    Task<> PlayAsync(CancellationToken token);
    void Tap();
    // Skips to the end.
    void RequestSkip() { remembering.Cancel(); }
    // Shows the complete memory.
    void ShowLastImage();

protected:
    void OnUpdate() override;

private:
    Task<> Remember(CancellationToken token);
    Task<> WaitForTaps(int32_t phase, CancellationToken token);
    // Moves the eyelids. 0 closes them.
    Task<> MoveLids(float open, CancellationToken token);
    Task<> ShowMoment(CancellationToken token);
    void Beat();
    void ShowSight(float value);

    Link<TrainingMemoryCutInUI> cutIn;
    Link<common_ui::CommonAddressableAssetImage> picture;
    // Only some memories have a film.
    Link<MoviePlayer> film;
    Link<BlurEffect> blur;
    Link<SceneObject> upperLid;
    Link<SceneObject> lowerLid;
    Link<SceneObject> tapSign;
    // An effect for each tap. It gets larger with each phase.
    Link<ParticleSystem> tapEffect;
    Link<Image> fade;

    TrainingMemory memory;
    // The total number of taps needed by the end of each phase.
    List<int64_t> wantedTaps = {5, 10, 20};
    int64_t taps = 0;
    // The present phase. No value when the player doesn't have to tap.
    Optional<int32_t> phase;
    // How far the eyes are open, from 0 to 1.
    float sight = 1;
    // Whether the picture gets brighter as the eyes open. This lasts until they have closed once.
    bool isDazzled = false;
    double lastBeat = 0;
    RenewableSource remembering;
};

}  // namespace engine_core::pages
