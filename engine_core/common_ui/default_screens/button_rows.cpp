#include "engine_core/common_ui/default_screens/button_rows.h"

#include "platform/objects/transform.h"
#include "platform/ui/image.h"
#include "platform/ui/theme.h"

namespace engine_core::common_ui {

ButtonRows::ButtonRows(Ref<SceneObject> newPlace) : place(std::move(newPlace)) {
    if (!place->Children().IsEmpty()) wayOut = place->Children().First();
}

ButtonRows::Rank ButtonRows::RankOf(const FieldName& name) {
    if (name.HasAny({"abort", "delete", "discard", "dismiss", "disband", "leave", "remove", "sell"})) {
        return Rank::Final;
    }
    if (name.HasAny({"close", "cancel", "back", "no", "negative", "return", "later"})) return Rank::Leads;
    bool isPositive =
        name.HasAny({"agree",    "apply", "buy",  "confirm", "create", "decide", "decision", "draw",     "execute",
                     "go",       "join",  "kick", "login",   "ok",     "play",   "positive", "purchase", "receive",
                     "register", "save",  "send", "start",   "submit", "update", "yes"});
    return isPositive ? Rank::Positive : Rank::Plain;
}

Ref<SceneObject> ButtonRows::Add(const WantedPart& wanted) {
    Rank rank = RankOf(wanted.name);
    const char* control = rank == Rank::Final ? "DangerButton" : "Button";
    Ref<SceneObject> button = Copy(control_shelf::FindControl(control).get(), place.get());
    button->SetName(wanted.name.Identifier());
    control_shelf::Caption(*control_shelf::PartOf(*button, "Text"), wanted.name, {"ButtonTexts", "CommonNounTexts"});
    wanted.TakeFrom(*button);
    buttons.Add({button, rank});
    return button;
}

void ButtonRows::Arrange() {
    if (buttons.IsEmpty()) return;
    if (wayOut && buttons.Any([](const Entry& entry) { return entry.rank != Rank::Plain; })) {
        DestroyNow(wayOut.get());
    } else if (wayOut) {
        buttons.Insert(0, {wayOut, Rank::Leads});
    }
    std::stable_sort(buttons.begin(), buttons.end(), [](const Entry& a, const Entry& b) { return a.rank < b.rank; });
    const Entry& main = buttons.Last();
    if (Ref<Image> image = main.button->Get<Image>(); main.rank != Rank::Leads && image->Style() == "secondary") {
        image->SetStyle("primary");
        control_shelf::PartOf(*main.button, "Text")->Get<Label>()->SetStyle("button");
    }

    constexpr float Narrowest = 300;
    float gap = Theme::Current().spacing;
    float width = static_cast<RectTransform&>(place->GetTransform()).SizeDelta().x;
    int32_t most = std::max(1, static_cast<int32_t>((width + gap) / (Narrowest + gap)));
    int32_t rows = (buttons.Count() + most - 1) / most;
    // The last row is the shortest, so that the main button is the widest.
    for (int32_t next = 0; rows > 0; --rows) {
        Ref<SceneObject> line = Copy(control_shelf::FindControl("ButtonRow").get(), place.get());
        for (int32_t count = (buttons.Count() - next + rows - 1) / rows; count > 0; --count) {
            buttons[next++].button->SetParent(line.get(), false);
        }
    }
}

}  // namespace engine_core::common_ui
