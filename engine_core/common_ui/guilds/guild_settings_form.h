#pragma once

#include "engine_core/common_data/guilds/guild_data.h"
#include "engine_core/common_ui/controls/choice_dropdown.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/controls/text_input.h"
#include "engine_core/common_ui/images/guild_emblem_image_ui.h"
#include "engine_core/common_ui/taps.h"

namespace engine_core::common_ui {

// The form for a guild's settings, for players who found one and for its managers.
class GuildSettingsForm : public Component, public TapTarget {
public:
    // `isNew` also asks for a name, which can't be changed here later. `emblems` are the ids to choose from.
    void Fill(const common_data::GuildSettings& settings, List<int64_t> emblems, bool isNew);
    common_data::GuildSettings Settings() const;

    // A guild needs a name and an introduction.
    bool IsComplete() const;
    // Whether the player has changed anything since `Fill`.
    bool HasChanges() const { return Settings() != filled; }
    Stream<> OnChanged() const { return changed.Of(*this); }

protected:
    void OnCreated() override;

private:
    Task<> ChooseEmblem(CancellationToken token);

    Link<GuildEmblemImageUI> emblem;
    Link<CommonButton> emblemButton;
    Link<OrnTextUI> nameText;
    Link<TextInput> nameInput;
    Link<TextInput> introductionInput;
    Link<TextInput> recruitmentCommentInput;
    Link<ChoiceDropdown> activityPolicyChoice;
    Link<ChoiceDropdown> matchPolicyChoice;
    Link<ChoiceDropdown> recruitmentChoice;
    Link<ChoiceDropdown> approvalChoice;
    Link<ChoiceDropdown> languageChoice;

    common_data::GuildSettings filled;
    int64_t emblemMId = 0;
    List<int64_t> emblems = List<int64_t>::Empty();
    ComponentEvent<> changed;
};

}  // namespace engine_core::common_ui
