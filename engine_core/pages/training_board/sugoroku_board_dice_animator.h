#pragma once

#include "engine_core/engine_core.h"
#include "platform/render/renderer.h"

namespace engine_core::pages {

// A die above the board. Its parent object flies. The animator on the same object opens the die, rolls it, stops it at
// a number, and closes it.
class SugorokuBoardDiceAnimator : public Component {
public:
    Task<> PlayOpenAsync(float speed, CancellationToken token);
    // Shows one face after the other, until the die is stopped.
    void Roll(float speed);
    // Stops the die at this number. Does nothing if the die doesn't have it.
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
