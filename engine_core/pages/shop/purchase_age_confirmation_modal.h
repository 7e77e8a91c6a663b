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

    // No value if this is no date, or if it is in the future or before 1900.
    Optional<DateTime> Read(DateTime today) const;
    // The date in the form that the server expects. If one of the parts has Arabic digits, all get them.
    std::string ApiText() const;
    static int32_t AgeOf(DateTime birthday, DateTime today);
    static bool IsDigit(char32_t letter);
};

// Asks for the player's birthday, on which the monthly limit of payments depends. Closes with true when he has
// confirmed it.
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
