/*
 * Fills the rows of the rankings for teams, characters, points and guilds. RankingListBase::Show
 * wraps each record in an entry with an `isOwn` flag, and one item class draws both the list's
 * rows and the player's own row above it, so each SetDataProtected adapts to that flag. Place,
 * points and country have shared helpers. Pictures load detached under the row's token. At the end
 * ShowOthers fills the prizes and starts the slide-in.
 */
#include "engine_core/common_ui/rankings/ranking_rows.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/decks/formation.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/community/community_windows.h"
#include "engine_core/extensions/user_profile_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/value_assets/color_value_asset.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::UserTrainedCharacterData;

COMPONENT(RankingPlaceUI, picture, words, ownFrame, isInWords)
COMPONENT(RankingTeamItem, profileButton, teamButton, place, icon, country, nameText, powerText, gradeText)
COMPONENT(RankingCharacterItem, profileButton, characterButton, place, contents, absenceSign, ownIcon, icon, country,
          nameText, characterText, powerText, scenarioText)
COMPONENT(RankingPointsUI, nameText, pointsText, contents, noPointsSign, isOfFestival)
COMPONENT(RankingPointItem, place, points, icon)
COMPONENT(RankingGuildItem, place, points, emblem)
COMPONENT(RankingTeamScroll)
COMPONENT(RankingCharacterScroll)
COMPONENT(RankingPointScroll)
COMPONENT(RankingGuildScroll)
COMPONENT(RankingListUI, rowsRoot, prizes, slidingRows, slidingOwn)
COMPONENT(RankingTeamList, rows, own)
COMPONENT(RankingCharacterList, rows, own)
COMPONENT(RankingPointList, rows, own)
COMPONENT(RankingGuildList, rows, own)

namespace {

void ShowCountry(CommonAddressableAssetImage& image, const List<extensions::ProfileExtensionRecord>& profile,
                 CancellationToken token) {
    // A profile without a positive country id gets the private picture, so the image doesn't keep
    // the country of a row shown earlier.
    int64_t country = extensions::GetCountryId(profile);
    Detach(image.SetAddressAsync(country > 0 ? AddressableAddressGetter::GetUserCountryImageAddress(country)
                                             : AddressableAddressGetter::GetPrivateCountryImageAddress(),
                                 std::move(token)));
}

}  // namespace

void RankingPlaceUI::Show(int64_t rank, bool isOwn) {
    const auto& texts = Texts().CommonNoun();
    // Without a rank the picture is used even in a layout with words, since it can show a dash.
    // Both are filled, but only one is active.
    bool areWordsShown = isInWords && rank > 0;
    picture->Owner().SetActive(!areWordsShown);
    picture->SetRanking(rank);
    words->Owner().SetActive(areWordsShown);
    words->SetText(Format(texts.RankNumberCount(), rank));
    ownFrame->SetActive(isOwn);
}

void RankingTeamItem::SetDataProtected(const Data& entry, CancellationToken rxToken) {
    const networking::RankUserDeck& team = entry.record;
    // The power comes as text. If it can't be parsed it counts as 0, which hides power and grade
    // in the rows of others.
    int64_t power = ParseInteger(team.combatPower).ValueOr(0);
    place->Show(team.rank, entry.isOwn);
    // The player needs no link to his own profile.
    profileButton->Owner().SetActive(!entry.isOwn);
    nameText->SetPlainText(team.name);
    // A record may contain no power. The player's own row then says 0.
    for (const auto& text : {powerText, gradeText}) text->Owner().SetActive(entry.isOwn || power > 0);
    powerText->SetNumber(power);
    gradeText->SetPlainText(common_data::TeamRankName(power));
    ShowCountry(*country, team.profileExtensionList, rxToken);
    // The token is moved only at its last use. A load added below would get an empty one, so it
    // belongs above this line.
    Detach(icon->SetDataAsync(team.mIconId, std::move(rxToken)));
}

