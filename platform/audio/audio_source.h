#pragma once

#include "platform/audio/mixer.h"
#include "platform/list.h"
#include "platform/objects/component.h"

namespace platform {

// Plays cues of a sheet, several at the same time if necessary. Settings affect present and later cues.
class AudioSource final : public Component {
public:
    enum class SourceStatus { Stopped = 0, Preparing = 1, Playing = 2, Ended = 3, Error = 4 };
    SourceStatus Status() const;
    // The number of cues that can be heard now.
    int32_t PlayingCount() const;

    const Ref<CueSheet>& Sheet() const { return sheet; }
    void SetSheet(Ref<CueSheet> value) { sheet = std::move(value); }
    void SetVolume(float value);
    // Sets the block with which later cues begin.
    void SetFirstBlock(int32_t index) { settings.firstBlock = index; }
    // Sets the pool that limits the number of voices. Null removes the limit.
    void SetVoicePool(Ref<VoicePool> pool);
    // Makes cues longer by this factor, at the same pitch. It needs a voice pool with time stretch.
    void SetTimeStretch(float factor);

    AudioPlayback Play(const std::string& cue);
    // Plays the last cue again.
    AudioPlayback Restart();
    void Stop();
    void Pause(bool isPaused);

protected:
    void OnDestroyed() override { Stop(); }

private:
    Mixer::Settings Current() const;
    void Apply();

    Ref<CueSheet> sheet;
    float volume = 1;
    Mixer::Settings settings;
    float stretch = 1;
    std::string lastCue;
    List<AudioPlayback> playbacks;
    bool hasStopped = true;
    bool hasFailed = false;
};

}  // namespace platform
