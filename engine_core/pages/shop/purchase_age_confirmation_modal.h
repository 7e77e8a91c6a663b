#pragma once

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/pages/shop/shop_windows.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/data/date_time.h"
#include "platform/ui/input_field.h"

namespace engine_core::pages {

// A date as players type it, also in Arabic digits.
struct BirthdayInput {
    std::string year;
    std::string month;
    std::string day;

    // None for what is no date, lies ahead or before 1900.
    Optional<DateTime> Read(DateTime today) const;
    // As the server wants it: year, month and day all in Arabic digits if one of them is.
    std::string ApiText() const;
    static int32_t AgeOf(DateTime birthday, DateTime today);
    static bool IsDigit(char32_t letter);
};

// Asks for the birthday that the monthly limit of payments depends on. Closes with true once it is confirmed.
class PurchaseAgeConfirmationModal : public common_ui::ModalBase<PurchaseAgeConfirmationModal> {
public:
protected:
    Task<> OnPreOpen() override;

private:
    Task<> RegisterBirthdayAsync(CancellationToken token);
    std::string CreateConfirmString(const BirthdayInput& input, DateTime birthday) const;

    Link<OrnTextUI> registerMessageText;
    Link<InputField> yearInput;
    Link<InputField> monthInput;
    Link<InputField> dayInput;
    Link<common_ui::CommonButton> registerButton;
    Link<common_ui::CommonButton> closeButton;
};

}  // namespace engine_core::pages
