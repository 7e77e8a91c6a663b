#include "engine_core/adv/tessaro_adv_choice_ui.h"

#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(TessaroAdvChoiceButton, messageText)
COMPONENT(TessaroAdvChoiceList)
COMPONENT(TessaroAdvChoiceUI, choiceList)

Task<int64_t> TessaroAdvChoiceUI::ChooseAsync(List<TessaroAdvChoice> choices, CancellationToken token) {
    struct Closed {
        ~Closed() { object.SetActive(false); }
        SceneObject& object;
    } closed{Owner()};
    Owner().SetActive(true);
    choiceList->SetItemDataList(choices);
    CompletionSource<int64_t> taken;
    OnTap(choiceList, [taken](const TessaroAdvChoice& choice) { taken.SetResult(choice.id); });
    co_return co_await taken.Wait(token);
}

}  // namespace engine_core::adv
