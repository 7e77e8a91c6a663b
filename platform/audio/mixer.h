#pragma once

#include "platform/audio/cue_sheet.h"

namespace platform {

enum class PlaybackStatus { Preparing = 1, Playing = 2, Removed = 3 };

// Limits how many cues play at once; a further one ends the oldest. Fast speech needs one with time stretch.
struct VoicePool final : Object {
    explicit VoicePool(int32_t voices = 8) : voices(voices) {}
    const int32_t voices;
    bool hasTimeStretch = false;
};

namespace detail {
struct Voice;
}

// One cue that is being played. An empty one reads as removed.
class AudioPlayback {
public:
    AudioPlayback() = default;

    PlaybackStatus Status() const;
    void Stop() const;
    // -1 for a cue without blocks.
    int32_t CurrentBlock() const;
    // Taken when the current block ends.
    void SetNextBlock(int32_t index) const;
    // 0 to 1, now.
    float Loudness() const;

private:
    friend class Mixer;
    friend class AudioSource;
    explicit AudioPlayback(std::shared_ptr<detail::Voice> voice) : voice(std::move(voice)) {}
    std::shared_ptr<detail::Voice> voice;
};

// Mixes everything that plays. Without a sound device the frame loop moves it on in silence, so that sounds keep their
// time and end.
class Mixer {
public:
    // False, with a warning, if there is no device.
    static bool OpenDevice();
    static void CloseDevice();

    // 0 to 1; 1 unless set. By the name that cue sheets give.
    static void SetCategoryVolume(const std::string& category, float volume);
    static void SetMasterVolume(float volume);

    struct Settings {
        float volume = 1;
        int32_t firstBlock = 0;
        float stretch = 1;  // 2: twice as long, at the same pitch
        bool isPaused = false;
        Ref<VoicePool> pool;
    };
    // Removed at once if the sheet isn't loaded or lacks the cue.
    static AudioPlayback Play(CueSheet& sheet, const std::string& cue, const Settings& settings);

    // What the device hears next, in stereo; moves the time on. For tests and recordings without a device.
    static void Render(std::span<float> samples);

private:
    friend class AudioSource;
    static void Change(const AudioPlayback& playback, const Settings& settings);
};

}  // namespace platform
