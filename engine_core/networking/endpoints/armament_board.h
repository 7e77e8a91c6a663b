/*
 * Declares the calls that open contents of an armament board, edit a board and change its name.
 * The edits and the name change all point to their board with the same three fields, and their
 * replies add nothing to the base record. Only contentsOpen returns data of its own.
 */
#pragma once

#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/records/characters/armaments.h"
#include "engine_core/networking/records/wrappers.h"

namespace engine_core::networking {

struct ArmamentBoardContentsOpenAPIPost : AppAPIPostBase {
    // One id is enough here, while the other posts in this header need a target and a board.
    int64_t id = 0;
};
RECORD_DERIVED(ArmamentBoardContentsOpenAPIPost, AppAPIPostBase, id)
struct ArmamentBoardContentsOpenAPIResponse : AppAPIResponseBase {
    ArmamentOpen armamentOpen;
};
RECORD_DERIVED(ArmamentBoardContentsOpenAPIResponse, AppAPIResponseBase, armamentOpen)
ENDPOINT(ArmamentBoardContentsOpen, "armament-board/contentsOpen")

struct ArmamentBoardEditBoardAPIPost : AppAPIPostBase {
    // These three fields belong together. Each starts at 0, so leaving one out gives no compile
    // error.
    int64_t targetType = 0;
    int64_t targetId = 0;
    int64_t mArmamentBoardId = 0;
    List<WrapperIntList> armamentList;
};
RECORD_DERIVED(ArmamentBoardEditBoardAPIPost, AppAPIPostBase, targetType, targetId, mArmamentBoardId, armamentList)
struct ArmamentBoardEditBoardAPIResponse : AppAPIResponseBase {};
// Even an empty reply needs its record: ENDPOINT uses the name, and the definition checks that it
// derives from AppAPIResponseBase.
RECORD_DERIVED(ArmamentBoardEditBoardAPIResponse, AppAPIResponseBase)
ENDPOINT(ArmamentBoardEditBoard, "armament-board/editBoard")

struct ArmamentBoardEditCharaBoardAPIPost : AppAPIPostBase {
    // The fields are the same as in ArmamentBoardEditBoardAPIPost, but the two are separate types
    // with separate paths, so a field added to one has to be added to the other by hand.
    int64_t targetType = 0;
    int64_t targetId = 0;
    int64_t mArmamentBoardId = 0;
    List<WrapperIntList> armamentList;
};
RECORD_DERIVED(ArmamentBoardEditCharaBoardAPIPost, AppAPIPostBase, targetType, targetId, mArmamentBoardId, armamentList)
struct ArmamentBoardEditCharaBoardAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ArmamentBoardEditCharaBoardAPIResponse, AppAPIResponseBase)
ENDPOINT(ArmamentBoardEditCharaBoard, "armament-board/editCharaBoard")

struct ArmamentBoardNameChangeAPIPost : AppAPIPostBase {
    int64_t targetType = 0;
    int64_t targetId = 0;
    int64_t mArmamentBoardId = 0;
    // Takes the place that armamentList has in the edit posts, so a name change never carries
    // armaments.
    std::string name;
};
RECORD_DERIVED(ArmamentBoardNameChangeAPIPost, AppAPIPostBase, targetType, targetId, mArmamentBoardId, name)
struct ArmamentBoardNameChangeAPIResponse : AppAPIResponseBase {};
RECORD_DERIVED(ArmamentBoardNameChangeAPIResponse, AppAPIResponseBase)
ENDPOINT(ArmamentBoardNameChange, "armament-board/nameChange")

}  // namespace engine_core::networking
