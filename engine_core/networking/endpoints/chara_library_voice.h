/*
 * Reads and saves which library voices have been played, using plain integer id lists and no
 * feature records.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"

namespace engine_core::networking {

struct CharaLibraryVoiceGetDisplayHistoryAPIPost : AppAPIPostBase {};
RECORD_DERIVED(CharaLibraryVoiceGetDisplayHistoryAPIPost, AppAPIPostBase)
struct CharaLibraryVoiceGetDisplayHistoryAPIResponse : AppAPIResponseBase {
    // Named differently from the list in the save request, though both hold int64_t ids, so
    // copying from one to the other is done by hand.
    List<int64_t> playedVoiceIdList;
};
RECORD_DERIVED(CharaLibraryVoiceGetDisplayHistoryAPIResponse, AppAPIResponseBase, playedVoiceIdList)
ENDPOINT(CharaLibraryVoiceGetDisplayHistory, "chara-library-voice/getDisplayHistory")

struct CharaLibraryVoiceSaveDisplayHistoryAPIPost : AppAPIPostBase {
    List<int64_t> mCharaLibraryVoiceIdList;
};
RECORD_DERIVED(CharaLibraryVoiceSaveDisplayHistoryAPIPost, AppAPIPostBase, mCharaLibraryVoiceIdList)
struct CharaLibraryVoiceSaveDisplayHistoryAPIResponse : AppAPIResponseBase {};
// The save reply returns no history; keep the local copy or read it again with getDisplayHistory.
RECORD_DERIVED(CharaLibraryVoiceSaveDisplayHistoryAPIResponse, AppAPIResponseBase)
ENDPOINT(CharaLibraryVoiceSaveDisplayHistory, "chara-library-voice/saveDisplayHistory")

}  // namespace engine_core::networking
