/*
 * Times the paging through a player's characters, measures what that paging leaves on the heap,
 * and times a list of 5000 equipment rows. The character figures share one fixture, which taps its
 * way to the detail window and then turns one page per call, so each figure starts from a window
 * of its own. The equipment figure needs no navigation: it adds master data, loads the list's
 * prefab and hands it the rows directly. The constants at the end register the functions by name.
 */
#include <malloc.h>

#include "benchmarks/engine_core/veteran.h"
#include "benchmarks/figure.h"
#include "engine_core/common_ui/characters/user_plain_character_detail_modal.h"
#include "engine_core/common_ui/characters/user_plain_character_scroll.h"
#include "engine_core/common_ui/equipment/user_assist_equipment_scroll.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "platform/assets/assets.h"
#include "platform/ui/canvas.h"

namespace {

using namespace engine_core;
using benchmarks::Veteran;

// The window that shows one character after the other, while a player goes through all of them.
class Leafing {
public:
    Leafing() {
        using enum PlainCharacterHubPageType;
        Veteran::Run(GoToFunctionHub(To<FunctionHubPageType::PlainCharacterHub>(PlainCharacterInventory)));
        Veteran::Run(veteran.tour->Tap("PlainCharacterInventoryPage/Item"));
        Veteran::Run(veteran.tour->Tap("UserPlainCharacterDetailModal/Next"));
        // Both objects are looked up after the taps, because the detail window has to be open
        // before its figure can be taken from it.
        list = World::Find<common_ui::UserPlainCharacterScroll>();
        auto window = World::Find<common_ui::UserPlainCharacterDetailModal>();
        figure = window->Owner().GetInChildren<common_ui::CharacterPortrayalUI>(true)->targetImage;
    }
    int32_t Characters() const { return list->DataList().Count(); }
    // Returns the time of the longest frame, and how long the player waits for the figure.
    std::pair<double, double> TurnPage() {
        double start = Clock::RealTime(), longest = 0;
        list->FocusNextData();
        // At least one frame is played before the check, as the figure may still be enabled from
        // the page before. The loop ends only once the figure is enabled.
        do {
            double frame = Clock::RealTime();
            Veteran::PlayFrame();
            longest = std::max(longest, Clock::RealTime() - frame);
        } while (!figure->IsEnabled());
        return {longest * 1000, (Clock::RealTime() - start) * 1000};
    }

private:
    Veteran veteran;
    Ref<common_ui::UserPlainCharacterScroll> list;
    Ref<Image> figure;  // hidden while its picture is painted
};

double MillisecondsToTheNextFigure() {
    Leafing window;
    double longest = 0;
    for (int32_t i = 0; i < window.Characters(); ++i) longest = std::max(longest, window.TurnPage().second);
    return longest;
}

double MillisecondsOfTheLongestFrame() {
    Leafing window;
    double longest = 0;
    for (int32_t i = 0; i < window.Characters(); ++i) longest = std::max(longest, window.TurnPage().first);
    return longest;
}

// The memory that a thousand further pages take after all characters have been shown.
double KilobytesOfAThousandPages() {
    Leafing window;
    auto leaf = [&](int32_t pages) {
        for (int32_t i = 0; i < pages; ++i) window.TurnPage();
        // Counts the bytes that are still allocated, so freed memory that the allocator keeps for
        // itself doesn't matter.
        return static_cast<double>(mallinfo2().uordblks) / 1024;
    };
    // Both readings follow whole rounds through the characters. 300 characters give 1000 / 300 + 1
    // = 4 rounds, which are 1200 pages, and 250 give 5 rounds. The list must not be empty, since
    // its count is the divisor.
    int32_t all = window.Characters(), rounds = 1000 / all + 1;
    // Two rounds come first, so that whatever stays loaded after a character's first showing
    // belongs to the baseline and not to the growth.
    double before = leaf(all * 2);
    return leaf(all * rounds) - before;
}

// Shows and sorts the largest collection that a player can have, in one frame.
void ShowEquipment(benchmark::State& state) {
    constexpr int64_t Kinds = 6;
    for (int64_t i = 0; i < Kinds; ++i) {
        // The ids run from 30001001 to 30006001 in steps of 1000. The rows below use the same
        // formula, so each refers to an entry made here: row 7 has kind 7 % 6 = 1 and thus
        // 30002001.
        Tables().CharaMaster().UpdateLocalData(New<master_data::CharaMasterObject>(master_data::CharaMasterValueObject{
            .id = 30001001 + i * 1000, .mRarityId = 1, .charaType = 6, .cardType = "3"}));
    }
    auto rows = List<Ref<common_ui::AssistEquipmentRow>>::Empty();
    for (int64_t i = 0; i < 5000; ++i) {
        rows.Add(New<common_ui::AssistEquipmentRow>(New<common_data::UserAssistEquipmentData>(
            networking::CharaVariableTrainerBase{.id = i + 1, .mCharaId = 30001001 + i % Kinds * 1000, .level = 1})));
    }
    Ref<SceneObject> screen = SceneObject::CreateRectangle("Screen");
    screen->Add<Canvas>();
    auto load = Assets::Load<SceneObject>("Controls/UserAssistEquipmentScroll.prefab");
    // Loading blocks here, ahead of the measured loop, which covers only setting the rows and one
    // frame.
    load.WaitInPlace();
    auto list = Copy(load.Result().get(), screen.get())->Get<common_ui::UserAssistEquipmentScroll>();
    for (auto _ : state) {
        list->SetItemDataList(rows);
        Veteran::PlayFrame();
    }
    World::DestroyScene(true);
    Veteran::PlayFrame();
}

const benchmarks::Factor figure("characters/milliseconds_to_next_figure", 100, MillisecondsToTheNextFigure);
const benchmarks::Factor frame("characters/longest_frame_of_a_page", 16, MillisecondsOfTheLongestFrame);
const benchmarks::Factor memory("characters/kilobytes_after_1000_pages", 100, KilobytesOfAThousandPages);
const benchmarks::Milliseconds equipment("lists/show_5000_equipment", 16, ShowEquipment);

}  // namespace
