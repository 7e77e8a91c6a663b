#pragma once

#include "engine_core/adv/adv_command.h"

namespace engine_core::adv {

// Continues at another step.
class AdvCommandGoto : public AdvCommand {
public:
    int32_t target = 0;
    void Execute(TessaroAdvManager& story) override;
};

// Lines that are said only if the player made a certain choice earlier in the story.
class AdvCommandSelectConditions : public AdvCommand {
public:
    int32_t choice = 0;
    int32_t behind = 0;  // the step that follows

    void Read(AdvWords& words) override;
    void Execute(TessaroAdvManager& story) override;
};

// Lets the player choose. In a training the server says which choices there are this time.
//
//     choice               waits for the player, except in a hurry if there is only one
//     choice can't skip
//     choice may skip      who is in a hurry takes the first
class AdvCommandChoiceUIOpen : public AdvCommand {
public:
    struct Choice {
        int32_t id = 0;
        List<AdvTranslation> text;
        int32_t target = 0;  // the step that follows
    };
    List<Choice> choices;
    int32_t behind = 0;  // the step after all of them

    void Read(AdvWords& words) override;
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override;
    bool IsSkipBreak(const TessaroAdvManager& story) const override;

private:
    enum class SkipMode { SkipIfOne, CantSkip, Always };

    List<Choice> Allowed(const TessaroAdvManager& story) const;
    bool CanAutoSelect(const List<Choice>& allowed) const;

    SkipMode skipMode = SkipMode::SkipIfOne;
};

}  // namespace engine_core::adv
