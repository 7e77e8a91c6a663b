/*
 * The tests cover three containers for game data: a list that can refuse duplicates, a list with
 * one focused entry and a table with a record for each key. Small derived classes open up the
 * protected methods that the tests call. Their names matter too, because the error texts contain
 * the name of the concrete class.
 */
#include <gmock/gmock.h>

#include "engine_core/utilities/data_table_base.h"
#include "engine_core/utilities/focusable_data_list.h"

using namespace engine_core;
using namespace engine_core::utilities;
using testing::ElementsAre;

namespace {

// Returns what an expected error says: the parameter's name for argument errors, otherwise the
// text. An error of another type isn't caught here and makes the test fail.
template <class ErrorType, class Function>
std::string TextOfError(Function function) {
    try {
        function();
    } catch (const ErrorType& error) {
        if constexpr (std::is_base_of_v<ArgumentError, ErrorType>) return error.Parameter();
        return error.Text();
    }
    return "no error";
}

class UserTitleDataList : public DataListBase<int64_t> {
public:
    UserTitleDataList() = default;
    explicit UserTitleDataList(List<int64_t> ids) : DataListBase(std::move(ids)) {}
    using DataListBase::AddData;
    using DataListBase::RemoveData;
    using DataListBase::UpdateData;
};

TEST(DataList, HoldsEachValueOnce) {
    UserTitleDataList titles;
    // Duplicates are dropped within the new values as well as against the held ones, so the list
    // is 5, 7 and then 5, 7, 9. Removing 11, which it doesn't hold, has no effect.
    titles.AddData({5, 5, 7}, false);
    titles.AddData({7, 9}, false);
    titles.RemoveData({9, 11}, false);
    // Neither -1 nor 2 is a position in a list of two entries, so these updates change nothing.
    titles.UpdateData(-1, 1);
    titles.UpdateData(2, 1);
    EXPECT_THAT(titles, ElementsAre(5, 7));
    EXPECT_EQ(titles.FindIndex(7), 1);
    EXPECT_EQ(titles.FindIndex(8), -1);
    // Unlike AddData, the constructor keeps duplicates.
    EXPECT_THAT(UserTitleDataList({3, 3}), ElementsAre(3, 3));

    // An empty list is refused like a missing one.
    EXPECT_EQ(TextOfError<ArgumentNullError>([&] { titles.AddData({}, false); }), "Failed AddData : UserTitleDataList");
    EXPECT_EQ(TextOfError<ArgumentNullError>([&] { titles.RemoveData({}, false); }),
              "Failed RemoveData : UserTitleDataList");
    EXPECT_EQ(TextOfError<ArgumentNullError>([&] { UserTitleDataList(List<int64_t>()); }), "list");
}

// The id is the key, and the version shows which of two records with the same id was kept.
struct Tag {
    int64_t id = 0;
    int32_t version = 0;
};

class UserTagDataList : public DataListBase<Tag> {
public:
    using DataListBase::AddData;
    // AddData asks this if its second argument is true.
    bool ContainsSpecifiedItem(const Tag& tag) const override {
        return std::any_of(begin(), end(), [&](const Tag& held) { return held.id == tag.id; });
    }
};

TEST(DataList, TellsRecordsApartByTheirOwnKeyIfAsked) {
    UserTagDataList tags;
    // The second record is compared with the first, which is already in the list, so version 1
    // stays.
    tags.AddData({{1, 1}, {1, 2}, {2, 3}}, true);
    EXPECT_EQ(tags.Count(), 2);
    EXPECT_EQ(tags[0].version, 1);
    // With false the key isn't compared, and a second record with id 1 gets in.
    tags.AddData({{1, 4}}, false);
    EXPECT_EQ(tags.Count(), 3);
}

// Cards have no content, so the tests tell them apart by identity.
struct Card : Object {};

TEST(FocusableDataList, MovesItsFocusAroundTheEnds) {
    auto a = New<Card>(), b = New<Card>(), c = New<Card>(), other = New<Card>();
    FocusableLoopDataList<Ref<Card>> cards({a, b, c});
    EXPECT_EQ(cards.FocusedData(), a);
    // Looking at the neighbours wraps around the ends but leaves the focus where it is.
    EXPECT_EQ(cards.GetPreviousData(), c);
    EXPECT_EQ(cards.GetNextData(), b);
    cards.FocusPreviousData();
    EXPECT_EQ(cards.FocusedDataIndex(), 2);
    cards.FocusNextData();
    EXPECT_EQ(cards.FocusedDataIndex(), 0);
    // Replaces the entry in the list itself, so a can't be found any more below.
    cards.UpdateFocusedData(other);
    EXPECT_THAT(cards, ElementsAre(other, b, c));

    // `TryFocusData` changes nothing if there is no such entry. `FocusData` then clears the selection.
    EXPECT_FALSE(cards.TryFocusData(3));
    EXPECT_FALSE(cards.TryFocusData(a));
    EXPECT_FALSE(cards.TryFocusData(Ref<Card>()));
    EXPECT_EQ(cards.FocusedData(), other);
    cards.FocusData(7);
    EXPECT_EQ(cards.FocusedDataIndex(), -1);
    EXPECT_FALSE(cards.FocusedData());
    EXPECT_FALSE(cards.GetNextData());
    EXPECT_EQ(TextOfError<ArgumentNullError>([&] { cards.FocusNextData(); }), "data");

    // The second argument picks the first focus. A card that isn't in the list gives the first
    // entry, and an empty list gives -1.
    EXPECT_EQ((FocusableDataList<Ref<Card>>({a, b}, b).FocusedDataIndex()), 1);
    EXPECT_EQ((FocusableDataList<Ref<Card>>({a, b}, c).FocusedDataIndex()), 0);
    EXPECT_EQ(FocusableDataList<Ref<Card>>(List<Ref<Card>>::Empty()).FocusedDataIndex(), -1);
}

class UserPointDataTable : public DataTableBase<int64_t, Card> {
public:
    using DataTableBase::Remove;
};

TEST(DataTable, HoldsOneRecordForEachKey) {
    UserPointDataTable points;
    auto first = New<Card>(), second = New<Card>();
    points.SetData(7, first);
    // The second record takes the place of the first, as the key is the same.
    points.SetData(7, second);
    EXPECT_THAT(points.DataList(), ElementsAre(second));
    EXPECT_EQ(points.GetData(7), second);
    points.Remove(7);
    EXPECT_FALSE(points.ExistsData(7));
    // For a missing key this returns an empty reference, while GetData and Remove throw an error
    // with the table's name and the key.
    EXPECT_FALSE(points.GetValueOrDefault(7));
    EXPECT_EQ(TextOfError<KeyNotFoundError>([&] { points.GetData(7); }), "Failed UserPointDataTable.GetData(key=7)");
    EXPECT_EQ(TextOfError<KeyNotFoundError>([&] { points.Remove(7); }), "Failed UserPointDataTable.Remove(key=7)");
}

}  // namespace
