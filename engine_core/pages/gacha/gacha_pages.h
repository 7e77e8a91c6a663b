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

// All lotteries that the server has listed, and the one to show first.
struct GachaPageArgs {
    List<Ref<common_data::GachaSettingData>> gachas = List<Ref<common_data::GachaSettingData>>::Empty();
    GachaPageManagerArgs focus = {};
};
PAGE(GachaPageType::GachaTop, GachaPageArgs)

struct GachaResultPageArgs {
    Ref<common_data::GachaResultData> result;
    // The result was left undecided earlier: its film isn't shown again.
    bool isTakenUpAgain = false;
};
PAGE(GachaPageType::GachaResult, GachaResultPageArgs)

// The section of the lotteries. If the player has left a result undecided, that opens first. Its pages aren't part of
// the way back: from a result `GoToGacha` leads to its lottery.
class GachaPageManager : public ChildPageManagerBase<MainRootPageManager, GachaPageManagerArgs, GachaPageType> {
public:
    // Turns the open page of lotteries to this one; 0 lets it stay as it is. False if another page shows.
    bool TryTurnTo(int64_t gachaSettingMId);
    void TryOpenFirstPage() override;

protected:
    Task<PageResult> OnPreOpen() override;
    std::string GetPagePrefabAddress(GachaPageType pageType) const override;
    void OnDisabled() override;
    // The way between its pages is covered, since they load much.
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
