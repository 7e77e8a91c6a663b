#include <gmock/gmock.h>

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/user_training_deck_data.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/app_api_records.h"
#include "engine_core/networking/records/characters/training_supports.h"
#include "platform/data/json.h"

using namespace engine_core;
using namespace engine_core::common_data;
using namespace engine_core::master_data;
using namespace engine_core::networking;
using testing::ElementsAre;

namespace {

// Characters 1 to 5 and the scene cards 11 and 12 are the player's. 4 is another version of 1.
struct TrainingDecks : testing::Test {
    TrainingDecks() {
        using enum ConditionCardType;
        tables.DeckFormatUseMaster().UpdateLocalData(New<DeckFormatUseMasterObject>(DeckFormatUseMasterValueObject{
            .id = 1, .useType = int64_t(DeckType::TrainingSupportMain), .mDeckFormatId = 1}));
        for (auto [index, kind] : {std::pair(0, PlainCharacter), {1, PlainCharacter}, {2, SceneCard}, {3, SceneCard}}) {
            tables.DeckFormatSlotMaster().UpdateLocalData(New<DeckFormatSlotMasterObject>(
                DeckFormatSlotMasterValueObject{.id = index + 1,
                                                .mDeckFormatId = 1,
                                                .index = index,
                                                .conditionCardType = static_cast<int64_t>(kind)}));
        }
        AppAPIResponseBase reply;
        reply.itemContainer.Emplace();
        for (int64_t id : {1, 2, 3, 4, 5, 11, 12}) {
            bool isSceneCard = id > 10;
            tables.CharaMaster().UpdateLocalData(New<CharaMasterObject>(CharaMasterValueObject{
                .id = id, .parentMCharaId = id == 4 ? 1 : id, .cardType = isSceneCard ? "2" : "1"}));
            reply.itemContainer->chara.Add({.id = id, .mCharaId = id, .level = 1});
        }
        user.UpdateFromEveryReply(reply);
    }
    ~TrainingDecks() override {
        UserDataManager::ReleaseInstance();
        MasterManager::ReleaseInstance();
    }

    Ref<UserPlainCharacterData> Character(int64_t id) { return user.PlainCharacterDataTable().GetData(id); }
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

    MasterManager& tables = MasterManager::Instance();
    UserData& user = UserDataManager::Instance().UserData();
};

}  // namespace

TEST_F(TrainingDecks, HoldNobodyTwiceAndNoOtherVersionOfHim) {
    TrainingSupportDeck deck(DeckType::TrainingSupportMain, Record({1, 2, 11}).memberIdList);
    struct Case {
        int32_t place;
        int64_t character;
        std::vector<int64_t> ids;
    };
    for (const Case& each : {Case{0, 2, {2, 1, 11, 0}}, {0, 4, {4, 0, 11, 0}}, {1, 3, {4, 3, 11, 0}}}) {
        deck.Place(each.place, Character(each.character));
        EXPECT_EQ(Ids(deck), each.ids);
    }
    EXPECT_TRUE(deck.CanHelp(*Character(2)));
    EXPECT_FALSE(deck.CanHelp(*Character(1))) << "he is there in another version";
    deck.Place(0, Ref<UserPlainCharacterData>());
    EXPECT_FALSE(deck.CanHelp(*Character(2)));
}

TEST_F(TrainingDecks, OfTheServerCanLackThingsAndPlaces) {
    // Somebody else's, a scene card among the characters, an entry that is too short, and one too many.
    DeckBase record = Record({99, 11, 12, 0, 5});
    record.memberIdList[3].l = List<int64_t>{1};
    EXPECT_THAT(Ids(TrainingSupportDeck(DeckType::TrainingSupportMain, record.memberIdList)), ElementsAre(0, 0, 12, 0));

    using Type = TrainingSupport::TrainingSupportType;
    List<TrainingSupport> supports;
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
    auto& decks = user.TrainingSupportMainDeckEquipmentData();
    decks.SetData({Record({1, 2})}, {{{int64_t(DeckType::TrainingSupportMain), 1000002}}});
    auto deck = decks.SelectedDeck();
    decks.UpdateData({Record({2, 3})});
    EXPECT_FALSE(deck->IsChanged());
    EXPECT_THAT(Ids(deck->deck), ElementsAre(2, 3, 0, 0));

    deck->deck.Place(0, Character(5));
    DeckBase renamed = Record({2, 3});
    renamed.name = "Mine";
    decks.UpdateData({renamed});
    EXPECT_EQ(deck->DeckName(), "Mine");
    EXPECT_THAT(Ids(deck->deck), ElementsAre(5, 3, 0, 0));
    EXPECT_TRUE(deck->IsChanged());
    decks.UpdateData({Record({5, 3})});
    EXPECT_FALSE(deck->IsChanged()) << "it was saved";
    decks.SetData({}, {});
    EXPECT_FALSE(decks.SelectedDeck());
}
