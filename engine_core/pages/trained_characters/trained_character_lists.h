#pragma once

#include "engine_core/common_ui/characters/trained_character_lists.h"
#include "engine_core/pages/trained_characters/trained_character_hub.h"

namespace engine_core::pages {

// Base of pages that list all of the player's trained characters. Marked characters stay marked when the list changes.
class UserTrainedCharacterListPageBase : public PageBase<TrainedCharacterHubPageManager> {
public:
    Link<common_ui::UserTrainedCharacterSortFilterScroll> scroll;

protected:
    using Row = common_ui::TrainedCharacterRow;

    virtual save_data::TrainedCharacterSortFilterUsageType UsageType() const = 0;
    // Whether a character is marked when he first appears in the list.
    virtual bool IsMarkedAtFirst(const common_data::UserTrainedCharacterData&) const { return false; }
    // Whether the characters in the player's teams have a label.
    virtual bool ShowsWhoPlays() const { return true; }
    virtual Task<> OnIconTapped(Ref<Row> row, CancellationToken token) { return ShowDetail(row, token); }
    // Whether a row can stay marked while the player is on another page.
    virtual bool KeepsMark(const Row&) const { return false; }
    // Whether a character can be protected in the window with his details.
    virtual bool CanLockInDetail() const { return true; }
    virtual bool LeadsToLibrary() const { return true; }

    // Derived classes that override this have to call it at the end.
    Task<PageResult> OnPreOpen() override;
    void UpdateScroll();
    std::set<int64_t> MarkedUIds() const;
    Task<> ShowDetail(Ref<Row> row, CancellationToken token);

private:
    List<Ref<Row>> rows = List<Ref<Row>>::Empty();
};

class TrainedCharacterInventoryPage : public UserTrainedCharacterListPageBase {
protected:
    save_data::TrainedCharacterSortFilterUsageType UsageType() const override;
    Task<PageResult> OnPreOpen() override;

private:
    Link<common_ui::CommonButton> sellButton;
    Link<common_ui::CommonButton> editFavoriteButton;
};

// The marks are the player's favorites, whom nobody can sell.
class TrainedCharacterFavoritePage : public UserTrainedCharacterListPageBase {
protected:
    save_data::TrainedCharacterSortFilterUsageType UsageType() const override;
    bool IsMarkedAtFirst(const common_data::UserTrainedCharacterData& character) const override;
    bool ShowsWhoPlays() const override { return false; }
    Task<> OnIconTapped(Ref<Row> row, CancellationToken token) override;
    bool CanLockInDetail() const override { return false; }
    Task<PageResult> OnPreOpen() override;
    bool HasChanges() const override { return MarkedUIds() != savedUIds; }
    Task<bool> AskToDiscard(CancellationToken token) override;

private:
    Task<> Apply(CancellationToken token);

    Link<common_ui::CommonButton> confirmButton;
    std::set<int64_t> savedUIds;
};

class TrainedCharacterSellPage : public UserTrainedCharacterListPageBase {
protected:
    save_data::TrainedCharacterSortFilterUsageType UsageType() const override;
    Task<> OnIconTapped(Ref<Row> row, CancellationToken token) override;
    bool CanLockInDetail() const override { return false; }
    bool KeepsMark(const Row& row) const override { return CanBeSold(row); }
    // The window doesn't lead to the library, because the marks would be lost.
    bool LeadsToLibrary() const override { return false; }
    Task<PageResult> OnPreOpen() override;

private:
    static bool CanBeSold(const Row& row) { return !row.isFormed && !row.targetData->IsLocked().Value(); }
    Task<> Sell(CancellationToken token);
    void UpdateButton();

    Link<common_ui::CommonButton> confirmButton;
    Link<common_ui::CommonButton> editFavoriteButton;
};

}  // namespace engine_core::pages
