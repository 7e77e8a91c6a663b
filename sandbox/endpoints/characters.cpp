#include "engine_core/common_data/characters/card_growth.h"
#include "engine_core/networking/endpoints/chara.h"
#include "sandbox/master_data.h"
#include "sandbox/possessions.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::LevelUpPrice;
using engine_core::common_data::LiberationPrice;
using engine_core::common_data::MaxLevel;
using networking::CharaV2Base;

namespace {

CharaMasterValueObject CardOf(const Call& call, int64_t characterId) {
    auto cards = MasterData::Get().Rows<CharaMasterValueObject>("chara");
    if (const auto* card = FindBy(cards, &CharaMasterValueObject::id, characterId)) return *card;
    throw Refusal{2010, call.In({"見つかりませんでした。", "That isn't there any more."})};
}

Refusal NotSoFar(const Call& call) {
    return {2011, call.In({"そこまで強化できません。", "It can't grow that far."})};
}

}  // namespace

// Characters and scene cards alike, as in the two below.
ANSWER(CharaGrowth) {
    CharaV2Base& character = Owned(call, call.player->Edit<Characters>().characters, post.uCharaId);
    CharaMasterValueObject card = CardOf(call, character.mCharaId);
    auto additions = MasterData::Get().Rows<StatusAdditionLevelMasterValueObject>("status_addition_level");
    if (post.level <= character.level || post.level > MaxLevel(card, additions, character.newLiberationLevel))
        throw NotSoFar(call);
    auto prices = MasterData::Get().Rows<EnhanceLevelPointMasterValueObject>("enhance_level_point");
    for (const auto& [pointId, amount] : LevelUpPrice(card, prices, character.level, post.level))
        AddPoints(call, pointId, -amount);
    character.level = post.level;
    call.Changes().chara.Add(character);
    reply.deckList = call.player->Get<Decks>().decks;
}

ANSWER(CharaLiberation) {
    CharaV2Base& character = Owned(call, call.player->Edit<Characters>().characters, post.uCharaId);
    auto levels = MasterData::Get().Rows<EnhanceLevelMasterValueObject>("enhance_level");
    auto price = LiberationPrice(CardOf(call, character.mCharaId), levels, character.newLiberationLevel, post.level);
    if (post.level <= character.newLiberationLevel || !price) throw NotSoFar(call);
    AddPieces(call, character.mCharaId, -*price);
    character.newLiberationLevel = post.level;
    call.Changes().chara.Add(character);
    reply.deckList = call.player->Get<Decks>().decks;
}

ANSWER(CharaPieceToChara) {
    CharaMasterValueObject card = CardOf(call, post.mCharaId);
    if (FindBy(call.player->Get<Characters>().characters, &CharaV2Base::mCharaId, post.mCharaId)) throw NotSoFar(call);
    AddPieces(call, post.mCharaId, -card.priceFromPiece);
    networking::PrizeJsonWrap prize{.type = "chara"};
    prize.args.mCharaId = post.mCharaId;
    Give(call, {prize});
}

}  // namespace sandbox
