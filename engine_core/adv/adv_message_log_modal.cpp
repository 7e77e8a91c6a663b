#include "engine_core/adv/adv_message_log_modal.h"

#include "engine_core/adv/tessaro_adv_manager.h"
#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(AdvMessageLogModal, scrollDynamic, emptyText, closeButton)
COMPONENT(AdvMessageLogScrollDynamicItem, speakerNameText, messageText, speakerIconUI)

Task<> AdvMessageLogModal::OnPreOpen() {
    OnTap(closeButton, [this] { CloseModal(); });
    auto lines = List<Ref<AdvMessageLogLine>>::Empty();
    for (const auto& said : Arguments().messageLogDataList) {
        auto line = lines.Add(New<AdvMessageLogLine>());
        line->said = said;
        line->speakerIcon = TessaroAdvManager::Instance()->IconAddressOf(said.speakerId);
    }
    emptyText->SetActive(lines.IsEmpty());
    scrollDynamic->SetItems(lines);
    co_return;
}

void AdvMessageLogModal::OnActive() {
    scrollDynamic->ForceLoadAll();
    scrollDynamic->ScrollToEnd(false);
}

void AdvMessageLogScrollDynamicItem::SetDataProtected(const Ref<AdvMessageLogLine>& data, CancellationToken rxToken) {
    speakerNameText->SetText(data->said.speaker);
    speakerNameText->Owner().SetActive(!data->said.speaker.empty());
    messageText->SetText(AdvText(data->said.message).Shown());
    speakerIconUI->Owner().SetActive(!data->speakerIcon.empty());
    if (!data->speakerIcon.empty()) Detach(speakerIconUI->SetAddressAsync(data->speakerIcon, rxToken));
}

}  // namespace engine_core::adv
