#include <fmt/format.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <random>

#include "engine_core/common_data/training/training_progress_data.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/pages/training/training_root_page_manager.h"
#include "framework/ui/modal_window.h"
#include "framework/ui/page.h"
#include "platform/data/text.h"
#include "platform/render/screen.h"
#include "platform/ui/input.h"
#include "platform/ui/input_field.h"
#include "platform/ui/pointer_event.h"
#include "platform/ui/pointers.h"
#include "platform/ui/touch_targets.h"
#include "tests/app/played_game.h"

namespace app {

// Plays at random, while the server fails now and then. This finds faults that nobody has thought of: errors in the
// log, screens that can't be left, crashes and leaks. Each step is printed, and the last ones lead to the fault.
//
//     PLAY_SEED=7 PLAY_SECONDS=3600 ./test RandomPlayer
//
// Players with even seeds own a lot. Of those with odd seeds, every second one is a newcomer. The game is in English
// for the seeds 10 to 19, 30 to 39 and so on.
//
// PLAY_FROM first leads to a place, by touches: "HomePage/Training TrainingPreparationSelectionScenarioPage/Next".
// PLAY_ON lists objects that continue from there, such as "Bar/Go Panel/Keep". The first of them that can be touched is
// preferred. The player doesn't leave this place, and when he comes home, he goes there again. At the end, the number
// of training turns that he has played is printed. PLAY_SCENARIO selects their scenario.
class RandomPlayer : public PlayedGame, public testing::WithParamInterface<uint32_t> {
protected:
    RandomPlayer() : PlayedGame({.beginner = Who()}) {
        tour->patience = Patience;
        if (GetParam() / 10 % 2 == 1) language = localizations::SupportedLanguage::en;
        listener = Log::AddListener([this](const LogLine& line) { Judge(line); });
    }
    ~RandomPlayer() override { Log::RemoveListener(listener); }

    static sandbox::Beginner Who() {
        using enum sandbox::Beginner;
        constexpr std::array all{Veteran, Starter, Veteran, Newcomer};
        return all.at(GetParam() % all.size());
    }
    void Play(double seconds);

private:
    // In seconds. It is long because the machine may be busy with other work.
    static constexpr int32_t Patience = 150;

    struct Target {
        std::string name;
        Vector2 place;
        bool takesText = false;
    };
    struct Step {
        int32_t weight;
        void (RandomPlayer::*take)();
    };

    // Goes to the place where the test should play.
    void SetOut();
    static bool IsAtHome();
    // Looks which pages and windows are open, and whether any of them is new.
    void LookAround();
    void CountTurns();
    void Touch();
    void Type();
    void PressKey();
    void GoBack();
    void TurnThePhone();
    void PutTheGameAside();
    void ReturnToTitle();
    void LetTimePass();
    void LetTheServerFail();

    // Waits for an object that can be touched, and returns it.
    Target FindTarget();
    static List<Target> Reachable();
    static const List<std::string>& WayOn();
    // The first entry of PLAY_ON that can be touched. Null if there is none.
    static const Target* FindWayOn(const List<Target>& targets);
    void Judge(const LogLine& line);
    void Fail(const std::string& fault);

    template <class... Values>
    void Tell(fmt::format_string<Values...> text, Values&&... values) const {
        fmt::print("{:7.1f}  {}\n", Clock::RealTime(), fmt::format(text, std::forward<Values>(values)...));
        std::fflush(stdout);
    }
    template <class T>
    T OneOf(const List<T>& choices) {
        return choices[std::uniform_int_distribution(0, choices.Count() - 1)(random)];
    }

