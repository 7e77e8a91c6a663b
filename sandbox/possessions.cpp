#include "sandbox/possessions.h"

namespace sandbox {

using networking::CharaV2Base;
using networking::NativeApiCharaPiece;
using networking::NativeApiPoint;
using networking::PrizeJsonArgs;

namespace {

void AddPieces(Call& call, int64_t characterId, int64_t value) {
    NativeApiCharaPiece* pieces = FindBy(call.player->pieces, &NativeApiCharaPiece::mCharaId, characterId);
    if (!pieces) pieces = &call.player->pieces.emplace_back(NativeApiCharaPiece{characterId, 0});
    pieces->value += value;
    call.Changes().charaPiece.Add(*pieces);
}

// Who is there already comes again as pieces.
void AddCharacter(Call& call, int64_t characterId) {
    auto& characters = call.player->characters;
    if (FindBy(characters, &CharaV2Base::mCharaId, characterId)) return AddPieces(call, characterId, 10);
    int64_t id = call.player->user.uMasterId * 1000;
    for (const CharaV2Base& character : characters) id = std::max(id, character.id);
    CharaV2Base character;
    character.id = id + 1;
    character.uMasterId = call.player->user.uMasterId;
    character.mCharaId = characterId;
    character.level = 1;
    characters.Add(character);
    call.Changes().chara.Add(character);
}

void AddId(List<int64_t>& owned, List<int64_t>& changed, int64_t id) {
    if (!owned.Contains(id)) owned.Add(id);
    changed.Add(id);
}

}  // namespace

void AddPoints(Call& call, int64_t pointId, int64_t value) {
    NativeApiPoint* point = FindBy(call.player->points, &NativeApiPoint::mPointId, pointId);
    if (!point) point = &call.player->points.emplace_back(NativeApiPoint{pointId, 0});
    if (point->value + value < 0) throw Refusal{2001, call.In({"所持数が足りません。", "You don't have enough."})};
    point->value += value;
    auto& changed = call.Changes().point;
    if (auto* entry = FindBy(changed, &NativeApiPoint::mPointId, pointId))
        *entry = *point;
    else
        changed.Add(*point);
}

void Give(Call& call, const List<networking::PrizeJsonWrap>& prizes) {
    for (const auto& prize : prizes) {
        const PrizeJsonArgs& what = prize.args;
        if (prize.type == "point")
            AddPoints(call, what.mPointId, what.value);
        else if (prize.type == "charaPiece")
            AddPieces(call, what.pieceMCharaId, what.value);
        else if (prize.type == "chara")
            AddCharacter(call, what.mCharaId);
        else if (prize.type == "icon")
            AddId(call.player->icons, call.Changes().icon, what.mIconId);
        else if (prize.type == "title")
            AddId(call.player->titles, call.Changes().title, what.mTitleId);
        else
            throw platform::InvalidOperationError("The sandbox can't give a prize of type " + prize.type);
        call.prizes.Add(prize);
    }
}

}  // namespace sandbox
