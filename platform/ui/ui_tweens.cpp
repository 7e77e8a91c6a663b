#include "platform/ui/ui_tweens.h"

namespace platform::tweens {

Ref<ValueTween<float>> Fade(CanvasGroup& group, float to, float duration) {
    auto* g = &group;
    return To<float>(g, [g] { return g->alpha; }, [g](float alpha) { g->alpha = alpha; }, to, duration);
}

Ref<ValueTween<float>> Fade(Graphic& graphic, float to, float duration) {
    auto* g = &graphic;
    return To<float>(g, [g] { return g->GetColor().a; }, [g](float alpha) { g->SetAlpha(alpha); }, to, duration);
}

Ref<ValueTween<Color>> Recolor(Graphic& graphic, Color to, float duration) {
    auto* g = &graphic;
    return To<Color>(g, [g] { return g->GetColor(); }, [g](Color color) { g->SetColor(color); }, to, duration);
}

Ref<ValueTween<float>> Fill(Image& image, float to, float duration) {
    auto* i = &image;
    return To<float>(i, [i] { return i->FillAmount(); }, [i](float amount) { i->SetFillAmount(amount); }, to, duration);
}

}  // namespace platform::tweens
