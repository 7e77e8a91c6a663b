#pragma once

#include "platform/tasks/turns.h"
#include "tools/qa_agent/rpc_link.h"

namespace tools::qa_agent {

// Plays what a tool asks for with fingers of its own. While one of them is down, real ones don't count.
class Fingers : public Object {
public:
    // Behind the requests that came before.
    void Play(InputActionRequest request);
    // At once, with neither click nor drop, and nothing more is played.
    void End();

    // Whether any is down, or its release is still under way.
    static bool AreDown();
    static bool Owns(int32_t finger);
    // Where one has pressed or let go last, and when; a long time ago without one.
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
