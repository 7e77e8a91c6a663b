/*
 * Checks the decks of supporters for a training: who may be placed where, how records of the
 * server are read, how they meet unsaved changes, and how a deck is filled automatically. The
 * fixture first defines the places of each deck type and the characters in the master tables, then
 * hands the player his characters through a server reply. Most checks compare a deck as a plain
 * list of ids in the order of its places, with 0 for an empty one.
 */
#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/training_deck_auto_build.h"
#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/users/user_content_lock_status_data.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/decks/tactics.h"
#include "engine_core/master_data/training/cards.h"
#include "engine_core/networking/records/characters/training_supports.h"
#include "tests/engine_core/common_data/made_up_data.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;
using namespace engine_core::networking;
using testing::ElementsAre;

namespace {

// The player has the characters 1 to 5, and the scene cards 11 and 12. Character 4 is another version of 1.
struct TrainingDecks : MadeUpData {
    TrainingDecks() {
        using enum ConditionCardType;
        for (auto [type, format] :
             {std::pair(DeckType::TrainingSupportMain, 1), {DeckType::TrainingSupportFriend, 2}}) {
            Tables().DeckFormatUseMaster().UpdateLocalData(
                New<DeckFormatUseMasterObject>(DeckFormatUseMasterValueObject{
                    .id = format, .useType = static_cast<int64_t>(type), .mDeckFormatId = format}));
        }
        int64_t slots = 0;
        // The main deck has places 0 and 1 for characters and 2 and 3 for scene cards. The friend
        // deck has a single place for a character.
        for (auto [format, index, kind] : {std::tuple(1, 0, PlainCharacter),
                                           {1, 1, PlainCharacter},
                                           {1, 2, SceneCard},
                                           {1, 3, SceneCard},
                                           {2, 0, PlainCharacter}}) {
            Tables().DeckFormatSlotMaster().UpdateLocalData(New<DeckFormatSlotMasterObject>(
                DeckFormatSlotMasterValueObject{.id = ++slots,
                                                .mDeckFormatId = format,
                                                .index = index,
                                                .conditionCardType = static_cast<int64_t>(kind)}));
        }
        AppAPIResponseBase reply;
        // The container is optional and must exist before characters can be added to it.
        reply.itemContainer.Emplace();
        for (int64_t id : {1, 2, 3, 4, 5, 11, 12}) {
            bool isSceneCard = id > 10;
            Tables().CharaMaster().UpdateLocalData(New<CharaMasterObject>(CharaMasterValueObject{
                .id = id, .parentMCharaId = id == 4 ? 1 : id, .cardType = isSceneCard ? "2" : "1"}));
            // A player's character has the same id as its master row, so one number serves for
            // both in the tests.
            reply.itemContainer->chara.Add({.id = id, .mCharaId = id, .level = 1});
        }
        User().UpdateFromEveryReply(reply);
    }

    // Sends the character again under the same id, as the server would after a change, so the
    // existing entry gets the new level.
    void SetLevel(int64_t id, int64_t level) {
        AppAPIResponseBase reply;
        reply.itemContainer.Emplace();
        reply.itemContainer->chara.Add({.id = id, .mCharaId = id, .level = level});
        User().UpdateFromEveryReply(reply);
    }
    Ref<UserPlainCharacterData> Character(int64_t id) { return User().PlainCharacterDataTable().GetData(id); }
    // An id of 0 makes an empty place, which the record writes as the pair 0 and -1. The party
    // number has to match the one that a test selects.
    static DeckBase Record(std::initializer_list<int64_t> ids) {
        DeckBase record{.partyNumber = 1000002};
        for (int64_t id : ids) record.memberIdList.Add(id ? WrapperIntList{{1, id}} : WrapperIntList{{0, -1}});
        return record;
    }
    static std::vector<int64_t> Ids(const TrainingSupportDeck& deck) {
        std::vector<int64_t> ids;
        for (const auto& entry : deck.MemberList()) ids.push_back(DeckBase::GetCharacterUId(entry));
        return ids;
    }
};

}  // namespace

