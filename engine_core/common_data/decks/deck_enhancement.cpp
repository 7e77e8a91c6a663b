/*
 * Turns the table rows of one player enhancement into prices and lists of effects for training
 * decks. The constructor finds the ids and the highest level, while the current level is read from
 * the user's data at each call, so an object follows a level-up once the reply has been entered.
 * Effects of a range of levels are summed in an ordered map. Its order puts the effects of one
 * place and category side by side, and ByPlace depends on that to build its groups in one pass.
 */
#include "engine_core/common_data/decks/deck_enhancement.h"

#include "engine_core/common_data/characters/user_card_data.h"
#include "engine_core/common_data/decks/deck_types.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/skills/training_effect.h"
#include "engine_core/common_data/users/point_payment.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/extensions/enum_extensions.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/characters/player_enhancements.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/master_data/training/status_types.h"
#include "engine_core/networking/endpoints/player.h"
#include "engine_core/networking/endpoints/user.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

using namespace master_data;
using namespace networking;
using extensions::CharacterStatusDisplayOrder;

DEFINE_USER_DATA(PlayerEnhancementData, UserPlayerEnhancementData)

ON_REPLY(UserGetData) {
    UserPlayerEnhancementData& own = User().PlayerEnhancementData();
    // This overwrites single entries, so an enhancement that the reply doesn't list keeps its
    // level.
    for (const auto& each : response.playerEnhanceList) own.SetLevel(each.mPlayerEnhanceId, each.level);
}
ON_REPLY(PlayerEnhance) {
    User().PlayerEnhancementData().SetLevel(response.playerEnhance.mPlayerEnhanceId, response.playerEnhance.level);
}

int64_t UserPlayerEnhancementData::LevelOf(int64_t playerEnhanceMId) const {
    auto level = levels.find(playerEnhanceMId);
    // A stored level below 1 is raised to 1 as well.
    return level == levels.end() ? 1 : std::max<int64_t>(level->second, 1);
}

namespace {

constexpr int64_t OnlyOne = 1;

// The use type of a deck and the index of a place in it.
using Place = std::pair<int64_t, int64_t>;
// The priority and the id of a category. Skills are listed in categories.
using Category = std::pair<int64_t, int64_t>;
// The order of the members is the sort order of Sums. Place and category come first to keep groups
// together. Then isRate follows status, so that points (false) come just before percent (true) of
// the same status, as Join needs.
struct Effect {
    Place place;
    Category category;
    // The status's place in the order of the screens; -1 for an enhancement that raises no status.
    int32_t status = -1;
    bool isRate = false;
    int64_t type = 0;
    int64_t targetType = 0;

