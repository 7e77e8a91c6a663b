#include "engine_core/common_ui/training_decks/training_deck_links_ui.h"

#include "engine_core/common_data/skills/link_skills.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/common_ui/skills/training_deck_skill_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::LinkSkill;

COMPONENT(TrainingDeckLinksUI)

void TrainingDeckLinksUI::Show(const common_data::TrainingDeckData& deck) {
    int32_t count = LinkSkill::FindActive(LinkSkill::Kind::Training, deck).Count() +
                    LinkSkill::FindActive(LinkSkill::Kind::Collection, deck).Count();
    ActiveLinksUI::Show(common_data::LockTargetContentType::LinkSkillTraining, count,
                        [this, deck](CancellationToken token) { return OpenList(deck, std::move(token)); });
}

Task<> TrainingDeckLinksUI::OpenList(common_data::TrainingDeckData deck, CancellationToken token) {
    co_await Open<OwnedTrainingLinkSkillListInDeckModal>({deck}, token);
    Show(deck);
}

}  // namespace engine_core::common_ui
