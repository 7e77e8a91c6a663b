/*
 * Fills and drives four dialogs about a team: its strategy, its formation, its leader, and the
 * confirmation of a new formation. Each OnPreOpen reads the arguments, fills the views and binds
 * the taps, and the dialog later answers through CloseWith or closes without a choice. The
 * formation dialog builds one row for each formation in the tables and awaits the confirmation
 * dialog before it answers. None of them stores the choice; the caller gets it as the result.
 */
#include "engine_core/common_ui/formations/formation_modals.h"

#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/extensions/enum_extensions.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::Formation;
using in_games::DeckStrategy;
using master_data::BattleFbDeckFormationMasterObject;
using master_data::BattleFbDeckFormationMasterValueObject;

COMPONENT(StrategySelectScrollItem, strategyNameText, selectedBadgeObject)
COMPONENT(StrategySelectScroll)
COMPONENT(StrategySelectModal, strategies, closeButton)
COMPONENT(FormationSettingScrollItem, dotsUI, formationNameText, descriptionText, combatPower, selectedBadge)
COMPONENT(FormationSettingScroll)
COMPONENT(FormationSettingModal, formationScroll, closeButton)
COMPONENT(FormationDeckCaptainSettingModal, formationDeckUI, closeButton, applyButton)
COMPONENT(FormationChangeConfirmationModal, formationDeckUI, formationNameText, beforeCombatPower, afterCombatPower,
          diffCombatPowerText, closeButton, applyButton)

namespace {

// Strategies of the deck format that teams of eleven have.
constexpr int64_t ForTeams = 11;

}  // namespace

void StrategySelectScrollItem::SetDataProtected(const StrategyRow& row, CancellationToken) {
    strategyNameText->SetText(extensions::ToLocalizationString(row.strategy));
    selectedBadgeObject->SetActive(row.isCurrent);
}

Task<> StrategySelectModal::OnPreOpen() {
    auto rows = List<StrategyRow>::Empty();
    for (auto strategy : {DeckStrategy::Aggressive, DeckStrategy::Pass, DeckStrategy::LongFeed, DeckStrategy::Middle,
                          DeckStrategy::Side}) {
        // The row that equals the strategy from the arguments gets the badge. If that is None,
        // which is not in the list, no row is marked.
        rows.Add({strategy, strategy == Arguments().current});
    }
    strategies->SetItemDataList(rows);
    // A tap on the strategy that the team already has counts as no change, so it closes without a
    // result.
    OnTap(strategies, [this](const StrategyRow& row) { row.isCurrent ? CloseModal() : CloseWith(row.strategy); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

void FormationSettingScrollItem::SetDataProtected(const FormationRow& row, CancellationToken) {
    dotsUI->Show(row.team);
    formationNameText->SetText(row.team.Name());
    if (auto formation = BattleFbDeckFormationMasterObject::FindRow(row.team.FormationMId())) {
        // The text stays as it was if the tables have no row for the formation.
        descriptionText->SetText(common_data::ServerText(formation->description));
    }
    combatPower->Show(row.team.CalcTotalCombatPower());
    selectedBadge->SetActive(row.isCurrent);
}

Task<> FormationSettingModal::OnPreOpen() {
    const Formation& team = Arguments().team;
    auto rows = List<FormationRow>::Empty();
    const auto& formations = Tables().BattleFbDeckFormationMaster();
    auto known = List<Ref<const BattleFbDeckFormationMasterObject>>::Empty();
    for (const auto& each : formations.RowsBy(&BattleFbDeckFormationMasterValueObject::mDeckFormatId, ForTeams)) {
        // Pointers to the table's own rows are collected, so sorting doesn't touch the table.
        known.Add(&each);
    }
    // Formations with equal priority keep the table's order: priorities 2, 1, 2 give the second
    // row, then the first, then the third.
    std::ranges::stable_sort(known, {}, [](const auto& each) { return each->displayPriority; });
    for (const auto& formation : known) {
        // The comparison uses the team's present formation, so it has to come before the next line
        // gives the row another one.
        FormationRow& row = rows.Add({team, formation->id == team.FormationMId()});
        row.team.SetFormation(formation->id);
    }
    formationScroll->SetItemDataList(rows);
    OnTap(formationScroll, [this](const FormationRow& row, CancellationToken token) { return Choose(row, token); });
    OnHold(formationScroll, [](const FormationRow& row, CancellationToken token) {
        return Open<TeamDetailModal>({row.team}, std::move(token));
    });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

// The row is taken by value because the coroutine still needs it after the confirmation, when the
// list's reference may be gone.
Task<> FormationSettingModal::Choose(FormationRow row, CancellationToken token) {
    if (row.isCurrent) co_return CloseModal();
    // A refusal ends only this coroutine. The list stays open for another choice.
    if (!co_await Open<FormationChangeConfirmationModal>({Arguments().team, row.team}, token)) co_return;
    CloseWith(row.team.FormationMId());
}

Task<> FormationDeckCaptainSettingModal::OnPreOpen() {
    // Taps change this member, and only the apply button hands its captain to the caller.
    team = Arguments().team;
    formationDeckUI->Show(team);
    OnTap(formationDeckUI, [this](int32_t place) {
        team.SetCaptain(place);
        formationDeckUI->Show(team);
    });
    OnTap(applyButton, [this] { CloseWith(team.CaptainIndex()); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

Task<> FormationChangeConfirmationModal::OnPreOpen() {
    const Formation& after = Arguments().after;
    int64_t powerBefore = Arguments().before.CalcTotalCombatPower(), powerAfter = after.CalcTotalCombatPower();
    formationDeckUI->Show(after);
    formationNameText->SetText(after.Name());
    beforeCombatPower->Show(powerBefore);
    afterCombatPower->Show(powerAfter);
    // The three parts are for positive, negative and zero values: 12000 to 13500 gives +1,500, the
    // reverse gives -1,500, and equal powers give +0.
    diffCombatPowerText->SetPlainText(Format("{0:+#,0;-#,0;+0}", powerAfter - powerBefore));
    OnTap(applyButton, [this] { CloseWith(true); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

}  // namespace engine_core::common_ui
