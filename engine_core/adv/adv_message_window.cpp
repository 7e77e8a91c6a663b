#include "engine_core/adv/adv_message_window.h"

#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/extensions/text_extensions.h"
#include "engine_core/utilities/language_utility.h"
#include "platform/loop/frame_loop.h"
#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(AdvMessageWindow, text, speakerRoot, speakerName, speakerRubyName, nextMark, messageSpeed, waitTimePerChar)

void AdvMessageWindow::OnCreated() {
    text->Body().AddListener([this](TextPicture& picture) { HideRest(picture); });
}

void AdvMessageWindow::SetMessage(std::string_view written) {
    message = AdvText(written);
    // Without readings, the lines need no extra room above them.
    text->SetIsEnableRuby(message.Shown().find("<r=") != std::string::npos);
    text->SetText(message.Shown());
    voiceSource = nullptr;
    sinceStart = 0;
    untilNext = messageSpeed;
    Reveal(0);
    // Arabic letters change their form with those that follow, so the whole text is shown at once.
    if (utilities::LanguageUtility::IsRTL()) ForceEndMessageAnimation();
}

void AdvMessageWindow::SetSpeaker(const std::string& name, const std::string& ruby) {
    speakerRoot->SetActive(!name.empty());
    speakerName->SetText(name);
    if (!speakerRubyName) return;
    speakerRubyName->Owner().SetActive(!ruby.empty());
    speakerRubyName->SetText(ruby);
}

bool AdvMessageWindow::IsNextAutoMessage() const {
    bool isSpeaking = voiceSource && voiceSource->IsPlaying();
    return IsEndMessageAnimation() && !isSpeaking &&
           sinceStart >= waitTimePerChar * static_cast<float>(message.ReadingLength());
}

void AdvMessageWindow::OnUpdate() {
    if (TessaroAdvManager::ExistsInstance() && TessaroAdvManager::Instance()->IsPaused()) return;
    auto passed = static_cast<float>(Clock::DeltaTime());
    sinceStart += passed;
    if (IsEndMessageAnimation()) return;
    untilNext -= passed;
    int32_t letters = messageIndex;
    while (untilNext <= 0 && letters < message.Length()) {
        float speed = message.SpeedAt(++letters);
        // At speed 0 the rest of the text waits for a touch.
        untilNext += speed > 0 ? messageSpeed / speed : std::numeric_limits<float>::infinity();
    }
    if (letters != messageIndex) Reveal(letters);
}

void AdvMessageWindow::Reveal(int32_t letters) {
    messageIndex = letters;
    text->Body().MarkDirty();
    if (nextMark) nextMark->SetActive(IsEndMessageAnimation());
}

void AdvMessageWindow::HideRest(TextPicture& picture) const {
    if (IsEndMessageAnimation()) return;
    extensions::HideLettersBehind(messageIndex, *text->Body().Layout(), picture);
}

}  // namespace engine_core::adv
