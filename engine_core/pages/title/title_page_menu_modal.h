#pragma once

#include "engine_core/common_ui/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"

namespace engine_core::pages {

class TitleLoginPage;

struct TitlePageMenuModalArgs {
    Ref<TitleLoginPage> page;
};

// What a player can do without logging in. What it starts goes on while the title is there, also when the menu has
// closed.
class TitlePageMenuModal : public common_ui::ModalBase<TitlePageMenuModalArgs> {
public:
    using Args = TitlePageMenuModalArgs;

protected:
    Task<> OnPreOpen() override;

private:
    Task<> CacheClearAsync(CancellationToken token);
    Task<> AssetAllDownloadAsync(CancellationToken token);
    Task<> DeleteUserAsync(CancellationToken token);
    Task<> ResetConsentAsync(CancellationToken token);
    static Task<> PlayOpMovie(Ref<TitlePageMenuModal> menu, Ref<TitleLoginPage> page, CancellationToken token);

    Link<common_ui::CommonButton> cacheClearButton;
    Link<common_ui::CommonButton> assetAllDownloadButton;
    Link<common_ui::CommonButton> userDeleteButton;
    Link<common_ui::CommonButton> gdprResetButton;
    Link<common_ui::CommonButton> closeButton;
    Link<common_ui::CommonButton> playOpeningButton;
};

}  // namespace engine_core::pages
