/*
 * Holds three windows for a guild's flag battle: one describes a role, one appoints a member to a
 * role, and one sets the defenders, the role holders and the symbol. The settings window opens the
 * other two and passes its guild on to the appointing window. A change goes to the server first,
 * then into the guild object, and then the affected lists are built anew. Rows carry flags worked
 * out when they were built, so a list that isn't rebuilt after a change would act on old facts.
 */
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_data/configs/server_config_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/controls/common_toggle.h"
#include "engine_core/common_ui/guilds/flag_battle_rows.h"
#include "engine_core/common_ui/guilds/guild_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/modals/notices.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/endpoints/guild_battle_flag_defense.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace networking;
using common_data::GuildData;
using common_data::GuildMemberData;

namespace {

const localizations::ModalTitleAndMessageTable& Messages() {
    return Texts().ModalTitleAndMessage();
}
void Say(std::string text) {
    apps::UIManager::Instance()->toastManager->ShowMessage(std::move(text));
}

std::string RoleName(int64_t battleRoleMId) {
    // An id without a row gives "-", so a text that names a member's present role still has
    // something to show.
    auto role = master_data::GuildBattleRoleMasterObject::FindRow(battleRoleMId);
    return role ? common_data::ServerText(role->name) : "-";
}
// As many members have this role as are allowed to.
bool IsTaken(const GuildData& guild, int64_t battleRoleMId) {
    // A role without a row counts as taken, so nobody can be appointed to it. With a count of 2,
    // one holder leaves the role open and two holders fill it.
    auto role = master_data::GuildBattleRoleMasterObject::FindRow(battleRoleMId);
    auto holds = [&](const GuildMemberData& member) { return member.battleRoleMId == battleRoleMId; };
    return !role || std::ranges::count_if(guild.Members(), holds) >= role->count;
}

}  // namespace

class VersusGuildBattleRoleDetailModal : public ModalBase<VersusGuildBattleRoleDetailModal> {
protected:
    Task<> OnPreOpen() override {
        descriptionText->SetText(Arguments().description);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<OrnTextUI> descriptionText;
    Link<CommonButton> closeButton;
};
COMPONENT(VersusGuildBattleRoleDetailModal, descriptionText, closeButton)

class VersusGuildBattleRoleUserSettingModal : public ModalBase<VersusGuildBattleRoleUserSettingModal> {
protected:
    Task<> OnPreOpen() override {
        titleText->SetText(
            Format(Messages().VersusGuildBattleRoleAppointmentTitle(), RoleName(Arguments().battleRoleMId)));
        Show();
        OnTapIn(members, &FlagBattleMemberItem::actionButton,
                [this](const FlagBattleMember& entry, CancellationToken token) {
                    return Appoint(entry, std::move(token));
                });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    void Show();
    Task<> Appoint(FlagBattleMember entry, CancellationToken token);

    Link<OrnTextUI> titleText;
    Link<FlagBattleMemberScroll> members;
    Link<CommonButton> closeButton;
};
COMPONENT(VersusGuildBattleRoleUserSettingModal, titleText, members, closeButton)

void VersusGuildBattleRoleUserSettingModal::Show() {
    // Worked out once for all rows, since it depends on the role and not on the member.
    bool isFree = !IsTaken(*Arguments().guild, Arguments().battleRoleMId);
    auto entries = List<FlagBattleMember>::Empty();
    for (const GuildMemberData& member : Arguments().guild->Members()) {
        bool hasIt = member.battleRoleMId == Arguments().battleRoleMId;
        entries.Add({member, hasIt, isFree, hasIt ? Texts().Button().IsAppointed() : Texts().Button().Appointment()});
    }
    members->UpdateItemDataList(std::move(entries));
}

// Appoints the touched member after a question. The entry is a copy, because the list it came from
// can be replaced while the coroutine waits for the answer or the server.
Task<> VersusGuildBattleRoleUserSettingModal::Appoint(FlagBattleMember entry, CancellationToken token) {
    // Holders are checked first: in a full role, a holder should hear that he already has it, not
    // that there is no room.
    if (entry.hasIt) co_return Say(Messages().VersusGuildBattleRoleAlreadyAppointedMessage());
    if (!entry.isFree) co_return Say(Messages().VersusGuildBattleRoleAtLimitMessage());
    const auto& member = entry.member.status;
    // The question names both the member's present role and the new one, because a member has a
    // single battleRoleMId and the new role takes the place of the old. His name is escaped, as
    // the text can contain markup.
    Question question{
        .title = Messages().ConfirmTitle(),
        .content = Format(Messages().VersusGuildBattleRoleAppointmentConfirmMessage(), OrnTextUI::Escape(member.name),
                          RoleName(entry.member.battleRoleMId), RoleName(Arguments().battleRoleMId)),
        .yes = Texts().Button().DoAppointment()};
    if (!co_await Confirm(question, token)) co_return;
    co_await GuildBattleFlagDefenseAppointGuildBattleRoleAPI::ConnectAsync(
        {.uMasterId = member.uMasterId, .mGuildBattleRoleId = Arguments().battleRoleMId}, token);
    // Only reached when the request hasn't thrown, so a failed appointment leaves the guild object
    // as it was. The settings window holds the same guild and sees the new holder when it rebuilds
    // its lists.
    Arguments().guild->UpdateBattleRole(member.uMasterId, Arguments().battleRoleMId);
    Say(Messages().VersusGuildBattleRoleDoneAppointmentMessage());
    Show();
}

// Shows three tabs over one guild. Everybody can look at them and read about the roles, while the
// handlers that change something begin with MayChange and stop if it answers false.
class VersusGuildSettingModal : public ModalBase<VersusGuildSettingModal> {
protected:
    Task<> OnPreOpen() override;

private:
    GuildData& Guild() const { return *Arguments().guild; }
    // Only the guild's managers may change anything. All others are told so, and the answer is false.
    Task<bool> MayChange(CancellationToken token);
    void Show();
    void ShowDefenders();
    Task<> ChangeDefense(FlagBattleMember entry, CancellationToken token);
    Task<> ChooseHolder(int64_t battleRoleMId, CancellationToken token);
    Task<> Choose(GuildBattleFlagDefenseGuildChara symbol, CancellationToken token);

