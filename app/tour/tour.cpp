#include "app/tour/tour.h"

#include <fmt/format.h>

#include "engine_core/save_data/local_save_manager.h"
#include "framework/ui/modal_window.h"
#include "framework/ui/page.h"
#include "platform/data/text.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/input.h"
#include "platform/ui/pointers.h"

namespace app {

namespace {

// With the frames of the touches themselves, longer than the 0.2 s in which the game takes no second click.
constexpr int32_t StillFrames = 9;

// Whether the object is called as the last part of the name, below objects called as the parts before it.
bool IsCalled(const SceneObject& object, std::string_view name) {
    size_t slash = name.rfind('/');
    if (object.Name() != name.substr(slash + 1)) return false;
    if (slash == std::string_view::npos) return true;
    name = name.substr(0, slash);
    for (const SceneObject* above = object.Parent(); above; above = above->Parent()) {
        if (IsCalled(*above, name)) return true;
    }
    return false;
}

bool IsReachable(const SceneObject& object) {
    List<Ref<Graphic>> hits = Pointers::HitsAt(TestPointer::MiddleOf(object));
    return !hits.IsEmpty() && hits.First()->Owner().IsChildOf(object);
}

// The last one: what opened later lies above. For a touch the last that it would reach.
Ref<SceneObject> Search(std::string_view name, bool isForTouch = false) {
    Ref<SceneObject> found;
    World::VisitRoots([&](const SceneObject& root) {
        root.Visit(false, [&](const SceneObject& object) {
            if (IsCalled(object, name) && (!isForTouch || IsReachable(object)))
                found = const_cast<SceneObject*>(&object);
            return true;
        });
        return true;
    });
    return found;
}

// The page or window that an object lies on.
std::string ScreenOf(const SceneObject& object) {
    const SceneObject* screen = &object;
    while (screen->Parent() && !screen->Get<framework::Page>() && !screen->Get<framework::ModalWindow>()) {
        screen = screen->Parent();
    }
    return screen->Name();
}

}  // namespace

Task<> Tour::Until(std::string what, std::function<bool()> isSo) {
    double end = Clock::RealTime() + patience;
    while (!isSo()) {
        if (Clock::RealTime() > end) {
            if (Screen::GetWindow()) co_await SavePicture("stuck");
            throw InvalidOperationError(fmt::format("Waited {} s in vain for {}", patience, what));
        }
        co_await NextFrame();
    }
}

Task<Ref<SceneObject>> Tour::See(std::string name) {
    co_await Until(name, [&] { return bool(Search(name)); });
    co_return Search(name);
}

Task<Vector2> Tour::Reach(std::string name) {
    // A page that still moves isn't open yet.
    int32_t stillFrames = 0;
    Vector2 place;
    co_await Until("a touch to reach " + name, [&] {
        Ref<SceneObject> object = Search(name, true);
        if (!object || TestPointer::MiddleOf(*object) != place) stillFrames = 0;
        if (object) place = TestPointer::MiddleOf(*object);
        return ++stillFrames > StillFrames;
    });
    co_return place;
}

Task<> Tour::Tap(std::string name) {
    co_await TestPointer::Tap(co_await Reach(std::move(name)));
}

Task<> Tour::Hold(std::string name) {
    co_await TestPointer::Hold(co_await Reach(std::move(name)), 1);
}

Task<> Tour::Gone(std::string name) {
    co_await Until(name + " to go", [&] { return !Search(name); });
}

Task<> Tour::GoOnTo(std::string name, std::string title) {
    // Answers to a question come before the buttons of the page behind it.
    static const std::string Buttons[] = {"Popups/Reward",
                                          "Popups/Festival",
                                          "Choices/List/Item",
                                          "Swap/Panel/Keep",
                                          "TrainingEventAdvPrePerformancePage/Everywhere",
                                          "GachaResultPage/Everywhere",
                                          "Buttons/First",
                                          "Buttons/Cancel",
                                          "Buttons/Close",
                                          "Close",
                                          "Next",
                                          "Start/Play",
                                          "Bar/Go"};
    double end = Clock::RealTime() + 10 * patience;
    for (; !Search(name, true); co_await NextFrame()) {
        if (Clock::RealTime() > end) co_await Until(name, [] { return false; });
        // A touch would end what plays by itself.
        bool playsByItself = bool(Search("Bar/PlaysByItself"));
        const auto* button = std::ranges::find_if(Buttons, [&](const std::string& each) {
            return !(playsByItself && each.starts_with("Popups/")) && Search(each, true);
        });
        if (button == std::end(Buttons)) continue;
        std::string screen = ScreenOf(*Search(*button, true));
        if (seen.insert(screen).second) {
            co_await Delay(800);
            co_await SavePicture(title + "_" + screen);
        }
        if (Search(*button, true)) co_await TestPointer::Tap(TestPointer::MiddleOf(*Search(*button, true)));
    }
}

Task<> Tour::AnswerFirstQuestions() {
    co_await Tap("SystemTermsModal/Agree");
    co_await Tap("SystemTermsModal/Apply");
    for (auto [field, digits] : {std::pair("Year", "1998"), {"Month", "7"}, {"Day", "12"}}) {
        co_await Tap(fmt::format("PurchaseAgeConfirmationModal/{}/Input", field));
        co_await Type(digits);
    }
    co_await Tap("PurchaseAgeConfirmationModal/Register");
    co_await Tap("SystemConfirmationModal/Second");
    co_await See("TipsPage/Arrows");
    co_await Tap("SystemConfirmationModal/Second");
}

Task<> Tour::BeginAtHome() {
    co_await Tap("LoginPage/LoginButton");
    co_await ComeHome();
}

Task<> Tour::BeginTraining() {
    co_await Tap("HomePage/Training");
    co_await Show("TrainingPreparationSelectionScenarioPage/Next", "training_scenarios");
    co_await Tap("TrainingPreparationSelectionScenarioPage/Next");
    co_await Show("TrainingPreparationSelectionTrainingCharacterPage/Decide", "training_character");
    co_await Tap("TrainingPreparationSelectionTrainingCharacterPage/Decide");
    co_await Tap("MainDeckSelectionDeckPage/Recommended");
    co_await Tap("TrainingSupportMainDeckAutoFormConfirmationModal/Apply");
    co_await Gone("TrainingSupportMainDeckAutoFormConfirmationModal");
    co_await Show("MainDeckSelectionDeckPage/Next", "training_deck");
    co_await Tap("MainDeckSelectionDeckPage/Next");
    co_await Show("BoosterDeckSelectionDeckPage/Next", "training_equipment");
    co_await Tap("BoosterDeckSelectionDeckPage/Next");
    co_await Show("TrainingPreparationDeckConfirmationPage/Start", "training_ready");
    co_await Tap("TrainingPreparationDeckConfirmationPage/Start");
}

Task<> Tour::ComeHome() {
    using engine_core::save_data::LocalSaveManager;
    const auto& introduced = LocalSaveManager::SaveData().MissionSaveData.ShownHomeActionMissionModalCategoryIdList;
    bool isFirstVisit = introduced.IsEmpty();
    co_await Until("somebody at home", [] { return Search("LoginBonusPage/Today") || Search("SystemNewsModal"); });
    // One card after the other.
    while (!Search("SystemNewsModal")) {
        co_await NextFrame();
        if (!Search("LoginBonusPage/Today")) continue;
        co_await Tap("LoginBonusPage/Everywhere");
        co_await Gone("LoginBonusPage/Today");
    }
    co_await Tap("SystemNewsModal/Buttons/Close");
    co_await Gone("SystemNewsModal");
    if (!isFirstVisit) co_return;
    co_await Tap("SystemCampaignModal/Buttons/Close");
    co_await Gone("SystemCampaignModal");
}

Task<> Tour::ReadIntroduction(int32_t pages) {
    for (int32_t i = 0; i < pages; ++i) co_await Tap("SystemImageModal/Close");
    co_await Gone("SystemImageModal");
}

Task<> Tour::Type(std::string text) {
    Input::Add({.kind = WindowEvent::Kind::Text, .text = std::move(text)});
    co_await NextFrame();
}

Task<> Tour::SavePicture(std::string title) {
    // Changes of this frame are laid out then.
    co_await EndOfFrame();
    Screen::SavePicture(fmt::format("{}/{:02}_{}.png", folder, pictures++, title));
}

Task<> Tour::Show(std::string name, std::string title, int32_t milliseconds) {
    co_await See(name);
    co_await Delay(milliseconds);
    co_await SavePicture(title);
}

#define PART(Name) CHAPTER(Name);
#include "app/tour/chapters.inc"
#undef PART

const List<TourChapter> TourChapters = {
#define PART(Name) {#Name, Play##Name},
#include "app/tour/chapters.inc"
#undef PART
};

}  // namespace app
