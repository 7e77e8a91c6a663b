/*
 * Fills the views over the field of a flag battle with data from the server and the log, and sends
 * the player's chosen phrase back out. The left side is the player's own throughout, which decides
 * the half of a log item, the colors above a figure and the place of a guild. Log lines and
 * phrases reach their items through SetDataProtected, which fills in everything and then measures
 * the item again. The phrase window builds its rows once, when it is created, and each row carries
 * the callback that leads a tap back to the window.
 */
#include "engine_core/pages/battle/guild/flag_battle_views.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/configs/server_config_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleTeamSideType;

// The names after each class are its links to other objects, including optional ones. Plain state
// such as uMasterId or onClickSpecificText isn't listed.
COMPONENT(InGameVersusGuildBattleChatItem, userIcon, userName, chatText, numTimeText)
COMPONENT(InGameVersusGuildBattleBattleLogScrollItem, myselfBattleLogItem, otherBattleLogItem)
COMPONENT(FlagBattleLogScroll)
COMPONENT(InGameVersusGuildBattleFrontBattleLogScrollItem, numTimeText, logText)
COMPONENT(FlagBattleFrontLogScroll)
COMPONENT(InGameVersusGuildBattlePlayerOverheadUI, playerNameText, moraleSlider, moraleText, gaugeFill, namePlate)
COMPONENT(InGameVersusGuildBattleGuildInfoUI, leftTeamUserIconMainUI, leftGuildEmblemIconUI, leftGuildNameText,
          rightTeamUserIconMainUI, rightGuildEmblemIconUI, rightGuildNameText)
COMPONENT(InGameVersusGuildBattleSpecificTextScrollItem, specificTextButtonList, specificTextList, lineObject)
COMPONENT(FlagBattlePhraseScroll)
COMPONENT(InGameVersusGuildBattleSpecificTextUI, rootObject, backButton, scrollDynamic)
COMPONENT(InGameVersusGuildSymbolAppearAnnounceUI)

namespace {

// Gives only the hour and the minute, in the order and form that the localized format sets. Both
// kinds of log items use it, so an event has the same time in each.
std::string TimeOf(const DateTime& time) {
    return Format(Texts().InGameGuildBattle().BattleLogCreateFormat(), time.Hour(), time.Minute());
}

}  // namespace

void InGameVersusGuildBattleChatItem::SetText(const std::string& text, const DateTime& createAt) {
    chatText->SetPlainText(text);
    numTimeText->SetPlainText(TimeOf(createAt));
}

// Name and icon are independent: an empty name hides the one, Nobody hides the other. Both are
// switched on as well as off, so that an item can be filled again with a different line.
void InGameVersusGuildBattleChatItem::SetUser(int64_t characterMId, const std::string& name) {
    userName->Owner().SetActive(!name.empty());
    userName->SetPlainText(name);
    userIcon->Owner().SetActive(characterMId != Nobody);
    if (characterMId != Nobody) userIcon->SetCharacter(characterMId);
}

void InGameVersusGuildBattleBattleLogScrollItem::SetDataProtected(const FlagBattleLogLine& line, CancellationToken) {
    bool isOwn = line.sideType == BattleTeamSideType::Left;
    myselfBattleLogItem->Owner().SetActive(isOwn);
    otherBattleLogItem->Owner().SetActive(!isOwn);
    // Only the visible half is filled. The hidden one may keep the texts of an earlier line.
    const auto& shown = isOwn ? myselfBattleLogItem : otherBattleLogItem;
    shown->SetText(line.message, line.createAt);
    shown->SetUser(line.representativeCharaId, line.name);
    // Has to come last, when the visible half and its texts are settled, because the size is meant
    // to fit them.
    RecalculateSize();
}

void InGameVersusGuildBattleFrontBattleLogScrollItem::SetDataProtected(const FlagBattleLogLine& line,
                                                                       CancellationToken) {
    numTimeText->SetPlainText(TimeOf(line.createAt));
    logText->SetPlainText(line.message);
    RecalculateSize();
}

