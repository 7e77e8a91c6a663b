/*
 * Fills the items for link skills and their members, and works out the steps to list for a skill.
 * Each skill item hands its members to an inner list, whose items load their own pictures, and
 * shows the effects of the current step. StepsToShow stands apart from the items and turns
 * progress and member levels into a text for each step.
 */
#include "engine_core/common_ui/link_skills/link_skill_lists.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/card_master_wrap_data.h"
#include "engine_core/common_ui/link_skills/link_skill_windows.h"
#include "engine_core/common_ui/lists/side_scroll.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::LinkSkill;
using common_data::SkillData;

COMPONENT(LinkSkillMemberItem, picture, levelText, activatorBadge, missingCover)
COMPONENT(LinkSkillMemberList)
COMPONENT(LinkSkillScrollItem, members, effectText, stepText, unlockableBadge)
COMPONENT(LinkSkillScroll)

namespace {

// An unknown card gives an empty address, for which the image shows nothing and reports no
// failure.
std::string PictureOf(int64_t cardMId) {
    auto card = Tables().CharaMaster().FindData(cardMId);
    if (!card) return "";
    return card->IsPlainCharacter() ? AddressableAddressGetter::GetPlainCharacterMainSpriteAddress(CardImageId(*card))
                                    : AddressableAddressGetter::GetSceneCardMainSpriteAddress(cardMId);
}

}  // namespace

void LinkSkillMemberItem::SetDataProtected(const LinkSkill::Member& member, CancellationToken rxToken) {
    // Level 0 stands for a member the player doesn't have: it is covered, and its level is hidden.
    missingCover->SetActive(member.level == 0);
    activatorBadge->SetActive(member.isActivator);
    if (levelText) {
        levelText->Owner().Parent()->SetActive(member.level > 0);
        levelText->SetPlainText(Texts().ParamUnitAndFormat().FormatLevel(member.level));
    }
    // The load gets the token passed for this data, and not one that lasts as long as the
    // component.
    Detach(picture->SetAddressAsync(PictureOf(member.mId), std::move(rxToken)));
}

void LinkSkillScrollItem::SetDataProtected(const LinkSkill& skill, CancellationToken) {
    members->SetItemDataList(skill.members);
    // An item that is given another skill would otherwise keep the scroll position of the one
    // before.
    members->Get<SideScroll>()->ScrollToStart();
    // Touches on the inner list count as touches on the whole item.
    OnTap(members, [this] { Click(); });
    OnHold(members, ShowLinkSkillMember);
    std::string effects;
    for (const SkillData& each : skill.CurrentStep().skills) {
        // The line break goes before each entry but the first, so the text doesn't end with an
        // empty line.
        effects += (effects.empty() ? "" : "\n") + each.name + "  " + each.value;
    }
    effectText->SetText(effects);
    stepText->SetText(Texts().ParamUnitAndFormat().FormatFraction(skill.ActiveStepCount(), skill.steps.Count()));
    // With a single step, a fraction would tell the player nothing.
    stepText->Owner().Parent()->SetActive(skill.steps.Count() > 1);
    unlockableBadge->SetActive(skill.CanUnlock());
}

List<common_data::SkillGroup> StepsToShow(const LinkSkill& skill) {
    // Whether a battle link works depends on the team, and not on what the player owns.
    if (skill.kind == LinkSkill::Kind::Battle)
        return {{Texts().Button().BattleLinkSkill(), skill.CurrentStep().skills}};
    const auto& texts = Texts().CommonMessage();
    auto steps = List<common_data::SkillGroup>::Empty();
    // Starts at the last active step: with 3 active steps that is index 2. With none, -1 is raised
    // to 0, and the list starts at the first step.
    for (int32_t i = std::max(skill.ActiveStepCount() - 1, 0); i < skill.steps.Count(); ++i) {
        const LinkSkill::Step& step = skill.steps[i];
        bool isActive = skill.IsActive(step);
        // Only the steps of a collection are opened one after the other. The others just need their level.
        bool needsPrevious = skill.kind == LinkSkill::Kind::Collection && step.order > skill.openedOrder + 1;
        std::string state = isActive ? texts.LinkSkillActivating() : texts.LinkSkillUnlockable();
        // The weakest member decides: if a step needs level 30 and the lowest member has 20, the
        // text names level 30.
        if (!isActive && step.requiredLevel > skill.lowestMemberLevel) {
            state = Format(texts.UnlockAtLevel(), step.requiredLevel);
            // Both conditions are open, so both are named. With openedOrder 1, step 2 could be
            // next, but step 3 needs step 2 first.
            if (needsPrevious) state += "\n" + texts.LinkSkillNeedUnlockPrev();
        } else if (needsPrevious) {
            // The level is reached, but an earlier step is still closed, so this replaces the text
            // that says it can be unlocked.
            state = texts.LinkSkillNeedUnlockPrev();
        }
        steps.Add({state, step.skills, isActive});
    }
    return steps;
}

}  // namespace engine_core::common_ui
