#pragma once

#include "engine_core/navigation/go_to.h"
#include "engine_core/pages/child_page_manager_base.h"
#include "engine_core/pages/main/main_root_page_manager.h"

namespace engine_core::common_data {
class GachaResultData;
class GachaSettingData;
}  // namespace engine_core::common_data
namespace engine_core::networking {
struct GachaGetListAPIResponse;
}

namespace engine_core::pages {

ENUM(GachaPageType, GachaTop, GachaResult, GachaReset)

// All lotteries as the server has just listed them, and the one to begin with.
struct GachaPageArgs {
    List<Ref<common_data::GachaSettingData>> gachas = List<Ref<common_data::GachaSettingData>>::Empty();
    GachaPageManagerArgs focus = {};
};
PAGE(GachaPageType::GachaTop, GachaPageArgs)

struct GachaResultPageArgs {
    Ref<common_data::GachaResultData> result;
    // It was left undecided: the film has been seen.
    bool isTakenUpAgain = false;
};
PAGE(GachaPageType::GachaResult, GachaResultPageArgs)

// The lotteries, or first the result that the player hasn't decided about. Its pages are no steps of the way back: from
// a result `GoToGacha` leads to its lottery.
class GachaPageManager : public ChildPageManagerBase<MainRootPageManager, GachaPageManagerArgs, GachaPageType> {
public:
    // The page of all lotteries stays, and turns to this one. False if it doesn't show.
    bool TryTurnTo(int64_t gachaSettingMId);
    void TryOpenFirstPage() override;

protected:
    Task<PageResult> OnPreOpen() override;
    std::string GetPagePrefabAddress(GachaPageType pageType) const override;
    void OnDisabled() override;
    // From one of its pages to another, which loads much.
    Task<PageResult> Open(int32_t type, bool isAddPageStack, Ref<Object> arguments,
                          PageTransitionType transition) override;
    Task<PageFadeResult> OnFadeOut() override;
    Task<PageFadeResult> OnFadeIn() override;

private:
    static Destination<GachaPageType> FirstPageOf(const networking::GachaGetListAPIResponse& response,
                                                  GachaPageManagerArgs focus);

    bool isCovered = false;
};

}  // namespace engine_core::pages