void InGameVersusGuildBattlePlayerOverheadUI::InitializeForPlayer(const networking::FieldDataMember& member,
                                                                  BattleTeamSideType teamSide) {
    uMasterId = member.uMasterId;
    playerNameText->SetPlainText(member.name);
    SetGaugeColorByTeam(teamSide);
    UpdatePlayerMorale(member.healthDegree, member.currentMorale);
}

void InGameVersusGuildBattlePlayerOverheadUI::InitializeForSymbol(const networking::FieldDataBoss& symbol,
                                                                  BattleTeamSideType teamSide) {
    // A symbol has no player, so the id of its club takes the place. Whoever looks up a figure by
    // GetUMasterId must know which kind it is.
    uMasterId = symbol.gMasterId;
    playerNameText->SetPlainText(symbol.name);
    SetGaugeColorByTeam(teamSide);
    UpdateSymbolHp(symbol.currentHp, symbol.maxHp);
}

void InGameVersusGuildBattlePlayerOverheadUI::SetGaugeColorByTeam(BattleTeamSideType teamSide) {
    bool isOwn = teamSide == BattleTeamSideType::Left;
    gaugeFill->SetStyle(isOwn ? "ally" : "enemy");
    namePlate->SetStyle(isOwn ? "ally-plate" : "enemy-plate");
}

// The gauge and the number come from different values: the slider shows currentMorale, limited to
// 0 to 100, and the text shows healthDegree as it is. A currentMorale of 45 sets the slider to
// 0.45, and 130 fills it.
void InGameVersusGuildBattlePlayerOverheadUI::UpdatePlayerMorale(int64_t healthDegree, int64_t currentMorale) {
    if (moraleSlider) moraleSlider->SetValue(static_cast<float>(std::clamp<int64_t>(currentMorale, 0, 100)) / 100);
    if (moraleText) moraleText->SetPlainText(Format(Texts().ParamUnitAndFormat().PerFormat(), healthDegree));
}

void InGameVersusGuildBattlePlayerOverheadUI::UpdateSymbolHp(int64_t currentHp, int64_t maxHp) {
    // A maximum below 1 counts as an empty gauge, which also avoids a division by zero.
    float share = maxHp < 1 ? 0 : static_cast<float>(currentHp) / static_cast<float>(maxHp);
    if (moraleSlider) moraleSlider->SetValue(std::clamp(share, 0.0f, 1.0f));
    // The percentage is cut off and not rounded: 2 of 3 health points are shown as 66%.
    if (moraleText) moraleText->SetPlainText(std::to_string(static_cast<int64_t>(share * 100)) + "%");
}

void InGameVersusGuildBattlePlayerOverheadUI::SetGaugeActive(bool isActive) {
    if (moraleSlider) moraleSlider->Owner().SetActive(isActive);
    if (moraleText) moraleText->Owner().SetActive(isActive);
}

void InGameVersusGuildBattlePlayerOverheadUI::HideUI() {
    // Nothing in this class takes this back. The flag lets callers see that the figure was hidden
    // for good, which they couldn't tell from an inactive object alone.
    shouldHideUI = true;
    Owner().SetActive(false);
}