    auto operator<=>(const Effect&) const = default;
};
using Sums = std::map<Effect, int64_t>;

auto LevelPrices(int64_t enhanceMId) {
    return Tables().EnhanceLevelPointMaster().RowsBy(&EnhanceLevelPointMasterValueObject::mEnhanceId, enhanceMId);
}

// The name of a place in a deck; empty if the tables lack the place.
std::string NameOf(const Place& place) {
    constexpr int64_t FormatOfTrainee = 8;
    const auto& texts = Texts().CommonNoun();
    std::map<int64_t, int64_t> numbers;
    for (const auto& slot : Tables().DeckFormatSlotMaster().FindSlots(DeckType(place.first))) {
        // Counts per card type, and before the index is compared, so that earlier slots are
        // included. Slots of the types A, A, B get the numbers 1, 2 and 1.
        int64_t number = ++numbers[slot->conditionCardType];
        if (slot->index != place.second) continue;
        if (slot->mDeckFormatId == FormatOfTrainee) return texts.DeckEnhanceTrainingTargetSlotName();
        switch (ConditionCardType(slot->conditionCardType)) {
            case ConditionCardType::PlainCharacter: return Format(texts.DeckEnhanceSupportCharaSlotName(), number);
            case ConditionCardType::SceneCard: return Format(texts.DeckEnhanceSceneCardSlotName(), number);
            case ConditionCardType::AssistEquipment: return Format(texts.DeckEnhanceAssistEquipmentSlotName(), number);
            default: return Format(texts.DeckEnhanceSlotName(), number);
        }
    }
    return {};
}

Effect MakeEffect(const Place& place, int64_t type, int64_t targetType) {
    Effect effect{.place = place, .type = type, .targetType = targetType};
    auto detail = Tables().TrainingStatusTypeDetailMaster().FindByType(type);
    // A type without details keeps the status -1. Its values are still summed, but its row is
    // never joined with another.
    if (!detail) return effect;
    int64_t categoryId = detail->mTrainingStatusTypeDetailCategoryId;
    auto category = Tables().TrainingStatusTypeDetailCategoryMaster().FindData(categoryId);
    effect.category = {category ? category->displayPriority : 0, categoryId};
    if (auto status = detail->StatusType()) effect.status = CharacterStatusDisplayOrder().IndexOf(*status);
    effect.isRate = detail->IsRate();
    return effect;
}

std::string HeadingOf(const Effect& effect) {
    std::string place = NameOf(effect.place);
    auto category = Tables().TrainingStatusTypeDetailCategoryMaster().FindData(effect.category.second);
    // A missing category leaves the place alone as the heading. An empty place gives an empty
    // heading, and ByPlace drops such groups.
    return place.empty() || !category ? place : place + "  " + ServerText(category->name);
}

// The sums of all levels above `from` up to `to`.
Sums SumOfLevels(int64_t from, int64_t to) {
    constexpr int64_t EveryPlace = -1;
    Sums sums;
    for (const auto& row : Tables().DeckEnhanceTrainingStatusMaster().RowsBy(
             &DeckEnhanceTrainingStatusMasterValueObject::mDeckEnhanceId, OnlyOne)) {
        // The lower bound is excluded: from 2 to 4 takes the rows of levels 3 and 4. Equal bounds
        // give no effects.
        if (row.level <= from || row.level > to) continue;
        List<int64_t> places = {row.deckSlotIndex};
        // A row for every place is split into one entry per slot, so that its values add to those
        // of rows for a single place.
        if (row.deckSlotIndex == EveryPlace) {
            places.Clear();
            for (const auto& slot : Tables().DeckFormatSlotMaster().FindSlots(DeckType(row.deckUseType)))
                places.Add(slot->index);
        }
        for (int64_t place : places) {
            // The shorter list sets the end, so a type without a value is ignored. Equal effects
            // of several levels add up: 5 and 3 become 8.
            for (int32_t i = 0; i < std::min(row.typeList.Count(), row.valueList.Count()); ++i)
                sums[MakeEffect({row.deckUseType, place}, row.typeList[i], row.targetType)] += row.valueList[i];
        }
    }
    return sums;
}

// Puts what a status gains in points and in percent into one row.
void Join(SkillData& points, const SkillData& percent, int32_t status) {
    // The row now covers both kinds of gain, so the plain name of the status replaces that of the
    // points. `status` has to be a valid index, which the caller checks.
    points.name = Texts().CharacterStatus().GetStatusName(CharacterStatusDisplayOrder()[status]);
    points.description += "\n" + percent.description;
    points.value += "  " + percent.value;
    points.isGain |= percent.isGain;
}

// Groups the effects by place. Those in `gains` are highlighted.
List<SkillGroup> ByPlace(const Sums& sums, const Sums& gains) {
    auto groups = List<SkillGroup>::Empty();
    Effect last;
    for (const auto& [effect, value] : sums) {
        // `last` means nothing until there is a group, hence the test for an empty list.
        bool isInGroup = !groups.IsEmpty() && effect.place == last.place && effect.category == last.category;
        if (!isInGroup) groups.Add({.heading = HeadingOf(effect), .skills = List<SkillData>::Empty()});
        List<SkillData>& rows = groups.Last().skills;
        bool isOfSameStatus = isInGroup && effect.status >= 0 && effect.status == last.status;
        for (SkillData& shown : TrainingEffect::DisplayListOf({effect.type}, {value})) {
            // What counts is whether the effect occurs in `gains`. The value shown remains the
            // whole sum, not the increase.
            shown.isGain = gains.contains(effect);
            // Percent joins the row above if that row shows points of the same status. Percent
            // without points before it, or after other percent, gets a row of its own.
            if (isOfSameStatus && effect.isRate && !last.isRate) {
                Join(rows.Last(), shown, effect.status);
            } else {
                rows.Add(std::move(shown));
            }
        }
        last = effect;
    }
    // Groups without a heading are removed at the end, because the loop needs them as the last
    // group while it adds their rows.
    groups.RemoveAll([](const SkillGroup& group) { return group.heading.empty() || group.skills.IsEmpty(); });
    return groups;
}

}  // namespace

