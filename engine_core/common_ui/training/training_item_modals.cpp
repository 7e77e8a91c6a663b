/*
 * Implements the windows that list and explain board items, the effects of board pieces and
 * exercise cards. Each modal fills its views from its arguments in OnPreOpen, before it appears,
 * and sets up its close button there. The lists hand their data to scroll items, which set their
 * texts directly and load their pictures in the background. For board items, the kind of owner
 * decides both the icon in the row and the tab in which the item is listed.
 */
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/common_ui/controls/common_button.h"
#include "engine_core/common_ui/equipment/assist_equipment_icons.h"
#include "engine_core/common_ui/lists/selectable_list_ui_base.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/scene_cards/scene_card_icons.h"
#include "engine_core/common_ui/skills/skill_ui.h"
#include "engine_core/common_ui/skills/skill_windows.h"
#include "engine_core/common_ui/training/training_board_icons.h"
#include "engine_core/common_ui/training/training_card_ui.h"
#include "engine_core/common_ui/training/training_windows.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_ui {

using common_data::OwnedTrainingBoardItemData;
using common_data::PlainCharacterMasterWrapData;
using common_data::SceneCardMasterWrapData;
using common_data::TrainingBoardEventStatusMasterWrapData;

// An item with its effect and its owner.
class OwnedTrainingBoardItemScrollItem : public ScrollItemBase<OwnedTrainingBoardItemData> {
protected:
    void SetDataProtected(const Ref<OwnedTrainingBoardItemData>& item, CancellationToken rxToken) override {
        const auto& itself = item->MasterData();
        nameText->SetPlainText(itself.Name());
        descriptionText->SetText(itself.Details());
        // The loads in this method aren't awaited, so the texts are there before the pictures.
        // Each load gets `rxToken`, through which it can be cancelled when the row no longer needs
        // it.
        Detach(icon->SetDataAsync(itself, rxToken));
        // An item carries just one owner id, and its kind is found by asking each wrapper whether
        // it accepts the id. If none does, all three icons are hidden.
        bool isOfCharacter = PlainCharacterMasterWrapData::CanWrap(item->OwnerMId());
        bool isOfSceneCard = SceneCardMasterWrapData::CanWrap(item->OwnerMId());
        bool isOfEquipment = common_data::AssistEquipmentMasterWrapData::CanWrap(item->OwnerMId());
        // All three are switched each time, on or off, because a pooled row may still show the
        // owner of its previous item.
        characterUI->Owner().SetActive(isOfCharacter);
        sceneCardUI->Owner().SetActive(isOfSceneCard);
        equipmentUI->Owner().SetActive(isOfEquipment);
        // The wrapper is created only after CanWrap has accepted the id. This icon wants the
        // character's image id, whereas the other two take the owner's id itself.
        if (isOfCharacter) {
            Detach(characterUI->SetDataAsync(PlainCharacterMasterWrapData(item->OwnerMId()).ImageId(), rxToken));
        }
        if (isOfSceneCard) Detach(sceneCardUI->SetDataAsync(item->OwnerMId(), rxToken));
        if (isOfEquipment) Detach(equipmentUI->SetDataAsync(item->OwnerMId(), rxToken));
    }

private:
    Link<TrainingBoardIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> descriptionText;
    Link<PlainCharacterIconMainUI> characterUI;
    Link<SceneCardIconMainUI> sceneCardUI;
    Link<AssistEquipmentIconMainUI> equipmentUI;
};
COMPONENT(OwnedTrainingBoardItemScrollItem, icon, nameText, descriptionText, characterUI, sceneCardUI, equipmentUI)

class OwnedTrainingBoardItemScroll
    : public SelectablePoolScrollGridBase<OwnedTrainingBoardItemScrollItem, OwnedTrainingBoardItemData> {};
COMPONENT(OwnedTrainingBoardItemScroll)

