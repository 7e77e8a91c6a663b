#include "engine_core/common_ui/modals/tutorial_how_to_play_modal.h"

#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

COMPONENT(TutorialHowToPlayScrollItem, image, descriptionText, descriptionRoot)
COMPONENT(TutorialHowToPlayScroll)
COMPONENT(TutorialHowToPlayModal, titleText, bannerScroll, backButton, nextButton, closeButton)

void TutorialHowToPlayScrollItem::SetDataProtected(const HowToPlayPage& page, CancellationToken rxToken) {
    Detach(image->SetAddressAsync(page.imageAddress, rxToken));
    descriptionText->SetText(page.description);
    descriptionRoot->SetActive(!page.description.empty());
}

Task<> TutorialHowToPlayModal::OnPreOpen() {
    titleText->SetText(Arguments().title);
    bannerScroll->SetItemDataList(Arguments().pages);
    bannerScroll->SetEnableScrollGrid(Arguments().pages.Count() > 1);
    OnTurn(bannerScroll, [this] { ShowButtons(); });
    ShowButtons();
    OnTap(backButton, [this] { bannerScroll->PreviousPage(); });
    OnTap(nextButton, [this] { bannerScroll->NextPage(); });
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

void TutorialHowToPlayModal::ShowButtons() {
    int32_t page = bannerScroll->GetPage();
    bool isLast = page + 1 >= bannerScroll->GetPageCount();
    backButton->Owner().SetActive(page > 0);
    nextButton->Owner().SetActive(!isLast);
    closeButton->Owner().SetActive(isLast);
}

}  // namespace engine_core::common_ui
