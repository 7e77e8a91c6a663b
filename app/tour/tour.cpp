/*
 * Drives the game as a player would: it waits for objects by name, touches them and saves numbered
 * pictures. Nearly all waits end in Until, which asks a condition once per frame and throws with a
 * list of what is open when nothing has moved for too long. Tap, Hold and Drag go through Reach,
 * which also wants the target to stand still, while Show needs only that it is found. The waits
 * share the moment of the latest progress, and GoOnTo remembers which screens already have a
 * picture. The table of chapters stands at the end.
 */
#include "app/tour/tour.h"

#include <fmt/format.h>

#include "engine_core/common_ui/controls/celebration_ui.h"
#include "engine_core/save_data/local_save_manager.h"
#include "framework/ui/modal_window.h"
#include "framework/ui/page.h"
#include "platform/data/text.h"
#include "platform/loop/frame_loop.h"
#include "platform/render/screen.h"
#include "platform/ui/input.h"
#include "platform/ui/label.h"
#include "platform/ui/pointers.h"
#include "platform/ui/touch_targets.h"

namespace app {

namespace {

// Together with the frames of the touch itself, this is longer than the 0.2 s in which the game ignores a second click.
constexpr int32_t StillFrames = 9;
// Before something counts as missing, at least this many frames have to pass: on a busy machine they take longer.
constexpr int64_t FewestFrames = 3000;

// The page or window that an object lies on.
std::string ScreenOf(const SceneObject& object) {
    // The climb starts with the object itself and stops at the first page or window. An object
    // that lies on neither gets the name of its topmost parent.
    const SceneObject* screen = &object;
    while (screen->Parent() && !screen->Get<framework::Page>() && !screen->Get<framework::ModalWindow>()) {
        screen = screen->Parent();
    }
    return screen->Name();
}

// The open pages and windows, and the text of the top window.
std::string WhatIsOpen() {
    auto names = List<std::string>::Empty();
    for (const auto& page : World::FindAll<framework::Page>(false)) names.Add(page->Owner().Name());
    auto windows = World::FindAll<framework::ModalWindow>(false);
    for (const auto& window : windows) names.Add(window->Owner().Name());
    if (windows.IsEmpty()) return Join(names, ", ");
    auto words = List<std::string>::Empty();
    // The last window found is taken as the top one, and only its labels are read.
    for (const auto& label : windows.Last()->Owner().GetAllInChildren<Label>()) words.Add(label->Text());
    return Join(names, ", ") + ": " + Join(words, " / ");
}

// The names by which everything within reach can be touched.
std::string WhatCanBeTouched() {
    auto names = List<std::string>::Empty();
    for (const auto& [object, path] : FindTouchTargets()) {
        std::string name = ScreenOf(*object) + "/" + object->Name();
        // Objects of the same name on the same screen, such as the items of a list, are named
        // once.
        if (Pointers::Reaches(*object) && !names.Contains(name)) names.Add(name);
    }
    return Join(names, ", ");
}

}  // namespace

// Both limits have to be passed, counted from the later of the wait's begin and the latest
// progress. With a patience of 60, a begin at 100 s and progress at 130 s, nothing is stuck before
// 190 s, and 3000 frames must also have gone by. Slow machines thus get more time.
bool Tour::IsStuckSince(Moment begin) const {
    return Clock::RealTime() > std::max(begin.time, latest.time) + patience &&
           Clock::FrameCount() > std::max(begin.frame, latest.frame) + FewestFrames;
}

InvalidOperationError Tour::Missing(const std::string& what) const {
    return InvalidOperationError(fmt::format("Waited {} s in vain for {}. Open: {}. Can be touched: {}", patience, what,
                                             WhatIsOpen(), WhatCanBeTouched()));
}

Task<> Tour::Until(std::string what, std::function<bool()> isSo) {
    // The condition is asked before the first frame passes, so a wait for something already true
    // costs no time.
    for (Moment begin; !isSo(); co_await NextFrame()) {
        if (!IsStuckSince(begin)) continue;
        // The picture comes before the exception, while the screen still shows what went wrong.
        // Without a window there is nothing to save.
        if (Screen::GetWindow()) co_await SavePicture("stuck");
        throw Missing(what);
    }
    // Every wait that succeeds counts as progress and gives the others their full patience again.
    latest = Moment();
}

Task<Ref<SceneObject>> Tour::See(std::string name) {
    co_await Until(name, [&] { return bool(Pointers::Find(name)); });
    co_return Pointers::Find(name);
}

Task<List<Vector2>> Tour::Reach(std::string name, Finder find, int32_t count) {
    // A page isn't open until it stands still.
    int32_t stillFrames = 0;
    auto places = List<Vector2>::Empty();
    co_await Until("a touch to reach " + name, [&] {
        auto now = List<Vector2>::Empty();
        for (const auto& object : find()) now.Add(TestPointer::MiddleOf(*object));
        // Too few places, or any that moved since the last frame, start the count again. An object
        // that appears at rest counts 1 in its first frame and passes at 10, nine frames later.
        if (now.Count() < count || now != places) stillFrames = 0;
        places = std::move(now);
        return ++stillFrames > StillFrames;
    });
    co_return places;
}

Task<Vector2> Tour::Reach(std::string name) {
    // The name is copied, since the finder is called again in later frames.
    Finder find = [name] {
        Ref<SceneObject> object = Pointers::Find(name, true);
        return object ? List<Ref<SceneObject>>{object} : List<Ref<SceneObject>>::Empty();
    };
    co_return (co_await Reach(name, std::move(find))).First();
}

Task<> Tour::Tap(std::string name) {
    co_await TestPointer::Tap(co_await Reach(std::move(name)));
}

// For one certain object, where a name would fit several. It has to exist at the call, because its
// name is read for the message.
Task<> Tour::Tap(Ref<SceneObject> object) {
    Finder find = [object] {
        return object && Pointers::Reaches(*object) ? List<Ref<SceneObject>>{object} : List<Ref<SceneObject>>::Empty();
    };
    co_await TestPointer::Tap((co_await Reach(object->Name(), std::move(find))).First());
}

Task<> Tour::Drag(std::string name, int32_t from, int32_t to) {
    Finder find = [name] { return Pointers::FindAll(name, true); };
    // Enough objects have to be there for the higher index: a drag from 0 to 3 waits for four
    // places, all at rest.
    List<Vector2> places = co_await Reach(name, std::move(find), std::max(from, to) + 1);
    co_await TestPointer::Drag(places[from], places[to]);
}

Task<> Tour::Hold(std::string name) {
    co_await TestPointer::Hold(co_await Reach(std::move(name)), 1);
}

Task<> Tour::Gone(std::string name) {
    // This is true at once if the object was never there, so it belongs after something that has
    // shown the object.
    co_await Until(name + " to go", [&] { return !Pointers::Find(name); });
}

Task<> Tour::GoOnTo(std::string name, std::string title) {
    // The buttons that lead on. Answers to questions are first, before the buttons of the page behind.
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
    // This limit holds for the whole way and isn't moved by progress. With a patience of 240 it is
    // 960 s, and at least 12000 frames.
    double end = Clock::RealTime() + 4 * patience;
    int64_t lastFrame = Clock::FrameCount() + 4 * FewestFrames;
    for (; !Pointers::Find(name, true); co_await NextFrame()) {
        // The condition can't come true, so this waits until the patience has run out and then
        // fails with the usual picture and message.
        if (Clock::RealTime() > end && Clock::FrameCount() > lastFrame) co_await Until(name, [] { return false; });
        // In the tutorial only the marked object can be touched.
        if (Pointers::Find("Guide/Ring")) {
            co_await Delay(600);
            // The ring is looked up again after the delay, as it may have moved or gone, or the
            // goal may have come within reach.
            if (Ref<SceneObject> ring = Pointers::Find("Guide/Ring"); ring && !Pointers::Find(name, true))
                co_await TestPointer::Tap(TestPointer::MiddleOf(*ring));
            continue;
        }
        if (Ref<SceneObject> words = Pointers::Find("Guide/Words")) {
            co_await TestPointer::Tap(TestPointer::MiddleOf(*words));
            continue;
        }
        // If the training plays by itself, a touch would end that.
        bool playsByItself = bool(Pointers::Find("Bar/PlaysByItself"));
        // The first name in the list that can be touched wins: if a question offers Buttons/First
        // while Next is also within reach, the question is answered.
        const auto* button = std::ranges::find_if(Buttons, [&](const std::string& each) {
            return !(playsByItself && each.starts_with("Popups/")) && Pointers::Find(each, true);
        });
        if (button == std::end(Buttons)) continue;
        std::string screen = ScreenOf(*Pointers::Find(*button, true));
        // A screen gets its picture only the first time, even if a later call of GoOnTo meets it
        // again under another title.
        if (seen.insert(screen).second) {
            // Celebrations get time to unfold, unless something comes over them.
            double time = Clock::RealTime() + (World::Find<engine_core::common_ui::CelebrationUI>() ? 2.6 : 0.8);
            while (Clock::RealTime() < time && Pointers::Find(*button, true)) co_await NextFrame();
            co_await SavePicture(title + "_" + screen);
        }
        // Frames have passed during the wait and the picture, so the button is looked up again and
        // touched only if it is still within reach.
        Ref<SceneObject> found = Pointers::Find(*button, true);
        if (found) co_await TestPointer::Tap(TestPointer::MiddleOf(*found));
        latest = Moment();
    }
}

Task<> Tour::AnswerFirstQuestions() {
    co_await Tap("SystemTermsModal/Agree");
    co_await Tap("SystemTermsModal/Apply");
    for (auto [field, digits] : {std::pair("Year", birthYear.c_str()), {"Month", "7"}, {"Day", "12"}}) {
        co_await Tap(fmt::format("PurchaseAgeConfirmationModal/{}/Input", field));
        co_await Type(digits);
    }
    co_await Tap("PurchaseAgeConfirmationModal/Register");
    co_await Tap("SystemConfirmationModal/Second");
    // The two questions have windows of the same name. The tips page comes between them and keeps
    // the second touch from hitting the first question.
    co_await See("TipsPage/Arrows");
    co_await Tap("SystemConfirmationModal/Second");
}

Task<> Tour::BeginAtHome() {
    co_await Tap("LoginPage/LoginButton");
    co_await ComeHome();
}

// The home page has to be open. The last touch starts the training but doesn't wait for it, so the
// caller has to wait for its first screen.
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
    // This is read before anything is touched, because the list can fill up during the visit.
    bool isFirstVisit = introduced.IsEmpty();
    auto isGreeted = [] { return Pointers::Find("LoginBonusPage/Today") || Pointers::Find("SystemNewsModal"); };
    // Login cards come one after the other.
    for (co_await Until("somebody at home", isGreeted); !Pointers::Find("SystemNewsModal");
         co_await Until("the news at home", isGreeted)) {
        co_await Tap("LoginBonusPage/Everywhere");
        // Without this wait, the card just closed could pass for the next one. Two cards mean two
        // rounds; if the news come first, there is none.
        co_await Gone("LoginBonusPage/Today");
    }
    co_await Tap("SystemNewsModal/Buttons/Close");
    co_await Gone("SystemNewsModal");
    if (!isFirstVisit) co_return;
    // This window is expected only on a first visit; at other times the wait for it would fail.
    co_await Tap("SystemCampaignModal/Buttons/Close");
    co_await Gone("SystemCampaignModal");
}

