/*
 * Shows the pieces of a character or of a scene card in two windows that differ only in window
 * type and card class. CardPieceDetailModalOf looks up the card before opening, chooses a name and
 * passes it to the shared Show, which fills the texts, the icon and the close button. The base
 * class declares the links for both.
 */
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/user_card_piece_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/modals/modal_base.h"
#include "engine_core/common_ui/points/possession_point_preview_ui.h"
#include "engine_core/common_ui/rewards/reward_icon_ui.h"
#include "engine_core/common_ui/rewards/reward_windows.h"
#include "platform/objects/component_class.h"

namespace engine_core::common_ui {

class CardPieceDetailModal : public ModalBase<> {
protected:
    void Show(int64_t cardMId, const std::string& name) {
        nameText->SetTextWithReadings(name);
        possessionUI->SetPossessionCountUI(User().CardPieceDataTable().CountOf(cardMId));
        // The amount of 1 only serves the icon. The player's real count is in `possessionUI`.
        Detach(icon->LoadAndSettingViewAsync(common_data::RewardData::OfPieces(cardMId, 1), DestroyToken()));
        OnTap(closeButton, [this] { CloseModal(); });
    }

private:
    Link<RewardIconUI> icon;
    Link<OrnTextUI> nameText;
    Link<PossessionPointPreviewUI> possessionUI;
    Link<CommonButton> closeButton;
};
COMPONENT(CardPieceDetailModal, icon, nameText, possessionUI, closeButton)

template <class TWindow, class TCard>
class CardPieceDetailModalOf : public TypedModal<TWindow, CardPieceDetailModal> {
    Task<> OnPreOpen() override {
        int64_t id = this->Arguments().cardMId;
        auto card = TCard::TryCreate(id);
        // An unknown card gives an empty name, but count and icon are still requested by id. A
        // card without a reading uses its plain piece name. `this->` is required because the base
        // class depends on template parameters.
        this->Show(id, !card ? "" : card->RubyName().empty() ? card->PieceName() : card->PieceRubyName());
        co_return;
    }
};

class CharacterPieceDetailModal
    : public CardPieceDetailModalOf<CharacterPieceDetailModal, common_data::PlainCharacterMasterWrapData> {};
// Lists no fields, since the class adds none to those of CardPieceDetailModal.
COMPONENT(CharacterPieceDetailModal)
class SceneCardPieceDetailModal
    : public CardPieceDetailModalOf<SceneCardPieceDetailModal, common_data::SceneCardMasterWrapData> {};
COMPONENT(SceneCardPieceDetailModal)

}  // namespace engine_core::common_ui
