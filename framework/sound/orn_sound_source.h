#pragma once

#include "framework/framework.h"
#include "platform/audio/audio_source.h"

namespace framework {

// The player of one kind of sound.
class OrnSoundSource : public Component {
public:
    // The platform's source on the same object.
    AudioSource& Source() { return *source; }
    bool IsPlaying() const { return source && source->Status() == AudioSource::SourceStatus::Playing; }
    void Play(const std::string& cueName) { source->Play(cueName); }
    void Stop() { source->Stop(); }
    void Pause(bool paused) { source->Pause(paused); }
    void Restart() { source->Restart(); }

protected:
    void OnCreated() override;

private:
    Link<AudioSource> source;
};

}  // namespace framework
