/*
 * Plays one digest of a match at a time, either as an animated scene or as the show of an ability.
 * PlayAsync stores the digest and opens a scene with the conductor. PlayScene then completes the
 * digest, casts the figures, fetches their lines, and runs the animator state for the moment.
 * Speak, Comment, Tell and CutIn use up the scene's lines through two shared counters, so these
 * must be reset before the moves begin. Each frame, the speed of the moves is set first, and the
 * background, the ball's shadow and the labels are placed later.
 */
#include "engine_core/pages/battle/stage/battle_stage.h"

#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_data/users/user_tutorial_status_data.h"
#include "engine_core/in_games/battle/battle_data_mediator.h"
#include "engine_core/in_games/battle/rules/battle_game_logic.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/decks/deck_extras.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/navigation/places.h"
#include "engine_core/pages/battle/battle_ui_mediator.h"
#include "engine_core/pages/battle/stage/in_game_battle_header_ui.h"
#include "engine_core/pages/battle/stage/in_game_skill_effect_object.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"
#include "platform/objects/component_class.h"
#include "platform/objects/methods.h"
#include "platform/tasks/waits.h"

namespace engine_core::pages {

using in_games::BattleDataMediator;
using in_games::BattleDigestLog;
using in_games::DigestType;
using in_games::TeamSide;

COMPONENT(BattleStage, world, main, second, third, fourth, ball, ballShadow, stands, crowd, boards, pitch, banner,
          bannerText, goalEffect, activateAbilityUI, skillCutInEffect, secondBallRoot, commentaryUI)
METHODS(BattleStage, Do, Keep, Sound, Speak, SpeakFirst, Comment, Tell, CutIn, Cheer)

namespace {

// The scene for each kind of moment. A moment on the left and the same one on the right share a scene.
constexpr std::pair<DigestType, const char*> Scenes[] = {
    {DigestType::KickOffL, "KickOff"},
    {DigestType::KickOffR, "KickOff"},
    {DigestType::DribbleL, "Dribble"},
    {DigestType::DribbleR, "Dribble"},
    {DigestType::MatchUp, "MatchUp"},
    {DigestType::TechnicMatchUpWinL, "TechniqueWin"},
    {DigestType::TechnicMatchUpWinR, "TechniqueWin"},
    {DigestType::TechnicMatchUpLoseL, "TechniqueLose"},
    {DigestType::TechnicMatchUpLoseR, "TechniqueLose"},
    {DigestType::PhysicalMatchUpWinL, "PhysicalWin"},
    {DigestType::PhysicalMatchUpWinR, "PhysicalWin"},
    {DigestType::PhysicalMatchUpLoseL, "PhysicalLose"},
    {DigestType::PhysicalMatchUpLoseR, "PhysicalLose"},
    {DigestType::PhysicalMatchUpWinBlowAwayL, "BlowAwayWin"},
    {DigestType::PhysicalMatchUpWinBlowAwayR, "BlowAwayWin"},
    {DigestType::PhysicalMatchUpLoseBlowAwayL, "BlowAwayLose"},
    {DigestType::PhysicalMatchUpLoseBlowAwayR, "BlowAwayLose"},
    {DigestType::SpeedMatchUpWinL, "SpeedWin"},
    {DigestType::SpeedMatchUpWinR, "SpeedWin"},
    {DigestType::SpeedMatchUpLoseL, "SpeedLose"},
    {DigestType::SpeedMatchUpLoseR, "SpeedLose"},
    {DigestType::CrossL, "Cross"},
    {DigestType::CrossR, "Cross"},
    {DigestType::PassFailed, "Pass"},
    {DigestType::PassSuccess, "PassReceived"},
    {DigestType::PassCutBlock, "PassBlocked"},
    {DigestType::PassCutCatch, "PassCaught"},
    {DigestType::LongFeed, "LongFeed"},
    {DigestType::Shoot, "Shoot"},
    {DigestType::ShootBlockL, "ShotBlocked"},
    {DigestType::ShootBlockR, "ShotBlocked"},
    {DigestType::ShootBlockTouchL, "ShotTouched"},
    {DigestType::ShootBlockTouchR, "ShotTouched"},
    {DigestType::ShootBlockNotReachL, "ShotNotReached"},
    {DigestType::ShootBlockNotReachR, "ShotNotReached"},
    {DigestType::ShootBlockBlowAwayL, "ShotBlowsAway"},
    {DigestType::ShootBlockBlowAwayR, "ShotBlowsAway"},
    {DigestType::ShootResultSuccessL, "ShotIn"},
    {DigestType::ShootResultSuccessR, "ShotIn"},
    {DigestType::ShootResultSuccessBreakL, "ShotBreaksNet"},
    {DigestType::ShootResultSuccessBreakR, "ShotBreaksNet"},
    {DigestType::ShootResultPunchL, "ShotPunched"},
    {DigestType::ShootResultPunchR, "ShotPunched"},
    {DigestType::ShootResultPostL, "ShotOnPost"},
    {DigestType::ShootResultPostR, "ShotOnPost"},
    {DigestType::ShootResultCatchL, "ShotCaught"},
    {DigestType::ShootResultCatchR, "ShotCaught"},
    {DigestType::Goal, "Goal"},
    {DigestType::Goal_GameSet, "FullTime"},
    {DigestType::SecondBall2, "LooseBall"},
    {DigestType::SecondBall3, "LooseBall"},
    {DigestType::SecondBall4, "LooseBall"},
    {DigestType::OutBall, "BallOut"},
    {DigestType::ThrowIn, "ThrowIn"},
    {DigestType::ThrowInKeeper, "KeeperThrow"},
    {DigestType::LongFeedKeeper, "KeeperKick"},
    {DigestType::TimeUp, "FullTime"},
};
// A new kind of moment stops the build here until it gets a row. Only the number of rows is
// compared, not which types they name.
static_assert(std::size(Scenes) == size_t(DigestType::Max) - 2, "All but None and Special have one");

// The name must match a state of the animator, or PlayAsync skips the moment. A type without a row
// gives an empty name. Special doesn't need one, because it is played by PlayAbility.
const char* SceneOf(DigestType type) {
    auto found = std::ranges::find(Scenes, type, &std::pair<DigestType, const char*>::first);
    return found == std::end(Scenes) ? "" : found->second;
}

// In these scenes the main character belongs to the defense.
bool IsOfDefence(DigestType type) {
    // Relies on the order of DigestType: the kinds of blocked shots must stay together between
    // these two, with nothing else among them.
    return type == DigestType::PassCutBlock || type == DigestType::PassCutCatch ||
           (type >= DigestType::ShootBlockL && type <= DigestType::ShootBlockBlowAwayR);
}

// Duels in the enemy's attack are left out: their outcome has a scene of its own. In the tutorial the player sees all
// of them.
bool IsLeftOut(const BattleDigestLog& digest) {
    // A duel with an ability of the offence is still shown, as is one without a main character.
    return !common_data::IsInTutorial() && digest.Type == DigestType::MatchUp && digest.OffenceAbilityId < 1 &&
           digest.MainCharacterData && digest.MainCharacterData->Side == BattleDataMediator::Instance().enemySide;
}

// Crosses, shots, and how these end.
bool IsAtGoal(DigestType type) {
    // Another range over the order of DigestType. A kind inserted between these two would also
    // come under the rule for shots in FindPlace.
    return type == DigestType::CrossL || type == DigestType::CrossR ||
           (type >= DigestType::Shoot && type <= DigestType::ShootResultCatchR);
}

// The goals of the whole match, also if each half is a battle of its own.
int32_t GoalsOf(TeamSide side) {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    return data.ToDisplayScore(side, data.GetScore(side));
}

// For example "Half-time  2 - 1".
std::string WithScore(const std::string& words) {
    // The player's goals come first, whichever side he plays on, so "2 - 1" means that he leads.
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const auto& formats = Texts().ParamUnitAndFormat();
    return words + "  " + Format(formats.IngameSegmentScoreFormat(), GoalsOf(data.playerSide), GoalsOf(data.enemySide));
}

// The captain of the team that leads; null if nobody does.
in_games::BattleCharacterRef LeadingCaptain() {
    // With 1 goal on the left and 3 on the right the lead is -2, which selects the team on the
    // right.
    int32_t lead = GoalsOf(TeamSide::Left) - GoalsOf(TeamSide::Right);
    if (lead == 0) return {};
    const auto& team = BattleDataMediator::Instance().GetTeamDeck(lead > 0 ? TeamSide::Left : TeamSide::Right);
    const auto* captain = team.Find([](const auto& each) { return each->isAceCharacter; });
    // The result is also null if the leading team has no ace character.
    return captain ? *captain : nullptr;
}

// The players who run for a loose ball, or fight for it because one of them wants to get through. The winner comes
// first.
SecondBallRoot::Cast ContendersOf(const BattleDigestLog& digest) {
    bool isLooseBall = digest.Type >= DigestType::SecondBall2 && digest.Type <= DigestType::SecondBall4;
    bool isThrough = digest.Type == DigestType::MatchUp && digest.ActionType == in_games::MatchUpActionType::Through &&
                     digest.MatchUpResult != in_games::MatchUpResult::None;
    SecondBallRoot::Cast cast = digest.OtherCharacterDataList;
    if (!digest.MainCharacterData || cast.IsEmpty() || (!isLooseBall && !isThrough)) return {};
    // For a loose ball the main character counts as the winner. In a duel the result decides.
    bool isWon = isLooseBall || digest.MatchUpResult == in_games::MatchUpResult::Success;
    constexpr size_t MostOthers = 3;
    // With the main character added below, at most four take part.
    if (cast.size() > MostOthers) cast.resize(MostOthers);
    // With main character M and others A and B, a win gives M, A, B and a loss gives A, M, B.
    // Place 1 exists because an empty list has already returned.
    cast.Insert(isWon ? 0 : 1, *digest.MainCharacterData);
    return cast;
}

// The farthest place from the middle of the pitch at which a scene still has the goal beside it.
constexpr float GoalInSight = 1750;

// Usually the side of the main character, which may differ from the digest's OffenceSide, for
// example when a keeper has the ball after a save. In scenes of the defence, or without a main
// character, OffenceSide is used.
TeamSide AttackingSide(const BattleDigestLog& digest) {
    return digest.MainCharacterData && !IsOfDefence(digest.Type) ? digest.MainCharacterData->Side : digest.OffenceSide;
}

}  // namespace

// Do and Keep find a figure by these names. The same list is walked for speed, labels and speech,
// so a new figure has to be added here to take part in them.
std::array<std::pair<std::string_view, Link<BattleFigure>>, 4> BattleStage::Figures() const {
    return {{{"Main", main}, {"Second", second}, {"Third", third}, {"Fourth", fourth}}};
}

Task<> BattleStage::PlayAsync(BattleDigestLog newDigest, CancellationToken token) {
    bool isAbility = newDigest.Type == DigestType::Special;
    const char* scene = SceneOf(newDigest.Type);
    // Checked before anything is changed: a skipped moment leaves the digest, the banner and the
    // header as they were.
    if ((!isAbility && !Get<Animator>()->HasState(scene)) || IsLeftOut(newDigest)) co_return;
    digest = std::move(newDigest);
    using Pace = BattleConductor::Pace;
    // Held until the end of this coroutine, so ReachPlace still belongs to the scene.
    ScopedHold playing = Conductor().BeginScene(isAbility ? Pace::OfAbility : Pace::OfMatch, token);
    banner->SetActive(false);
    BattleUIMediator::Instance().headerUI->Owner().SetActive(
        in_games::BattleGameLogic::IsShowingHeaderDigestType(digest.Type));
    co_await (isAbility ? PlayAbility(Conductor().SceneToken()) : PlayScene(scene, Conductor().SceneToken()));
    if (!isAbility) co_await ReachPlace(scene, token);
}

Task<> BattleStage::PlayScene(const char* scene, CancellationToken token) {
    // A match that ends before its time is over ends with a goal, so the scorer celebrates.
    const auto& goals = BattleDataMediator::Instance().scoreLog;
    // The digest itself is changed, and that has to happen before faces, figures and lines are
    // prepared, since all of them read the main character from it.
    if (digest.Type == DigestType::Goal_GameSet && !goals.IsEmpty()) {
        digest.MainCharacterData = goals.Last()->DigestLog->MainCharacterData;
    }
    // The scene of a recorded half only knows who has won that half.
    if (digest.Type == DigestType::TimeUp && BattleDataMediator::Instance().isLastSegment) {
        // On a draw, or at half-time, the digest keeps the main character it came with.
        if (auto captain = LeadingCaptain()) digest.MainCharacterData.Emplace().SetData(*captain);
    }
    PrepareFaces(token);
    co_await CastAsync(token);
    // The scorer's name is hidden here: the goal's effect shows it in large.
    main->plate->Owner().SetActive(digest.Type != DigestType::Goal);
    // The game may have asked the player something while the figures were loading.
    co_await Conductor().UntilAnswered(token);
    // Has to follow the changes to the main character above, or the lines would be looked up for
    // the wrong one.
    lines = BattleLines::Of(digest);
    // Counters left from the scene before would skip the first lines of this one.
    exchangeCount = commentCount = 0;
    FindPlace();
    ShowBanner();
    Task<> moves = PlayMoves(scene, token);
    // Declared outside the condition so that the hold lasts until the scene has finished. Inside,
    // it would end as soon as the effect returns.
    ScopedHold score;
    if (digest.Type == DigestType::Goal) score = co_await goalEffect->PlayAsync(digest, token);
    // Awaited after the goal's effect, so a goal's scene is over only when both have ended.
    co_await moves;
    co_await Conductor().FinishScene();
    banner->SetActive(false);
}

Task<> BattleStage::PlayAbility(CancellationToken token) {
    if (!digest.MainCharacterData) co_return;
    // Refers into the stored digest, so the digest must not be replaced until the ability has been
    // shown.
    const in_games::BattleDigestCharacterData& user = *digest.MainCharacterData;
    const BattleDataMediator& data = BattleDataMediator::Instance();
    ScopedHold alone = abilities.Take();
    PrepareFaces(token);
    // The flag serves as the index: uniformIds[0] is the kit of the field players and
    // uniformIds[1] the keeper's. A kit that isn't in the table gives 0.
    auto imageOfKit = [&](TeamSide side, bool isKeeper) {
        auto kit = Tables().DeckSkinMaster().FindData(data.GetBattlePlayer(side)->uniformIds[isKeeper]);
        return kit ? kit->imageId : 0;
    };
    Ref<InGameSkillEffectObject> film = BattleUIMediator::Instance().skillEffect;
    // Not awaited, so the film can load while the ability's window and the faces are shown. The
    // opponents appear in their field kit, even if the user of the ability is a keeper.
    Detach(film->InitializeMovie(user.MCharaId, imageOfKit(user.Side, user.Position == in_games::PlayerPosition::GK),
                                 imageOfKit(BattleDataMediator::GetOtherSide(user.Side), false), token));

    // The player decides only about an ability of the offence on his own side, and neither in
    // automatic play nor in a replay. In all other cases the window is told that there is nothing
    // to decide.
    bool isHisToDecide =
        digest.OffenceAbilityId > 0 && user.Side == data.playerSide && !data.isAutoSwipe && !data.IsReplayMode();
    co_await Conductor().Show(
        [&](CancellationToken turn) { return activateAbilityUI->OpenAsync(user, !isHisToDecide, std::move(turn)); });
    co_await Conductor().Show([this](CancellationToken turn) { return ShowFaces(std::move(turn)); });
    co_await Conductor().Show([this](CancellationToken turn) { return PlayFilm(std::move(turn)); });
}

Task<> BattleStage::PlayFilm(CancellationToken token) {
    const BattleUIMediator& ui = BattleUIMediator::Instance();
    // If the film reports that it hasn't played, the character's clip takes its place. The main
    // character needs no check here, because PlayAbility returns early without one.
    if (co_await ui.skillEffect->Play(token)) co_return;
    co_await ui.skillClips->PlayAsync(digest.MainCharacterData->MCharaId, 1, token);
}

// Loads the faces before the scene begins, since they appear in the middle of it.
void BattleStage::PrepareFaces(const CancellationToken& token) {
    ImageId actor = digest.MainCharacterData ? digest.MainCharacterData->ImageId : ImageId();
    SecondBallRoot::Cast contenders = ContendersOf(digest);
    // Contenders take precedence: when there are any, the cut-in gets 0 instead of its id, so that
    // a duel doesn't show the faces twice.
    skillCutInEffect->Prepare(contenders.IsEmpty() ? digest.AbilityCutInId : 0, actor, token);
    secondBallRoot->StartSecondBallDigest(contenders, token);
}

void BattleStage::CutIn() {
    // When the scene runs too fast to be followed, the faces are left out. The comment that would
    // have gone with them is still taken, and NextComment shows it as text.
    if (!Conductor().CanBeFollowed()) return Comment();
    // Without this, an empty act would take a turn with the conductor.
    if (!skillCutInEffect->IsPrepared() && !secondBallRoot->IsPrepared()) return;
    Detach(Conductor().Show([this](CancellationToken turn) { return ShowFaces(std::move(turn)); }));
}

Task<> BattleStage::ShowFaces(CancellationToken token) {
    if (skillCutInEffect->IsPrepared()) co_await skillCutInEffect->PlayAsync(token);
    // The comment is taken only when the contenders appear, so a cut-in leaves it for a later
    // call. It may be empty if none is left.
    if (secondBallRoot->IsPrepared()) co_await secondBallRoot->PlaySecondBallDigest(NextComment(), token);
}

Task<> BattleStage::PlayMoves(const char* scene, CancellationToken token) {
    Ref<Animator> animator = Get<Animator>();
    animator->Play(scene);
    // The state's time reaches 1 when it has run through once. A scene therefore lasts as long as
    // its animation at the speed set in OnUpdate.
    co_await WaitUntil([&] { return animator->CurrentState().normalizedTime >= 1; }, token);
}

// Animator and skeletons get the same speed. Otherwise the figures' own animations would drift
// apart from the moves of the scene.
void BattleStage::OnUpdate() {
    float speed = Conductor().SpeedOfMoves();
    Get<Animator>()->speed = speed;
    for (const auto& [name, figure] : Figures()) figure->body->timeScale = speed;
}

// A replay has its own first scene.
void BattleStage::OnEnabled() {
    // FindPlace compares a shot with the scene before it. This is the lowest possible place, so it
    // can't hold back the first shot, as one left from an earlier match could.
    placeOnPitch = -GoalInSight;
}

void BattleStage::FindPlace() {
    constexpr float HalfPitch = 2100;
    const float placeBefore = placeOnPitch;
    float half = static_cast<float>(BattleDataMediator::Instance().Config().fieldSize) / 2;
    // The middle is 0, and the attacked goal lies at the positive end. With a field of 1000, a
    // distance of 250 gives (1 - 0.5) * 2100 = 1050. A distance of 0 gives 2100, which the next
    // line limits to 1750.
    placeOnPitch = (1 - static_cast<float>(digest.DistanceToGoal) / half) * HalfPitch;
    placeOnPitch = std::clamp(placeOnPitch, -GoalInSight, GoalInSight);
    // The distance is that of the side that has attacked. After a save, the other one has the ball.
    if (AttackingSide(digest) != digest.OffenceSide) placeOnPitch = -placeOnPitch;
    // If the keeper catches a shot and kicks the ball away, the shot's distance is already where the ball lands. So no
    // shot takes place farther from the goal than the scene before it.
    if (IsAtGoal(digest.Type)) placeOnPitch = std::max(placeOnPitch, placeBefore);
    // Wherever the ball lands, the keeper throws or kicks it from his goal.
    bool isKeepers = digest.Type == DigestType::ThrowInKeeper || digest.Type == DigestType::LongFeedKeeper;
    // Comes last because it overrides both the distance and the change of sides.
    if (isKeepers) placeOnPitch = -GoalInSight;
}

// Moves the background to the place of the scene. The scene's run moves it on, but not past a goal.
void BattleStage::ShowPlace() {
    constexpr float DepthOfStands = 0.6f;
    // The parent's offset is the run within the scene. From 1700, an offset of -100 leads to place
    // 1800.
    float place = placeOnPitch - static_cast<const RectTransform*>(pitch->Parent())->AnchoredPosition().x;
    // Only what exceeds the limit, so 50 for place 1800 and 0 anywhere between the goals.
    float beyond = place - std::clamp(place, -GoalInSight, GoalInSight);
    // Adding the excess cancels the rest of the run: 50 - 1700 = -1650, which together with the
    // parent's -100 makes -1750, exactly the limit.
    pitch->SetAnchoredPosition({beyond - placeOnPitch, 0});
    // The stands shift by only 0.6 of the pitch's way, which makes them look farther off. The
    // excess is added in full, so that they stop together with the pitch.
    stands->SetAnchoredPosition({beyond - placeOnPitch * DepthOfStands, 0});
}

void BattleStage::OnLateUpdate() {
    ShowPlace();
    constexpr float Ground = -296, HighestShadow = 500;
    Vector2 place = ball->AnchoredPosition();
    // From 0 on the ground to 1 at 500 above it. A ball at -46 gives 0.5, and its shadow shrinks
    // to 0.7 of its size. It never gets smaller than 0.4.
    float height = std::clamp((place.y - Ground) / HighestShadow, 0.0f, 1.0f);
    // The shadow stays 34 below the ball while the ball is lower than -262. Above that it remains
    // on the ground line.
    ballShadow->SetAnchoredPosition({place.x, std::min(place.y - 34, Ground)});
    ballShadow->SetLocalScale({1 - height * 0.6f, 1 - height * 0.6f, 1});

    const auto& picture = static_cast<RectTransform&>(world->GetTransform());
    // Empty in each frame and shared by the four calls, so that each figure can take account of
    // the balloons placed before its own.
    std::vector<Rect> balloons;
    for (const auto& [name, figure] : Figures()) figure->PlaceLabels(picture, balloons);
    BattleFigure::PartNames(*main, *second);
}

void BattleStage::Speak() {
    if (BattleConductor::Act words = NextExchange()) Conductor().Say(std::move(words));
}
// Takes the next exchange from the same counter as Speak. Only its place among the conductor's
// words differs.
void BattleStage::SpeakFirst() {
    if (BattleConductor::Act words = NextExchange()) Conductor().SayFirst(std::move(words));
}

BattleConductor::Act BattleStage::NextExchange() {
    // An exchange that can't be followed is not counted, so it stays available for a later call.
    // Comments behave differently, see NextComment.
    if (exchangeCount >= lines.exchanges.Count() || !Conductor().CanBeFollowed()) return {};
    // The act keeps its own copy, because it may run after lines has been replaced.
    return [this, exchange = lines.exchanges[exchangeCount++]](CancellationToken token) {
        return PlayExchange(exchange, std::move(token));
    };
}

Task<> BattleStage::PlayExchange(BattleLines::Exchange exchange, CancellationToken token) {
    co_await Say(exchange.line, token);
    co_await Say(exchange.answer, token);
}

Task<> BattleStage::Say(BattleLines::Spoken spoken, CancellationToken token) {
    for (const auto& [name, figure] : Figures()) {
        // Without a voice, or if nobody on the stage has this id, the turn ends at once and the
        // next one can speak.
        if (spoken.voice && figure->CharacterId() == spoken.characterId) {
            co_return co_await figure->SayAsync(spoken.voice, token);
        }
    }
}

void BattleStage::Comment() {
    if (BattleConductor::Act words = NextComment()) Conductor().Say(std::move(words));
}

// Takes both an exchange and a comment but has only one of them spoken. If both exist, chance
// decides, and the other is used up all the same. At a speed that can't be followed there is no
// exchange, and the comment has already been shown as text.
void BattleStage::Tell() {
    BattleConductor::Act exchange = NextExchange(), comment = NextComment();
    bool isForPlayers = exchange && (!comment || Random::Range(0, 2) == 0);
    if (exchange || comment) Conductor().Say(isForPlayers ? std::move(exchange) : std::move(comment));
}

BattleConductor::Act BattleStage::NextComment() {
    if (commentCount >= lines.comments.Count()) return {};
    BattleLines::Comment comment = lines.comments[commentCount++];
    // The comment is counted even then: it appears as a message, and the empty result tells the
    // caller that there is nothing left to say.
    if (!Conductor().CanBeFollowed()) {
        commentaryUI->ShowMessage(comment);
        return {};
    }
    return [this, comment](CancellationToken token) { return commentaryUI->SayAsync(comment, std::move(token)); };
}

void BattleStage::ShowBanner() {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    const auto& texts = Texts().InGameSingleBattle();
    std::string text;
    switch (digest.Type) {
        case DigestType::KickOffL:
        case DigestType::KickOffR: text = texts.KickOff(); break;
        case DigestType::TimeUp: text = WithScore(data.isLastSegment ? texts.TimeUp() : texts.HalfTime()); break;
        case DigestType::Goal_GameSet: text = WithScore(texts.GameSet()); break;
        // The banner stays hidden here, because PlayAsync has switched it off before the scene.
        default: return;
    }
    bannerText->SetPlainText(text);
    banner->SetActive(true);
}

Task<> BattleStage::CastAsync(CancellationToken token) {
    TeamSide attacking = AttackingSide(digest);
    bool isMirrored = attacking != BattleDataMediator::Instance().playerSide;
    Vector3 size = world->GetTransform().LocalScale();
    // The width is taken from y, because x may still be negative from a mirrored scene. Negating x
    // itself would turn the world back and forth.
    world->GetTransform().SetLocalScale({isMirrored ? -size.y : size.y, size.y, 1});
    // The boards have the color of the attacking side.
    for (const auto& board : boards) {
        // Mirrored a second time within the mirrored world, so that the boards appear the right
        // way round: -1 * -1 = 1.
        board->SetLocalScale({isMirrored ? -1.0f : 1.0f, 1, 1});
        board->Get<Image>()->SetColor(Color::Hex(isMirrored ? 0xFFB0CE : 0xB8C4FF));
    }

    List<in_games::BattleDigestCharacterData> cast = digest.OtherCharacterDataList;
    std::vector<Task<>> casts;
    auto give = [&](const Link<BattleFigure>& figure, const in_games::BattleDigestCharacterData* character) {
        Optional<BattleFigure::Role> role;
        // The direction is given as on a stage that isn't mirrored: whoever isn't on the attacking
        // side looks left. The figure learns of the mirroring separately.
        if (character) role = BattleFigure::Role{*character, character->Side != attacking, isMirrored};
        casts.push_back(figure->CastAsync(std::move(role), token));
    };
    give(main, digest.MainCharacterData ? &*digest.MainCharacterData : nullptr);
    size_t next = 0;
    for (const auto& figure : {second, third, fourth}) {
        // Figures without a character are cast too, with an empty role that hides them. Otherwise
        // they would remain from the scene before. With one other character, second gets him,
        // while third and fourth are hidden.
        give(figure, next < cast.size() ? &cast[next] : nullptr);
        ++next;
    }
    for (Task<>& one : casts) co_await one;
}

BattleFigure& BattleStage::FigureCalled(const std::string& name) const {
    for (const auto& [called, figure] : Figures()) {
        if (called == name) return *figure;
    }
    // A misspelled name in a scene ends in an error instead of a figure that silently does
    // nothing.
    throw ArgumentError("figure", "Nobody is called " + name);
}

void BattleStage::Do(std::string figure, std::string animation) {
    FigureCalled(figure).Act(animation, false);
}

// Differs from Do only in that the animation loops.
void BattleStage::Keep(std::string figure, std::string animation) {
    FigureCalled(figure).Act(animation, true);
}

void BattleStage::Sound(std::string cue) {
    sounds::SfxManager::Instance()->Play(sounds::SfxCueSheetType::Battle, cue);
}

}  // namespace engine_core::pages
