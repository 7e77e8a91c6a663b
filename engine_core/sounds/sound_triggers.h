#pragma once

#include "engine_core/sounds/sound_type.h"
#include "engine_core/sounds/voice_cues.h"
#include "platform/animation/animator.h"
#include "platform/animation/timeline.h"

// Components that let animations, particles and timelines play sounds without code in their screen.
namespace engine_core::sounds {

// Has functions that can be called by animations.
class AnimationSfxPlayer : public Component {
public:
    SfxCueSheetType defaultCueSheetType = SfxCueSheetType::Button;
    std::string defaultCueName;
    // By default, animations are silent if they run slower or faster than normal.
    bool wantPlayIfSpeedSmallerThan1 = false;
    bool wantPlayIfSpeedGreaterThan1 = false;

    void PlayDefault() { PlayWithCueName(defaultCueName); }
    void PlayWithCueName(std::string cueName) { Play(defaultCueSheetType, std::move(cueName), true); }
    void PlayWithCueNameAndNotUnload(std::string cueName) { Play(defaultCueSheetType, std::move(cueName), false); }
    // Plays a sound such as "battle/Sfx_Whistle". Does nothing if the text has another form.
    void PlayWithCueSheetAndCueName(std::string sheetAndCue);

private:
    bool ShouldPlay() const;
    void Play(SfxCueSheetType sheetType, std::string cueName, bool isUnload) const;
};

// Called by particle systems.
class ParticleSfxPlayer : public Component {
public:
    SfxCueSheetType cueSheetType = SfxCueSheetType::None;
    std::string cueName;

    void Play();
};

// A clip that plays a sound when the timeline reaches it at normal speed. The sound always plays to its end.
class PlaySfxClip final : public TimelineClip {
public:
    SfxCueSheetType sheetType = SfxCueSheetType::None;
    std::string cueName;
    bool isUnload = true;

    Ref<TimelineBehaviour> CreateBehaviour() override;
};
class PlayVoiceClip final : public TimelineClip {
public:
    VoiceCueSheetType sheetType = VoiceCueSheetType::None;
    std::string cueName;
    int64_t parentMCharaId = 0;

    Ref<TimelineBehaviour> CreateBehaviour() override;
};

}  // namespace engine_core::sounds
