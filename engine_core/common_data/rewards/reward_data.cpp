/*
 * Turns the server's prizes, or a point or card with an amount, into rewards with the type, name
 * and unit that the player sees. TryCreate finds the prize's kind in `kinds`; the function stored
 * there picks the matching id from the arguments, reads the master table and fills the reward, or
 * returns false if it can't. Both ListOf functions end in TryCreate, the one for matches after
 * filtering and adding up. HasSame later asks the player's own data by `type` and `targetMId`, so
 * these two must always be set together.
 */
#include "engine_core/common_data/rewards/reward_data.h"

#include "engine_core/common_data/characters/user_card_piece_data.h"
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/community/user_chat_stamp_data.h"
#include "engine_core/common_data/decks/user_deck_skin_data.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_point_data.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/account/chat.h"
#include "engine_core/master_data/account/profiles.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/characters/parents.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "engine_core/master_data/economy/points.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/prize_sums.h"
#include "engine_core/networking/records/events/hunts.h"
#include "platform/data/format.h"

namespace engine_core::common_data {

using networking::PrizeJsonArgs;

namespace {

const localizations::CommonNounTable& Nouns() {
    return Texts().CommonNoun();
}

// A point counts as a present if its category occurs in the likeability reward table. This can't
// fail, since the caller has already found the row.
void TakePoint(const master_data::PointMasterObject& point, RewardData& reward) {
    bool isPresent = Tables().CharaLikeabilityRewardMaster().IsPresent(point.mPointCategoryId);
    reward.type = isPresent ? RewardType::Present : RewardType::Point;
    reward.targetMId = point.id;
    reward.name = ServerText(point.name);
    reward.unitName = ServerText(point.unitName);
}

// Fills a reward from the character table, which holds characters, scene cards and equipment
// alike. Returns false for an unknown id, for a card of another kind and for pieces of equipment.
// In the last two cases `targetMId` is already set, so a reward must not be used after false.
bool TakeCard(int64_t id, bool isPiece, RewardData& reward) {
    auto card = Tables().CharaMaster().FindData(id);
    if (!card) return false;
    reward.targetMId = id;
    std::string name = ServerText(card->name);
    if (card->IsPlainCharacter()) {
        reward.type = isPiece ? RewardType::CharacterPiece : RewardType::PlainCharacter;
        name = New<PlainCharacterMasterWrapData>(card)->FullName();
        reward.unitName = Nouns().UnitCountCharacter();
    } else if (card->IsSceneCard()) {
        reward.type = isPiece ? RewardType::SceneCardPiece : RewardType::SceneCard;
        reward.unitName = Nouns().UnitCountSheet();
    } else if (card->IsAssistEquipment() && !isPiece) {
        reward.type = RewardType::AssistEquipment;
        reward.unitName = Nouns().UnitCountPiece();
    } else {
        return false;
    }
    // Replaces the unit that the branches above have set: a whole scene card is counted in sheets,
    // but its pieces with the unit for pieces.
    if (isPiece) reward.unitName = Nouns().UnitCountPiece();
    reward.name = isPiece ? Format(Texts().ParamUnitAndFormat().PieceFormat(), name) : name;
    // Takes the value from the rarity's row, not the id that the card refers to. Without such a
    // row the rarity stays empty.
    if (auto rarity = Tables().RarityMaster().FindData(card->mRarityId)) reward.rarity = rarity->value;
    return true;
}

// For all other kinds the row's name is enough.
template <class Row>
bool TakeNamed(const Ref<const Row>& row, RewardType type, std::string unit, RewardData& reward) {
    // A null row leaves the reward untouched, so callers can pass the result of FindData straight
    // on.
    if (!row) return false;
    reward.type = type;
    reward.targetMId = row->id;
    reward.name = ServerText(row->name);
    reward.unitName = std::move(unit);
    return true;
}

using Take = bool (*)(const PrizeJsonArgs& args, RewardData& reward);
// Keyed by the prize's type exactly as the server writes it. The views point to literals, which
// live as long as the program, and the lambdas capture nothing because Take is a plain function
// pointer. A new kind needs an entry here, and a new RewardType also a case in HasSame.
const std::unordered_map<std::string_view, Take> kinds = {
    {"point",
     [](const PrizeJsonArgs& args, RewardData& reward) {
         auto point = Tables().PointMaster().FindData(args.mPointId);
         if (point) TakePoint(*point, reward);
         return bool(point);
     }},
    {"chara", [](const PrizeJsonArgs& args, RewardData& reward) { return TakeCard(args.mCharaId, false, reward); }},
    {"charaPiece",
     [](const PrizeJsonArgs& args, RewardData& reward) { return TakeCard(args.pieceMCharaId, true, reward); }},
    {"charaVariableTrainer",
     [](const PrizeJsonArgs& args, RewardData& reward) {
         // TakeCard doesn't touch the skills, so they can be set before it. If it fails, TryCreate
         // drops the whole reward with them.
         reward.subSkillMIds = args.lotteryProcessJson.statusList;
         return TakeCard(args.variableTrainerMCharaId, false, reward);
     }},
    {"chatStamp",
     [](const PrizeJsonArgs& args, RewardData& reward) {
         return TakeNamed(Tables().ChatStampMaster().FindData(args.mChatStampId), RewardType::ChatStamp,
                          Nouns().UnitCountPiece(), reward);
     }},
    {"title",
     [](const PrizeJsonArgs& args, RewardData& reward) {
         return TakeNamed(Tables().TitleMaster().FindData(args.mTitleId), RewardType::UserTitle,
                          Nouns().UnitCountPiece(), reward);
     }},
    {"icon",
     [](const PrizeJsonArgs& args, RewardData& reward) {
         return TakeNamed(Tables().IconMaster().FindData(args.mIconId), RewardType::UserIcon, Nouns().UnitCountPiece(),
                          reward);
     }},
    {"deckSkin",
     [](const PrizeJsonArgs& args, RewardData& reward) {
         return TakeNamed(Tables().DeckSkinMaster().FindData(args.mDeckSkinId), RewardType::DeckSkin,
                          Nouns().UnitCountSheet(), reward);
     }},
    {"guildEmblem",
     [](const PrizeJsonArgs& args, RewardData& reward) {
         return TakeNamed(Tables().GuildEmblemMaster().FindData(args.mGuildEmblemId), RewardType::GuildEmblem,
                          Nouns().UnitCountPiece(), reward);
     }},
};

}  // namespace

// Amounts and the mark for new ones are the same for all kinds and are copied first; the function
// from `kinds` adds the rest. An unknown type and an id without a row end alike, in a warning and
// no value.
Optional<RewardData> RewardData::TryCreate(const networking::PrizeJsonWrap& prize) {
    RewardData reward{
        .value = prize.args.value, .valueOriginal = prize.args.valueOriginal, .isNew = prize.args.get > 0};
    auto take = kinds.find(prize.type);
    if (take != kinds.end() && take->second(prize.args, reward)) return reward;
    Log::Warning("A reward of the kind \"" + prize.type + "\" can't be shown");
    return {};
}

// `valueOriginal` stays 0 and `isNew` false here, as no prize is there to take them from.
RewardData RewardData::OfPoint(const master_data::PointMasterObject& point, int64_t value) {
    RewardData reward{.value = value};
    TakePoint(point, reward);
    return reward;
}

// The id must belong to a character or a scene card: the result of TakeCard isn't checked, and
// after a failure the reward would have no name.
RewardData RewardData::OfPieces(int64_t cardMId, int64_t value) {
    RewardData reward{.value = value};
    TakeCard(cardMId, true, reward);
    return reward;
}

// Keeps the order of the prizes. Those that can't be shown are left out, so the result can be
// shorter and its indexes needn't match those of `prizes`.
List<RewardData> RewardData::ListOf(const List<networking::PrizeJsonWrap>& prizes) {
    auto rewards = List<RewardData>::Empty();
    for (const networking::PrizeJsonWrap& prize : prizes) {
        if (Optional<RewardData> reward = TryCreate(prize)) rewards.Add(*reward);
    }
    return rewards;
}

List<RewardData> RewardData::ListOf(const List<networking::HuntPrizeSet>& prizes) {
    constexpr int64_t Hidden = 12;
    auto shown = List<networking::PrizeJsonWrap>::Empty();
    for (const networking::HuntPrizeSet& set : prizes) {
        // Hidden sets have to go before the adding up, or their amounts would be part of the sums.
        // With 5 points in a hidden set and 3 in another, the player sees 3.
        if (set.type != Hidden) shown.AddRange(set.prizeJsonList);
    }
    return ListOf(networking::AddUp(shown));
}

// For the listed kinds a single one shows no number, but two do. All other kinds show it even for
// 1.
bool RewardData::NeedShowNum() const {
    switch (type) {
        case RewardType::ChatStamp:
        case RewardType::UserTitle:
        case RewardType::UserIcon:
        case RewardType::DeckSkin:
        case RewardType::GuildEmblem: return value > 1;
        default: return true;
    }
}

// For pieces, the finished card counts as well: a player with 0 pieces left who owns the character
// still gets true. Points and presents share one table, and an amount of 0 counts as not having
// them. The switch has no default, so that compilers can warn when a new RewardType lacks a case.
bool RewardData::HasSame() const {
    auto hasPieces = [this] { return User().CardPieceDataTable().CountOf(targetMId) > 0; };
    switch (type) {
        case RewardType::AssistEquipment:
            return User().AssistEquipmentDataTable().DataList().Any(&UserAssistEquipmentData::AssistEquipmentMId,
                                                                    targetMId);
        case RewardType::CharacterPiece: return hasPieces() || User().PlainCharacterDataTable().FindCard(targetMId);
        case RewardType::PlainCharacter: return bool(User().PlainCharacterDataTable().FindCard(targetMId));
        case RewardType::SceneCardPiece: return hasPieces() || User().SceneCardDataTable().FindCard(targetMId);
        case RewardType::SceneCard: return bool(User().SceneCardDataTable().FindCard(targetMId));
        case RewardType::ChatStamp: return User().ChatStampDataList().Ids().Contains(targetMId);
        case RewardType::Point:
        case RewardType::Present: return User().PointDataTable().CountOf(targetMId) > 0;
        case RewardType::UserTitle: return User().ProfileData().TitleDataList().ExistsData(targetMId);
        case RewardType::UserIcon: return User().ProfileData().IconDataList().ExistsData(targetMId);
        case RewardType::DeckSkin: return User().DeckSkinData().Has(targetMId);
        case RewardType::GuildEmblem: return false;  // an emblem belongs to the guild, not to the player
    }
    return false;
}

}  // namespace engine_core::common_data