void RankingCharacterItem::SetDataProtected(const Data& entry, CancellationToken rxToken) {
    const networking::RankCharaVariable& record = entry.record;
    place->Show(record.rank, entry.isOwn);
    profileButton->Owner().SetActive(!entry.isOwn);
    nameText->SetPlainText(record.name);
    ShowCountry(*country, record.profileExtensionList, rxToken);
    // A record can have a place and still name a character that can't be wrapped. Such a row keeps
    // place, name and country, but hides its contents.
    bool isRanked = record.rank > 0 && UserTrainedCharacterData::CanWrap(record.charaVariableSimple.mCharaId);
    contents->SetActive(isRanked);
    // The sign stands only for a missing place of the player himself, not for an unknown
    // character.
    absenceSign->SetActive(entry.isOwn && record.rank <= 0);
    // Set to null as well, so that a reused row doesn't return its former character from
    // Character().
    character = isRanked ? New<UserTrainedCharacterData>(record.charaVariableSimple) : Ref<UserTrainedCharacterData>();
    // Stands before the return below, so the player's icon also appears when he has no place.
    if (entry.isOwn) Detach(ownIcon->SetDataAsync(User().ProfileData().CurrentUserIconMId(), rxToken));
    // From here on `character` is not null.
    if (!isRanked) return;
    characterText->SetText(character->PlainCharacterData()->FullName());
    powerText->SetNumber(record.combatPower);
    auto scenario = common_data::TrainingScenarioMasterWrapData::TryCreate(record.mTrainingScenarioId);
    // An unknown scenario clears the text, which could otherwise remain from another row.
    scenarioText->SetText(scenario ? scenario->Name() : "");
    icon->SetData(character, std::move(rxToken));
}

void RankingPointsUI::Show(const std::string& name, const std::string& points, bool isOwn) {
    Optional<int64_t> number = ParseInteger(points);
    // In a festival an empty or unreadable value becomes 0. Elsewhere such a value stays without a
    // number and is shown as the text it came as.
    if (isOfFestival && !number) number = 0;
    nameText->SetPlainText(name);
    number ? pointsText->SetNumber(*number) : pointsText->SetPlainText(points);
    // Outside a festival, "" and "0" both count as no points and bring up the sign in place of the
    // contents.
    bool isShown = isOfFestival || (!points.empty() && points != "0");
    contents->SetActive(isShown);
    noPointsSign->SetActive(!isShown);
    if (!isOfFestival) return;
    // The color is also set for the rows of others, because a reused row may still have the
    // player's color.
    Color color = value_assets::ColorValueAssetLoader::GetValue(isOwn ? "festival_my_ranking" : "black");
    nameText->SetColor(color);
    pointsText->SetColor(color);
}

void RankingPointItem::SetDataProtected(const Data& entry, CancellationToken rxToken) {
    place->Show(entry.record.rank, entry.isOwn);
    // The value is passed on as text, and RankingPointsUI parses it.
    points->Show(entry.record.name, entry.record.value, entry.isOwn);
    Detach(icon->SetDataAsync(entry.record.mIconId, std::move(rxToken)));
}

void RankingGuildItem::SetDataProtected(const Data& entry, CancellationToken) {
    place->Show(entry.record.rank, entry.isOwn);
    points->Show(entry.record.name, entry.record.value, entry.isOwn);
    emblem->Show(entry.record.mGuildEmblemId);
}

void RankingListUI::ShowPrizes(bool areShown) {
    // Rows and prizes are switched together, so exactly one of them is active.
    rowsRoot->SetActive(!areShown);
    prizes->Owner().SetActive(areShown);
}

// RankingListBase::Show calls this last, when the rows and the own row already have their data to
// slide in with.
void RankingListUI::ShowOthers(const List<networking::RankingPrize>& bands, int64_t ownRank) {
    constexpr float OwnDelay = 0.35f;
    prizes->SetItemDataList(RankingBand::ListOf(bands, ownRank));
    slidingRows->SlideIn();
    // The own row starts later than the list.
    slidingOwn->SlideIn(OwnDelay);
}

Task<> ShowRankedPlayer(int64_t uMasterId, CancellationToken token) {
    co_await Open<UserProfileModal>({.uMasterId = uMasterId, .showsActions = false, .offersPractice = true},
                                    std::move(token));
}

}  // namespace engine_core::common_ui
