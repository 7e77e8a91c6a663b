#include "engine_core/sounds/voice_manager.h"

#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/parents.h"
#include "engine_core/master_data/characters/voices.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/sounds/voice_rows.h"
#include "platform/data/number.h"
#include "platform/objects/component_class.h"

namespace engine_core::sounds {

using master_data::CharacterLibraryVoiceType;
using master_data::CharacterVoiceLocationType;
using master_data::CharaLibraryVoiceMasterType;
using master_data::CharaMasterObject;

COMPONENT(VoiceManager, dontDestroy, isVoiceCall, charaParentDigitType)

namespace {

// A fast voice only takes this fraction of its normal time.
constexpr float FastVoice = 2.0f / 3;

template <class T>
const T& AnyOf(const List<T>& choices) {
    return choices[Random::Range(0, choices.Count())];
}

// The character whose sheets contain the line.
int64_t SheetIdOf(const VoiceMaster& voice) {
    if (voice.masterType == CharaLibraryVoiceMasterType::Parent) return voice.masterId;
    auto character = Tables().CharaMaster().FindData(voice.masterId);
    return character ? character->parentMCharaId : 0;
}

int64_t SheetIdOf(int64_t characterMId) {
    auto parent = Tables().CharaParentMaster().FindFirst(
        [&](const auto& row) { return row.mCharaIdList.Contains(characterMId); });
    return parent ? parent->parentMCharaId : characterMId;
}

}  // namespace

void VoiceManager::Play(std::string cueSheetPath, std::string cueName, float volume) {
    if (isVoiceCall) Detach(PlayAndWaitEndAsyncBase(std::move(cueSheetPath), std::move(cueName), volume));
}

Task<bool> VoiceManager::PlayVoiceAndWaitEndAsync(int64_t charaParentMId, VoiceCueSheetType sheetType,
                                                  std::string cueName, float volume, CancellationToken token) {
    if (!isVoiceCall) co_return false;
    co_return co_await PlayAndWaitEndAsyncBase(GetVoiceSheetPath(charaParentMId, sheetType, charaParentDigitType),
                                               std::move(cueName), volume, token);
}

Task<> VoiceManager::PlaySystemLine(const CharaMasterObject& character, int64_t characterMId, int64_t useType,
                                    CancellationToken token) {
    if (!isVoiceCall) co_return;
    co_await StopAllAsync(token);
    std::string cue = GetVoiceCueName("sys", characterMId, useType, character.voiceCharaNumber, charaParentDigitType);
    co_await PlayVoiceAndWaitEndAsync(character.parentMCharaId, VoiceCueSheetType::System, std::move(cue), 1, token);
}

Task<> VoiceManager::PlaySystemVoiceAsync(SystemVoiceType voiceType, const CharaMasterObject& character,
                                          CancellationToken token) {
    return PlaySystemLine(character, character.parentMCharaId, GetUseTypeNumberAtRandom(voiceType), std::move(token));
}
void VoiceManager::PlaySystemVoice(SystemVoiceType voiceType, const CharaMasterObject& character) {
    PlaySystemVoice(GetUseTypeNumberAtRandom(voiceType), character);
}
void VoiceManager::PlaySystemVoice(int64_t useType, const CharaMasterObject& character) {
    Detach(PlaySystemLine(character, character.parentMCharaId, useType, DestroyToken()));
}

Task<> VoiceManager::PlayHomeVoiceAsync(const CharaMasterObject& character, CancellationToken token) {
    int64_t useType = GetUseTypeNumberAtRandom(SystemVoiceType::Home);
    auto own = Tables().CharaLibraryVoiceMaster().FindDataByUseType(character.id, useType);
    return PlaySystemLine(character, own ? own->masterId : character.parentMCharaId, useType, std::move(token));
}
Task<> VoiceManager::PlayStartBattleVoiceAsync(const CharaMasterObject& character, CancellationToken token) {
    return PlaySystemVoiceAsync(
        AnyOf<SystemVoiceType>({SystemVoiceType::TrainingCharacterSelect, SystemVoiceType::TrainingStart}), character,
        std::move(token));
}
Task<> VoiceManager::PlayCharacterAppearanceVoiceAsync(const CharaMasterObject& character, CancellationToken token) {
    return PlaySystemVoiceAsync(
        AnyOf<SystemVoiceType>({SystemVoiceType::CharacterGet2, SystemVoiceType::CharacterGet3}), character,
        std::move(token));
}

Task<> VoiceManager::PlayTitleCallVoiceAsync(CancellationToken token) {
    const char* cue = save_data::LocalSaveManager::HasAccount() ? "TitleCall_All" : "TitleCall_10001";
    co_await PlayVoiceAndWaitEndAsync(0, VoiceCueSheetType::TitleCall, cue, 1, token);
}

Ref<const VoiceMaster> VoiceManager::GetMonologue(CharacterVoiceLocationType locationType,
                                                  const CharaMasterObject& character) {
    auto lines = Tables().CharaLibraryVoiceMaster().FindLines(locationType, character);
    return lines.IsEmpty() ? Ref<const VoiceMaster>() : AnyOf(lines);
}

Task<bool> VoiceManager::PlayVoiceByVoiceMasterAsync(const VoiceMaster& voice, CancellationToken token) {
    return PlayVoiceByVoiceMasterAsync(voice, SheetIdOf(voice), std::move(token));
}

Task<bool> VoiceManager::PlayVoiceByVoiceMasterAsync(const VoiceMaster& voice, int64_t otherCharacterId,
                                                     CancellationToken token) {
    VoiceLine line = GetVoiceLine(voice, otherCharacterId, charaParentDigitType);
    co_return co_await PlayVoiceAndWaitEndAsync(line.characterMId, line.sheetType, line.cueName, 1, token);
}

Task<> VoiceManager::PlayTrainingCoachLine(const CharaMasterObject& character, CharacterVoiceLocationType locationType,
                                           CancellationToken token) {
    auto voice =
        Tables().CharaLibraryVoiceMaster().FindRandomBy(character, CharacterLibraryVoiceType::Training, locationType);
    if (!voice) co_return;
    bool isOfAllForms = voice->masterType == CharaLibraryVoiceMasterType::Parent;
    co_await PlayVoiceByVoiceMasterAsync(*voice, isOfAllForms ? voice->masterId : character.parentMCharaId, token);
}

Task<> VoiceManager::PlayTrainingCoachVoiceAndWaitEndAsync(const CharaMasterObject& trainer,
                                                           Ref<const CharaMasterObject> supporter,
                                                           CancellationToken token) {
    co_await PlayTrainingCoachLine(trainer, CharacterVoiceLocationType::TrainingCoachTrainer, token);
    if (!supporter) co_return;
    co_await PlayTrainingCoachLine(*supporter, CharacterVoiceLocationType::TrainingCauseCoachSupporter, token);
}

Task<> VoiceManager::PlayVoiceListAsync(std::string voiceList, CancellationToken token) {
    List<VoiceLine> lines = ParseVoiceList(voiceList, charaParentDigitType);
    if (lines.IsEmpty()) co_return;
    VoiceLine line = AnyOf(lines);
    co_await PlayVoiceAndWaitEndAsync(SheetIdOf(line.characterMId), line.sheetType, line.cueName, 1, token);
}

void VoiceManager::ChangeVoiceSpeed(bool isFast) {
    GetOrnSource().Source().SetTimeStretch(isFast ? FastVoice : 1);
}

}  // namespace engine_core::sounds