Task<> Tour::ReadIntroduction(int32_t pages) {
    // Each page takes one touch on the same button, the last one included.
    for (int32_t i = 0; i < pages; ++i) co_await Tap("SystemImageModal/Close");
    co_await Gone("SystemImageModal");
}

Task<> Tour::ReadHelp(int32_t pages) {
    // Three pages need two touches on Next, so the count starts at 1; a single page is closed at
    // once.
    for (int32_t i = 1; i < pages; ++i) {
        co_await Tap("TutorialHowToPlayModal/Next");
        // While the page turns, a touch would turn to the same one again.
        co_await Delay(400);
    }
    co_await Tap("TutorialHowToPlayModal/Close");
    co_await Gone("TutorialHowToPlayModal");
}

Task<> Tour::Type(std::string text) {
    Input::Add({.kind = WindowEvent::Kind::Text, .text = std::move(text)});
    // The text waits in the queue of input, and this frame lets the game take it before the next
    // step.
    co_await NextFrame();
}

Task<> Tour::SavePicture(std::string title) {
    // Changes of this frame are laid out at its end.
    co_await EndOfFrame();
    // The number goes up with each picture, so files sort in the order of the tour and equal
    // titles don't overwrite each other: the eighth could be 07_team.png if the count starts at 0.
    Screen::SavePicture(fmt::format("{}/{:02}_{}.png", folder, pictures++, title));
}

Task<> Tour::Show(std::string name, std::string title, int32_t milliseconds) {
    co_await See(name);
    co_await Delay(milliseconds);
    co_await SavePicture(title);
}

// The list of chapters is read twice with different meanings of PART: here each entry becomes a
// declaration, below a row of the table.
#define PART(Name) CHAPTER(Name);
#define NEWCOMERS_PART PART
#include "app/tour/chapters.inc"
#undef NEWCOMERS_PART
#undef PART

// An entry PART(Shop) becomes the name "Shop" with the function PlayShop. A NEWCOMERS_PART also
// sets the third field to true. The rows keep the order of the list.
const List<TourChapter> TourChapters = {
#define PART(Name) {#Name, Play##Name},
#define NEWCOMERS_PART(Name) {#Name, Play##Name, true},
#include "app/tour/chapters.inc"
#undef NEWCOMERS_PART
#undef PART
};

}  // namespace app
