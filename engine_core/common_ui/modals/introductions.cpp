/*
 * Explains parts of the game with pictures, either in one window per picture or in one window with
 * several pages. Introductions and scenario details take their image names from an asset that is
 * searched by key, while the help pages take theirs from the numbers in a table's text. For
 * windows with pages, image addresses and descriptions are then joined by position. An unknown
 * key, a missing help row or a scenario without pictures ends quietly, with no window.
 */
#include "engine_core/common_ui/modals/introductions.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/apps/ui_manager.h"
#include "engine_core/common_ui/modals/system_windows.h"
#include "engine_core/extensions/string_extensions.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;

// `Key` has to equal the name of an `Introduction` value, such as "Gacha". If one of the two is
// renamed alone, the lookup finds nothing and the introduction is skipped.
struct IntroductionImages {
    std::string Key;
    List<std::string> ImagePathList;
};
RECORD(IntroductionImages, Key, ImagePathList)

// The table of pictures that explain the parts of the game.
class TutorialIntroductionData : public Component {
public:
    List<IntroductionImages> settings;
};
COMPONENT(TutorialIntroductionData, settings)

namespace {

using Names = List<std::string>;

Task<Names> GetIntroductionImagePathListAsync(Introduction introduction, CancellationToken token) {
    auto data = co_await addressables::TessaroAddressableManager::Instance().LoadAssetAsync<TutorialIntroductionData>(
        AddressableAddressGetter::GetIntroductionImageSettingAddress(), token);
    const IntroductionImages* images =
        data ? data->settings.Find(&IntroductionImages::Key, NameOf(introduction)) : nullptr;
    // A missing asset and a missing key both give an empty list, so callers need no null check.
    co_return images ? images->ImagePathList : Names::Empty();
}

// Collects each unbroken run of digits as its own string: "[12, 7]" gives "12" and "7". Anything
// else only separates, so "1.5" gives "1" and "5". The runs stay text, which keeps leading zeros.
Names DigitsIn(std::string_view text) {
    Names numbers = Names::Empty();
    bool isInNumber = false;
    for (char letter : text) {
        bool isDigit = letter >= '0' && letter <= '9';
        // A new entry starts only at the first digit of a run, so `Last()` in the next line has an
        // entry to extend.
        if (isDigit && !isInNumber) numbers.Add({});
        if (isDigit) numbers.Last() += letter;
        isInNumber = isDigit;
    }
    return numbers;
}

// Pages without a text only show their picture.
List<HowToPlayPage> MakePages(const Names& addresses, const Names& descriptions) {
    auto pages = List<HowToPlayPage>::Empty();
    for (int32_t i = 0; i < addresses.Count(); ++i) {
        // The pictures set the number of pages. With three addresses and two descriptions the
        // third page has an empty text; descriptions beyond the last picture are dropped.
        pages.Add({addresses[i], i < descriptions.Count() ? descriptions[i] : std::string()});
    }
    return pages;
}

// "scenariodetail_1" belongs to the first scenario, "scenariodetail_12" doesn't.
bool IsOfScenario(const std::string& imageName, int64_t scenarioMId) {
    std::string part = "scenariodetail_" + std::to_string(scenarioMId);
    size_t at = imageName.find(part);
    if (at == std::string::npos) return false;
    at += part.size();
    // The number must end where the searched part ends. For scenario 1, "scenariodetail_1_2" goes
    // on with '_' and fits, while "scenariodetail_12" goes on with '2' and doesn't. The cast is
    // needed because `std::isdigit` is undefined for negative values of `char`.
    return at == imageName.size() || !std::isdigit(static_cast<unsigned char>(imageName[at]));
}

}  // namespace

Task<> OpenIntroductionModalAsync(Introduction introduction, CancellationToken token) {
    Names names = co_await GetIntroductionImagePathListAsync(introduction, token);
    for (int32_t i = 0; i < names.Count(); ++i) {
        // Waiting here keeps the pictures in order, one window at a time. Of three names, the
        // first two are opened as followed and the last one isn't.
        co_await OpenImageModalAsync(names[i], i + 1 < names.Count(), token);
    }
}

Task<> OpenImageModalAsync(std::string assetName, bool isFollowed, CancellationToken token) {
    const auto& texts = Texts().ModalTitleAndMessage();
    return Open<SystemImageModal>({.imagePath = AddressableAddressGetter::GetIntroductionImageAddress(assetName),
                                   .title = texts.TextOrEmpty(assetName + "_title"),
                                   .body = texts.TextOrEmpty(assetName + "_body"),
                                   .isFollowed = isFollowed},
                                  {.closesWithCaller = true}, std::move(token));
}

Task<> OpenHowToPlayModalAsync(std::string helpDescriptionList, std::string imageIdList,
                               std::string introductionImageType, CancellationToken token) {
    Names addresses = Names::Empty();
    // The order of the numbers in the text becomes the order of the pages.
    for (const std::string& id : DigitsIn(imageIdList)) {
        addresses.Add(introductionImageType.empty()
                          ? AddressableAddressGetter::GetIntroductionImageIdAddress(id)
                          : AddressableAddressGetter::GetIntroductionImageAddress(
                                AddressableAddressGetter::GetIntroductionImageName(introductionImageType, id)));
    }
    // A text that can't be parsed as a JSON list counts as an empty one, so the pages still open
    // with their pictures alone.
    Names descriptions = extensions::TryParseJson<Names>(helpDescriptionList).ValueOr({});
    return Open<TutorialHowToPlayModal>(
        {.title = Texts().ModalTitleAndMessage().HowToPlayDetail(), .pages = MakePages(addresses, descriptions)},
        std::move(token));
}

Task<> OpenGuildBattleHowToPlayModalAsync(CancellationToken token) {
    using master_data::TutorialSettingMasterValueObject;
    auto help = Tables()
                    .TutorialSettingMaster()
                    .RowsBy(&TutorialSettingMasterValueObject::type, TutorialSettingMasterValueObject::GuildBattle)
                    .First();
    if (!help) co_return;
    const auto& texts = localizations::LanguageDictionaryMasterManager::Instance();
    // The table's field holds a key for the language dictionary, whose value is the JSON list. The
    // picture numbers are passed on as they are.
    co_await OpenHowToPlayModalAsync(texts.GetValueOrDefault(help->helpDescriptionList), help->helpImageIdList, "gvg",
                                     token);
}

Task<> OpenScenarioDetailModalAsync(int64_t scenarioMId, std::string scenarioName, List<std::string> descriptions,
                                    CancellationToken token) {
    Names addresses = Names::Empty();
    {
        // The block ends the hold on the loading display once the list is there, so it doesn't
        // last while the player reads the window.
        ScopedHold loading = apps::UIManager::Instance()->OpenSmallLoadingUI();
        for (const std::string& name :
             co_await GetIntroductionImagePathListAsync(Introduction::ScenarioDetail, token)) {
            if (!IsOfScenario(name, scenarioMId)) continue;
            addresses.Add(AddressableAddressGetter::GetIntroductionImageAddress(name));
        }
    }
    // The descriptions alone don't open a window, since each page is made from a picture.
    if (addresses.IsEmpty()) co_return;
    const auto& texts = Texts().ModalTitleAndMessage();
    co_await Open<TutorialHowToPlayModal>(
        {.title = Format(texts.HowToPlayTitleFormat(), scenarioName), .pages = MakePages(addresses, descriptions)},
        token);
}

}  // namespace engine_core::common_ui
