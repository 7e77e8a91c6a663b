#include "engine_core/common_ui/characters/trained_character_modals.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_profile_data.h"
#include "engine_core/common_ui/link_skills/link_skill_windows.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/battles/formations.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/go_to.h"
#include "engine_core/networking/endpoints/chara_variable.h"
#include "framework/api/api_exception.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using common_data::UserTrainedCharacterData;
using master_data::MasterManager;

COMPONENT(UserTrainedCharacterDetailModal, titleText, iconUI, nameUI, scenarioNameText, characterLevelRoot,
          characterLevelText, statusUI, skills, skillsTab, supportsTab, linkSkillsTab, supports, trainingLinksTab,
          collectionLinksTab, linkSkills, linkSkillTotalButton, lockToggle, libraryButton, aptitudeButton, closeButton)
COMPONENT(StageAptitudeScrollItem, positionNameText, aptitudeText)
COMPONENT(StageAptitudeScroll)
COMPONENT(StageAptitudeListModal, nameUI, scroll, closeButton)
COMPONENT(UserTrainedCharacterSellConfirmationModal, characters, gains, confirmButton, cancelButton)

namespace {

List<StageAptitude> AptitudesOf(const StageAptitudeListModalArgs& shown) {
    auto positions = Tables().BattleFbPositionMaster().FindAll([](const auto&) { return true; });
    std::ranges::stable_sort(positions, {}, [](const auto& position) { return position->displayPriority; });
    auto aptitudes = List<StageAptitude>::Empty();
    for (const auto& position : positions) {
        auto own = Tables().BattleFbPositionRankMaster().FindData(
            Tables().BattleFbCharaPositionMatchingMaster().FindPositionRankId(shown.character->MId(), position->id));
        auto rank = shown.trained ? shown.trained->FindPositionRank(position->id) : own;
        if (rank) aptitudes.Add({position->name, rank->name, rank != own});
    }
    return aptitudes;
}

}  // namespace

Task<> UserTrainedCharacterDetailModal::OnPreOpen() {
    const auto& arguments = Arguments();
    if (!arguments.title.empty()) titleText->SetText(arguments.title);
    lockToggle->Owner().SetActive(arguments.canLock);
    libraryButton->Owner().SetActive(arguments.showsLibrary);

    OnTap(skills, ShowSkill);
    OnChange(lockToggle, [this](bool, CancellationToken token) { return Lock(token); });
    OnTap(linkSkillTotalButton, [this](CancellationToken token) { return ShowTotal(std::move(token)); });
    OnTap(libraryButton,
          [this](CancellationToken) { return GoToLibrary(CurrentData()->PlainCharacterData()->ParentMId()); });
    OnTap(aptitudeButton, [this](CancellationToken token) {
        return Open<StageAptitudeListModal>({CurrentData()->PlainCharacterData(), CurrentData()}, token);
    });
    OnTap(closeButton, [this] { CloseModal(); });
    co_await DetailModalBase::OnPreOpen();
    OnTabs({trainingLinksTab, collectionLinksTab}, [this](int32_t) { ShowLinks(); });
}

Task<> UserTrainedCharacterDetailModal::SetDataAsync(Ref<UserTrainedCharacterData> data, CancellationToken token) {
    auto character = data->PlainCharacterData();
    nameUI->SetData(*character);
    scenarioNameText->SetText(data->TrainedScenarioName());
    iconUI->SetData(data, token);
    statusUI->SetData(data->FullStatus(), character->IsTrainingPlayerPositionGK());
    skills->SetItemDataList(common_data::DisplaySkills(data->BattleSkillDataList(), character->MId()));
    supports->Show(common_data::TrainingDeckOf(data->TrainedSupports()));
    characterLevelRoot->SetActive(data->TrainedCharacterLevel() > 0);
    characterLevelText->SetPlainText(Texts().ParamUnitAndFormat().FormatLevel(data->TrainedCharacterLevel()));
    bool hasRecord = !data->TrainedSupports().IsEmpty();
    for (const auto& tab : {supportsTab, linkSkillsTab}) tab->Owner().SetActive(hasRecord);
    if (!hasRecord) skillsTab->SelectTab();
    ShowLinks();
    data->IsLocked().Subscribe(token, [this](bool isLocked) { lockToggle->SetIsOnSilently(isLocked); });
    co_return;
}

