#include "engine_core/pages/login_bonus/login_bonus_page.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/economy/missions_and_logins.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using addressables::AddressableAddressGetter;
using common_data::RewardData;
using localizations::LanguageDictionaryMasterManager;

COMPONENT(LoginBonusDayItem, dayText, rewardIcon, stamp, nextMark)
COMPONENT(LoginBonusDayGrid)
COMPONENT(LoginBonusPage, background, titleText, weekText, days, speaker, balloon, messageText, todayText, nextButton)

namespace {

constexpr int64_t DaysOfWeek = 7;

auto PrizeOf(int64_t cardId, int64_t day) {
    return Tables().LoginStampPrizeMaster().FindFirst(
        [&](const auto& row) { return row.prizeType == cardId && row.prizeNumber == day; });
}
int64_t PriorityOf(const networking::LoginStampReceiveResult& stamp) {
    auto card = Tables().LoginStampMaster().FindData(stamp.mLoginStampId);
    return card ? card->displayPriority : 0;
}

}  // namespace

void LoginBonusDayItem::SetDataProtected(const LoginBonusDay& day, CancellationToken rxToken) {
    dayText->SetPlainText(Format(Texts().CommonMessage().LoginBonusDay(), day.number));
    stamp->SetActive(day.isStamped);
    nextMark->SetActive(day.isNext);
    Detach(rewardIcon->LoadAndSettingViewAsync(day.reward, rxToken));
}

// A card that this version of the game doesn't know is left out; its prize has been given all the same.
Task<PageResult> LoginBonusPage::OnPreOpen() {
    cards = Arguments().stamps;
    cards.RemoveAll([](const auto& stamp) { return !PrizeOf(stamp.mLoginStampId, stamp.prizeNumber); });
    cards.Sort([](const auto& a, const auto& b) { return PriorityOf(a) > PriorityOf(b); });
    OnTap(nextButton, [this](CancellationToken) { return GoOn(); });
    co_return PageResult::Success;
}

Task<PageResult> LoginBonusPage::OnBeforeFadeIn() {
    wholeScreen = Manager()->TakeWholeScreen();
    if (!cards.IsEmpty()) ShowCard();
    co_return PageResult::Success;
}

Task<PageResult> LoginBonusPage::OnAfterFadeIn() {
    if (cards.IsEmpty()) {
        Detach(GoHome());
    } else {
        sounds::MusicManager::Instance()->Play(sounds::MusicCueSheetType::Home, "Music_Home");
        Detach(StampAsync(stamping.Renew(RxToken())));
    }
    co_return PageResult::Success;
}

Task<PageResult> LoginBonusPage::OnClosed() {
    wholeScreen = {};
    co_return PageResult::Success;
}

void LoginBonusPage::ShowCard() {
    const networking::LoginStampReceiveResult& today = cards.First();
    const auto& words = LanguageDictionaryMasterManager::Instance();
    auto prize = PrizeOf(today.mLoginStampId, today.prizeNumber);
    auto card = Tables().LoginStampMaster().FindData(today.mLoginStampId);
    titleText->SetText(card ? words.GetValueOrDefault(card->name) : std::string());
    int64_t week = (today.prizeNumber - 1) / DaysOfWeek + 1;
    weekText->Owner().SetActive(card && card->prizeCount > DaysOfWeek);
    weekText->SetPlainText(std::to_string(week));
    messageText->SetText(words.GetValueOrDefault(prize->dialog));
    balloon->SetActive(!messageText->Text().empty());
    Detach(background->SetAddressAsync(
        AddressableAddressGetter::GetLoginBonusBackgroundAddress(card ? card->bgImageId : 1), RxToken()));

    auto characters = User().PlainCharacterDataTable().DataList();
    speaker->Owner().SetActive(!characters.IsEmpty());
    if (!characters.IsEmpty()) {
        Detach(speaker->SetDataAsync(characters.First()->CharacterData()->Row(), skeletons::CharacterDirection::Right,
                                     0, RxToken()));
    }
    ShowDays(false);
}

void LoginBonusPage::ShowDays(bool isTodayStamped) {
    const networking::LoginStampReceiveResult& today = cards.First();
    isStamped = isTodayStamped;
    todayText->Owner().SetActive(isStamped);
    auto shown = List<LoginBonusDay>::Empty();
    int64_t first = (today.prizeNumber - 1) / DaysOfWeek * DaysOfWeek + 1;
    for (int64_t day = first; day < first + DaysOfWeek; ++day) {
        auto prize = PrizeOf(today.mLoginStampId, day);
        List<RewardData> rewards = prize ? RewardData::ListOf(prize->prizeJson) : List<RewardData>::Empty();
        if (rewards.IsEmpty()) continue;
        if (day == today.prizeNumber) {
            todayText->SetText(
                Format(Texts().CommonMessage().LoginBonusToday(), rewards.First().name, rewards.First().value));
        }
        shown.Add({.number = day,
                   .reward = rewards.First(),
                   .isStamped = day < today.prizeNumber || (day == today.prizeNumber && isStamped),
                   .isNext = isStamped && day == today.prizeNumber + 1});
    }
    days->SetItemDataList(shown);
}

Task<> LoginBonusPage::StampAsync(CancellationToken token) {
    co_await Delay(700, token);
    ShowDays(true);
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Button, "Sfx_CommonPositive");
    auto card = Tables().LoginStampMaster().FindData(cards.First().mLoginStampId);
    if (card) co_await sounds::VoiceManager::Instance()->PlayVoiceListAsync(card->voiceList, token);
}

// The first tap of a player in a hurry brings the stamp, the next one what follows.
Task<> LoginBonusPage::GoOn() {
    if (cards.IsEmpty()) co_return;
    if (!isStamped) {
        stamping.Cancel();
        ShowDays(true);
        co_return;
    }
    if (cards.Count() == 1) co_return co_await GoHome();
    cards.RemoveAt(0);
    ShowCard();
    Detach(StampAsync(stamping.Renew(RxToken())));
}

}  // namespace engine_core::pages
