#include "engine_core/common_ui/skills/training_deck_skill_modals.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/training_deck_locks.h"
#include "engine_core/common_data/equipment/user_assist_equipment_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/training/training_scenario_data.h"
#include "engine_core/common_ui/link_skills/link_skill_windows.h"
#include "engine_core/common_ui/lists/sort_filter_windows.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

using namespace common_data;
using save_data::LocalSaveManager;

COMPONENT(TrainingRewardSkillItem, skillUI, checkToggle)
COMPONENT(TrainingRewardSkillScroll)
COMPONENT(TrainingRewardBattleSkillsModal, acquirableSkills, otherSkills, sortFilterPanelUI, allSelectButton,
          allResetButton, closeButton)
COMPONENT(OwnedTrainingSkillListInDeckModal, characterSkills, sceneCardSkills, equipmentSkills, closeButton)
COMPONENT(OwnedTrainingLinkSkillListInDeckModal, trainingLinksTab, collectionsTab, activeTab, activeTabText, allTab,
          totalTab, links, totals, closeButton)

namespace {

auto& SavedSettings() {
    return LocalSaveManager::SaveData().TrainingRewardBattleSkillSaveData;
}

// The unlocked skills of a deck, grouped by card. Those that work with the present hand come first and are marked.
class DeckSkillGroups {
public:
    explicit DeckSkillGroups(const OwnedTrainingSkillListInDeckModalArgs& shown) : active(shown.activeSkills) {
        if (auto scenario = TrainingScenarioMasterWrapData::TryCreate(shown.scenarioMId))
            boosts = scenario->BoostSkills();
    }

    void Add(const std::string& name, int64_t cardMId, const Ref<Object>& owner,
             const List<TrainingSkillData>& skills) {
        SkillGroup working{name, List<SkillData>::Empty(), true, owner},
            others{name, List<SkillData>::Empty(), false, owner};
        auto add = [&](const TrainingSkillData& skill) -> SkillData& {
            bool isActive = active.Any([&](const TrainingSkillData& other) { return other.IsSameSkill(skill); });
            SkillData& row = (isActive ? working : others).skills.Add(skill.Display());
            row.isActivating = isActive;
            return row;
        };
        for (const TrainingSkillData& skill : skills) {
            if (!skill.IsLocking()) add(skill);
        }
        for (const TrainingSkillData& skill : boosts) {
            if (skill.ownerMId != cardMId) continue;
            SkillData& row = add(skill);
            row.isGain = row.isBoost = true;
        }
        if (!working.skills.IsEmpty()) first.Add(std::move(working));
        if (!others.skills.IsEmpty()) rest.Add(std::move(others));
    }

    void ShowIn(SkillGroupScroll& scroll) {
        first.AddRange(std::exchange(rest, List<SkillGroup>::Empty()));
        scroll.SetGroups(std::exchange(first, List<SkillGroup>::Empty()));
    }

private:
    const List<TrainingSkillData>& active;
    List<TrainingSkillData> boosts = List<TrainingSkillData>::Empty();
    List<SkillGroup> first = List<SkillGroup>::Empty();
    List<SkillGroup> rest = List<SkillGroup>::Empty();
};

}  // namespace

// Skills that it can teach

void TrainingRewardSkillItem::SetDataProtected(const Ref<TrainingRewardSkillRow>& row, CancellationToken rxToken) {
    skillUI->SetData(row->reward.Display(), rxToken);
    row->isChecked.Subscribe(rxToken, [this](bool isChecked) { checkToggle->SetIsOnSilently(isChecked); });
    OnChange(checkToggle, [row](bool isOn) { row->isChecked.Set(isOn); });
}

Task<> TrainingRewardBattleSkillsModal::OnPreOpen() {
    const TrainingDeckData& deck = Arguments().deck;
    const auto& wanted = SavedSettings().SelectedAbilityMIds;
    // A borrowed character can't teach his skills, so he is left out.
    List<Ref<UserPlainCharacterData>> own = deck.mainDeck.Characters();
    own.Insert(0, deck.trainee);
    auto equipment = GetWorkingEquipment(deck.boosterDeck, deck.trainee);
    for (const TrainingRewardBattleSkill& reward :
         FindTrainingRewardSkills(own, deck.mainDeck.SceneCards(), equipment)) {
        bool isWanted = wanted.Contains(reward.skill->MId());
        if (deck.trainee && !CanLearn(*deck.trainee->CharacterData(), *reward.skill)) {
            if (isWanted) wantedForOthers.Add(reward.skill->MId());
            continue;
        }
        rows.Add(New<TrainingRewardSkillRow>(reward, isWanted));
        rows.Last()->isChecked.AsStream().Skip(1).Subscribe(*this, [this](bool) { KeepChecked(); });
    }
    for (const auto& list : {acquirableSkills, otherSkills}) {
        OnTap(list, [](const Ref<TrainingRewardSkillRow>& row, CancellationToken token) {
            return ShowSkill(row->reward.Display(), std::move(token));
        });
    }
    OnTap(sortFilterPanelUI->sortFilterButton,
          [this](CancellationToken token) { return ChooseSort(std::move(token)); });
    OnTap(sortFilterPanelUI->reverseSortOrderButton, [this] {
        auto& order = SavedSettings().SortFilterData.SortData.SortOrderType;
        order = Reversed(order);
        LocalSaveManager::SaveSoon();
        Arrange();
    });
    OnTap(allSelectButton, [this] { CheckAll(true); });
    OnTap(allResetButton, [this] { CheckAll(false); });
    OnTap(closeButton, [this] { CloseModal(); });
    Arrange();
    KeepChecked();
    co_return;
}