void InGameVersusGuildBattleGuildInfoUI::InitializeGuildInfoUI(const in_games::VersusGuildBattleData& lastBattleData) {
    // Both sides go through the same steps, so a change to how a guild is shown belongs in here
    // and not in the two calls below.
    auto show = [this](common_ui::CommonAddressableAssetImage& icon, common_ui::GuildEmblemImageUI& emblem,
                       OrnTextUI& nameText, int64_t characterMId, int64_t emblemMId, const std::string& name) {
        auto character = master_data::CharaMasterObject::FindRow(characterMId);
        // The icon's address is built from the parent character. If the row is missing or has no
        // parent, the icon is hidden and nothing is loaded.
        bool hasIcon = character && character->parentMCharaId != 0;
        icon.Owner().SetActive(hasIcon);
        if (hasIcon) {
            // The name and the emblem don't wait for the icon. The load runs on by itself, and
            // DestroyToken ends it together with this view.
            Detach(icon.SetAddressAsync(
                addressables::AddressableAddressGetter::GetUserIconSpriteAddress(character->parentMCharaId),
                DestroyToken()));
        }
        emblem.Show(emblemMId);
        nameText.SetPlainText(name);
    };
    const networking::FieldDataGame& game = lastBattleData.FieldData()->game;
    show(*leftTeamUserIconMainUI, *leftGuildEmblemIconUI, *leftGuildNameText, game.playerRepresentativeCharaId,
         game.playerGMasterMEmblemId, game.playerGMasterName);
    show(*rightTeamUserIconMainUI, *rightGuildEmblemIconUI, *rightGuildNameText, game.enemyRepresentativeCharaId,
         game.enemyGMasterMEmblemId, game.enemyGMasterName);
}

void InGameVersusGuildBattleSpecificTextScrollItem::SetDataProtected(const FlagBattlePhrases& phrases,
                                                                     CancellationToken) {
    // The loop follows the linked texts, while a row of data holds exactly two. So there may be at
    // most two linked texts, and at least as many buttons.
    for (int32_t i = 0; i < specificTextList.Count(); ++i) {
        const std::string& text = phrases.texts[static_cast<size_t>(i)];
        specificTextButtonList[i]->Owner().SetActive(!text.empty());
        specificTextList[i]->SetPlainText(text);
        // The callback and the text are copied, because `phrases` is only a reference and the tap
        // comes long after this call.
        OnTap(specificTextButtonList[i], [say = phrases.say, text] { say(text); });
    }
    lineObject->SetActive(phrases.isLineVisible);
    RecalculateSize();
}

void InGameVersusGuildBattleSpecificTextUI::OnCreated() {
    OnTap(backButton, [this] { Close(); });
    const List<std::string>& phrases = User().ConfigData().Conf().guildBattleFlagDefense.fixedPhraseList;
    auto rows = List<FlagBattlePhrases>::Empty();
    // Takes the phrases in pairs. Five of them give three rows, and the last one has an empty
    // second text, whose button the item then hides.
    for (int32_t i = 0; i < phrases.Count(); i += 2) {
        rows.Add({.texts = {phrases[i], i + 1 < phrases.Count() ? phrases[i + 1] : ""},
                  .isLineVisible = rows.Count() % 2 == 1,
                  .say = [this](std::string phrase) { Say(std::move(phrase)); }});
    }
    scrollDynamic->SetItems(rows);
}

void InGameVersusGuildBattleSpecificTextUI::Open() {
    // IsActive asks this object alone, so its answer changes here and in Close, whatever the
    // animator does.
    rootObject->SetActive(true);
    Get<common_ui::UITransitionAnimator>()->Open();
}
void InGameVersusGuildBattleSpecificTextUI::Close() {
    rootObject->SetActive(false);
    Get<common_ui::UITransitionAnimator>()->Close();
}

void InGameVersusGuildBattleSpecificTextUI::Say(std::string phrase) {
    // The window closes after a choice even if nobody has set a callback.
    if (onClickSpecificText) onClickSpecificText(std::move(phrase));
    Close();
}

// The closing begins only when the opening has ended, and the task is done after both. Callers can
// therefore await the whole announcement.
Task<> InGameVersusGuildSymbolAppearAnnounceUI::PlayAsync(CancellationToken token) {
    auto transition = Get<common_ui::UITransitionAnimator>();
    co_await transition->OpenAsync(token);
    co_await transition->CloseAsync(token);
}

}  // namespace engine_core::pages
