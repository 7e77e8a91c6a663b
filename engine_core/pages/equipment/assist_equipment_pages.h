#pragma once

#include "engine_core/common_ui/equipment/user_assist_equipment_scroll.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/page_base.h"

namespace engine_core::pages {

ENUM(AssistEquipmentPageType, AssistEquipmentInventory, AssistEquipmentFavorite, AssistEquipmentSell)

class AssistEquipmentPageManager : public ChildPageManagerBase<AssistEquipmentPageType> {};

// The base of pages that list all of the player's equipment.
class AssistEquipmentListPageBase : public PageBase<AssistEquipmentPageManager> {
public:
    Link<common_ui::UserAssistEquipmentScroll> equipment;

protected:
    using Row = common_ui::AssistEquipmentRow;
    using Usage = save_data::AssistEquipmentSortFilterUsageType;

    Task<PageResult> OnPreOpen() override;
    virtual Usage UsageType() const = 0;
    // Called when the player touches a piece. A long touch always shows its details.
    virtual Task<> Choose(Ref<Row> row, CancellationToken token) { return ShowDetail(row, std::move(token)); }
    virtual bool CanLock() const { return true; }
    virtual bool IsMarkedAtFirst(const common_data::UserAssistEquipmentData&) const { return false; }
    // Called when the marks have changed, or when marked equipment no longer exists.
    virtual void ShowMarks() {}

    // Shows the list with the present marks.
    void ShowEquipment();
    Task<> ShowDetail(Ref<Row> row, CancellationToken token);
    const List<Ref<Row>>& Rows() const { return rows; }
    List<Ref<common_data::UserAssistEquipmentData>> Marked() const;

private:
    List<Ref<Row>> rows;
};

class AssistEquipmentInventoryPage : public AssistEquipmentListPageBase {
protected:
    Task<PageResult> OnPreOpen() override;
    Usage UsageType() const override { return Usage::AssistEquipmentInventoryPage; }

private:
    // Sells all pieces that a filter finds.
    Task<> SellInBulk(CancellationToken token);

    Link<common_ui::CommonButton> favoriteButton;
    Link<common_ui::CommonButton> sellButton;
    Link<common_ui::CommonButton> bulkSellButton;
};

// The page on which the player marks equipment that can't be sold.
class AssistEquipmentFavoritePage : public AssistEquipmentListPageBase {
protected:
    Task<PageResult> OnPreOpen() override;
    Usage UsageType() const override { return Usage::AssistEquipmentFavoritePage; }
    Task<> Choose(Ref<Row> row, CancellationToken token) override;
    bool IsMarkedAtFirst(const common_data::UserAssistEquipmentData& data) const override {
        return data.IsLocked().Value();
    }
    // On this page the marks show which pieces are locked.
    bool CanLock() const override { return false; }
    void ShowMarks() override { applyButton->SetInteractable(HasChanges()); }
    bool HasChanges() const override;
    Task<bool> AskToDiscard(CancellationToken token) override;

private:
    Task<> Apply(CancellationToken token);

    Link<common_ui::CommonButton> applyButton;
};

class AssistEquipmentSellPage : public AssistEquipmentListPageBase {
protected:
    Task<PageResult> OnPreOpen() override;
    Usage UsageType() const override { return Usage::AssistEquipmentSellPage; }
    Task<> Choose(Ref<Row> row, CancellationToken token) override;
    void ShowMarks() override;

private:
    Task<> Sell(CancellationToken token);

    Link<OrnTextUI> selectedText;
    Link<common_ui::CommonButton> clearButton;
    Link<common_ui::CommonButton> sellButton;
};

}  // namespace engine_core::pages
