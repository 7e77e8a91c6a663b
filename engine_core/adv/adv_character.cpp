#include "engine_core/adv/adv_character.h"

#include "platform/objects/component_class.h"

namespace engine_core::adv {

COMPONENT(AdvCharacter, picture, pictureBefore)

void AdvCharacter::SetPicture(const Ref<Sprite>& sprite) {
    constexpr float seconds = 0.15f;
    if (picture->GetSprite() == sprite) return;
    pictureBefore->SetSprite(picture->GetSprite());
    pictureBefore->SetEnabled(bool(pictureBefore->GetSprite()));
    picture->SetSprite(sprite);
    picture->SetEnabled(bool(sprite));
    if (!pictureBefore->IsEnabled()) return;
    picture->SetAlpha(0);
    tweens::Fade(*picture, 1, seconds);
    tweens::Fade(*pictureBefore, 0, seconds)->SetDelay(seconds / 2);
}

void AdvCharacter::SetPosition(float x) {
    Place().SetAnchoredPosition({x, Place().AnchoredPosition().y});
}

Ref<Tween> AdvCharacter::MoveTo(float x, float seconds) {
    return tweens::Move(Place(), {x, Place().AnchoredPosition().y}, seconds);
}

float AdvCharacter::Wings() const {
    float x = Place().AnchoredPosition().x;
    return x + (x > 0 ? 240.0f : x < 0 ? -240.0f : 0);
}

Ref<Tween> AdvCharacter::Enter(float seconds) {
    auto group = Get<CanvasGroup>();
    group->alpha = 0;
    tweens::Fade(*group, 1, seconds);
    float x = Place().AnchoredPosition().x;
    SetPosition(Wings());
    return MoveTo(x, seconds);
}

Ref<Tween> AdvCharacter::Leave(float seconds) {
    tweens::Fade(*Get<CanvasGroup>(), 0, seconds);
    return MoveTo(Wings(), seconds);
}

Ref<Tween> AdvCharacter::Jump(float seconds) {
    auto jump = tweens::Move(Place(), Place().AnchoredPosition() + Vector2{0, 60}, seconds / 2);
    jump->SetLoops(2, LoopType::Yoyo);
    return jump;
}

void AdvCharacter::Highlight(bool isOn) {
    constexpr float seconds = 0.2f;
    tweens::Tint(*picture, isOn ? colors::White : Color::Hex(0x9AA3C4), seconds);
    float size = isOn ? 1 : 0.96f;
    tweens::Scale(GetTransform(), {size, size, 1}, seconds);
}

void AdvCharacter::ToFront() {
    Owner().SetAsLastSibling();
}

}  // namespace engine_core::adv
