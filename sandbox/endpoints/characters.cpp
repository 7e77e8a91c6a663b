#include "engine_core/common_data/characters/card_growth.h"
#include "engine_core/networking/endpoints/chara.h"
#include "sandbox/master_data.h"
#include "sandbox/missions.h"
#include "sandbox/possessions.h"
#include "sandbox/tutorial.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::LevelUpPrice;
using engine_core::common_data::LiberationPrice;
using engine_core::common_data::MaxLevel;
using networking::CharaV2Base;

namespace {

const CharaMasterValueObject& CardOf(int64_t characterId) {
    if (auto card = Table<CharaMasterContainer>().FindData(characterId)) return *card;
    throw Refusal{{"見つかりませんでした。", "That isn't there anymore."}};
}

Refusal NotSoFar() {
    return {{"そこまで強化できません。", "It can't be enhanced that far."}};
}

// Exchanges pieces for the character to whom they belong.
void ExchangePieces(Call& call, int64_t characterId) {
    const CharaMasterValueObject& card = CardOf(characterId);
    if (const auto* own = call.player->Get<Characters>().characters.Find(&CharaV2Base::mCharaId, characterId)) {
        call.Changes().chara.Add(*own);
        return;
    }
    if (card.priceFromPiece <= 0) throw NotSoFar();
    AddPieces(call, characterId, -card.priceFromPiece);
    networking::PrizeJsonWrap prize{.type = "chara"};
    prize.args.mCharaId = characterId;
    Give(call, {prize});
}

// Takes the pieces that are left of a card that can't use them any more. The player gets Scout Marks for them.
void ExchangeRest(Call& call, int64_t cardId) {
    const auto* rest = call.player->Get<Possessions>().pieces.Find(&networking::NativeApiCharaPiece::mCharaId, cardId);
    if (!rest || rest->value == 0) return;
    networking::PrizeJsonWrap pieces{.type = "charaPiece"};
    pieces.args.pieceMCharaId = cardId;
    pieces.args.value = rest->value;
    AddPieces(call, cardId, -rest->value);
    Give(call, {pieces});
}

}  // namespace

// The three endpoints below serve characters and scene cards alike. A level that has been reached already costs
// nothing: replies get lost, and requests come again.
ANSWER(CharaGrowth) {
    CharaV2Base& character = Owned(call.player->Edit<Characters>().characters, post.uCharaId);
    const CharaMasterValueObject& card = CardOf(character.mCharaId);
    auto additions = Table<StatusAdditionLevelMasterContainer>().Values();
    if (post.level < character.level || post.level > MaxLevel(card, additions, character.newLiberationLevel))
        throw NotSoFar();
    auto prices = Table<EnhanceLevelPointMasterContainer>().Values();
    for (const auto& [pointId, amount] : LevelUpPrice(card, prices, character.level, post.level))
        AddPoints(call, pointId, -amount);
    CountDeed(call, Deed::LevelUp, 0, post.level - character.level);
    character.level = post.level;
    call.Changes().chara.Add(character);
    reply.deckList = call.player->Get<Decks>().decks;
}

ANSWER(CharaLiberation) {
    CharaV2Base& character = Owned(call.player->Edit<Characters>().characters, post.uCharaId);
    auto levels = Table<EnhanceLevelMasterContainer>().Values();
    auto price = LiberationPrice(CardOf(character.mCharaId), levels, character.newLiberationLevel, post.level);
    if (post.level < character.newLiberationLevel || !price) throw NotSoFar();
    AddPieces(call, character.mCharaId, -*price);
    CountDeed(call, Deed::Liberation, 0, post.level - character.newLiberationLevel);
    character.newLiberationLevel = post.level;
    call.Changes().chara.Add(character);
    if (IsFullyAwakened(*call.player, character.mCharaId)) ExchangeRest(call, character.mCharaId);
    reply.deckList = call.player->Get<Decks>().decks;
}

ANSWER(CharaPieceToChara) {
    ExchangePieces(call, post.mCharaId);
}

ANSWER(CharaPieceToCharaForTutorial) {
    if (post.mCharaId != TutorialCharacter) throw NotSoFar();
    ExchangePieces(call, post.mCharaId);
}

}  // namespace sandbox
