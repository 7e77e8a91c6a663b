#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_ui/training/training_pace.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/events.h"
#include "engine_core/pages/exercises/exercise_banners.h"
#include "engine_core/pages/training/training_page_args.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "engine_core/pages/training_events/training_event_rest_page.h"
#include "engine_core/pages/training_results/training_result_windows.h"
#include "engine_core/scenes/scene_type.h"
#include "engine_core/scenes/training_scene_event_receiver.h"
#include "platform/render/screen.h"
#include "tests/app/played_game.h"
#include "tests/support/made_up_training.h"

namespace app {

using namespace common_data;
using pages::TrainingPageType;
using pages::TrainingRootPageManager;

// What no training of this server leads to, and others may.
class TrainingExtras : public PlayedGame {
protected:
    void SetUp() override {
        Screen::Open({.title = "Training", .width = 540, .height = 960});
        BeginAtHome();
        progress = New<TrainingProgressData>(made_up_training::AtRoll());
        Detach(scenes::SceneManager::LoadSceneAsync(
            scenes::SceneType::TrainingScene,
            New<scenes::TrainingSceneArgs>(scenes::TrainingPageStartType::ReturnFromInGame, progress)));
        See("Bar/Go");
    }
    void TearDown() override {
        progress = nullptr;
        Screen::Close();
    }
    void Show(const std::string& name, int32_t frames) {
        for (int32_t i = 0; i < frames; ++i) Frame();
        Screen::SavePicture(testing::TempDir() + "training_" + name + ".png");
    }

    Ref<TrainingProgressData> progress;
};

TEST_F(TrainingExtras, CanBeSeen) {
    Detach(common_ui::Open<pages::TrainingScenarioProgressModal>({progress->turnData.sectionDataList}, {}));
    See("TrainingScenarioProgressModal/Close");
    Show("progress", 20);
    Tap("TrainingScenarioProgressModal/Close");

    auto root = TrainingRootPageManager::Instance();
    using Row = master_data::TrainingRouletteDisplayMasterObject;
    constexpr int64_t Other = 1, Usual = 2;
    int64_t scenario = progress->subActionData.scenarioId, event = progress->eventData.trainingEventMId;
    int64_t id = 0;
    for (auto [name, target] : {std::pair("Deep sleep", Other),
                                {"A short nap", event},
                                {"A walk by the sea", Usual},
                                {"A walk by the sea", Usual},
                                {"A good book", Other}}) {
        Tables().TrainingRouletteDisplayMaster().UpdateLocalData(New<Row>(Row::RecordType{
            .id = ++id, .name = name, .mTrainingScenarioId = scenario, .type = 1, .targetValue = target}));
    }
    auto outcomes = pages::RestOutcomes::Find(scenario, event);
    EXPECT_EQ(outcomes.nameIndex, 1);
    EXPECT_EQ(outcomes.rank, 2);
    Detach(root->OpenPageAsync(To(TrainingPageType::TrainingEventRest, pages::TrainingPageArgs{progress}),
                               {.isAddedToStack = false}, {}));
    See("TrainingEventRestPage");
    Show("rest_rolls", 42);
    Show("rest_result", 30);
}

}  // namespace app