DeckEnhancement::DeckEnhancement() {
    auto row = Tables().DeckEnhanceMaster().FindData(OnlyOne);
    auto enhancement = Tables().PlayerEnhanceMaster().FindData(row ? row->mPlayerEnhanceId : 0);
    // Without the table rows the ids stay 0 and the highest level stays 1, so no level can be
    // bought.
    if (!enhancement) return;
    playerEnhanceMId = enhancement->id;
    enhanceMId = enhancement->mEnhanceId;
    for (const auto& price : LevelPrices(enhanceMId)) maxLevel = std::max(maxLevel, price.level);
}

int64_t DeckEnhancement::CurrentLevel() const {
    return User().PlayerEnhancementData().LevelOf(playerEnhanceMId);
}

PointAmounts DeckEnhancement::PriceOf(int64_t afterLevel) const {
    PointAmounts price = LevelUpPrice(enhanceMId, LevelPrices(enhanceMId), CurrentLevel(), afterLevel);
    // Free levels have no point in their price.
    std::erase_if(price, [](const auto& each) { return each.first <= 0 || each.second <= 0; });
    return price;
}

int64_t DeckEnhancement::AffordableLevel() const {
    // Each step tests the price of all levels from the current one. If the next two cost 10 and 20
    // of the same point and the player has 25, the first is affordable, but the second would need
    // 30.
    int64_t level = CurrentLevel();
    while (level < maxLevel && CanPay(PriceOf(level + 1))) ++level;
    return level;
}

List<std::string> DeckEnhancement::Places() const {
    auto names = List<std::string>::Empty();
    // All levels are included, so places that only later levels strengthen are listed too. One
    // place can have several effects, hence the check for duplicates.
    for (const auto& [effect, value] : SumOfLevels(0, maxLevel)) {
        std::string name = NameOf(effect.place);
        if (!name.empty() && !names.Contains(name)) names.Add(name);
    }
    return names;
}

List<SkillGroup> DeckEnhancement::EffectsAt(int64_t level, const std::string& place) const {
    Sums sums = SumOfLevels(0, level);
    // The filter compares names, as Places() returns them. Slots that share a name are kept
    // together.
    std::erase_if(sums, [&](const auto& each) { return !place.empty() && NameOf(each.first.place) != place; });
    // For the current level or a lower one this second range is empty, and nothing is highlighted.
    return ByPlace(sums, SumOfLevels(CurrentLevel(), level));
}

List<SkillGroup> DeckEnhancement::EffectsOfLevelsUpTo(int64_t level) const {
    auto groups = List<SkillGroup>::Empty();
    const auto& texts = Texts().CommonNoun();
    for (int64_t each = CurrentLevel() + 1; each <= level; ++each) {
        // The range holds a single level, so the values are what this level adds and not totals.
        for (SkillGroup& place : ByPlace(SumOfLevels(each - 1, each), {})) {
            place.heading = Format(texts.DeckEnhanceLv(), each) + "  " + place.heading;
            groups.Add(std::move(place));
        }
    }
    return groups;
}

}  // namespace engine_core::common_data
