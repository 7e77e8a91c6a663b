#include "engine_core/common_data/users/user_tutorial_status_data.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/networking/endpoints/user.h"

namespace engine_core::common_data {

using namespace networking;

DEFINE_USER_DATA(TutorialStatusData, UserTutorialStatusData)

ON_REPLY(UserGetData) {
    User().TutorialStatusData().UpdateData(response.user.finishedTutorialNumberList);
}

void UserTutorialStatusData::UpdateDataFromApiResponseBase(const AppAPIResponseBase& response) {
    UpdateData(response.finishedTutorialNumberList);
}

bool IsInTutorial() {
    return User().TutorialStatusData().CurrentStep() != FirstTutorialStep::None;
}

}  // namespace engine_core::common_data
