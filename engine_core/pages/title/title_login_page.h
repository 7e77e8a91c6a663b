#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/pages/page_base.h"
#include "engine_core/pages/title/title_root_page_manager.h"
#include "framework/ui/orn_text_ui.h"

namespace engine_core::pages {

struct TitleLoginPageArgs {
    bool isWhenAppLaunch = false;  // whether the game has just been started; false on the way back to the title
};
PAGE(TitlePageType::Login, TitleLoginPageArgs)

// The title. A tap leads through the login to the tips page: language, account, terms, consent, tables, the player's
// data, birthday and catalog, whatever of them is still missing. However that ends, the next tap begins it again.
class TitleLoginPage : public PageBase<TitleRootPageManager, TitleLoginPageArgs> {
public:
    using Args = TitleLoginPageArgs;

    // Plays the title film once, and then the endless one.
    Task<> PlayTitleMovieAsync(CancellationToken token);
    void StopTitleMovie();

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
    Task<PageResult> OnAfterFadeIn() override;
    void OnDestroyed() override;

private:
    // False if the server doesn't let this version play, or doesn't answer.
    Task<bool> CheckAppVersionAsync(CancellationToken token);
    // Logos, language, opening, title.
    Task<> OnOpenedAsync(CancellationToken token);
    Task<bool> ChooseLanguageAsync(CancellationToken token);
    Task<Ref<Movie>> LoadUsmAsync(std::string usmAddress, CancellationToken token);
    bool CanSkipOpening() const;

    Task<> StartLoginFlowAsync(CancellationToken token);
    // Offers a new start if the account can't be read any more. False if the player wants to keep it.
    Task<bool> BeginAnewAsync(CancellationToken token);
    Task<int64_t> LoginAsync(CancellationToken token);
    Task<int64_t> CreateUserAsync(CancellationToken token);
    Task<bool> OpenTermsModalAsync(CancellationToken token);
    Task<> LowSpecDeviceSettingAsync(CancellationToken token);
    Task<> DownloadMasterAsync(CancellationToken token);
    Task<> UpdateUserDataAsync(CancellationToken token);
    Task<bool> RegisterBirthdayAsync(CancellationToken token);

    Link<common_ui::CommonButton> menuButton;
    Link<common_ui::CommonButton> loginButton;
    Link<OrnTextUI> applicationVersionText;
    Link<MoviePlayer> titleMovieUI;
    Link<MoviePlayer> loopMovieUI;
    // A player who has logged in once sees the title at once.
    bool isSkipOpening = false;

    Holds login;
    bool isPlayingTitleMovie = false;
    Optional<Task<>> localizationInitializeTask;
    Optional<Task<bool>> versionCheck;
};

}  // namespace engine_core::pages
