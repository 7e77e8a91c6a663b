/*
 * Puts a character on the battle stage with his name plate and speech balloon. CastAsync gives the
 * figure a role, or clears it, and must have loaded a skeleton before Act has an effect. SayAsync
 * plays a voice line and shows the balloon meanwhile. PlaceLabels fits plate and balloon into the
 * picture, starting each time from the places saved in OnCreated. PartNames moves two plates apart
 * and belongs after PlaceLabels, which puts them back. PrepareAsync loads the figures of both
 * decks in advance.
 */
#include "engine_core/pages/battle/stage/battle_figure.h"

#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/addressables/tessaro_addressable_manager.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/localizations/language_dictionary_master_manager.h"
#include "engine_core/master_data/characters/voices.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "platform/objects/component_class.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;
using in_games::PlayerPosition;
using in_games::TeamSide;

COMPONENT(BattleFigure, body, labels, plate, nameText, head, arrow, balloon, lineText)

namespace {

Task<Ref<SkeletonData>> LoadFigure(int64_t mCharaId, TeamSide side, PlayerPosition position, bool isMirrored,
                                   CancellationToken token) {
    // The comparison serves as an index: 0 is the uniform of a field player, 1 the goalkeeper's.
    const auto& uniforms = BattleDataMediator::Instance().GetBattlePlayer(side)->uniformIds;
    addressables::BattleFigureLook look{
        .mCharaId = mCharaId, .uniformMId = uniforms[position == PlayerPosition::GK], .isMirrored = isMirrored};
    return addressables::TessaroAddressableManager::Instance().LoadAssetAsync<SkeletonData>(
        addressables::AddressableAddressGetter::GetBattleFigureAddress(look), std::move(token));
}

}  // namespace

void BattleFigure::OnCreated() {
    // PlaceLabels returns to these values before it corrects a position. Otherwise its corrections
    // would add up from call to call.
    usualPlace = balloon->Rectangle().AnchoredPosition();
    usualPlaceOfName = plate->Rectangle().AnchoredPosition();
    height = head->AnchoredPosition().y;
}

Task<> BattleFigure::CastAsync(Optional<Role> role, CancellationToken token) {
    // Ends a line of the previous role first, so that it doesn't go on under the new character.
    speech.Cancel();
    balloon->Owner().SetActive(false);
    characterId = role ? role->character.CharaId : 0;
    Ref<SkeletonData> skeleton;
    if (role) {
        // The scene can mirror the figure. A mirrored shirt makes up for that, so that its letters stay readable.
        bool isMirrored = role->looksLeft != role->isOnMirroredStage;
        const in_games::BattleDigestCharacterData& character = role->character;
        skeleton = co_await LoadFigure(character.MCharaId, character.Side, character.Position, isMirrored, token);
    }
    // Without a role or a skeleton, body and labels are hidden and the rest is skipped.
    body->Owner().SetActive(bool(skeleton));
    labels->SetActive(bool(skeleton));
    if (!skeleton) co_return;
    body->SetData(skeleton);
    body->Initialize();
    // Read from y, because x may still be negative from an earlier role that looked left.
    float size = body->GetTransform().LocalScale().y;
    body->GetTransform().SetLocalScale({role->looksLeft ? -size : size, size, 1});

    auto model = BattleDataMediator::Instance().GetBattleCharacter(characterId);
    nameText->SetPlainText(model ? model->GetShortName() : "");
    bool isOfPlayer = role->character.Side == BattleDataMediator::Instance().playerSide;
    plate->SetStyle(isOfPlayer ? "ally-plate" : "enemy-plate");
    balloon->SetStyle(isOfPlayer ? "balloon" : "enemy-balloon");
    // Flips the labels back on a mirrored stage, so that the text can be read.
    labels->GetTransform().SetLocalScale({role->isOnMirroredStage ? -1.0f : 1.0f, 1, 1});
    arrow->SetActive(characterId == BattleUIMediator::Instance().traineeId);
    Act("battle_idle_01", true);
}

Task<> BattleFigure::SayAsync(VoiceLine line, CancellationToken token) {
    // Renewing replaces the run of an earlier line, and CastAsync can cancel this one through
    // `speech`.
    CancellationToken run = speech.Renew(token);
    lineText->SetPlainText(localizations::LanguageDictionaryMasterManager::Instance().GetValueOrDefault(line->message));
    // Switching it off and on activates a balloon anew that is still open from the last line.
    balloon->Owner().SetActive(false);
    balloon->Owner().SetActive(true);
    co_await Conductor().Speak(
        sounds::VoiceManager::Instance()->PlayVoiceByVoiceMasterAsync(*line, run),
        [this] { balloon->Owner().SetActive(false); }, run);
}

