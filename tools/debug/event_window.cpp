#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/boards.h"
#include "engine_core/networking/endpoints/training.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/save_data/local_save_manager.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

// The made-up rewards of an event. The server knows nothing of them.
struct DummyTrainingEventReward {
    // Body, Stamina, Technique, Vision, Quickness, Power.
    List<int64_t> statuses = {100, 100, 100, 100, 100, 100};
    List<int64_t> skillMIds = {101, 102, 201, 0};
    int64_t coachMId = 10011001;
    bool isCoach = true;
    int64_t effectNumber = 1;
    int64_t lastSpurtRatePer10000 = 3000;
    int64_t lastSpurtRateType = 1;
};
RECORD(DummyTrainingEventReward, statuses, skillMIds, coachMId, isCoach, effectNumber, lastSpurtRatePer10000,
       lastSpurtRateType)

template <class TReward>
void Fill(TReward& reward, const DummyTrainingEventReward& dummy) {
    int64_t* const members[] = {&reward.atk,    &reward.param1, &reward.param2,
                                &reward.param3, &reward.param4, &reward.param5};
    for (int32_t i = 0; i < std::min(dummy.statuses.Count(), 6); ++i) *members[i] = dummy.statuses[i];
    for (int64_t id : dummy.skillMIds) {
        if (id > 0) reward.abilityFluctuationList.Add({.id = id, .level = 1, .levelAfter = 1});
    }
}

// Shows the pages of a made-up event in the middle of a run, which then goes on where it was.
class EventWindow : public DebugWindow {
    void Draw() override {
        auto& saves = save_data::LocalSaveManager::Instance();
        auto& dummy = saves.LoadData<DummyTrainingEventReward>();
        static constexpr const char* Statuses[] = {"Body", "Stamina", "Technique", "Vision", "Quickness", "Power"};
        bool hasChanged = false;
        for (int32_t i = 0; i < std::min(dummy.statuses.Count(), 6); ++i) {
            hasChanged |= Number(Statuses[i], dummy.statuses[i], -9999, 9999);
        }
        for (int32_t i = 0; i < dummy.skillMIds.Count(); ++i) {
            NameScope scope(i);
            hasChanged |= Number("Skill, 0 for none", dummy.skillMIds[i]);
        }
        hasChanged |= Switch("A coach gives it", dummy.isCoach);
        if (dummy.isCoach) {
            hasChanged |= Number("His number", dummy.coachMId);
            hasChanged |= Number("Effect", dummy.effectNumber, 1, 99);
        }
        hasChanged |= Number("Last spurt, of 10,000", dummy.lastSpurtRatePer10000, 0, 100'000);
        hasChanged |= Number("Its kind", dummy.lastSpurtRateType, 0, 9);
        if (hasChanged) saves.SaveData(dummy);

        bool isInRun = pages::TrainingRootPageManager::ExistsInstance();
        if (Button("It happens", isInRun)) {
            Start([dummy](CancellationToken token) { return Happen(dummy, std::move(token)); });
        }
        if (!isInRun) Text("A run has to be open", Tone::Quiet);
    }

    static Task<> Happen(DummyTrainingEventReward dummy, CancellationToken token) {
        auto run = co_await networking::TrainingConfirmAPI::ConnectAsync({}, token);
        if (!run.HasInterruptedTrainingData()) throw InvalidOperationError("The server knows of no run");
        networking::TrainingProgressAPIResponse reply;
        reply.trainingEvent = run.trainingEvent;
        reply.pending = run.pending;
        reply.charaVariable = run.charaVariable;
        reply.pointStatus = run.pointStatus;
        reply.friend_ = run.friend_;
        reply.maxAddTurnValue = run.maxAddTurnValue;
        if (dummy.isCoach) {
            Fill(reply.coachReward, dummy);
            reply.coachReward.coachEffectNumber = dummy.effectNumber;
            reply.coachReward.coachEffectMCharaIdChara = dummy.coachMId;
        } else {
            Fill(reply.eventReward, dummy);
        }
        SetLastSpurt(run.pending.mTrainingSugorokuId, dummy);
        scenes::SceneManager::LoadScene(scenes::SceneType::TrainingScene,
                                        New<scenes::TrainingSceneArgs>(scenes::TrainingPageStartType::ReturnFromInGame,
                                                                       New<common_data::TrainingProgressData>(reply)));
    }
    // Writes the bonus into the board's row of the tables. It lasts until they are read again.
    static void SetLastSpurt(int64_t boardMId, const DummyTrainingEventReward& dummy) {
        using master_data::TrainingSugorokuMasterObject;
        auto row = TrainingSugorokuMasterObject::FindRow(boardMId);
        if (!row) return;
        TrainingSugorokuMasterObject::RecordType changed = *row;
        changed.lastTrainingComboBonusRate = dummy.lastSpurtRatePer10000;
        changed.lastTrainingComboBonusRateType = dummy.lastSpurtRateType;
        Tables().TrainingSugorokuMaster().UpdateLocalData(New<TrainingSugorokuMasterObject>(changed));
    }
};
DEBUG_WINDOW(EventWindow, "Event of a run")

}  // namespace
}  // namespace tools::debug
