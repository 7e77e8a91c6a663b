#include "engine_core/adv/tessaro_adv_message_scroll.h"

#include "platform/animation/tween.h"
#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(TessaroAdvMessageScroll, scroll)
COMPONENT(TessaroAdvMessageScrollItem, window, speakerIconUI)
COMPONENT(TessaroAdvMessageScrollSelector, leftItem, rightItem)

void TessaroAdvMessageScroll::Add(AdvBalloon balloon) {
    constexpr float seconds = 0.2f;
    Owner().SetActive(true);
    scroll->AddItem(New<Entry>(std::move(balloon)));
    scroll->ForceLoadAll();
    tweens::To<float>(
        &*scroll, [list = scroll] { return list->NormalizedPosition().y; },
        [list = scroll](float position) { list->ScrollTo(position, false); }, 0, seconds);
}

Ref<AdvMessageWindow> TessaroAdvMessageScroll::LatestWindow() const {
    if (!Owner().IsActiveSelf() || scroll->ItemList().IsEmpty()) return {};
    for (const Ref<ScrollDynamicItem>& item : scroll->GetScrollDynamicItems()) {
        if (item->ViewIndex() == scroll->ItemList().Count() - 1)
            return Cast<TessaroAdvMessageScrollItem>(item)->window.Get();
    }
    return {};
}

void TessaroAdvMessageScroll::ReleaseAll() {
    scroll->SetItems(List<Ref<Object>>::Empty());
    Owner().SetActive(false);
}

void TessaroAdvMessageScrollItem::SetDataProtected(const Ref<TessaroAdvMessageScroll::Entry>& data,
                                                   CancellationToken rxToken) {
    const AdvBalloon& balloon = data->balloon;
    window->SetSpeaker(balloon.speakerName, balloon.speakerRubyName);
    window->SetMessage(balloon.message);
    if (std::exchange(data->isPlayed, true)) {
        window->ForceEndMessageAnimation();
    } else {
        window->SetVoicePlayer(balloon.voiceSource);
        SlideIn(balloon.slideFromRight);
    }
    speakerIconUI->Owner().SetActive(!balloon.speakerIcon.empty());
    if (!balloon.speakerIcon.empty()) Detach(speakerIconUI->SetAddressAsync(balloon.speakerIcon, rxToken));
}

void TessaroAdvMessageScrollItem::SlideIn(bool isFromRight) {
    constexpr float seconds = 0.25f;
    // The list only decides how far down the balloon is.
    auto moveTo = [&place = UITransform()](float x) { place.SetAnchoredPosition({x, place.AnchoredPosition().y}); };
    float outside = isFromRight ? UITransform().Size().x : -UITransform().Size().x;
    moveTo(outside);
    tweens::To<float>(this, [outside] { return outside; }, moveTo, 0, seconds);
}

Ref<ScrollDynamicItem> TessaroAdvMessageScrollSelector::GetItem(const Ref<Object>& entry) {
    return Cast<TessaroAdvMessageScroll::Entry>(entry)->balloon.slideFromRight ? rightItem : leftItem;
}

}  // namespace engine_core::adv
