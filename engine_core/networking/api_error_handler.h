#pragma once

#include "engine_core/networking/api_screen.h"
#include "framework/api/api_exception.h"
#include "framework/api/api_handler.h"
#include "framework/api/api_request.h"

namespace engine_core::networking {

// The thousands of a server's code tell what its failure means for the player.
enum class ApiErrorType : int32_t {
    ToTitle = 1,
    MessageOnly = 2,
    ToHome = 3,
    Unique = 90,  // from here on a code may have a handler of its own
    ToVersusEnemy = 93,
};

// The server expects other assets than the client has.
class ApiAssetVersionErrorException final : public APIException {
public:
    ApiAssetVersionErrorException(int64_t code, Ref<APIRequestBase> request, const std::string& message,
                                  ErrorAPIResponse error)
        : APIException(APIResultCode::APIError, code, std::move(request), message, error.errorMessage),
          errorResponse(std::move(error)) {}

    ErrorAPIResponse errorResponse;
};

// What the player sees of a failed request: nothing while it is quietly retried, else a dialog that leads somewhere.
// The caller gets the failure afterwards.
class ApiErrorHandler final : public DefaultAPIErrorHandler {
public:
    using UniqueHandler = std::function<Task<>(Ref<APIRequestBase> request, int64_t errorCode, std::string message)>;

    explicit ApiErrorHandler(Ref<ApiScreen> screen = New<ApiScreen>()) : screen(std::move(screen)) {}

    bool IsSuccess(int64_t code) const override { return static_cast<int32_t>(code) == 0; }
    // Maintenance, a new version, a lost login.
    bool ConcernsEverything(int64_t code) const override { return CalcErrorType(code) == ApiErrorType::ToTitle; }
    void CheckResponseCode(const Ref<APIRequestBase>& request, const ErrorAPIResponse& error, int64_t code) override;
    Task<bool> OnTimeOutError(APIException exception) override;
    Task<bool> OnNoneConnectNetworkError(APIException exception) override;
    Task<bool> OnAPIError(APIException exception) override;

    // For one exact code of type `Unique` or above.
    void SetUniqueErrorHandleFunc(int64_t errorCode, UniqueHandler handleFunc);

    // While the player comes from the web site, every failure sends him back there.
    static bool IsWebLogin() { return !returnUrlWebLogin.empty(); }
    static void SetReturnUrlWebLogin(std::string url) { returnUrlWebLogin = std::move(url); }

    static ApiErrorType CalcErrorType(int64_t errorCode) { return static_cast<ApiErrorType>(errorCode / 1000); }
    static std::string SanitizeServerErrorMessage(const std::string& message);

    Task<> OpenToVersusEnemyErrorModalAsync(std::string message);

private:
    Task<> OpenErrorModalAsync(Ref<APIRequestBase> request, int64_t errorCode, std::string message);
    Task<> OpenErrorModalWithTypeAsync(ApiErrorType type, std::string message);
    Task<> OpenMessageOnlyErrorModalAsync(std::string message);
    Task<> OpenToTitleErrorModalAsync(std::string message);
    Task<> OpenToHomeErrorModalAsync(std::string message);
    Task<> OpenAppVersionErrorModalAsync(Ref<APIRequestBase> request);
    Task<> OpenMaintenanceModalAsync(Ref<APIRequestBase> request);
    Task<bool> OpenErrorModalAndReturnToExternalSiteAsync();

    // Gives the pressed button. The dialog takes the place of the request's loading indicator.
    // None if the question went without an answer.
    Task<Optional<int32_t>> Ask(common_ui::SystemConfirmationModalArgs question, Ref<APIRequestBase> request = {});

    inline static std::string returnUrlWebLogin;

    Ref<ApiScreen> screen;
    std::map<int64_t, UniqueHandler> uniqueErrorHandleFunc;
    Holds networkErrorModals;
    RenewableSource webLoginErrorModal;
};

}  // namespace engine_core::networking