class OwnedTrainingBoardItemListModal : public ModalBase<OwnedTrainingBoardItemListModal> {
protected:
    Task<> OnPreOpen() override {
        const auto& owned = Arguments().items;
        // The window starts with the tab of the first item, so that it doesn't open on an empty
        // tab while there are items elsewhere. Without items it starts with the first tab.
        OnTabs(
            {characterTab, sceneCardTab, equipmentTab}, [this](int32_t tab) { Show(tab); },
            owned.IsEmpty() ? 0 : TabOf(*owned.First()));
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    // Items that belong to no card are shown in the tab of the characters' items.
    static int32_t TabOf(const OwnedTrainingBoardItemData& item) {
        // The numbers are positions in the list of tabs given to OnTabs, and have to change along
        // with it: 0 for characters, 1 for scene cards, 2 for equipment.
        if (SceneCardMasterWrapData::CanWrap(item.OwnerMId())) return 1;
        return common_data::AssistEquipmentMasterWrapData::CanWrap(item.OwnerMId()) ? 2 : 0;
    }
    void Show(int32_t tab) {
        // This is a copy, because the items removed for this tab are needed again when another one
        // is chosen.
        auto shown = Arguments().items;
        shown.RemoveAll([&](const auto& item) { return TabOf(*item) != tab; });
        // Has to come before the next line, which moves the list away.
        emptyText->SetActive(shown.IsEmpty());
        items->SetItemDataList(std::move(shown));
    }

    Link<CommonToggle> characterTab;
    Link<CommonToggle> sceneCardTab;
    Link<CommonToggle> equipmentTab;
    Link<OwnedTrainingBoardItemScroll> items;
    Link<SceneObject> emptyText;
    Link<CommonButton> closeButton;
};
COMPONENT(OwnedTrainingBoardItemListModal, characterTab, sceneCardTab, equipmentTab, items, emptyText, closeButton)

class OwnedTrainingBoardItemDetailModal : public ModalBase<OwnedTrainingBoardItemDetailModal> {
protected:
    Task<> OnPreOpen() override {
        // The row of the item list serves as the detail view too, so a change to its layout or its
        // data affects both windows.
        itemUI->SetData(Arguments().item);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<OwnedTrainingBoardItemScrollItem> itemUI;
    Link<CommonButton> closeButton;
};
COMPONENT(OwnedTrainingBoardItemDetailModal, itemUI, closeButton)

class TrainingBoardPieceEffectListScrollItem : public ScrollItemBase<TrainingBoardEventStatusMasterWrapData> {
protected:
    // Works like the row for items: the texts are set at once, and the icon follows when it has
    // loaded. There is no owner to show here.
    void SetDataProtected(const Ref<TrainingBoardEventStatusMasterWrapData>& status, CancellationToken token) override {
        nameText->SetPlainText(status->Name());
        descriptionText->SetText(status->Description());
        Detach(icon->SetDataAsync(*status, token));
    }

private:
    Link<TrainingBoardIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<OrnTextUI> descriptionText;
};
COMPONENT(TrainingBoardPieceEffectListScrollItem, icon, nameText, descriptionText)

class TrainingBoardPieceEffectScroll : public SelectablePoolScrollGridBase<TrainingBoardPieceEffectListScrollItem,
                                                                           TrainingBoardEventStatusMasterWrapData> {};
COMPONENT(TrainingBoardPieceEffectScroll)

class TrainingBoardPieceEffectListModal : public ModalBase<TrainingBoardPieceEffectListModal> {
protected:
    Task<> OnPreOpen() override {
        effects->SetItemDataList(Arguments().boardEventStatusList);
        // The window also opens without effects, and then shows this text instead of rows.
        emptyText->SetActive(Arguments().boardEventStatusList.IsEmpty());
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<TrainingBoardPieceEffectScroll> effects;
    Link<SceneObject> emptyText;
    Link<CommonButton> closeButton;
};
COMPONENT(TrainingBoardPieceEffectListModal, effects, emptyText, closeButton)

class OwnedExerciseCardDetailModal : public ModalBase<OwnedExerciseCardDetailModal> {
protected:
    Task<> OnPreOpen() override {
        // The argument is dereferenced without a check, so whoever opens this window has to
        // provide a card. TrainingHeaderCardHandUI::ShowCard tests for it first.
        const common_data::OwnedExerciseCardData& card = *Arguments().firstData;
        std::string description = card.MasterData().Description();
        cardUI->SetData(card);
        descriptionText->SetText(description);
        // Only a locked card shows this text. The level is filled in either way, which doesn't
        // matter while the object is inactive.
        lockText->Owner().SetActive(card.IsLocked());
        lockText->SetText(Format(Texts().CommonMessage().UnlockAtLevel2(), card.UnlockOwnerLevel()));
        // A character, a scene card or a piece of gear.
        auto owner = Tables().CharaMaster().FindData(card.OwnerMId());
        // If no row has the owner's id, the name is left empty, and the window still opens.
        ownerText->SetPlainText(owner ? common_data::ServerText(owner->name) : "");
        auto skills = List<common_data::SkillData>::Empty();
        for (const auto& skill : card.RewardSkills()) skills.Add(skill.Display());
        // Hides the whole section for a card that teaches nothing. The check has to precede the
        // move below, after which `skills` can't be relied on.
        rewards->SetActive(!skills.IsEmpty());
        skillListUI->SetItemDataList(std::move(skills));
        // Tapping a skill in the list opens its own explanation through ShowSkill.
        OnTap(skillListUI, ShowSkill);
        OnTap(closeButton, [this] { CloseModal(); });
        co_return;
    }

private:
    Link<TrainingCardUI> cardUI;
    Link<OrnTextUI> ownerText;
    Link<OrnTextUI> descriptionText;
    // Tells when the card is unlocked.
    Link<OrnTextUI> lockText;
    // Skills that playing the card can teach.
    Link<SceneObject> rewards;
    Link<SkillListUI> skillListUI;
    Link<CommonButton> closeButton;
};
COMPONENT(OwnedExerciseCardDetailModal, cardUI, ownerText, descriptionText, lockText, rewards, skillListUI, closeButton)

}  // namespace engine_core::common_ui
