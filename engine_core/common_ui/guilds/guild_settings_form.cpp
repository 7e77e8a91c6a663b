#include "engine_core/common_ui/guilds/guild_settings_form.h"

#include "engine_core/common_ui/guilds/guild_choices.h"
#include "engine_core/common_ui/guilds/guild_windows.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "platform/data/text.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::GuildMatchPolicy;
using common_data::GuildSettings;

COMPONENT(GuildSettingsForm, emblem, emblemButton, nameText, nameInput, introductionInput, recruitmentCommentInput,
          activityPolicyChoice, matchPolicyChoice, recruitmentChoice, approvalChoice, languageChoice)

void GuildSettingsForm::OnCreated() {
    auto tell = [this] { changed.Send(); };
    for (const auto& input : {nameInput, introductionInput, recruitmentCommentInput}) OnChange(input, tell);
    for (const auto& choice :
         {activityPolicyChoice, matchPolicyChoice, recruitmentChoice, approvalChoice, languageChoice}) {
        OnChange(choice, tell);
    }
    OnTap(emblemButton, [this](CancellationToken token) { return ChooseEmblem(token); });
}

void GuildSettingsForm::Fill(const GuildSettings& settings, List<int64_t> newEmblems, bool isNew) {
    emblems = std::move(newEmblems);
    emblemMId = settings.emblemMId;
    emblem->Show(emblemMId);
    nameInput->Owner().SetActive(isNew);
    nameText->Owner().SetActive(!isNew);
    nameText->SetPlainText(settings.name);
    nameInput->SetText(settings.name);
    introductionInput->SetText(settings.introduction);
    recruitmentCommentInput->SetText(settings.recruitmentComment);
    activityPolicyChoice->Offer(ActivityPolicyChoices());
    activityPolicyChoice->Choose(settings.activityPolicyMId);
    matchPolicyChoice->Offer(MatchPolicyChoices());
    matchPolicyChoice->Choose(static_cast<int64_t>(settings.matchPolicy));
    recruitmentChoice->Offer(RecruitmentChoices());
    recruitmentChoice->Choose(settings.recruitmentStatus);
    approvalChoice->Offer(ApprovalChoices());
    approvalChoice->Choose(settings.isAutoEnrollment);
    OfferLanguages(*languageChoice, settings.commonLanguage);
    filled = Settings();
    changed.Send();
}

GuildSettings GuildSettingsForm::Settings() const {
    return {.name = nameInput->CleanText(),
            .introduction = introductionInput->CleanText(),
            .emblemMId = emblemMId,
            .activityPolicyMId = activityPolicyChoice->Chosen(),
            .recruitmentStatus = recruitmentChoice->Chosen(),
            .recruitmentComment = recruitmentCommentInput->CleanText(),
            .isAutoEnrollment = approvalChoice->Chosen(),
            .matchPolicy = static_cast<GuildMatchPolicy>(matchPolicyChoice->Chosen()),
            .commonLanguage = ChosenLanguage(*languageChoice)};
}

bool GuildSettingsForm::IsComplete() const {
    return !Trim(nameInput->CleanText()).empty() && !Trim(introductionInput->CleanText()).empty();
}

Task<> GuildSettingsForm::ChooseEmblem(CancellationToken token) {
    Optional<int64_t> chosen = co_await Open<GuildSelectEmblemModal>({emblemMId, emblems}, token);
    if (!chosen) co_return;
    emblemMId = *chosen;
    emblem->Show(emblemMId);
    changed.Send();
}

struct OfferedEmblem {
    int64_t emblemMId = 0;
    bool isInUse = false;
};

class GuildEmblemScrollItem : public ScrollItemBase<OfferedEmblem> {
protected:
    void SetDataProtected(const OfferedEmblem& offered, CancellationToken) override {
        emblem->Show(offered.emblemMId);
        inUseLabel->SetActive(offered.isInUse);
    }

private:
    Link<GuildEmblemImageUI> emblem;
    Link<SceneObject> inUseLabel;
};
COMPONENT(GuildEmblemScrollItem, emblem, inUseLabel)
class GuildEmblemScroll : public SelectablePoolScrollGridBase<GuildEmblemScrollItem, OfferedEmblem> {};
COMPONENT(GuildEmblemScroll)

class GuildSelectEmblemModal : public ModalBase<GuildSelectEmblemModal> {
protected:
    Task<> OnPreOpen() override {
        chosen = Arguments().emblemMId;
        applyButton->SetInteractable(false);
        auto emblems = List<OfferedEmblem>::Empty();
        for (int64_t id : Arguments().offered) emblems.Add({id, id == Arguments().emblemMId});
        scroll->SetItemDataList(std::move(emblems));
        scroll->FocusData(Arguments().offered.IndexOf(chosen));
        scroll->ShowFocusedItem();
        OnTap(scroll, [this](const OfferedEmblem& touched) {
            chosen = touched.emblemMId;
            applyButton->SetInteractable(chosen != Arguments().emblemMId);
        });
        OnTap(applyButton, [this] { CloseWith(Optional<int64_t>(chosen)); });
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<GuildEmblemScroll> scroll;
    Link<CommonButton> applyButton;
    Link<CommonButton> closeButton;

    int64_t chosen = 0;
};
COMPONENT(GuildSelectEmblemModal, scroll, applyButton, closeButton)

}  // namespace engine_core::common_ui
