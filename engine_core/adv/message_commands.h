#pragma once

#include "engine_core/adv/adv_command.h"
#include "framework/sound/orn_sound_source.h"

namespace engine_core::adv {

//     Kofi, laughing, waving:
//     Kofi as Old Friend, smiling:
//     meanwhile Kofi:                the story doesn't wait for the player
//     You:
//     Narration:
class AdvCommandMessage : public AdvCommand {
public:
    AdvCharacterData speaker;  // the character who speaks; his id is 0 if nobody does
    std::string look;  // empty: he keeps his present look
    List<AdvTranslation> message;
    std::string voiceSheet;  // empty: the sheet follows from the line's name
    std::string voiceCue;
    float voiceVolume = 1;
    // A name that is shown in place of his own, in all its translations.
    List<AdvTranslation> shownAs;
    // Whether the story goes on without the player: at once, or as soon as the balloon of a chat is written.
    bool goesOn = false;

    void Read(AdvWords& words) override;
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override;
    bool EnableSkipButton() const override { return !goesOn; }
    List<std::string> Pictures() const override;
    AdvCharacterData* Role() override { return &speaker; }

protected:
    // The name that players read: his own or another one, that of the player, or none.
    std::string SpeakerName(const TessaroAdvManager& story) const;
    std::string SpeakerRuby() const;
    // Plays the voice. Null without one, or if the player is in a hurry.
    Ref<OrnSoundSource> PlayVoice(const TessaroAdvManager& story) const;
};

// A balloon of a conversation on the phone. The right side is the one whose phone it is.
//
//     Okan, right:
class AdvCommandScrollMessage : public AdvCommandMessage {
public:
    void Read(AdvWords& words) override;
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override;
    List<std::string> Pictures() const override { return {}; }

private:
    bool fromRight = false;
};

// A text on the picture, which tells where or when a scene plays. It stays until the next one, or one without a text.
//
//     caption
//       en Three days later
class AdvCommandSetText : public AdvCommand {
public:
    List<AdvTranslation> text;

    void Execute(TessaroAdvManager& story) override;
};

}  // namespace engine_core::adv
