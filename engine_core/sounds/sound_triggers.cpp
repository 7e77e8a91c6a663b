#include "engine_core/sounds/sound_triggers.h"

#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "engine_core/utilities/enum_parser.h"
#include "platform/animation/timeline_director.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"

namespace engine_core::sounds {

COMPONENT(AnimationSfxPlayer, defaultCueSheetType, defaultCueName, wantPlayIfSpeedSmallerThan1,
          wantPlayIfSpeedGreaterThan1)
METHODS(AnimationSfxPlayer, PlayDefault, PlayWithCueName, PlayWithCueNameAndNotUnload, PlayWithCueSheetAndCueName)
COMPONENT(ParticleSfxPlayer, cueSheetType, cueName)
METHODS(ParticleSfxPlayer, Play)
COMPONENT(PlaySfxClip, sheetType, cueName, isUnload)
COMPONENT(PlayVoiceClip, sheetType, cueName, parentMCharaId)

namespace {

class SoundBehaviour final : public TimelineBehaviour {
public:
    explicit SoundBehaviour(std::function<void()> play) : play(std::move(play)) {}

private:
    void OnPlay() override {
        // If the timeline is skipped or runs at another speed, there are no sounds.
        if (Director().Speed() == 1) play();
    }

    std::function<void()> play;
};

}  // namespace

bool AnimationSfxPlayer::ShouldPlay() const {
    Ref<Animator> animator = Get<Animator>();
    float speed = animator ? animator->speed : 1;
    return speed < 1 ? wantPlayIfSpeedSmallerThan1 : speed == 1 || wantPlayIfSpeedGreaterThan1;
}

void AnimationSfxPlayer::Play(SfxCueSheetType sheetType, std::string cueName, bool isUnload) const {
    if (ShouldPlay()) SfxManager::Instance()->Play(sheetType, std::move(cueName), 1, isUnload);
}

void AnimationSfxPlayer::PlayWithCueSheetAndCueName(std::string sheetAndCue) {
    List<std::string> parts = Split(sheetAndCue, "/");
    if (parts.Count() != 2) return;
    Optional<SfxCueSheetType> sheetType = utilities::EnumParser::TryParse<SfxCueSheetType>(parts[0]);
    if (sheetType) Play(*sheetType, parts[1], true);
}

void ParticleSfxPlayer::Play() {
    if (!cueName.empty()) SfxManager::Instance()->Play(cueSheetType, cueName);
}

Ref<TimelineBehaviour> PlaySfxClip::CreateBehaviour() {
    return New<SoundBehaviour>([clip = Ref<PlaySfxClip>(this)] {
        SfxManager::Instance()->Play(clip->sheetType, clip->cueName, 1, clip->isUnload);
    });
}

Ref<TimelineBehaviour> PlayVoiceClip::CreateBehaviour() {
    return New<SoundBehaviour>([clip = Ref<PlayVoiceClip>(this)] {
        Detach(VoiceManager::Instance()->PlayVoiceAndWaitEndAsync(clip->parentMCharaId, clip->sheetType, clip->cueName,
                                                                  1, {}));
    });
}

}  // namespace engine_core::sounds
