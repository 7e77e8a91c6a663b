#include "engine_core/common_ui/controls/custom_html_view.h"

#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/navigation/server_actions.h"
#include "engine_core/utilities/custom_html_utility.h"
#include "engine_core/web_assets/web_asset_url_getter.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace utilities;

COMPONENT(CustomHtmlView, scroll, parts, textPart, headingPart, picturePart, buttonPart)

void CustomHtmlView::Show(const std::string& html) {
    ForgetTaps();
    parts->Clear();
    for (const CustomHtmlObject& part : CustomHtmlUtility::ConvertCustomHtmlString(html)) {
        if (const auto* text = std::get_if<CustomHtmlTextObject>(&part)) {
            parts->Add(text->isTitle ? headingPart : textPart).GetInChildren<OrnTextUI>()->SetText(text->text);
        } else if (const auto* picture = std::get_if<CustomHtmlImageObject>(&part)) {
            SceneObject& made = parts->Add(picturePart);
            std::string url = web_assets::WebAssetUrlGetter::GetCampaignBannerPath(picture->imagePath);
            Detach(made.GetInChildren<CommonWebImage>()->SetImageUrlAsync(url, DestroyToken()));
            Bind(made, picture->onClickString);
        } else if (const auto* button = std::get_if<CustomHtmlButtonObject>(&part)) {
            SceneObject& made = parts->Add(buttonPart);
            made.GetInChildren<OrnTextUI>()->SetText(button->buttonText);
            Bind(made, button->onClickString);
        }
    }
    scroll->SetNormalizedPosition({0, 1});
}

void CustomHtmlView::Bind(SceneObject& part, const std::string& action) {
    Ref<CommonButton> button = part.Get<CommonButton>();
    button->SetEnabled(!action.empty());
    OnTap(button, [action](CancellationToken) { return RunServerAction(action); });
}

}  // namespace engine_core::common_ui
