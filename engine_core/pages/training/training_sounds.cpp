/*
 * Starts the music for a training's section and for its final result, and plays the trainee's line
 * for the rank reached.
 */
#include "engine_core/pages/training/training_sounds.h"

#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/configs/client_system_config.h"
#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"

namespace engine_core::pages {

using sounds::MusicCueSheetType;
using sounds::MusicManager;

void PlayTrainingSectionMusic(const common_data::TrainingProgressData& progress) {
    const auto& section = progress.turnData.currentSectionData;
    // Between sections there may be no current one. Then no music is requested.
    if (section) MusicManager::Instance()->Play(MusicCueSheetType::Training, section->musicCueName);
}

void PlayTrainingFinalResultMusic() {
    MusicManager::Instance()->Play(MusicCueSheetType::Training, "Music_TrainingResult");
}

void PlayTrainingFinalResultVoice(const common_data::UserTrainedCharacterData& trainee) {
    const auto& config = common_data::ClientSystemConfigManager::Instance().ConfigData()->trainingData;
    // The rank's number selects an entry of the configuration, and that entry names the line. The
    // trainee's character row goes along with it, so that the line is requested for this
    // character.
    auto line = config.GetFinalResultRankThresholdData(trainee.RankData()->RankNumber()).voiceTypeOnChange;
    sounds::VoiceManager::Instance()->PlaySystemVoice(line, trainee.PlainCharacterData()->Row());
}

}  // namespace engine_core::pages
