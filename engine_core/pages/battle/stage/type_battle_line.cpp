#include "engine_core/pages/battle/stage/type_battle_line.h"

#include "engine_core/extensions/text_extensions.h"
#include "engine_core/pages/battle/battle_speed_manager.h"
#include "engine_core/utilities/language_utility.h"
#include "platform/data/text.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {
namespace {

class Typing {
public:
    explicit Typing(Ref<OrnTextUI> newText) : text(std::move(newText)) {
        listener = text->Body().AddListener(
            [this](TextPicture& picture) { extensions::HideLettersBehind(letters, *text->Body().Layout(), picture); });
    }
    ~Typing() {
        text->Body().RemoveListener(listener);
        text->Body().MarkDirty();
    }
    void Show(int32_t count) {
        letters = count;
        text->Body().MarkDirty();
    }

private:
    Ref<OrnTextUI> text;
    int32_t letters = 0;
    int listener;
};

}  // namespace

Task<> TypeBattleLineAsync(Ref<OrnTextUI> text, std::string line, float lettersPerSecond, CancellationToken token) {
    const auto length = static_cast<int32_t>(ToCharacters(line).size());
    text->SetPlainText(std::move(line));
    // Arabic letters change their form with those that follow, so these lines are shown whole.
    if (utilities::LanguageUtility::IsRTL()) co_return;
    Typing typing(text);
    try {
        for (int32_t i = 1; i <= length; ++i) {
            typing.Show(i);
            co_await BattleSpeedManager::Instance()->DelayAsync(static_cast<int32_t>(1000 / lettersPerSecond), token);
        }
    } catch (const CancelledError&) {
    }
}

}  // namespace engine_core::pages
