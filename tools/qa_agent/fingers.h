#pragma once

#include "platform/tasks/turns.h"
#include "tools/qa_agent/rpc_link.h"

namespace tools::qa_agent {

// Plays a tool's gestures with fingers of its own. While one of them is down, real touches are ignored.
class Fingers : public Object {
public:
    // Plays gestures after those that were requested before.
    void Play(InputActionRequest request);
    // Stops everything at once, without a click or drop.
    void End();

    // Whether any finger is down, or its release is still being handled.
    static bool AreDown();
    static bool Owns(int32_t finger);
    // The place and time of the last press or release; a long time ago if there was none.
    struct Trace {
        Vector2 place;
        double time = -1000;
    };
    static const Trace& LastTouch();

private:
    Task<> PlayInTurn(InputActionRequest request, CancellationToken token);
    Task<> Play(InputActionSequence sequence, CancellationToken token);
    Task<> PlayTouches(InputTouchActionSequence sequence, CancellationToken token);
    Task<> PlayRecord(InputTouchRecordSequence sequence, CancellationToken token);
    static void SetText(const InputTextSequence& sequence);
    static void Do(const std::string& action, int32_t finger, Vector2 place);
    static void LiftAll();

    Ref<Turns> turns = New<Turns>();
    CancellationSource life;
};

void RegisterInput(RpcLink& link);

}  // namespace tools::qa_agent