void BattleFigure::PlaceLabels(const RectTransform& stage, std::vector<Rect>& balloons) {
    const Rect picture = stage.WorldRect();
    const float scale = stage.ResultingScale().y;
    // Name and words stay upright when the character is thrown through the air.
    Transform& all = labels->GetTransform();
    all.SetLocalEulerAngles({0, 0, -GetTransform().LocalEulerAngles().z});
    // Gives the labels the scale of the stage however large the figure is. At a stage scale of 1
    // and a figure scale of 0.5 the size is 2, and dividing the height by it keeps the head's
    // place on the figure. The sign of x is kept, as it holds the mirroring from CastAsync.
    float size = scale / GetTransform().ResultingScale().y;
    all.SetLocalScale({std::copysign(size, all.LocalScale().x), size, 1});
    head->SetAnchoredPosition({0, height / size});
    RectTransform& name = plate->Rectangle();
    name.SetAnchoredPosition(usualPlaceOfName);
    Vector3 below = name.Position();
    // Keeps the plate above the lower edge. With the edge at 0, a height of 40 and a scale of 1,
    // its y is at least 20.
    name.SetPosition({below.x, std::max(below.y, picture.y + name.Size().y * scale / 2), below.z});
    if (!balloon->Owner().IsActiveSelf()) return;
    constexpr float Margin = 12;
    RectTransform& place = balloon->Rectangle();
    place.SetAnchoredPosition(usualPlace);
    // The size without the movement in which the balloon pops up.
    Vector2 room = place.Size() * scale;
    Vector2 middle = place.Position().Xy();
    // How far the balloon's middle may be from the picture's. A picture 1000 wide and a balloon
    // 300 wide at scale 1 give 500 - 150 - 12 = 338. A balloon that is too wide gets 0 and is
    // centered, which also keeps the limits of the clamp in order.
    float reach = std::max(picture.width / 2 - room.x / 2 - Margin * scale, 0.0f);
    middle.x = std::clamp(middle.x, picture.Center().x - reach, picture.Center().x + reach);
    Rect area{middle.x - room.x / 2, middle.y - room.y / 2, room.x, room.y};
    // The list has the balloons placed earlier, and this one moves up onto any it overlaps. Its
    // own area is added at the end, so the order of the calls decides who gives way.
    for (const Rect& other : balloons) {
        if (area.Overlaps(other)) area.y = other.YMax();
    }
    place.SetPosition({area.Center().x, area.Center().y, place.Position().z});
    balloons.push_back(area);
}

void BattleFigure::PartNames(BattleFigure& one, BattleFigure& other) {
    constexpr float SpaceForBall = 70;
    if (!one.labels->IsActiveInHierarchy() || !other.labels->IsActiveInHierarchy()) return;
    RectTransform &left = one.plate->Rectangle(), &right = other.plate->Rectangle();
    Vector2 way = (right.Position() - left.Position()).Xy();
    float scale = one.labels->GetTransform().ResultingScale().y;
    // With a plate 160 wide at scale 1 the names need a distance of 230. If they are 200 apart, 30
    // are missing and each moves by 15. Plates further apart in height than one plate stay put.
    float missing = (left.Size().x + SpaceForBall) * scale - std::abs(way.x);
    if (missing <= 0 || std::abs(way.y) > left.Size().y * scale) return;
    // Takes the direction from the actual positions, so `one` may also stand on the right.
    Vector3 step{std::copysign(missing / 2, way.x), 0, 0};
    left.SetPosition(left.Position() - step);
    right.SetPosition(right.Position() + step);
}

void BattleFigure::Act(const std::string& animation, bool loops) {
    // There are no tracks until a skeleton is set up, and the call is then ignored.
    if (!body->Tracks()) return;
    body->Tracks()->Set(0, animation, loops);
    // Set on every call, so that the laughing face goes away with the next animation.
    body->GetSkeleton()->SetAttachment("Head", animation == "cheer_01" ? "laughing" : "head");
}

Task<> BattleFigure::PrepareAsync(CancellationToken token) {
    std::vector<Task<Ref<SkeletonData>>> loads;
    for (const auto& deck : BattleDataMediator::Instance().decks) {
        for (const auto& character : deck) {
            // Loads the figures for attacks, which mirror the enemy's.
            bool isMirrored = character->side != BattleDataMediator::Instance().playerSide;
            loads.push_back(LoadFigure(character->mCharaId, character->side, character->position, isMirrored, token));
        }
    }
    // Waits only after all loads have been requested, so that they needn't follow one another.
    for (auto& load : loads) co_await load;
}

}  // namespace engine_core::pages
