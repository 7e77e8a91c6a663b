/*
 * Defines the chara calls for listing characters, changing skins, raising growth and liberation,
 * and selling or converting pieces. Calls on a character entry use uCharaId, while the piece calls
 * use mCharaId, and the two must not be mixed. Growth and liberation reply with decks, so a caller
 * holding deck data should update it from there; the skin and piece calls add nothing to the base
 * reply. The tutorial variants copy the fields of their normal counterparts but have their own
 * types and paths.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/characters.h"
#include "engine_core/networking/records/decks.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct CharaEditSkinAPIPost : AppAPIPostBase {
    // Names the character by uCharaId and the skin by mCharaSkinId. Both are int64_t, so a swap
    // between them compiles silently.
    int64_t uCharaId = 0;
    int64_t mCharaSkinId = 0;
};
RECORD_DERIVED(CharaEditSkinAPIPost, AppAPIPostBase, uCharaId, mCharaSkinId)
struct CharaEditSkinAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CharaEditSkinAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaEditSkin, "chara/editSkin")

struct CharaGetCharaSeasonListAPIPost : AppAPIPostBase {
    List<int64_t> mSeasonIdList;
};
RECORD_DERIVED(CharaGetCharaSeasonListAPIPost, AppAPIPostBase, mSeasonIdList)
struct CharaGetCharaSeasonListAPIResponse : AppAPIResponseBase {
    // Each entry is a wrapped list of integers, not a named record, so the reader must know the
    // meaning of each position.
    List<WrapperIntList> charaSeasonList;
};
RECORD_DERIVED(CharaGetCharaSeasonListAPIResponse, AppAPIResponseBase, charaSeasonList)
ENDPOINT(CharaGetCharaSeasonList, "chara/getCharaSeasonList")

struct CharaGetListAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaGetListAPIPost, AppAPIPostBase)
struct CharaGetListAPIResponse : AppAPIResponseBase {
    List<CharaV2Base> charaList;
};
RECORD_DERIVED(CharaGetListAPIResponse, AppAPIResponseBase, charaList)
ENDPOINT(CharaGetList, "chara/getList")

struct CharaGrowthAPIPost : AppAPIPostBase {
    int64_t uCharaId = 0;
    // A level, not a number of steps, going by the field itself; nothing in this record holds the
    // current level for comparison.
    int64_t level = 0;
};
RECORD_DERIVED(CharaGrowthAPIPost, AppAPIPostBase, uCharaId, level)
struct CharaGrowthAPIResponse : AppAPIResponseBase {
    // The reply brings back decks and not the character, so refreshing the character itself takes
    // other data, such as a getList call.
    List<DeckBase> deckList;
};
RECORD_DERIVED(CharaGrowthAPIResponse, AppAPIResponseBase, deckList)
ENDPOINT(CharaGrowth, "chara/growth")

struct CharaLiberationAPIPost : AppAPIPostBase {
    int64_t uCharaId = 0;
    int64_t level = 0;
};
RECORD_DERIVED(CharaLiberationAPIPost, AppAPIPostBase, uCharaId, level)
struct CharaLiberationAPIResponse : AppAPIResponseBase {
    // Same deck list type as the growth reply, so both can share the code that applies it.
    List<DeckBase> deckList;
};
RECORD_DERIVED(CharaLiberationAPIResponse, AppAPIResponseBase, deckList)
ENDPOINT(CharaLiberation, "chara/liberation")

struct CharaLiberationForTutorialAPIPost : AppAPIPostBase {
    // Repeats the fields of the normal liberation request. The types are unrelated apart from the
    // base, so a new field there must be added here by hand if both need it.
    int64_t uCharaId = 0;
    int64_t level = 0;
};
RECORD_DERIVED(CharaLiberationForTutorialAPIPost, AppAPIPostBase, uCharaId, level)
struct CharaLiberationForTutorialAPIResponse : AppAPIResponseBase {
    List<DeckBase> deckList;
};
RECORD_DERIVED(CharaLiberationForTutorialAPIResponse, AppAPIResponseBase, deckList)
ENDPOINT(CharaLiberationForTutorial, "chara/liberationForTutorial")

struct CharaPieceSellAPIPost : AppAPIPostBase {
    int64_t mCharaId = 0;
    // Starts at 0, so the caller must set an amount; the conversion request below has no such
    // field and sends only the character id.
    int64_t count = 0;
};
RECORD_DERIVED(CharaPieceSellAPIPost, AppAPIPostBase, mCharaId, count)
struct CharaPieceSellAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CharaPieceSellAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaPieceSell, "chara/pieceSell")

struct CharaPieceToCharaAPIPost : AppAPIPostBase {
    int64_t mCharaId = 0;
};
RECORD_DERIVED(CharaPieceToCharaAPIPost, AppAPIPostBase, mCharaId)
struct CharaPieceToCharaAPIResponse : AppAPIResponseBase {};
// No character comes back. A caller that wants to show the result has to fetch it separately, for
// instance with chara/getList.
RECORD_DERIVED(CharaPieceToCharaAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaPieceToChara, "chara/pieceToChara")

struct CharaPieceToCharaForTutorialAPIPost : AppAPIPostBase {
    int64_t mCharaId = 0;
};
RECORD_DERIVED(CharaPieceToCharaForTutorialAPIPost, AppAPIPostBase, mCharaId)
struct CharaPieceToCharaForTutorialAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(CharaPieceToCharaForTutorialAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaPieceToCharaForTutorial, "chara/pieceToCharaForTutorial")

}  // namespace engine_core::networking
