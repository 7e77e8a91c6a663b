/*
 * Shows a practice card: its picture, its kind of practice, and its owner or a silhouette. New
 * data first ends the loads for the card before, then sets texts and visibility, and then waits
 * for the pictures. Highlight and badge aren't drawn here but stored and sent to subscribers, who
 * get the current value first.
 */
#include "engine_core/common_ui/training/training_card_ui.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_ui/characters/plain_character_icons.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/training/cards.h"

namespace engine_core::common_ui {

using addressables::AddressableAddressGetter;
using common_data::ExerciseType;
using common_data::OwnedExerciseCardData;
using common_data::PlainCharacterMasterWrapData;

COMPONENT(TrainingCardImageUI)
COMPONENT(TrainingCardUI, cardImageUI, trainingName, ownerUI, ownerName, silhouetteImage)

OwnedExerciseCardMinimumData::OwnedExerciseCardMinimumData(const OwnedExerciseCardData& card)
    : exerciseType(card.ExerciseType()), rarity(card.MasterData().Rarity()), ownerMId(card.OwnerMId()) {}

// Without a row in the tables the rarity stays 0. The picture is then looked for with rarity 0 and
// after that the plain one is taken, without a try at rarity 3.
OwnedExerciseCardMinimumData::OwnedExerciseCardMinimumData(const networking::TrainingCard& card)
    : exerciseType(static_cast<ExerciseType>(card.practiceType)), ownerMId(card.mCharaId) {
    if (auto row = Tables().TrainingCardMaster().FindData(card.mTrainingCardId)) rarity = row->rarity;
}

// Tries one picture after another and stops at the first that loads. Rarity 5 tries 5, then 3,
// then the plain picture; rarity 3 goes straight from 3 to the plain one. The result is false only
// if the plain one fails too.
Task<bool> TrainingCardImageUI::SetDataAsync(OwnedExerciseCardMinimumData data, CancellationToken token) {
    constexpr int64_t UsualRarity = 3;
    auto load = [&](ExerciseType type, int64_t rarity) {
        return LoadAddressableAssetAndSetAsync(
            AddressableAddressGetter::GetTrainingCardImageSpriteAddress(type, rarity), token);
    };
    if (co_await load(data.exerciseType, data.rarity)) co_return true;
    if (data.rarity > 0 && data.rarity != UsualRarity && co_await load(data.exerciseType, UsualRarity)) co_return true;
    co_return co_await load(ExerciseType::Random, -1);
}

Task<> TrainingCardUI::SetDataAsync(OwnedExerciseCardMinimumData data, bool isSimple) {
    // This comes first so that a late picture of the previous card can't replace the new one. The
    // new token also ends when the view is destroyed.
    CancellationToken run = binding.Renew(DestroyToken());
    bool hasOwner = PlainCharacterMasterWrapData::CanWrap(data.ownerMId);
    // Kept for SetCardObjectShowHide, which must not show names that were left out here.
    hasNames = !isSimple;
    trainingName->Owner().Parent()->SetActive(hasNames);
    trainingName->SetPlainText(Texts().Training().GetExerciseName(data.exerciseType));
    ownerName->Owner().Parent()->SetActive(hasNames && hasOwner);
    ownerName->SetPlainText("");
    // This switches the image, while ChangeSilhouetteImage switches its object. The silhouette is
    // visible only if both are on.
    silhouetteImage->SetEnabled(!hasOwner);
    ownerUI->Owner().Parent()->SetActive(hasOwner);

    Task<bool> picture = cardImageUI->SetDataAsync(data, run);
    // Stays empty without an owner, and so it is awaited only under the same condition.
    Task<bool> face;
    if (hasOwner) {
        PlainCharacterMasterWrapData owner(data.ownerMId);
        ownerName->SetPlainText(owner.Name());
        face = ownerUI->SetDataAsync(owner.ImageId(), run);
    }
    try {
        co_await picture;
        if (hasOwner) co_await face;
    } catch (const CancelledError&) {
        // The view shows another card by now, so this isn't an error.
        DestroyToken().ThrowIfCancelled();
    }
}

void TrainingCardUI::SetHighlight(int64_t value) {
    // Stored before it is sent, so that whoever subscribes during the event already gets the new
    // value.
    highlight = value;
    highlightChanged.Send(value);
}

void TrainingCardUI::SetBadge(bool isOn) {
    hasBadge = isOn;
    badgeChanged.Send(isOn);
}

Stream<int64_t> TrainingCardUI::OnHighlight() const {
    return highlightChanged.WithCurrent(*this, [](const TrainingCardUI& card) { return card.highlight; });
}

Stream<bool> TrainingCardUI::OnBadge() const {
    return badgeChanged.WithCurrent(*this, [](const TrainingCardUI& card) { return card.hasBadge; });
}

void TrainingCardUI::SetCardObjectShowHide(bool isShow) {
    // The picture only becomes transparent and its object stays active.
    cardImageUI->targetImage->SetAlpha(isShow ? 1 : 0);
    trainingName->Owner().Parent()->SetActive(isShow && hasNames);
}

void TrainingCardUI::ChangeSilhouetteImage(Ref<Sprite> silhouette) {
    silhouetteImage->Owner().SetActive(bool(silhouette));
    silhouetteImage->SetSprite(std::move(silhouette));
}

}  // namespace engine_core::common_ui
