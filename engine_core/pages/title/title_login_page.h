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

// The title. A tap starts the login, which leads to the page with tips. On the way it does everything that hasn't been
// done yet: language, account, terms, consent, tables, the player's data, birthday, and catalog. If it fails, the next
// tap starts it again.
class TitleLoginPage : public PageBase<TitleRootPageManager, TitleLoginPageArgs> {
public:
    using Args = TitleLoginPageArgs;

    // Plays the title film once, and then the one that repeats itself.
    Task<> PlayTitleMovieAsync(CancellationToken token);
    void StopTitleMovie();

    // Ends the logo or the film that is playing, as a touch does.
    void OnClickAndroidBackKey() override;

protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnBeforeFadeIn() override;
    Task<PageResult> OnAfterFadeIn() override;
    void OnDestroyed() override;

private:
    // Checks the version of the game. False if the server doesn't accept it, or doesn't answer.
    Task<bool> CheckAppVersionAsync(CancellationToken token);
    // Shows the logos, the choice of a language, the opening film, and the title.
    Task<> OnOpenedAsync(CancellationToken token);
    Task<bool> ChooseLanguageAsync(CancellationToken token);
    Task<Ref<Movie>> LoadUsmAsync(std::string usmAddress, CancellationToken token);
    bool CanSkipOpening() const;

    Task<> StartLoginFlowAsync(CancellationToken token);
    // If the account can't be read, asks the player whether he wants to start with a new one. False if he doesn't.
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
    // Whether the title is shown at once, without the opening. This is so for players who have logged in before.
    bool isSkipOpening = false;

    Holds login;
    bool isPlayingTitleMovie = false;
    Optional<Task<>> localizationInitializeTask;
    Optional<Task<bool>> versionCheck;
};

}  // namespace engine_core::pages
