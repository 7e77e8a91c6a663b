#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/title/title_windows.h"

namespace engine_core::pages {

class TitleLoginPage;

// The menu of the title, for everything that a player can do without logging in. What he starts here continues even if
// he closes the menu, as long as the title is open.
class TitlePageMenuModal : public common_ui::ModalBase<TitlePageMenuModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Task<> CacheClearAsync(CancellationToken token);
    Task<> AssetAllDownloadAsync(CancellationToken token);
    Task<> DeleteUserAsync(CancellationToken token);
    Task<> ResetConsentAsync(CancellationToken token);
    Task<> PlayOpMovie(CancellationToken token);

    Link<common_ui::CommonButton> transferButton;
    Link<common_ui::CommonButton> cacheClearButton;
    Link<common_ui::CommonButton> assetAllDownloadButton;
    Link<common_ui::CommonButton> userDeleteButton;
    Link<common_ui::CommonButton> inquiryButton;
    Link<common_ui::CommonButton> faqButton;
    Link<common_ui::CommonButton> gdprResetButton;
    Link<common_ui::CommonButton> closeButton;
    Link<common_ui::CommonButton> playOpeningButton;
};

}  // namespace engine_core::pages
