#pragma once

#include "platform/audio/mixer.h"
#include "platform/list.h"
#include "platform/objects/component.h"

namespace platform {

// Plays cues of a sheet, many at once. What is set holds for those that play and for later ones.
class AudioSource final : public Component {
public:
    enum class SourceStatus { Stopped = 0, Preparing = 1, Playing = 2, Ended = 3, Error = 4 };
    SourceStatus Status() const;
    // How many cues can be heard.
    int32_t PlayingCount() const;

    const Ref<CueSheet>& Sheet() const { return sheet; }
    void SetSheet(Ref<CueSheet> value) { sheet = std::move(value); }
    void SetVolume(float value);
    // Where cues begin from now on.
    void SetFirstBlock(int32_t index) { settings.firstBlock = index; }
    // None for no limit.
    void SetVoicePool(Ref<VoicePool> pool);
    // The length of cues by this factor, at the same pitch; works through a voice pool with time stretch.
    void SetTimeStretch(float factor);

    AudioPlayback Play(const std::string& cue);
    // The last cue again.
    AudioPlayback Restart();
    void Stop();
    void Pause(bool isPaused);

    // 0 to 1, now: mouths follow it.
    float Loudness() const;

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

// Opens a mouth with the voice of a source.
class LipSync final : public Component {
public:
    // None to let go.
    void Follow(Ref<AudioSource> value) { source = value; }
    bool IsFollowing() const { return static_cast<bool>(source); }
    // 0 closed, 1 wide open.
    float Opening() const;

private:
    Link<AudioSource> source;
};

}  // namespace platform
