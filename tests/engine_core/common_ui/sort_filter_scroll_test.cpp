#include "engine_core/common_ui/lists/sort_filter_scroll_base.h"
#include "platform/assets/assets.h"
#include "platform/objects/component_class.h"
#include "platform/render/screen.h"
#include "platform/text/string_tables.h"
#include "platform/ui/canvas.h"
#include "tests/engine_core/game_screen_test.h"

// An example of a list that the player can sort and filter.
namespace engine_core::common_ui {

using namespace save_data;
using common_data::Accepts;
using common_data::Descending;
using common_data::Ordered;
using common_data::SortKeys;

struct Souvenir final : Object {
    Souvenir(int64_t id, int64_t rarity, int64_t level) : id(id), rarity(rarity), level(level) {}
    int64_t id, rarity, level;
};

struct SouvenirSorter {
    using Usage = SceneCardSortFilterUsageType;
    static int64_t IdOf(const Souvenir& souvenir) { return souvenir.id; }
    static bool Passes(const Souvenir& souvenir, const SceneCardFilterData& filter) {
        return Accepts(filter.RarityList, souvenir.rarity);
    }
    static SortKeys KeysOf(const Souvenir& souvenir, const SceneCardSortData& sort) {
        bool isByLevel = sort.SortPriorityType == SceneCardSortPriorityType::Level;
        int64_t chosen = isByLevel ? souvenir.level : souvenir.rarity;
        return {Ordered(chosen, sort.SortOrderType), Descending(souvenir.level), souvenir.id};
    }
};

struct SouvenirRow {
    Ref<Souvenir> targetData;
    std::string note;
};

class SouvenirScrollItem : public ScrollItemBase<SouvenirRow> {
public:
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> rarityText;
    Link<OrnTextUI> levelText;

protected:
    void SetDataProtected(const SouvenirRow& row, CancellationToken) override {
        nameText->SetPlainText("Souvenir " + std::to_string(row.targetData->id) + row.note);
        rarityText->SetPlainText(std::to_string(row.targetData->rarity));
        levelText->SetPlainText(std::to_string(row.targetData->level));
    }
};
COMPONENT(SouvenirScrollItem, nameText, rarityText, levelText)
class SouvenirScroll : public SortFilterScrollBase<SouvenirScrollItem, SouvenirRow, SouvenirSorter> {};
COMPONENT(SouvenirScroll)
class SouvenirPage : public Component {
public:
    Link<SouvenirScroll> souvenirs;
};
COMPONENT(SouvenirPage, souvenirs)

class SortFilterScrollTest : public GameScreenTest {
protected:
    void SetUp() override {
        Screen::Open({.title = "Lists", .width = 540, .height = 960});
        GameScreenTest::SetUp();
        StringTables::SelectLocale("en");
        LocalSaveManager::SaveData().SortFilterSaveData = {};
        AssetResult<Ref<SouvenirPage>> loaded = Assets::Load<SouvenirPage>("SouvenirPage.prefab");
        loaded.WaitInPlace();
        Ref<SceneObject> canvas = SceneObject::CreateRectangle("Pages");
        canvas->Add<Canvas>()->sortingLayer = "Page";
        canvas->Add<CanvasScaler>();
        Ref<SouvenirPage> page = Copy(loaded.Result(), canvas.get());
        page->Get<Animator>()->SetTrigger("Open");
        list = page->souvenirs;
        list->SetUsageType(Usage);
        Fill({{{1, 3, 10}}, {{2, 1, 99}}, {{3, 5, 1}}, {{4, 3, 20}}, {{5, 1, 99}}});
    }
    void TearDown() override {
        list = nullptr;
        StringTables::SelectLocale("ja");
        GameScreenTest::TearDown();
        Screen::Close();
    }
    // Fills the list with these ids, rarities and levels.
    void Fill(const std::vector<std::array<int64_t, 3>>& souvenirs) {
        List<SouvenirRow> rows = List<SouvenirRow>::Empty();
        for (const auto& [id, rarity, level] : souvenirs) rows.Add({New<Souvenir>(id, rarity, level), "!"});
        list->SetItemDataList(rows);
    }
    std::vector<int64_t> Shown() const {
        std::vector<int64_t> ids;
        for (const SouvenirRow& row : list->DataList()) ids.push_back(row.targetData->id);
        return ids;
    }
    int64_t Focused() const { return UnboxOrDefault<SouvenirRow>(list->FocusedItemData().Value()).targetData->id; }

    static constexpr auto Usage = SceneCardSortFilterUsageType::SceneCardGrowthSelectionPage;
    Ref<SouvenirScroll> list;
};

TEST_F(SortFilterScrollTest, TheBestComeFirstUntilThePlayerTurnsThemAround) {
    EXPECT_EQ(Shown(), (std::vector<int64_t>{3, 4, 1, 2, 5}));
    list->FocusData(1);
    Frames(40);
    Screen::SavePicture(testing::TempDir() + "sorted_list.png");
    Tap(list->sortFilterPanelUI->reverseSortOrderButton->Owner());
    EXPECT_EQ(Shown(), (std::vector<int64_t>{2, 5, 4, 1, 3}));
    EXPECT_EQ(Focused(), 4);
    EXPECT_EQ(list->sortFilterPanelUI->sortOrderText->Text(), "Ascending");
    Fill({{{4, 2, 1}}, {{6, 1, 1}}});
    EXPECT_EQ(Focused(), 4) << "Also in another row";
    LocalSaveManager::Instance().LoadData();
    list->SetItemDataList(list->DataList());
    EXPECT_EQ(Shown(), (std::vector<int64_t>{6, 4})) << "It is remembered";
}

TEST_F(SortFilterScrollTest, AnUpdatedListIsFilteredAndStaysWhereItWas) {
    LocalSaveManager::SaveData().SortFilterSaveData.GetSortFilterData(Usage).FilterData.RarityList = {3};
    List<SouvenirRow> rows = List<SouvenirRow>::Empty();
    for (int64_t id = 1; id <= 200; ++id) rows.Add({New<Souvenir>(id, id % 2 ? 3 : 5, id), "!"});
    list->SetItemDataList(rows);
    list->SetScrollValueNormalized(0.5f, true);
    std::vector<int64_t> before = Shown();
    EXPECT_EQ(before.size(), 100u);
    list->UpdateItemDataList(rows);
    EXPECT_EQ(Shown(), before);
    EXPECT_NEAR(list->GetScrollValueNormalized(), 0.5f, 0.01f);
}

TEST_F(SortFilterScrollTest, SomeStayWhateverTheFilterSays) {
    SceneCardSortFilterData& settings = LocalSaveManager::SaveData().SortFilterSaveData.GetSortFilterData(Usage);
    settings.FilterData.RarityList = {3};
    list->SetExceptions({.heldInFront = {5, 77, 5}, .alwaysShown = {3}});
    list->SetItemDataList(List<SouvenirRow>(list->DataList()));
    EXPECT_EQ(Shown(), (std::vector<int64_t>{5, 3, 4, 1}));
    EXPECT_EQ(list->sortFilterPanelUI->isFilterText->Text(), "Filter On");
    list->SetExceptions({});
    Fill({{{1, 1, 1}}});
    EXPECT_EQ(list->emptyText->Text(), "No Scene Cards match your filters.");
    EXPECT_TRUE(list->emptyText->Owner().IsActiveInHierarchy());
}

}  // namespace engine_core::common_ui
