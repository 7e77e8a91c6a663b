#pragma once

#include "engine_core/adv/adv_command.h"
#include "framework/sound/orn_sound_source.h"

namespace engine_core::adv {

//     Kofi, laughing, waving:
//     Kofi as ???:
//     You:
//     Narration:
class AdvCommandMessage : public AdvCommand {
public:
    AdvCharacterData speaker;  // its id is 0 if nobody speaks
    std::string look;  // empty: as he looks already
    List<AdvTranslation> message;
    std::string voiceSheet;  // empty: the one that the line's name tells
    std::string voiceCue;

    void Read(AdvWords& words) override;
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override;
    bool EnableSkipButton() const override { return true; }
    List<std::string> Pictures() const override;
    void ReplaceCharacter(const AdvCharacterData& character, std::string& newVoiceCue) override;

protected:
    // As players read it: another name than his own, the player's, or none.
    std::string SpeakerName(const TessaroAdvManager& story) const;
    // None without a voice, or for who is in a hurry.
    Ref<OrnSoundSource> PlayVoice(const TessaroAdvManager& story) const;

private:
    std::string shownAs;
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
