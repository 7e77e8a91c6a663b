#pragma once

#include "engine_core/common_ui/images/common_images.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"
#include "engine_core/pages/link_skills/link_skill_windows.h"

namespace engine_core::pages {

class LinkSkillHubPageManager : public ChildPageManagerBase<FunctionHubPageManager, LinkSkillHubPageType> {};

class LinkSkillHubTopPage : public PageBase<LinkSkillHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;

private:
    Link<common_ui::CommonButton> battleCombinationButton;
    Link<common_ui::CommonButton> trainingCombinationButton;
    Link<common_ui::CommonButton> trainingCollectionButton;
};

// Who belongs together, and what it brings.
class LinkSkillScrollItem : public common_ui::ScrollItemBase<common_data::LinkSkill> {
protected:
    void SetDataProtected(const common_data::LinkSkill& skill, CancellationToken rxToken) override;

private:
    List<Link<common_ui::CommonAddressableAssetImage>> members =
        List<Link<common_ui::CommonAddressableAssetImage>>::Empty();
    Link<OrnTextUI> effectText;
    Link<OrnTextUI> stepText;
    Link<SceneObject> unlockableBadge;
};
class LinkSkillScroll : public common_ui::SelectablePoolScrollGridBase<LinkSkillScrollItem, common_data::LinkSkill> {};

class LinkSkillListPageBase : public PageBase<LinkSkillHubPageManager> {
protected:
    virtual common_data::LinkSkill::Kind Kind() const = 0;
    virtual Task<> ShowDetail(common_data::LinkSkill skill, CancellationToken token);
    Task<PageResult> OnPreOpen() override;

    Link<LinkSkillScroll> scroll;
};

class LinkSkillBattleCombinationPage : public LinkSkillListPageBase {
    common_data::LinkSkill::Kind Kind() const override { return common_data::LinkSkill::Kind::Battle; }
};
class LinkSkillTrainingCombinationPage : public LinkSkillListPageBase {
    common_data::LinkSkill::Kind Kind() const override { return common_data::LinkSkill::Kind::Training; }
};
class LinkSkillTrainingCollectionPage : public LinkSkillListPageBase {
protected:
    common_data::LinkSkill::Kind Kind() const override { return common_data::LinkSkill::Kind::Collection; }
    Task<> ShowDetail(common_data::LinkSkill skill, CancellationToken token) override;
    Task<PageResult> OnPreOpen() override;

private:
    void Refresh();
    Task<> Unlock(List<int64_t> collectionMIds, CancellationToken token);

    Link<common_ui::CommonButton> linkSkillAllUnlockButton;
};

class OwnedTrainingLinkSkillDetailModal : public common_ui::ModalBase<OwnedTrainingLinkSkillDetailModal> {
protected:
    Task<> OnPreOpen() override;

private:
    Link<common_ui::SkillScroll> skills;
    Link<common_ui::CommonButton> unlockButton;
    Link<common_ui::CommonButton> closeButton;
};

}  // namespace engine_core::pages
