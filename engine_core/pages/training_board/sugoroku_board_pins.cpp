/*
 * Shows what lies on a space, with one class for each kind of content. SetDataAsync in the base
 * class stores the piece and hands it to the ShowAsync of the kind, which loads pictures or
 * switches objects on and off. Icon pins share one ShowAsync and differ only in the addresses and
 * effect numbers that their overrides return. Floating pins also work in each frame, because two
 * of them on one space fade in turn. Covering and brightness are handled in the base class and
 * work for every kind.
 */
#include "engine_core/pages/training_board/sugoroku_board_pins.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/addressable_utility.h"
#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/skills/battle_skill_data.h"
#include "engine_core/common_data/training/board_event_data.h"
#include "engine_core/common_data/training/board_item_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/common_data/training/training_dice_data.h"
#include "engine_core/pages/training/training_selected_skill_notice.h"
#include "engine_core/pages/training_board/board_sprites.h"
#include "platform/loop/frame_loop.h"
#include "platform/tasks/combine.h"

namespace engine_core::pages {

COMPONENT(SugorokuBoardPinRendererBase, cover)
COMPONENT(SugorokuBoardCardPinRenderer, cardRenderer, cardOwnerIconRenderer, exerciseNameTextRenderer,
          cardOwnerNameTextRenderer, handUpgradeEffects)
COMPONENT(SugorokuBoardIconPinRenderer, iconRenderer, floorRenderer, effects)
COMPONENT(SugorokuBoardItemPinRenderer)
COMPONENT(SugorokuBoardDicePinRenderer)
COMPONENT(SugorokuBoardEventPinRenderer)
COMPONENT(SugorokuBoardExercisePiecePinRenderer, icon, checkPoint)
COMPONENT(SugorokuBoardFloatingPinRenderer, noneItemPinPosition, existItemPinPosition, fadeSeconds, waitSeconds,
          iconParent, iconRenderer)
COMPONENT(SugorokuBoardBonusRewardPinRenderer)
COMPONENT(SugorokuBoardSelectedSkillPinRenderer)

using addressables::AddressableAddressGetter;
using addressables::BoardEventPicture;
using common_data::SugorokuBoardRouteDirection;

namespace {

constexpr Color Rare = {1, 235 / 255.0f, 4 / 255.0f, 1};

// Not every rarity needs a picture of its own: if there is none at the address, the picture of
// rarity 1 for the same exercise is used. That one isn't checked.
Task<std::string> CardAddress(common_data::ExerciseType exercise, int64_t rarity, CancellationToken token) {
    std::string address = AddressableAddressGetter::GetTrainingBoardCardSpriteAddress(exercise, rarity);
    bool exists = co_await addressables::AddressableUtility::ExistsAssetAsync(address, token);
    co_return exists ? address : AddressableAddressGetter::GetTrainingBoardCardSpriteAddress(exercise, 1);
}

BoardEventPicture PictureOf(const common_data::TrainingBoardEventMasterWrapData& event) {
    BoardEventPicture picture = {
        .effectType = event.EffectType(), .imageId = event.ImageId(), .rarity = event.Rarity()};
    // An event with a status is drawn as that status, so its image and rarity replace those of the
    // event. The bonus is asked for only if the category is one of the status types.
    if (auto status = event.Status()) {
        picture.statusEffectType = status->EffectType();
        picture.imageId = status->ImageId();
        picture.rarity = status->Rarity();
        if (ContainsStatusType(event.Category())) picture.statusBonus = status->StatusBonus(event.Category()).Values();
    }
    return picture;
}

void Show(TextRenderer& renderer, std::string text, bool isRare) {
    renderer.SetText(std::move(text));
    // The look is copied, changed and set again, so only the color differs. White is set
    // explicitly because the pin may have shown a rare card before.
    TextLook look = renderer.Body().Look();
    look.color = isRare ? Rare : colors::White;
    renderer.Body().SetLook(look);
}

}  // namespace

Task<> SugorokuBoardPinRendererBase::SetDataAsync(Ref<const Piece> piece, Marks marks, CancellationToken token) {
    // Stored before the pictures are loaded, so CurrentPieceData already returns the new piece
    // while ShowAsync is still waiting.
    currentPieceData = piece;
    co_await ShowAsync(*piece, marks, std::move(token));
}

void SugorokuBoardPinRendererBase::SetBrightness(float brightness) const {
    for (const Ref<Renderer>& renderer : Owner().GetAllInChildren<Renderer>(true)) {
        // The alpha is kept because it belongs to others: the cover and the floating pins use it
        // for fading.
        renderer->color = Color(brightness, brightness, brightness, renderer->color.a);
    }
}

void SugorokuBoardPinRendererBase::SetCovered(bool isCovered) const {
    if (!cover) return;
    cover->color.a = isCovered ? 1 : 0;
    // ExchangeAsync moves the cover and changes its alpha, so all three values are set here. This
    // makes the result the same whether or not an exchange ran before.
    cover->GetTransform().SetLocalPosition({});
    cover->Owner().SetActive(isCovered);
}

// The cover falls onto the pin from above, and is lifted to remove it.
Task<> SugorokuBoardPinRendererBase::ExchangeAsync(bool isCovered, float seconds, CancellationToken token) {
    if (!cover) co_return;
    constexpr float height = 0.9f;
    cover->Owner().SetActive(true);
    for (float passed = 0; passed < seconds; passed += static_cast<float>(Clock::DeltaTime())) {
        // `lifted` goes from 1 to 0 when covering and from 0 to 1 when uncovering. Its square
        // makes the cover fastest at the top: halfway, it is half transparent but only 0.9 * 0.25
        // = 0.225 above the pin.
        float share = passed / seconds, lifted = isCovered ? 1 - share : share;
        cover->color.a = 1 - lifted;
        cover->GetTransform().SetLocalPosition({0, height * lifted * lifted});
        co_await NextFrame(token);
    }
    // The loop ends before the share reaches 1, so the exact final state is set here. With 0
    // seconds the loop is skipped, nothing is divided by zero, and the change happens at once.
    SetCovered(isCovered);
}

Task<> SugorokuBoardCardPinRenderer::ShowAsync(const Piece& piece, Marks marks, CancellationToken token) {
    // These values are for a space that doesn't look like a single card: a general picture, no
    // owner and no names. A single card replaces them below. If its owner can't be created, only
    // the owner's picture and name stay empty.
    std::string cardAddress = AddressableAddressGetter::GetSelectCardBoardEventSpriteAddress(), ownerAddress;
    std::string exerciseName, ownerName;
    bool isRare = false;
    if (piece.LooksAsSingleBoardCard()) {
        const common_data::OwnedExerciseCardData& card = *piece.boardCardDataList.First();
        cardAddress = co_await CardAddress(card.ExerciseType(), card.MasterData().Rarity(), token);
        exerciseName = card.ExerciseName();
        isRare = card.MasterData().IsHighRarity();
        if (auto owner = common_data::PlainCharacterMasterWrapData::TryCreate(card.OwnerMId())) {
            ownerAddress = AddressableAddressGetter::GetCharacterBoardCardMainSpriteAddress(owner->ImageId());
            ownerName = owner->ShortName();
        }
    }
    co_await WhenAll(LoadAndShowBoardSpriteAsync(*cardRenderer, cardAddress, token),
                     LoadAndShowBoardSpriteAsync(*cardOwnerIconRenderer, ownerAddress, token));
    Show(*exerciseNameTextRenderer, exerciseName, isRare);
    Show(*cardOwnerNameTextRenderer, ownerName, isRare);
    for (int64_t i = 0; i < handUpgradeEffects.Count(); ++i) {
        // Level 0 lights nothing, and level n lights the glow at index n - 1. For example, level 2
        // lights index 1 and turns the others off.
        handUpgradeEffects[i]->SetActive(static_cast<int64_t>(marks.upgrade) == i + 1);
    }
}

Task<> SugorokuBoardIconPinRenderer::ShowAsync(const Piece& piece, Marks marks, CancellationToken token) {
    // The list begins with level 2, so an effect number of 3 lights index 1. Numbers 0 and 1 light
    // nothing, and neither does a number beyond the list.
    constexpr int64_t first = 2;
    for (int64_t i = 0; i < effects.Count(); ++i) effects[i]->SetActive(EffectNumber(piece) == i + first);
    Task<> icon = LoadAndShowBoardSpriteAsync(*iconRenderer, IconAddress(piece, marks), token);
    if (floorRenderer) co_await LoadAndShowBoardSpriteAsync(*floorRenderer, FloorAddress(piece), token);
    // The icon is awaited last, so the method doesn't end before both pictures are done, even if
    // the pin has no floor.
    co_await icon;
}

std::string SugorokuBoardItemPinRenderer::IconAddress(const Piece& piece, const Marks&) const {
    return AddressableAddressGetter::GetTrainingBoardPieceItemIconSpriteAddress(piece.boardItemData->Rarity());
}

int64_t SugorokuBoardItemPinRenderer::EffectNumber(const Piece& piece) const {
    return piece.boardItemData->Row().effectNumber;
}

std::string SugorokuBoardDicePinRenderer::IconAddress(const Piece& piece, const Marks& marks) const {
    // The rarity comes from the marks and not from the piece, so a die can change its look while
    // its data stays the same.
    return AddressableAddressGetter::GetTrainingBoardDiceIconSpriteAddress(
        piece.boardDiceData->DiceType(), marks.isRareDie
                                             ? Optional<int64_t>(common_data::TrainingDiceMasterWrapData::HighRarityId)
                                             : Optional<int64_t>());
}

std::string SugorokuBoardEventPinRenderer::IconAddress(const Piece& piece, const Marks&) const {
    return AddressableAddressGetter::GetTrainingBoardEventIconSpriteAddress(PictureOf(*piece.boardEventData));
}

std::string SugorokuBoardEventPinRenderer::FloorAddress(const Piece& piece) const {
    return AddressableAddressGetter::GetTrainingBoardEventPieceFloorWorldSpriteAddress(
        PictureOf(*piece.boardEventData));
}

int64_t SugorokuBoardEventPinRenderer::EffectNumber(const Piece& piece) const {
    return piece.boardEventData->EffectNumber();
}

Task<> SugorokuBoardExercisePiecePinRenderer::ShowAsync(const Piece& piece, Marks marks, CancellationToken) {
    using enum common_data::ExercisePieceTriggerType;
    // StoppedOrPassed sets both flags, so such a space shows the icon and the gate together.
    bool isStop = piece.exerciseTrigger == Stopped || piece.exerciseTrigger == StoppedOrPassed;
    bool isPassed = piece.exerciseTrigger == Passed || piece.exerciseTrigger == StoppedOrPassed;
    icon->SetActive(isStop);
    checkPoint->SetActive(isPassed && !piece.nextSteps.IsEmpty());
    // At the end of the road there is nothing to pass through, so the gate stays hidden. Returning
    // here also keeps First() from being called on an empty list.
    if (piece.nextSteps.IsEmpty()) co_return;
    // The place for a character who passes the pin: in front of it. Columns lead down to the right, and rows down to
    // the left.
    SugorokuBoardRouteDirection onward = piece.nextSteps.First().direction;
    // With a check point, the direction of arrival decides how the gate stands, and the onward
    // direction is used only if no arrival is known. At a bend the two can differ.
    SugorokuBoardRouteDirection direction = piece.ExistsCheckPoint() ? piece.arrival.ValueOr(onward) : onward;
    // Opposite directions lie on the same diagonal, so they share one look: Up and Down mirror the
    // gate, Left and Right don't.
    bool isAlongRow = direction == SugorokuBoardRouteDirection::Up || direction == SugorokuBoardRouteDirection::Down;
    checkPoint->GetTransform().SetLocalScale({isAlongRow ? -1.0f : 1.0f, 1, 1});
}

Task<> SugorokuBoardFloatingPinRenderer::ShowAsync(const Piece& piece, Marks marks, CancellationToken) {
    // Other contents have pins of their own on the space, so the floating pin moves higher to
    // clear them, by default from 1.3 to 1.6. The other floating pin isn't counted, as the two
    // share one height by turns.
    bool isAlone = !piece.ExistsBoardItem() && !piece.ExistsAnyBoardCards() && !piece.ExistsBoardDice() &&
                   !piece.ExistsBoardEvent() && !piece.ExistsBoardExercisePiece();
    iconParent->SetLocalPosition({0, isAlone ? noneItemPinPosition : existItemPinPosition});
    takesTurns = piece.ExistsBonusRewardItem() && SugorokuBoardSelectedSkillPinRenderer::HasSelectedSkill(piece);
    // An earlier piece may have left the icon half faded, and OnUpdate no longer touches it once
    // the turns end.
    if (!takesTurns) iconRenderer->color.a = 1;
    co_return;
}

// If there are two pins on a space, they take turns. Both use the same clock, so they don't have to know each other.
void SugorokuBoardFloatingPinRenderer::OnUpdate() {
    if (!takesTurns) return;
    // With the default times a turn lasts 1 + 2 = 3 seconds and the cycle 6. The second pin runs 3
    // seconds ahead, so one fades in while the other fades out. At 3.5 seconds both have an alpha
    // of 0.5; from 4 to 6 the first is invisible. This fits only if both pins have the same times.
    double turn = fadeSeconds + waitSeconds, at = std::fmod(Clock::Time() + (IsFirst() ? 0 : turn), 2 * turn);
    float shown = at < turn ? static_cast<float>(at) / fadeSeconds : 1 - static_cast<float>(at - turn) / fadeSeconds;
    iconRenderer->color.a = std::clamp(shown, 0.0f, 1.0f);
}

bool SugorokuBoardSelectedSkillPinRenderer::HasSelectedSkill(const Piece& piece) {
    // The first test must come first: it ensures that there is a card to take from the list. A
    // space that doesn't look like a single card never counts.
    return piece.LooksAsSingleBoardCard() && piece.boardCardDataList.First()->RewardSkills().Any(IsWanted);
}

}  // namespace engine_core::pages
