#pragma once

#include "engine_core/sounds/sound_manager_base.h"
#include "engine_core/sounds/voice_cues.h"

namespace engine_core::master_data {
class CharaMasterObject;
enum class CharacterVoiceLocationType : int64_t;
}  // namespace engine_core::master_data

namespace engine_core::sounds {

using VoiceMaster = master_data::CharaLibraryVoiceMasterObject;

// Plays spoken lines. If a line doesn't exist, there is silence and no error.
class VoiceManager : public SingletonComponentBase<VoiceManager, SoundManagerBase> {
public:
    VoiceManager() { dontDestroy = true; }
    sounds::SoundType SoundType() const override { return sounds::SoundType::Voice; }

    void Play(std::string cueSheetPath, std::string cueName, float volume = 1);
    // Plays a line to its end. False if nothing could be heard. Other voices that are speaking continue.
    Task<bool> PlayVoiceAndWaitEndAsync(int64_t charaParentMId, VoiceCueSheetType sheetType, std::string cueName,
                                        float volume, CancellationToken token);

    // Plays one of the character's lines of this kind. Stops other lines that are playing.
    Task<> PlaySystemVoiceAsync(SystemVoiceType voiceType, const master_data::CharaMasterObject& character,
                                CancellationToken token);
    // Does the same without waiting. The line continues even if the screen closes.
    void PlaySystemVoice(SystemVoiceType voiceType, const master_data::CharaMasterObject& character);
    // The same for a line with a certain number.
    void PlaySystemVoice(int64_t useType, const master_data::CharaMasterObject& character);
    Task<> PlayHomeVoiceAsync(const master_data::CharaMasterObject& character, CancellationToken token);
    Task<> PlayStartBattleVoiceAsync(const master_data::CharaMasterObject& character, CancellationToken token);
    Task<> PlayCharacterAppearanceVoiceAsync(const master_data::CharaMasterObject& character, CancellationToken token);
    // Says the name of the game: with one voice for a new player, and with all voices for others.
    Task<> PlayTitleCallVoiceAsync(CancellationToken token = {});

    // A character's line for a situation, chosen by chance among the most important ones. Null if he has none.
    static Ref<const VoiceMaster> GetMonologue(master_data::CharacterVoiceLocationType locationType,
                                               const master_data::CharaMasterObject& character);
    Task<bool> PlayVoiceByVoiceMasterAsync(const VoiceMaster& voice, CancellationToken token);
    // Plays a line. If it is about another character, the line is in the sheet of that one.
    Task<bool> PlayVoiceByVoiceMasterAsync(const VoiceMaster& voice, int64_t otherCharacterId, CancellationToken token);
    // Plays the line of the coach, and then that of the character who has called him, if there is one.
    Task<> PlayTrainingCoachVoiceAndWaitEndAsync(const master_data::CharaMasterObject& trainer,
                                                 Ref<const master_data::CharaMasterObject> supporter,
                                                 CancellationToken token);
    // Plays one of several lines. The list has the form of the game's tables.
    Task<> PlayVoiceListAsync(std::string voiceList, CancellationToken token);

    // Makes voices speak faster, for battles at double speed. Needs the voice pool.
    void ChangeVoiceSpeed(bool isFast);

private:
    Task<> PlaySystemLine(const master_data::CharaMasterObject& character, int64_t characterMId, int64_t useType,
                          CancellationToken token);
    Task<> PlayTrainingCoachLine(const master_data::CharaMasterObject& character,
                                 master_data::CharacterVoiceLocationType locationType, CancellationToken token);

    bool isVoiceCall = true;
    CharaParentDigitType charaParentDigitType = CharaParentDigitType::Eight;
};

}  // namespace engine_core::sounds