TEST_F(TrainingDecks, HoldNobodyTwiceAndNoOtherVersionOfHim) {
    TrainingSupportDeck deck(DeckType::TrainingSupportMain, Record({1, 2, 11}).memberIdList);
    struct Case {
        int32_t place;
        int64_t character;
        std::vector<int64_t> ids;
    };
    // The cases build on each other. Character 2 is already at place 1, so he changes places with
    // 1. Then 4 takes place 0 from 2, and 1 has to leave place 1 as another version of him; 2
    // doesn't move back there. Last, 3 fills the gap.
    for (const Case& each : {Case{0, 2, {2, 1, 11, 0}}, {0, 4, {4, 0, 11, 0}}, {1, 3, {4, 3, 11, 0}}}) {
        deck.Place(each.place, Character(each.character));
        EXPECT_EQ(Ids(deck), each.ids);
    }
    EXPECT_TRUE(deck.CanHelp(*Character(2)));
    EXPECT_FALSE(deck.CanHelp(*Character(1))) << "he is there in another version";
    deck.Place(0, Ref<UserPlainCharacterData>());
    // With place 0 empty, character 2 is refused as well, though no version of him is in the deck.
    EXPECT_FALSE(deck.CanHelp(*Character(2)));
}

TEST_F(TrainingDecks, OfTheServerCanLackThingsAndPlaces) {
    // The record contains a character that the player doesn't have, a scene card among the characters, an entry that is
    // too short, and one too many.
    DeckBase record = Record({99, 11, 12, 0, 5});
    record.memberIdList[3].l = List<int64_t>{1};
    // Each unusable entry leaves its own place empty and the others don't move up, so scene card
    // 12 stays at place 2.
    EXPECT_THAT(Ids(TrainingSupportDeck(DeckType::TrainingSupportMain, record.memberIdList)), ElementsAre(0, 0, 12, 0));

    using Type = TrainingSupport::TrainingSupportType;
    List<TrainingSupport> supports;
    // Here the unknown character 99 leaves no gap, and 2 and 3 move up. Character 4 finds no
    // place, since the remaining two are for scene cards.
    for (auto [id, type] : {std::pair(5, Type::TrainingCharacter),
                            {99, Type::SupportCharacter},
                            {2, Type::SupportCharacter},
                            {3, Type::SupportCharacter},
                            {4, Type::SupportCharacter}}) {
        supports.Add({.id = id, .mCharaId = id, .supportType = static_cast<int64_t>(type)});
    }
    TrainingDeckData training = TrainingDeckOf(supports);
    EXPECT_EQ(training.trainee->CharacterMId(), 5);
    EXPECT_THAT(Ids(training.mainDeck), ElementsAre(2, 3, 0, 0));
}

TEST_F(TrainingDecks, KeepUnsavedChangesWhenTheServerTellsNewsOfThem) {
    auto& decks = User().TrainingSupportMainDeckEquipmentData();
    // The second argument selects the deck by its type and party number.
    decks.SetData({Record({1, 2})}, {{{int64_t(DeckType::TrainingSupportMain), 1000002}}});
    auto deck = decks.SelectedDeck();
    // Nothing was changed by hand yet, so the deck takes over the new members. The test keeps the
    // same reference throughout, so the update has to reach the existing object.
    decks.UpdateData({Record({2, 3})});
    EXPECT_FALSE(deck->IsChanged());
    EXPECT_THAT(Ids(deck->deck), ElementsAre(2, 3, 0, 0));

    deck->deck.Place(0, Character(5));
    DeckBase renamed = Record({2, 3});
    renamed.name = "Mine";
    // The name comes from the server, but the members placed by hand stay. Otherwise a reply to
    // some other action would undo the player's work.
    decks.UpdateData({renamed});
    EXPECT_EQ(deck->DeckName(), "Mine");
    EXPECT_THAT(Ids(deck->deck), ElementsAre(5, 3, 0, 0));
    EXPECT_TRUE(deck->IsChanged());
    // The server now has the same members as the player's version, so there is nothing left to
    // save.
    decks.UpdateData({Record({5, 3})});
    EXPECT_FALSE(deck->IsChanged()) << "it was saved";
    deck->deck.Place(1, Character(4));
    // It goes back to the last state of the server, 5 and 3, not to the one the deck began with.
    deck->RollBack();
    EXPECT_THAT(Ids(deck->deck), ElementsAre(5, 3, 0, 0));
    // Without decks there is no selected one, and callers get an empty reference.
    decks.SetData({}, {});
    EXPECT_FALSE(decks.SelectedDeck());
}