    Link<CommonToggle> defenseTab;
    Link<CommonToggle> rolesTab;
    Link<CommonToggle> symbolsTab;
    Link<OrnTextUI> defenseMemberCountText;
    Link<FlagBattleMemberScroll> members;
    Link<FlagBattleRoleScroll> roles;
    Link<FlagBattleSymbolScroll> symbols;
    Link<CommonButton> closeButton;
};
COMPONENT(VersusGuildSettingModal, defenseTab, rolesTab, symbolsTab, defenseMemberCountText, members, roles, symbols,
          closeButton)

Task<> VersusGuildSettingModal::OnPreOpen() {
    Show();
    OnTapIn(members, &FlagBattleMemberItem::actionButton,
            [this](const FlagBattleMember& entry, CancellationToken token) {
                return ChangeDefense(entry, std::move(token));
            });
    OnTapIn(roles, &FlagBattleRoleItem::detailButton, [](const FlagBattleRole& entry, CancellationToken token) {
        auto role = master_data::GuildBattleRoleMasterObject::FindRow(entry.battleRoleMId);
        return Open<VersusGuildBattleRoleDetailModal>({common_data::ServerText(role->descriptionEx)}, std::move(token));
    });
    OnTapIn(symbols, &FlagBattleSymbolItem::applyButton,
            [this](const FlagBattleSymbol& entry, CancellationToken token) {
                return Choose(entry.symbol, std::move(token));
            });
    OnTap(closeButton, [this] { CloseModal(); });
    // The order of the toggles sets the tab numbers that the handler compares with: 0 for defense,
    // 1 for roles, 2 for symbols. The member count belongs to the defense tab and is switched
    // together with its list.
    OnTabs(
        {defenseTab, rolesTab, symbolsTab},
        [this](int32_t tab) {
            members->Owner().SetActive(tab == 0);
            defenseMemberCountText->Owner().SetActive(tab == 0);
            roles->Owner().SetActive(tab == 1);
            symbols->Owner().SetActive(tab == 2);
        },
        0);
    co_return;
}

Task<bool> VersusGuildSettingModal::MayChange(CancellationToken token) {
    // Looks up the player's own access level at each touch, so the answer follows the guild data
    // of that moment and not of the time when the window opened.
    if (common_data::IsGuildManager(Guild().AccessLevelOf(User().ProfileData().UMasterId()))) co_return true;
    co_await OpenConfirmationDisabledVersusGuildSettingModalAsync(token);
    co_return false;
}

void VersusGuildSettingModal::Show() {
    ShowDefenders();
    auto known = List<Ref<const master_data::GuildBattleRoleMasterObject>>::Empty();
    // The loop variable must stay a reference, because the address of the table's own row is kept;
    // the address of a copy would dangle.
    for (const auto& role : Tables().GuildBattleRoleMaster().Values()) known.Add(&role);
    // Higher priority comes first, and equal priorities are ordered by rising id: roles 3 and 1
    // with priority 5 and role 2 with priority 9 are listed as 2, 1, 3.
    std::ranges::sort(known, {}, [](const auto& role) { return std::pair(-role->sortPriority, role->id); });
    auto choose = [this](int64_t role, CancellationToken token) { return ChooseHolder(role, std::move(token)); };
    auto roleRows = List<FlagBattleRole>::Empty();
    for (const auto& role : known) roleRows.Add({Arguments().guild, role->id, choose});
    roles->UpdateItemDataList(std::move(roleRows));
    auto symbolRows = List<FlagBattleSymbol>::Empty();
    for (const auto& symbol : Guild().BattleStatus().gCharaList) {
        // The selected symbol is recognized by its id alone.
        symbolRows.Add({symbol, symbol.id == Guild().BattleStatus().selectedGChara.id});
    }
    symbols->UpdateItemDataList(std::move(symbolRows));
}

void VersusGuildSettingModal::ShowDefenders() {
    int64_t limit = User().ConfigData().Conf().guildBattleFlagDefense.maxDefenseFormationCount;
    int64_t count = std::ranges::count_if(Guild().Members(), &GuildMemberData::isDefenseMember);
    defenseMemberCountText->SetPlainText(Texts().ParamUnitAndFormat().FormatFraction(count, limit));
    auto entries = List<FlagBattleMember>::Empty();
    for (const GuildMemberData& member : Guild().Members()) {
        const auto& buttons = Texts().Button();
        // The third value tells whether there is room for one more defender. At a limit of 20 with
        // 20 defenders it is false in every row, yet defenders can still be released, because
        // ChangeDefense looks at it only for members who aren't defending.
        entries.Add({member, member.isDefenseMember, count < limit,
                     member.isDefenseMember ? buttons.VersusGuildReleaseDefense() : buttons.Appointment()});
    }
    members->UpdateItemDataList(std::move(entries));
}

// Turns a member's defense duty on or off, depending on whether he had it when the row was built.
// The request carries the whole new line-up and not just the change.
Task<> VersusGuildSettingModal::ChangeDefense(FlagBattleMember entry, CancellationToken token) {
    if (!co_await MayChange(token)) co_return;
    if (!entry.hasIt && !entry.isFree) co_return Say(Messages().VersusGuildDefenseAtLimitMessage());
    int64_t changed = entry.member.status.uMasterId;
    auto defenders = List<GuildBattleFlagDefenseBeginFormation>::Empty();
    auto add = [&](int64_t uMasterId) {
        GuildBattleFlagDefenseBeginFormation place;
        place.uMasterId = uMasterId;
        // Positions count from 1 without gaps, because they follow the length of the list so far.
        place.position = defenders.Count() + 1;
        defenders.Add(place);
    };
    for (const GuildMemberData& member : Guild().Members()) {
        // The changed member is left out here in both cases. For a release that is all it takes;
        // for an appointment he is added once at the end. From A, B, C, releasing B gives A 1 and
        // C 2, and appointing D gives A 1, B 2, C 3, D 4.
        if (member.isDefenseMember && member.status.uMasterId != changed) add(member.status.uMasterId);
    }
    if (!entry.hasIt) add(changed);
    co_await GuildBattleFlagDefenseEditBeginFormationAPI::ConnectAsync({.beginFormationList = defenders}, token);
    Guild().UpdateDefender(changed, !entry.hasIt);
    if (entry.hasIt)
        Say(Format(Messages().VersusGuildReleaseDefenseMessage(), OrnTextUI::Escape(entry.member.status.name)));
    // Roles and symbols don't depend on who defends, so only the defender list and its count are
    // rebuilt.
    ShowDefenders();
}

Task<> VersusGuildSettingModal::ChooseHolder(int64_t battleRoleMId, CancellationToken token) {
    if (!co_await MayChange(token)) co_return;
    // Asked before the window opens, so that the player doesn't enter a list in which nobody could
    // be appointed.
    if (IsTaken(Guild(), battleRoleMId)) co_return Say(Messages().VersusGuildBattleRoleAtLimitMessage());
    co_await Open<VersusGuildBattleRoleUserSettingModal>({Arguments().guild, battleRoleMId}, token);
    // Runs after the window has closed, whether or not somebody was appointed, so the role rows
    // show the present holders.
    Show();
}

Task<> VersusGuildSettingModal::Choose(GuildBattleFlagDefenseGuildChara symbol, CancellationToken token) {
    if (!co_await MayChange(token)) co_return;
    co_await GuildBattleFlagDefenseSelectGCharaAPI::ConnectAsync({.gCharaId = symbol.id}, token);
    // Must be said before UpdateSymbol: the message names the old symbol and the new one, and
    // afterward the guild would give the new name for both.
    Say(Format(Messages().VersusGuildChangeSymbolMessage(),
               OrnTextUI::Escape(Guild().BattleStatus().selectedGChara.name), OrnTextUI::Escape(symbol.name)));
    Guild().UpdateSymbol(symbol);
    Show();
}

}  // namespace engine_core::common_ui