void TrainingRewardBattleSkillsModal::Arrange() {
    const auto& settings = SavedSettings().SortFilterData;
    auto shown = FilterAndSort<TrainingRewardBattleSkillSorter>(
        rows, settings, {}, [](const Ref<TrainingRewardSkillRow>& row) -> const auto& { return row->reward; });
    auto others = shown;
    shown.RemoveAll([](const auto& row) { return !row->reward.IsAcquirable(); });
    others.RemoveAll([](const auto& row) { return row->reward.IsAcquirable(); });
    acquirableSkills->SetItemDataList(shown);
    otherSkills->SetItemDataList(others);
    sortFilterPanelUI->Show(settings.SortData.SortOrderType, LabelOf(settings.SortData.SortPriorityType),
                            settings.FilterData.IsFilter());
}

Task<> TrainingRewardBattleSkillsModal::ChooseSort(CancellationToken token) {
    if (co_await Open<TrainingRewardBattleSkillsSortFilterModal>({}, std::move(token))) Arrange();
}

void TrainingRewardBattleSkillsModal::CheckAll(bool isChecked) {
    for (const auto& row : rows) row->isChecked.Set(isChecked);
}

void TrainingRewardBattleSkillsModal::KeepChecked() {
    auto& wanted = SavedSettings().SelectedAbilityMIds;
    auto before = std::exchange(wanted, wantedForOthers);
    for (const auto& row : rows) {
        if (row->isChecked.Value()) wanted.Add(row->reward.skill->MId());
    }
    int64_t checkedCount = wanted.Count() - wantedForOthers.Count();
    allSelectButton->SetInteractable(checkedCount < rows.Count());
    allResetButton->SetInteractable(checkedCount > 0);
    if (wanted != before) LocalSaveManager::SaveSoon();
}

// Skills that help in it

Task<> OwnedTrainingSkillListInDeckModal::OnPreOpen() {
    const TrainingDeckData& deck = Arguments().deck;
    DeckSkillGroups groups(Arguments());
    List<Ref<UserPlainCharacterData>> helpers = deck.AllCharacters();
    auto add = [&](const std::string& name, const auto& card) {
        int64_t id = card->CharacterMId();
        groups.Add(name, id, card, GetTrainingSkillDataList(id, card->CurrentLevel().Value()));
    };
    for (const auto& helper : helpers) {
        if (helper) add(helper->Name(), helper);
    }
    groups.ShowIn(*characterSkills);
    for (const auto& card : deck.mainDeck.SceneCards()) {
        if (card) add(card->SceneCardData()->Name(), card);
    }
    groups.ShowIn(*sceneCardSkills);
    for (const auto& piece : deck.boosterDeck.Equipment()) {
        if (piece)
            groups.Add(piece->AssistEquipmentData().Name(), piece->AssistEquipmentMId(), piece,
                       piece->GetAllSkillDataList());
    }
    groups.ShowIn(*equipmentSkills);
    OnTap(closeButton, [this] { CloseModal(); });
    co_return;
}

Task<> OwnedTrainingLinkSkillListInDeckModal::OnPreOpen() {
    // Loads the steps of the collections if they aren't known yet.
    co_await FindUnlockableLinkSkills(DestroyToken());
    OnTap(links, [this](const LinkSkill& skill, CancellationToken token) { return ShowLink(skill, std::move(token)); });
    OnTap(totals, ShowSkill);
    OnTap(closeButton, [this] { CloseModal(); });
    OnTabs({trainingLinksTab, collectionsTab}, [this](int32_t) { Refresh(); });
    OnTabs({activeTab, allTab, totalTab}, [this](int32_t) { Refresh(); });
}

void OwnedTrainingLinkSkillListInDeckModal::Refresh(bool staysInPlace) {
    const TrainingDeckData& deck = Arguments().deck;
    const auto& texts = Texts().Button();
    List<LinkSkill> training = LinkSkill::FindActive(LinkSkill::Kind::Training, deck),
                    collections = LinkSkill::FindActive(LinkSkill::Kind::Collection, deck);
    activeTabText->SetText(texts.LinkSkillActivatingList() +
                           Format(texts.LinkSkillCount(), training.Count() + collections.Count()));
    bool showsCollections = collectionsTab->IsOn();
    const List<LinkSkill>& active = showsCollections ? collections : training;
    links->Owner().SetActive(!totalTab->IsOn());
    totals->Owner().SetActive(totalTab->IsOn());
    List<LinkSkill> shown = !allTab->IsOn() ? active
                                            : LinkSkill::FindAll(showsCollections ? LinkSkill::Kind::Collection
                                                                                  : LinkSkill::Kind::Training);
    if (staysInPlace) {
        links->UpdateItemDataList(std::move(shown));
    } else {
        links->SetItemDataList(std::move(shown));
    }
    totals->SetItemDataList(common_data::SumOfEffects(active));
}

Task<> OwnedTrainingLinkSkillListInDeckModal::ShowLink(LinkSkill skill, CancellationToken token) {
    if (!co_await Open<OwnedTrainingLinkSkillDetailModal>({skill}, token)) co_return;
    co_await UnlockCollection(skill.mId, token);
    Refresh(true);
}

}  // namespace engine_core::common_ui
