#pragma once

#include "platform/audio/cue_sheet.h"

namespace platform {

enum class PlaybackStatus { Preparing = 1, Playing = 2, Removed = 3 };

// Limits how many cues play at once. If there is one more, the oldest ends. Changing the speed of speech needs a pool
// with time stretch.
struct VoicePool final : Object {
    explicit VoicePool(int32_t voices = 8) : voices(voices) {}
    const int32_t voices;
    bool hasTimeStretch = false;
};

namespace detail {
struct Voice;
}

// Controls a cue that is playing. An empty one behaves like a removed cue.
class AudioPlayback {
public:
    AudioPlayback() = default;

    PlaybackStatus Status() const;
    void Stop() const;
    // The number of the present block; -1 for a cue without blocks.
    int32_t CurrentBlock() const;
    // Chooses the block that follows when the present one ends.
    void SetNextBlock(int32_t index) const;

private:
    friend class Mixer;
    friend class AudioSource;
    explicit AudioPlayback(std::shared_ptr<detail::Voice> voice) : voice(std::move(voice)) {}
    std::shared_ptr<detail::Voice> voice;
};

// Mixes everything that plays. Without a sound device the frame loop advances the sounds in silence, so that they still
// end on time.
class Mixer {
public:
    // Opens the sound device. False, with a warning, if there is none.
    static bool OpenDevice();
    static void CloseDevice();

    // Sets the volume of a category, from 0 to 1. The names are those in cue sheets. At first it is 1.
    static void SetCategoryVolume(const std::string& category, float volume);
    static void SetMasterVolume(float volume);

    struct Settings {
        float volume = 1;
        int32_t firstBlock = 0;
        float stretch = 1;  // 2: twice as long, at the same pitch
        bool isPaused = false;
        Ref<VoicePool> pool;
    };
    // Plays a cue. If the sheet isn't loaded or lacks it, the cue counts as removed at once.
    static AudioPlayback Play(CueSheet& sheet, const std::string& cue, const Settings& settings);

    // Mixes the next samples in stereo, and advances the time. For tests and recordings without a device.
    static void Render(std::span<float> samples);

private:
    friend class AudioSource;
    static void Change(const AudioPlayback& playback, const Settings& settings);
};

}  // namespace platform