    std::mt19937 random{GetParam()};
    int listener;
    std::set<std::string> faults;
    // How often each object was touched. New ones are preferred.
    std::map<std::string, int32_t> touches;
    std::set<std::string> screens;
    std::set<std::string> seenScreens;
    std::set<std::pair<int64_t, int64_t>> turns;  // each with the id of its training
    std::set<int64_t> scenarios;
    int32_t touchesInVain = 0;
};

const List<std::string>& RandomPlayer::WayOn() {
    static const char* names = std::getenv("PLAY_ON");
    static const List<std::string> way = names ? platform::Split(names, " ") : List<std::string>::Empty();
    return way;
}

const RandomPlayer::Target* RandomPlayer::FindWayOn(const List<Target>& targets) {
    for (const std::string& end : WayOn()) {
        const Target* target = targets.Find([&](const Target& each) { return each.name.ends_with(end); });
        if (target) return target;
    }
    return nullptr;
}

void RandomPlayer::Play(double seconds) {
    static const List<Step> steps = {
        {200, &RandomPlayer::Touch},       {5, &RandomPlayer::Type},         {5, &RandomPlayer::PressKey},
        {5, &RandomPlayer::GoBack},        {3, &RandomPlayer::TurnThePhone}, {2, &RandomPlayer::PutTheGameAside},
        {1, &RandomPlayer::ReturnToTitle}, {1, &RandomPlayer::LetTimePass},  {2, &RandomPlayer::LetTheServerFail}};
    std::vector<int32_t> weights;
    for (const Step& step : steps) weights.push_back(step.weight);
    std::discrete_distribution<int32_t> next(weights.begin(), weights.end());
    SetOut();
    // If PLAY_ON is set, trainings are played at the highest speed.
    auto& training = Save::SaveData().LocalConfigData.trainingData;
    if (!WayOn().IsEmpty()) training.playSpeedMode = training.normalPlaySpeedMode = 2;
    for (double end = Clock::RealTime() + seconds; Clock::RealTime() < end && !HasFatalFailure();) {
        // If a frame never ends, the process ends with an error.
        alarm(2 * Patience);
        if (!WayOn().IsEmpty() && IsAtHome()) {
            // By then, he has new energy.
            server.AddTime(TimeSpan::FromHours(8));
            SetOut();
        }
        (this->*steps[WayOn().IsEmpty() ? next(random) : 0].take)();
        for (int32_t i = OneOf<int32_t>({1, 5, 10, 30}); i > 0; --i) Frame();
        LookAround();
        CountTurns();
        Screen::Draw();
    }
    alarm(0);
    Tell("has begun {} turns in {} scenarios", turns.size(), scenarios.size());
}

void RandomPlayer::SetOut() {
    const char *scenario = std::getenv("PLAY_SCENARIO"), *from = std::getenv("PLAY_FROM");
    if (scenario) Save::SaveData().TrainingSaveData.interruptedScenarioId = std::atoi(scenario);
    for (const std::string& name : platform::Split(from ? from : "", " ")) {
        if (!name.empty()) Tap(name);
    }
}

bool RandomPlayer::IsAtHome() {
    return Reachable().Any([](const Target& target) { return target.name.ends_with("/HomePage/Play/Training"); });
}

void RandomPlayer::CountTurns() {
    auto manager = World::Find<pages::TrainingRootPageManager>();
    if (!manager || !manager->LatestProgressData()) return;
    const common_data::TrainingProgressData& progress = *manager->LatestProgressData();
    scenarios.insert(progress.scenarioData->MId());
    bool isNew = turns.emplace(progress.pendingUId, progress.turnData.elapsedTurnCountInScenario).second;
    if (isNew) Tell("turn {} of training {}", progress.turnData.elapsedTurnCountInScenario, progress.pendingUId);
}

void RandomPlayer::LookAround() {
    std::set<std::string> before = std::exchange(screens, {});
    World::VisitRoots([&](const SceneObject& root) {
        return root.Visit(false, [&](const SceneObject& object) {
            if (object.Get<framework::Page>() || object.Get<framework::ModalWindow>()) screens.insert(object.Name());
            return true;
        });
    });
    if (screens != before) touchesInVain = 0;
    for (const std::string& screen : screens) {
        if (seenScreens.insert(screen).second) Tell("sees {} for the first time", screen);
    }
}

List<RandomPlayer::Target> RandomPlayer::Reachable() {
    using namespace pointer_events;
    List<Target> targets = List<Target>::Empty();
    Rect screen(0, 0, Screen::Size().x, Screen::Size().y);
    for (const auto& [found, name] : FindTouchTargets()) {
        const SceneObject& object = *found;
        if (!object.Get<RectTransform>()) continue;
        Vector2 place = TestPointer::MiddleOf(object);
        if (!screen.Contains(place)) continue;
        List<Ref<Graphic>> hits = Pointers::HitsAt(place);
        SceneObject* hit = hits.IsEmpty() ? nullptr : hits.First()->OwnerOrNone();
        if (FindHandler<PointerClickHandler>(hit) != &object && FindHandler<DragHandler>(hit) != &object &&
            FindHandler<PointerDownHandler>(hit) != &object)
            continue;
        // A new account begins with questions that take long to answer at random.
        bool deletesAccount = name.ends_with("Buttons/Withdraw") || name.ends_with("Entries/DeleteAccount");
        bool endsRun = !WayOn().IsEmpty() && name.find("TrainingPageMenuModal/Panel/Ways") != name.npos;
        if (!deletesAccount && !endsRun) {
            targets.Add({name.substr(0, name.find('#')), place, bool(object.Get<InputField>())});
        }
    }
    return targets;
}

RandomPlayer::Target RandomPlayer::FindTarget() {
    List<Target> targets;
    for (double end = Clock::RealTime() + Patience; (targets = Reachable()).IsEmpty(); Frame()) {
        if (Clock::RealTime() > end) {
            Fail("Nothing can be reached any more");
            return {};
        }
    }
    std::set<std::string> names;
    for (const Target& target : targets) names.insert(target.name);
    if (++touchesInVain > 100) Fail("Nothing leads away from here");

    const Target* wayOn = FindWayOn(targets);
    if (wayOn && OneOf<int32_t>({0, 1}) == 0) return *wayOn;

    // Most failures lead back to the title page, so pages far from it would seldom be reached. Therefore new objects
    // are preferred.
    std::string choice;
    double least = std::numeric_limits<double>::infinity();
    for (const std::string& name : names) {
        double weight = (1 + touches[name]) * std::uniform_real_distribution(0.5, 1.5)(random);
        if (weight >= least) continue;
        least = weight;
        choice = name;
    }
    ++touches[choice];
    targets.RemoveAll([&](const Target& target) { return target.name != choice; });
    return OneOf(targets);
}

void RandomPlayer::Touch() {
    auto [name, place, takesText] = FindTarget();
    if (HasFatalFailure()) return;
    if (takesText) {
        Tell("tap {}", name);
        Run(TestPointer::Tap(place));
        return Type();
    }
    switch (OneOf<int32_t>({0, 0, 0, 0, 0, 1, 1, 2, 3})) {
        case 1: Tell("hold {}", name); return Run(TestPointer::Hold(place, 1.5));
        case 2: {
            Vector2 size = Screen::Size();
            Vector2 to = {size.x * OneOf<float>({0.1f, 0.5f, 0.9f}), size.y * OneOf<float>({0.1f, 0.5f, 0.9f})};
            Tell("drag {} to {:.0f}, {:.0f}", name, to.x, to.y);
            return Run(TestPointer::Drag(place, to, OneOf<int32_t>({2, 12})));
        }
        case 3:
            Tell("tap {} twice", name);
            Run(TestPointer::Tap(place));
            return Run(TestPointer::Tap(place));
        default: Tell("tap {}", name); return Run(TestPointer::Tap(place));
    }
}

void RandomPlayer::Type() {
    auto text = OneOf<std::string>({"7", "12", "1998", "Ole", "ole@harbour.example", "<b>{0}%s",
                                    "é👩‍👩‍👧星", "مرحبا", " ", std::string(500, 'W')});
    Tell("type {:.20}", text);
    Input::Add({.kind = WindowEvent::Kind::Text, .text = text});
}

void RandomPlayer::PressKey() {
    auto key = OneOf<std::string>({"Return", "Backspace", "Tab", "Left", "Delete"});
    Tell("press {}", key);
    Input::Add({.kind = WindowEvent::Kind::KeyDown, .key = key});
    Input::Add({.kind = WindowEvent::Kind::KeyUp, .key = key});
}

void RandomPlayer::GoBack() {
    Tell("back key");
    Device::BackKey().Send();
}

void RandomPlayer::TurnThePhone() {
    auto size = OneOf<Vector2>({{1080, 1920}, {1920, 1080}, {720, 1560}, {1536, 2048}});
    Tell("the screen is {} x {}", size.x, size.y);
    Device::SetScreen(size);
}

void RandomPlayer::PutTheGameAside() {
    Tell("the game is put aside");
    Device::Paused().Send(true);
    Device::LowMemory().Send();
    Pointers::ReleaseAll();
    Frame();
    Device::Paused().Send(false);
}

void RandomPlayer::ReturnToTitle() {
    Tell("to the title");
    apps::AppManager::ReturnToTitle();
}

void RandomPlayer::LetTimePass() {
    auto hours = OneOf<int32_t>({1, 24, 24 * 7});
    Tell("{} hours pass", hours);
    server.AddTime(TimeSpan::FromHours(hours));
}

void RandomPlayer::LetTheServerFail() {
    const auto& choices = sandbox::UsualFaults();
    auto [what, fault] = OneOf(List<std::pair<const char*, sandbox::Fault>>(choices.begin(), choices.end()));
    fault.count = OneOf<int32_t>({1, 1, 2, 5});
    Tell("the server {}, {} times", what, fault.count);
    server.Add(fault);
}

void RandomPlayer::Judge(const LogLine& line) {
    // If the server refuses a request on purpose, the player is told so. That isn't a fault.
    bool isOfRequest = line.text.find("[API]") != std::string::npos;
    bool isError = line.kind == LogKind::Error || line.kind == LogKind::Exception || line.kind == LogKind::Assertion;
    if (isError && !isOfRequest && faults.insert(line.text).second) {
        ADD_FAILURE() << "Seed " << GetParam() << ": " << line.text << "\n" << line.stack;
    }
}

void RandomPlayer::Fail(const std::string& fault) {
    std::string picture = fmt::format("{}random_player_{}.png", testing::TempDir(), GetParam());
    Screen::Open({.title = "Random player"});
    Frame();
    Screen::SavePicture(picture);
    Screen::Close();
    FAIL() << "Seed " << GetParam() << ": " << fault << ", see " << picture;
}

TEST_P(RandomPlayer, FindsNoFault) {
    const char* seconds = std::getenv("PLAY_SECONDS");
    if (Who() == sandbox::Beginner::Newcomer) {
        BecomeKnown();
        StartGame();
        Tap("LoginPage/LoginButton");
        AnswerFirstQuestions();
    } else {
        BeginAtHome();
    }
    Play(seconds ? std::atof(seconds) : 8);
}

static std::vector<uint32_t> Seeds() {
    if (const char* seed = std::getenv("PLAY_SEED")) return {static_cast<uint32_t>(std::atoi(seed))};
    return {1, 2};
}
INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayer, testing::ValuesIn(Seeds()), testing::PrintToStringParamName());

}  // namespace app
