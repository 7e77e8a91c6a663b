/*
 * Carries the state of draft statuses and the player's choice about them. DTODraftStatusInfo is
 * the outer record: it holds the amounts, the entries still pending, a parameter addition and the
 * abilities, and it is part of the running training. The choice is a separate record that names a
 * location and a list of element ids.
 */
#pragma once

#include "engine_core/engine_core.h"
#include "engine_core/networking/records/battle/abilities.h"
#include "engine_core/networking/records/characters/enhancement.h"
#include "engine_core/networking/records/wrappers.h"
#include "platform/record.h"

namespace engine_core::networking {

struct DTODraftStatusPending {
    int64_t location = 0;
    int64_t locationProgress = 0;
    // The same kind of list exists in DTODraftStatusInfo; here it belongs to one location only.
    List<WrapperIntList> mTrainingDraftStatusLotteryTableElementIdAmountList;
};
RECORD(DTODraftStatusPending, location, locationProgress, mTrainingDraftStatusLotteryTableElementIdAmountList)

struct DTODraftStatusInfo {
    List<WrapperIntList> mTrainingDraftStatusIdAmountList;
    List<WrapperIntList> mTrainingDraftStatusLotteryTableElementIdAmountList;
    List<DTODraftStatusPending> draftStatusPendingList;
    ParamParamBase paramAddition;
    List<BattleV2Ability> abilityList;
};
RECORD(DTODraftStatusInfo, mTrainingDraftStatusIdAmountList, mTrainingDraftStatusLotteryTableElementIdAmountList,
       draftStatusPendingList, paramAddition, abilityList)

struct ProgressArgsDraftStatusChoice {
    int64_t location = 0;
    int64_t choiceType = 0;
    List<int64_t> mTrainingDraftStatusLotteryTableElementIdList;
    // Despite the constant-like names, these two are ordinary members listed in RECORD. Compare
    // choiceType with the values of the same instance, and only once they are filled, since all
    // three start at 0.
    int64_t CHOICE_TYPE_EXCLUDE = 0;
    int64_t CHOICE_TYPE_INCLUDE = 0;
};
RECORD(ProgressArgsDraftStatusChoice, location, choiceType, mTrainingDraftStatusLotteryTableElementIdList,
       CHOICE_TYPE_EXCLUDE, CHOICE_TYPE_INCLUDE)

}  // namespace engine_core::networking
