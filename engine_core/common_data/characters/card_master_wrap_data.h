#pragma once

#include "engine_core/common_data/characters/character_growth_type.h"
#include "engine_core/common_data/characters/character_status.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/master_data/characters/cards.h"

namespace engine_core::common_data {

int64_t CardRarity(const master_data::CharaMasterValueObject& card);
int64_t CardMaxLiberationLevel(const master_data::CharaMasterValueObject& card);
// Removes the line breaks from a name or its reading.
std::string SingleLine(std::string text);
// "Pieces of ..."
std::string PieceNameOf(const std::string& name);

// What the tables say about a card that grows, a character or a scene card.
template <class TWrap>
class CardMasterWrapData : public MasterWrapData<TWrap, master_data::CharaMasterObject> {
public:
    using MasterWrapData<TWrap, master_data::CharaMasterObject>::MasterWrapData;

    std::string Name() const { return ServerText(this->Row().name); }
    // The name with its reading.
    std::string MultiLineRubyName() const { return ServerText(this->Row().rubyName); }
    std::string RubyName() const { return SingleLine(MultiLineRubyName()); }
    std::string Description() const { return ServerText(this->Row().description); }
    CharacterGrowthType GrowthType() const { return static_cast<CharacterGrowthType>(this->Row().charaType); }
    // The card's rarity before any liberation.
    int64_t Rarity() const { return CardRarity(this->Row()); }
    int64_t MaxLiberationLevel() const { return CardMaxLiberationLevel(this->Row()); }
    // The number of pieces for which the player gets the card.
    int64_t RequiredPieceValue() const { return this->Row().priceFromPiece; }
};

}  // namespace engine_core::common_data
