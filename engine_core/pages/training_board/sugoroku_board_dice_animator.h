#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/renderer.h"

namespace engine_core::pages {

// A die over the board. Its parent is what flies; it opens, rolls, stops on a face and closes by the animator beside
// it.
class SugorokuBoardDiceAnimator : public Component {
public:
    Task<> PlayOpenAsync(float speed, CancellationToken token);
    // Shows one face after the other, until the die is stopped.
    void Roll(float speed);
    // A face that it lacks changes nothing.
    Task<> PlayStopAsync(int64_t rollNumber, float speed, CancellationToken token);
    Task<> PlayCloseAsync(float speed, CancellationToken token);

    // The object that is moved and scaled.
    Transform& Carrier() const { return *GetTransform().Parent(); }

protected:
    void OnUpdate() override;

private:
    Task<> PlayAsync(const char* trigger, float speed, CancellationToken token);

    int32_t closeDelayMilliseconds = 300;
    Link<SpriteRenderer> diceRenderer;
    List<Ref<Sprite>> diceFaceSprites;
    bool isRolling = false;
};

}  // namespace engine_core::pages
