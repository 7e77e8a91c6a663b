#include "engine_core/adv/adv_gains_window.h"

#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/common_ui/characters/character_badges.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(AdvGainItem, statusBadge, otherBadge, text)
COMPONENT(AdvGainsWindow, list, item, rowHeight, frameHeight, messageSpeed, waitTimePerChar)

namespace {

std::string WithGoldenNumber(std::string message) {
    constexpr std::string_view Digits = "0123456789";
    size_t first = message.find_first_of(Digits);
    if (first == std::string::npos) return message;
    size_t end = message.find_last_of(Digits) + 1;
    if (first > 0 && message[first - 1] == '+') --first;
    return message.substr(0, first) + "<color=#FFD84D>" + message.substr(first, end - first) + "</color>" +
           message.substr(end);
}

}  // namespace

void AdvGainItem::SetData(const AdvGain& gain) {
    statusBadge->Owner().SetActive(gain.status.HasValue());
    otherBadge->SetActive(!gain.status);
    if (gain.status) statusBadge->SetTypeSprite(*gain.status);
    text->SetText(WithGoldenNumber(gain.message));
}

void AdvGainsWindow::Show(const List<AdvGain>& gains) {
    constexpr int32_t Columns = 2;
    for (const Link<SceneObject>& former : items) Destroy(former);
    items.Clear();
    letterCount = 0;
    for (const AdvGain& gain : gains) {
        Ref<AdvGainItem> line = Copy(item.Get(), list.get());
        line->SetData(gain);
        items.Add(&line->Owner());
        letterCount += AdvText(gain.message).Length();
    }
    shownCount = 0;
    sinceStart = 0;
    int32_t rows = (gains.Count() + Columns - 1) / Columns;
    auto& place = static_cast<RectTransform&>(GetTransform());
    place.SetSizeDelta({place.SizeDelta().x, frameHeight + rowHeight * static_cast<float>(rows)});
    Owner().SetActive(true);
}

void AdvGainsWindow::ShowNext() {
    items[shownCount++]->SetActive(true);
}

void AdvGainsWindow::ForceEndMessageAnimation() {
    while (!IsEndMessageAnimation()) ShowNext();
}

bool AdvGainsWindow::IsNextAutoMessage() const {
    return IsEndMessageAnimation() && sinceStart >= waitTimePerChar * static_cast<float>(letterCount);
}

void AdvGainsWindow::OnUpdate() {
    if (TessaroAdvManager::ExistsInstance() && TessaroAdvManager::Instance()->IsPaused()) return;
    constexpr float SecondsPerLine = 0.06f, Opening = 0.1f;
    constexpr int32_t Tones = 10;
    sinceStart += static_cast<float>(Clock::DeltaTime());
    while (!IsEndMessageAnimation() && sinceStart >= Opening + SecondsPerLine * static_cast<float>(shownCount)) {
        ShowNext();
        sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Training,
                                             Format("Sfx_Gain{0}", std::min(shownCount, Tones)));
    }
}

}  // namespace engine_core::adv