TEST_F(TrainingDecks, FillThemselvesWithTheBest) {
    using Type = TrainingSupportMainDeckAutoBuildType;
    // Scene card 11 isn't listed and stays at level 1. Character 5 has the highest level, but he
    // is the trainee and can't support himself.
    for (auto [id, level] : {std::pair(1, 10), {2, 10}, {3, 5}, {4, 20}, {5, 30}, {12, 9}}) SetLevel(id, level);
    // The first character already brings his exercise. The second one would be worth more, but only at a higher level.
    for (auto [owner, level, card] : {std::tuple(3, 1, 7), {2, 20, 8}}) {
        Tables().TrainingCardCharaMaster().UpdateLocalData(
            New<TrainingCardCharaMasterObject>(TrainingCardCharaMasterValueObject{
                .id = owner, .mCharaId = owner, .level = level, .mTrainingCardId = card}));
        Tables().TrainingCardLevelMaster().UpdateLocalData(New<TrainingCardLevelMasterObject>(
            TrainingCardLevelMasterValueObject{.id = card, .mTrainingCardId = card, .level = 1, .param5 = card}));
    }
    // Only the first place for a scene card is open, so the last place stays empty in the decks
    // built below.
    User().ContentLockStatusData().AddUnlockedContentTypes(LockTargetContentType::TrainingDeckSceneCardSlot1);
    auto lent = [](int64_t mId, int64_t level) {
        // Lent characters have ids from 101 on, which tells them apart from the player's own.
        return New<UserPlainCharacterData>(CharaV2FriendLend{.id = 100 + mId, .mCharaId = mId, .level = level});
    };
    TrainingDeckCandidates candidates{.characters = User().PlainCharacterDataTable().DataList(),
                                      .sceneCards = User().SceneCardDataTable().DataList(),
                                      .friends = {lent(1, 50), lent(3, 40), lent(2, 45)}};
    struct Case {
        Type type;
        std::vector<int64_t> ids;
        int64_t friendId;
    };
    // By level, 4 comes first and shuts out 1, so 2 is next. Of the friends, 1 and 2 are then
    // barred despite their higher levels, which leaves 103. By status, 3 leads with his exercise,
    // and among equals the lower id wins: 1 before 2 and 4, and 11 before 12. Only friend 102 is
    // left.
    for (const Case& each : {Case{Type::Level, {4, 2, 12, 0}, 103}, {Type::StatusPower, {3, 1, 11, 0}, 102}}) {
        TrainingDeckData best = BuildBestTrainingDeck(each.type, Character(5), candidates);
        EXPECT_EQ(Ids(best.mainDeck), each.ids);
        ASSERT_TRUE(best.friendDeck.Characters()[0]);
        EXPECT_EQ(best.friendDeck.Characters()[0]->CharacterUId(), each.friendId);
    }

    // The first recommendation names an unknown character, the second one two cards for a single place, and the third
    // one can be used.
    using Entries = List<WrapperIntList>;
    // Recommendations are tried from the highest priority down, whatever their order in the table.
    for (auto [priority, entries] : {std::pair(30, Entries{{{1000001, 99}}}),
                                     {20, Entries{{{1000001, 2}}, {{1200001, 11}}, {{1200002, 12}}}},
                                     {10, Entries{{{1000001, 4}}, {{1200001, 11}}, {{4001, 2}}}}}) {
        Tables().DeckAutoFormationMaster().UpdateLocalData(
            New<DeckAutoFormationMasterObject>(DeckAutoFormationMasterValueObject{
                .id = priority, .mCharaId = 5, .formationList = entries, .priority = priority}));
    }
    auto recommended = FindRecommendedTrainingDeck(Character(5), candidates);
    // Complete means that all that was recommended could be placed. Place 1 is empty because the
    // recommendation says nothing about it, and it isn't filled with someone else.
    EXPECT_TRUE(recommended.isComplete);
    EXPECT_THAT(Ids(recommended.deck.mainDeck), ElementsAre(4, 0, 11, 0));
    // The third recommendation needs a lent character 2, so now none can be met in full. The
    // second has the higher priority of the two that are left, and its deck is returned as
    // incomplete, with 12 in the place that isn't open.
    candidates.friends.Clear();
    recommended = FindRecommendedTrainingDeck(Character(5), candidates);
    EXPECT_FALSE(recommended.isComplete);
    EXPECT_THAT(Ids(recommended.deck.mainDeck), ElementsAre(2, 0, 11, 12)) << "the best of what is recommended";
}