bool UserTrainedCharacterDetailModal::IsOwn() const {
    return CurrentData()->OwnerUserId() == User().ProfileData().UMasterId();
}

void UserTrainedCharacterDetailModal::ShowLinks() {
    using common_data::LinkSkill;
    const UserTrainedCharacterData& data = *CurrentData();
    bool showsCollections = collectionLinksTab->IsOn();
    linkSkills->SetItemDataList(
        showsCollections
            ? LinkSkill::FindOpened(data.TrainedLinkSkills())
            : LinkSkill::FindActive(LinkSkill::Kind::Training, common_data::TrainingDeckOf(data.TrainedSupports())));
    linkSkillTotalButton->Owner().SetActive(showsCollections);
    linkSkillTotalButton->SetInteractable(IsOwn() || !data.TrainedLinkSkills().IsEmpty());
}

Task<> UserTrainedCharacterDetailModal::ShowTotal(CancellationToken token) {
    // For the player's own characters the present state of his collections is shown, since they work for all of his
    // characters.
    if (IsOwn()) {
        co_await ShowTotalOfCollections(std::move(token));
    } else {
        co_await Open<UserTrainingCollectionLinkSkillTotalValueModal>(
            {common_data::SumOfEffects(common_data::LinkSkill::FindOpened(CurrentData()->TrainedLinkSkills()))},
            std::move(token));
    }
}

Task<> UserTrainedCharacterDetailModal::Lock(CancellationToken token) {
    Ref<UserTrainedCharacterData> data = CurrentData();
    try {
        while (data == CurrentData() && lockToggle->IsOn() != data->IsLocked().Value()) {
            bool isOn = lockToggle->IsOn();
            co_await networking::CharaVariableLockAPI::ConnectAsync(
                {.id = data->TrainedCharacterUId(), .onFlg = isOn ? 1 : 0}, token);
            if (data->IsLocked().Value() != isOn) break;
        }
    } catch (const APIException&) {
        // The player has been told that the request failed.
        if (token.IsCancelled()) throw;
    }
    if (data == CurrentData()) lockToggle->SetIsOnSilently(data->IsLocked().Value());
}

void StageAptitudeScrollItem::SetDataProtected(const StageAptitude& aptitude, CancellationToken) {
    positionNameText->SetPlainText(aptitude.position);
    aptitudeText->SetPlainText(aptitude.rank);
    aptitudeText->SetStyle(aptitude.isLearned ? "skill-gain" : "skill-value");
}

Task<> StageAptitudeListModal::OnPreOpen() {
    nameUI->SetData(*Arguments().character);
    scroll->SetItemDataList(AptitudesOf(Arguments()));
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

Task<> UserTrainedCharacterSellConfirmationModal::OnPreOpen() {
    auto rows = List<Ref<TrainedCharacterRow>>::Empty();
    for (const auto& character : Arguments().characters) rows.Add(New<TrainedCharacterRow>(character));
    characters->SetItemDataList(rows);
    gains->SetItemDataList(GrowthPrice::GainsOf(common_data::CalcSaleGains(Arguments().characters)));
    OnHold(characters, [this](const Ref<TrainedCharacterRow>& row, CancellationToken token) {
        return Open<UserTrainedCharacterDetailModal>(
            {.pages = {row->targetData, *characters, &TrainedCharacterRow::targetData}}, token);
    });
    OnTap(confirmButton, [this] { CloseWith(true); });
    OnTap(cancelButton, [this] { CloseWith(false); });
    co_return;
}

}  // namespace engine_core::common_ui
