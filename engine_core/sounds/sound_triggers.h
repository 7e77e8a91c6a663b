#pragma once

#include "engine_core/sounds/sound_type.h"
#include "engine_core/sounds/voice_cues.h"
#include "platform/animation/animator.h"
#include "platform/animation/timeline.h"

// Components with which animations, particles and timelines make sounds without any code of their screen.
namespace engine_core::sounds {

// Animation clips call its methods.
class AnimationSfxPlayer : public Component {
public:
    SfxCueSheetType defaultCueSheetType = SfxCueSheetType::Button;
    std::string defaultCueName;
    // Animations that run slower or faster than usual are silent unless told otherwise.
    bool wantPlayIfSpeedSmallerThan1 = false;
    bool wantPlayIfSpeedGreaterThan1 = false;

    void PlayDefault() { PlayWithCueName(defaultCueName); }
    void PlayWithCueName(std::string cueName) { Play(defaultCueSheetType, std::move(cueName), true); }
    void PlayWithCueNameAndNotUnload(std::string cueName) { Play(defaultCueSheetType, std::move(cueName), false); }
    // "battle/Sfx_Whistle"; anything else is silence.
    void PlayWithCueSheetAndCueName(std::string sheetAndCue);

private:
    bool ShouldPlay() const;
    void Play(SfxCueSheetType sheetType, std::string cueName, bool isUnload) const;
};

// Particle systems call it.
class ParticleSfxPlayer : public Component {
public:
    SfxCueSheetType cueSheetType = SfxCueSheetType::None;
    std::string cueName;

    void Play();
};

// Clips of timelines sound once, when playback enters them at its usual speed; they play to their end.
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
