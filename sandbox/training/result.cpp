#include "sandbox/training/result.h"

#include "sandbox/link_skills.h"
#include "sandbox/missions.h"
#include "sandbox/rankings.h"
#include "sandbox/trust.h"
#include "sandbox/used_ids.h"

namespace sandbox {

namespace {

constexpr int64_t TrustOfARun = 30;

}  // namespace

int64_t KeepResult(Call& call, const TrainingResult& result) {
    auto& trained = call.player->Edit<TrainedCharacters>().trainedCharacters;
    networking::CharaVariableBase character = AsTrained(result.character);
    character.id = NewId(call.player->Id(), trained, call.player->Get<UsedIds>().lastGoneCharacterId);
    character.uMasterId = call.player->Id();
    character.mTrainingScenarioId = result.mTrainingScenarioId;
    character.supportDetailJson = result.supports;
    character.comboBuffList = call.player->Get<LinkSkills>().openedLinkSkills;
    call.Changes().charaVariable.Add(trained.Add(character));
    RankTraining(call, character);

    List<int64_t> companions;
    for (const auto& support : result.supports) {
        if (support.IsTrainingCharacter() || support.IsSupportCharacter()) companions.Add(support.mCharaId);
    }
    GainTrust(call, companions, TrustOfARun);
    CountDeed(call, Deed::Training, result.mTrainingScenarioId);
    return character.id;
}

}  // namespace sandbox
