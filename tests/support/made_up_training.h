/*
 * Builds replies in memory, a new one at each call, so a test may change what it gets. AtRoll is
 * the base and takes its board from Road; AtExchange and WithOtherContents call AtRoll and change
 * parts of it, so an edit there reaches them too. AtTheEnd reads a stored reply from a JSON file
 * instead. On the road, ids begin at 1 but positions in the list at 0, so a place with the id n is
 * pieces[n - 1].
 */
#pragma once

#include "engine_core/common_data/training/training_types.h"
#include "engine_core/networking/endpoints/training.h"
#include "platform/data/json.h"
#include "platform/device/json_files.h"

// Replies of the server during a training, for screens and tests without a server. Their ids are those of the tables on
// this machine:
//
//     auto progress = New<TrainingProgressData>(made_up_training::AtRoll());
namespace made_up_training {

using namespace platform;
using namespace engine_core::networking;
using engine_core::common_data::SugorokuBoardPieceType;
using engine_core::common_data::TrainingEventType;

// The hundreds of the id decide the type, counted from 0: 301 / 100 - 1 = 2. An id below 100 would
// give -1.
inline TrainingCard Card(int64_t id, int64_t ownerMId) {
    return {.mTrainingCardId = id, .mCharaId = ownerMId, .level = 1, .practiceType = id / 100 - 1};
}

// 28 places around a square of 8 x 8. The last one leads to the first. There are trees and water inside.
inline List<TrainingSugorokuPiece> Road() {
    constexpr int64_t Side = 7, Length = 4 * Side;
    auto pieces = List<TrainingSugorokuPiece>::Empty();
    for (int64_t i = 0; i < Length; ++i) {
        // i / Side is the side of the square and `along` the step on it. For i = 9 that is side 1,
        // step 2, so the place is (7, 2). The last one, i = 27, is (0, 1), right beside the start
        // at (0, 0).
        int64_t along = i % Side;
        const std::array<std::pair<int64_t, int64_t>, 4> places{
            {{along, 0}, {Side, along}, {Side - along, Side}, {0, Side - along}}};
        const auto& [x, y] = places.at(i / Side);
        // The next id wraps around: i = 0 leads to 2, and i = 27 to (28 % 28) + 1 = 1. Check
        // points are the ids 7, 14, 21 and 28, each one step before a corner.
        pieces.Add({.id = i + 1,
                    .posX = x,
                    .posY = y,
                    .type = static_cast<int64_t>(i == 0 ? SugorokuBoardPieceType::RouteStartPoint
                                                        : SugorokuBoardPieceType::RouteNormal),
                    .nextIdList = {(i + 1) % Length + 1},
                    .visualNumber = -1,
                    .isCheckPoint = (i + 1) % Side == 0});
    }
    // Finds the place by its id, which works just for the road, whose pieces are stored in the
    // order of their ids. The level of a card isn't taken over.
    auto lay = [&](int64_t pieceId, std::initializer_list<TrainingCard> cards, bool isByChance = false) {
        for (const TrainingCard& card : cards) {
            pieces[pieceId - 1].availableTrainingCardList.Add({.mTrainingCardId = card.mTrainingCardId,
                                                               .mCharaId = card.mCharaId,
                                                               .practiceType = card.practiceType});
        }
        pieces[pieceId - 1].cardSelectChance = isByChance;
    };
    lay(2, {Card(301, 10016001)});
    // The hand in AtRoll is 101, 101, 201, 201 and 401. With this card in place of the 401, it has
    // three of one kind and two of the other.
    lay(3, {Card(101, 10018001)});  // makes the hand a Full House
    lay(5, {Card(201, 10015001), Card(402, 10018001)});
    lay(8, {Card(401, 10012001)});
    lay(11, {Card(501, 10015001)});
    lay(13, {Card(103, 10016001), Card(203, 10016001)}, true);
    lay(16, {Card(201, 10018001)});
    lay(19, {Card(101, 10016001), Card(301, 10012001), Card(501, 10018001)});
    lay(24, {Card(302, 10015001)});
    // These are positions, not ids: pieces[8] is the place with the id 9. None of the items,
    // events and dice lies on a place with cards.
    pieces[8].boardItemId = 1;
    pieces[21].boardItemId = 5;
    pieces[9].boardEventId = 1;
    pieces[16].boardEventId = 3;
    pieces[11].diceId = 2;
    pieces[25].diceId = 4;
    // Counts by id again. Place 3 has both a card and a prize.
    for (int64_t coin : {3, 20}) pieces[coin - 1].festivalPrizeList = {{.mFestivalId = 1, .festivalPoint = 30}};
    constexpr int64_t Water = 4, Tree = 5;
    for (int64_t x = 1; x < Side; ++x) {
        for (int64_t y = 1; y < Side; ++y) {
            bool isPond = (x == 3 || x == 4) && (y == 3 || y == 4);
            // The 36 inner pieces have ids from 111 to 166, so they can't collide with the road's
            // 1 to 28. They get no next id, so no way leads through them. The pond is tested
            // first, because (3, 3) would otherwise become a tree, as 6 is divisible by 3.
            pieces.Add({.id = 100 + 10 * x + y,
                        .posX = x,
                        .posY = y,
                        .visualNumber = isPond             ? Water
                                        : (x + y) % 3 == 0 ? Tree
                                                           : 1});
        }
    }
    return pieces;
}

// The second turn of a run: the player may roll.
inline TrainingProgressAPIResponse AtRoll() {
    TrainingProgressAPIResponse reply;
    reply.trainingEvent.eventType = static_cast<int64_t>(TrainingEventType::RollDice);
    reply.charaVariable = {.uCharaVariableId = 1,
                           .mCharaId = 10020001,
                           .atk = 120,
                           .param1 = 110,
                           .param2 = 105,
                           .param3 = 95,
                           .param4 = 130,
                           .param5 = 150,
                           .combatPower = 810,
                           .rank = "1",
                           .abilityList = {{101, 1}}};
    reply.friend_.communityUserStatus.uMasterId = 2001;
    reply.friend_.communityUserStatus.name = "Mio";
    reply.friend_.mCharaId = 10019001;
    reply.friend_.level = 20;

    TrainingPending& pending = reply.pending;
    pending.uTrainingPendingId = 1;
    pending.mCharaId = 10020001;
    pending.mTrainingScenarioId = pending.mTrainingSugorokuId = 3;
    pending.turn = 2;
    pending.timing = 2001;
    pending.condition = pending.previousCondition = 70;
    pending.maxCondition = 100;
    pending.friendUCharaId = 1;
    pending.overallProgress = {.currentLevel = 1, .nextLevelValue = 10, .beforeLevel = 1};
    // The remaining turns follow from `turn`: 4 - 2 = 2 and 8 - 2 = 6. Change them together.
    pending.goalList = {{.goalTurnCount = 4, .turnCountDiff = 5, .restTurnCount = 2, .state = 2},
                        {.goalTurnCount = 8, .turnCountDiff = 5, .restTurnCount = 6, .state = 2}};
    pending.supportDetailList = {{.id = 10, .mCharaId = 10020001, .level = 10}};
    // The id comes from the middle digits: 10012001 % 100000 = 12001, and 12001 / 1000 = 12. These
    // four also own the cards that Road lays out.
    for (int64_t id : {10012001, 10015001, 10016001, 10018001})
        pending.supportDetailList.Add({.id = id % 100000 / 1000, .mCharaId = id, .level = 10, .supportType = 1});
    // This is the friend from above: the id equals friendUCharaId, and character and level repeat
    // those in reply.friend_. Keep them equal.
    pending.supportDetailList.Add({.id = 1, .mCharaId = 10019001, .level = 20, .supportType = 2});
    pending.supportDetailList.Add({.id = 15, .mCharaId = 20011001, .level = 1, .supportType = 3});

    // Two Pair.
    pending.handList = {Card(101, 10012001), Card(101, 10015001), Card(201, 10012001), Card(201, 10017001),
                        Card(401, 10020001)};
    // The three lists run parallel to handList, with one entry per card in the same order, so the
    // hand must be complete before this loop.
    for (const TrainingCard& card : pending.handList) {
        pending.handRewardList.Add({.atk = 4, .param1 = 6, .param4 = 8, .coachRankIdList = List<int64_t>::Empty()});
        pending.handSupportMCharaIdList.Add({{card.mCharaId}});
        pending.practiceProgressList.Add({.practiceType = card.practiceType, .level = 1, .beforeLevel = 1});
    }
    // The lists have one, one, two and no numbers, so a screen meets an empty one too.
    pending.cardDiceList = {{1, {3}}, {2, {2}}, {3, {4, 1}}, {4, List<int64_t>::Empty()}};
    pending.sugorokuList = Road();
    pending.currentMTrainingSugorokuPieceId = 1;
    return reply;
}

// He has rolled a four, and there are two cards at the place to which he goes.
inline TrainingProgressAPIResponse AtExchange() {
    TrainingProgressAPIResponse reply = AtRoll();
    reply.trainingEvent.eventType = static_cast<int64_t>(TrainingEventType::ApplyMoveAndCardSwap);
    TrainingPending& pending = reply.pending;
    pending.selectCardDice = {1, {4}};
    int64_t gain = 0;
    // From place 1, a four leads to place 5, which is position 4. Road lays the cards 201 and 402
    // there.
    for (TrainingBoardTrainingCard card : pending.sugorokuList[4].availableTrainingCardList) {
        card.combatPower = 45;
        for (int64_t place = 0; place < pending.handList.Count(); ++place) {
            // Goes on from card to card, so the ten previews all differ: 17, 34, 11, 28 and 5 for
            // the first card, then 22, 39, 16, 33 and 10. The first preview has 35 + 17 = 52, and
            // a total of 810 + 52 = 862.
            gain = (gain + 17) % 40;
            card.cardPreviewList.Add({.index = place,
                                      .combatPower = 35 + gain,
                                      .totalCombatPower = reply.charaVariable.combatPower + 35 + gain});
        }
        // Comes last, because `card` is moved away and must have its previews by then.
        pending.boardTrainingCardList.Add(std::move(card));
    }
    return reply;
}

// The same board with other things on its places.
inline TrainingProgressAPIResponse WithOtherContents() {
    TrainingProgressAPIResponse reply = AtRoll();
    // Place 9 had item 1 before. The rest stays as in AtRoll, apart from place 2 below.
    reply.pending.sugorokuList[8].boardItemId = 3;
    // Replaces the list, so the card 301 from Road is gone. The type 1 is what Card would derive
    // from 203.
    reply.pending.sugorokuList[1].availableTrainingCardList = {
        {.mTrainingCardId = 203, .mCharaId = 10012001, .practiceType = 1}};
    return reply;
}

// The last reply of a training, with everything that a training can bring.
inline TrainingProgressAPIResponse AtTheEnd() {
    // Shares nothing with AtRoll, so edits to the hand or the board above don't change this reply.
    return ReadJsonFile<TrainingProgressAPIResponse>("sandbox/training/last_reply.json");
}

}  // namespace made_up_training
