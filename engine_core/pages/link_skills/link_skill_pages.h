#pragma once

#include "engine_core/common_ui/link_skills/link_skill_lists.h"
#include "engine_core/pages/function_hub/function_hub_pages.h"

namespace engine_core::pages {

class LinkSkillHubPageManager : public ChildPageManagerBase<FunctionHubPageManager, LinkSkillHubPageType> {};

class LinkSkillHubTopPage : public PageBase<LinkSkillHubPageManager> {
protected:
    Task<PageResult> OnPreOpen() override;
    Task<PageResult> OnAfterFadeIn() override;

private:
    Link<common_ui::CommonButton> battleCombinationButton;
    Link<common_ui::CommonButton> trainingCombinationButton;
    Link<common_ui::CommonButton> trainingCollectionButton;
};

class LinkSkillListPageBase : public PageBase<LinkSkillHubPageManager> {
protected:
    virtual common_data::LinkSkill::Kind Kind() const = 0;
    virtual Task<> ShowDetail(common_data::LinkSkill skill, CancellationToken token);
    Task<PageResult> OnPreOpen() override;

    Link<common_ui::LinkSkillScroll> scroll;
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
    Task<> UnlockAll(CancellationToken token);

    Link<common_ui::CommonButton> linkSkillAllUnlockButton;
    Link<common_ui::CommonButton> totalValueButton;
};

}  // namespace engine_core::pages
