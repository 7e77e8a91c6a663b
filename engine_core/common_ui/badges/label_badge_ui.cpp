#include "engine_core/common_ui/badges/label_badge_ui.h"

#include "engine_core/extensions/string_extensions.h"
#include "framework/ui/orn_text_ui.h"
#include "platform/objects/component_class.h"
#include "platform/ui/image.h"

namespace engine_core::common_ui {

COMPONENT(LabelBadgeUI, labels, label, turns)

namespace {

// The labels have three styles: for something to gain, for something that the player lacks or has lost, and for plain
// facts.
std::string StyleOf(LabelBadgeType type) {
    using enum LabelBadgeType;
    switch (type) {
        case New:
        case Reward:
        case Boost:
        case MatchInProgress: return "label-hot";
        case NoFormed:
        case NotEarned:
        case HaveNo:
        case UnAssigned:
        case MatchEnded: return "label-dull";
        default: return "label-plain";
    }
}

}  // namespace

void LabelBadgeUI::SetLabelBadge(const List<LabelBadgeType>& types) {
    Owner().SetActive(!types.IsEmpty());
    // If the labels are the same as before, they continue to take turns.
    if (types == shown) return;
    shown = types;
    labels->Clear();
    auto parts = List<Link<CanvasGroup>>::Empty();
    for (LabelBadgeType type : types) {
        SceneObject& part = labels->Add(label);
        part.Get<Image>()->SetStyle(StyleOf(type));
        part.GetInChildren<OrnTextUI>(true)->Bind("CommonNounTexts",
                                                  "label_badge_" + extensions::ToLowerSnake(NameOf(type)));
        parts.Add(part.Get<CanvasGroup>());
    }
    turns->SetParts(std::move(parts));
}

}  // namespace engine_core::common_ui
