#pragma once

#include "engine_core/adv/adv_text.h"
#include "framework/sound/orn_sound_source.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::adv {

// A text of a story. The player's first touch shows all of it, and the next one goes on.
class AdvReading : public Component {
public:
    // Seconds from letter to letter. The story goes on by itself only when `waitTimePerChar` has passed for each letter
    // since the message began.
    float messageSpeed = 0.03f;
    float waitTimePerChar = 0.05f;

    // Changes the waiting time, and returns the old one.
    float SetWaitTimePerChar(float seconds) { return std::exchange(waitTimePerChar, seconds); }

    virtual bool IsEndMessageAnimation() const = 0;
    virtual void ForceEndMessageAnimation() = 0;
    // Whether even a slow reader has finished, and the voice has ended.
    virtual bool IsNextAutoMessage() const = 0;
};

// Shows what somebody says, letter by letter. The whole text is laid out at once, so that no word jumps to the next
// line while it appears.
class AdvMessageWindow : public AdvReading {
public:
    Link<OrnTextUI> text;
    // The tag with the speaker's name, and a reading above it.
    Link<SceneObject> speakerRoot;
    Link<OrnTextUI> speakerName;
    Maybe<OrnTextUI> speakerRubyName;
    // The mark that shows that a touch goes on.
    Maybe<SceneObject> nextMark;

    void SetMessage(std::string_view message);
    // Shows the speaker's name. An empty name hides its tag.
    void SetSpeaker(const std::string& name, const std::string& ruby = {});
    // The story goes on by itself only after this has ended.
    void SetVoicePlayer(Ref<OrnSoundSource> source) { voiceSource = source; }

    bool IsEndMessageAnimation() const override { return messageIndex >= message.Length(); }
    void ForceEndMessageAnimation() override { Reveal(message.Length()); }
    bool IsNextAutoMessage() const override;

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    void Reveal(int32_t letters);
    // Hides all letters that haven't appeared yet.
    void HideRest(TextPicture& picture) const;

    AdvText message;
    int32_t messageIndex = 0;  // letters that have appeared
    float untilNext = 0;
    float sinceStart = 0;
    Link<OrnSoundSource> voiceSource;
};

}  // namespace engine_core::adv
