/*
 * Checks the squads against which players compete: how strong a character is in his position, how
 * places and units are built from enemies, decks and matches, and how the views for them react to
 * fingers. Characters made by Own are stored in the user's data, where decks find them by ID. The
 * views report swaps, taps and wishes, and the tests carry out the swaps themselves. Tables and
 * texts are shared by the whole process, so the fixture fills the tables before each test and sets
 * the language back after it.
 */
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/formations/versus_enemy_deck_auto_build_modal.h"
#include "engine_core/common_ui/formations/versus_enemy_unit_slot_ui.h"
#include "engine_core/common_ui/matches/versus_enemy_match_views.h"
#include "engine_core/common_ui/scene_cards/scene_card_icon_large.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/master_data/account/system_locks.h"
#include "engine_core/master_data/characters/battle_traits.h"
#include "engine_core/master_data/characters/ranks.h"
#include "engine_core/master_data/decks/deck_formats.h"
#include "engine_core/master_data/events/hunt_enemies.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/records/battle/client_data.h"
#include "engine_core/networking/records/decks.h"
#include "engine_core/networking/records/rankings/entries.h"
#include "platform/text/string_tables.h"
#include "tests/sandbox/shown_views.h"

namespace engine_core::common_ui {
namespace {

using namespace common_data;
using common_data::LockTargetContentType;
using Position = UnitCharacterPositionType;
using Character = VersusEnemyUnitCharacterData;
using Slot = VersusEnemyUnitCharacterSlotData;

// Views of squads that no page uses yet.
class SquadViews : public ShownViews {
protected:
    void SetUp() override {
        ShownViews::SetUp();
        Fill(Tables().CharaRankMaster());
        Fill(Tables().CharaNpcMaster());
        Fill(Tables().HuntEnemyMaster());
        // The server's own texts come with its dictionary.
        master_data::SystemLockMasterValueObject lock;
        // The row belongs to the lock on the first sub-captain slot, which is the lock that the
        // test with the finger puts on a place.
        lock.systemNumber = static_cast<int64_t>(LockTargetContentType::PvEDeckSubCaptainSlot1);
        lock.description = "Team rank G";
        Tables().SystemLockMaster().UpdateLocalData(New<master_data::SystemLockMasterObject>(lock));
    }
    void TearDown() override {
        // The language is shared by all tests, and some switch to another one. It is set back
        // before the base class clears up, so the next test starts in Japanese.
        StringTables::SelectLocale("ja");
        ShownViews::TearDown();
    }
    // Uses one strength for all four values that it sets, so expected results are easy to work
    // out. It also stores the character in the user's data under his ID, without which a deck that
    // names this ID would find nobody.
    static Ref<UserTrainedCharacterData> Own(int64_t id, int64_t characterMId, int64_t strength) {
        networking::CharaVariableBase record;
        record.id = id;
        record.mCharaId = characterMId;
        record.atk = record.param1 = record.param2 = strength;
        auto own = New<UserTrainedCharacterData>(record);
        User().TrainedCharacterDataTable().SetData(id, own);
        return own;
    }
};

TEST_F(SquadViews, ACharacterCountsByHisPosition) {
    auto own = Own(7, 10020001, 1235);
    Character captain(Position::Captain, own), second(Position::SubCaptain, own), none(Position::None, own);
    EXPECT_EQ(captain.Status(), own->Status());
    // A sub-captain counts for half, rounded down: 1235 becomes 617. Without a position he counts
    // for nothing, but the raw values stay those of the character himself in every case.
    EXPECT_EQ(second.Status()[CharacterStatusType::Body], 617);
    EXPECT_LT(second.CombatPower(), captain.CombatPower());
    EXPECT_EQ(none.Status(), CharacterStatus());
    EXPECT_EQ(none.RawStatus(), own->Status());
    EXPECT_EQ(none.RawCombatPower(), own->CombatPower());

    networking::CharaVariableProfileStatus profile;
    profile.id = 5;
    profile.mCharaId = 10021001;
    profile.roleNumber = 2;
    // The combat power comes as text in this record. Text that isn't a number counts as 0 instead
    // of failing.
    profile.combatPower = "many";
    Character shown(profile);
    EXPECT_EQ(shown.CombatPower(), 0);
    EXPECT_EQ(shown.PositionType(), Position::SubCaptain);
    EXPECT_FALSE(shown.IsLocked().Value());

    // A record from a ranking brings its combat power along, which is taken over as the raw value.
    // The character belongs to somebody else, so his ID 9 is not reported as one of the user's own
    // and the result is 0.
    networking::RankDeckChara ranked;
    ranked.roleNumber = 1;
    ranked.charaVariableSimple.id = 9;
    ranked.charaVariableSimple.mCharaId = 10021001;
    ranked.charaVariableSimple.atk = 300;
    ranked.charaVariableSimple.combatPower = 4321;
    Character best(ranked);
    EXPECT_EQ(best.TrainedCharacterUId(), 0);
    EXPECT_EQ(best.RawCombatPower(), 4321);
    EXPECT_GT(best.CombatPower(), 0);
}

TEST_F(SquadViews, APlaceKnowsWhetherItHasChanged) {
    auto first = New<Character>(Position::Captain, Own(5, 10020001, 100));
    // The first two are the same place, with and without a character, so they can be compared. The
    // third has the number 2, and comparing it with place 1 is an error, not just a difference.
    Slot base(1, Position::Captain, first), empty(1, Position::Captain), other(2, Position::Captain);
    auto copy = base.CreateEditableCopy();
    EXPECT_FALSE(copy->IsModifiedFrom(base));
    EXPECT_TRUE(copy->IsModifiedFrom(empty));
    EXPECT_FALSE(empty.IsModifiedFrom(Slot(1, Position::Captain)));
    EXPECT_THROW(copy->IsModifiedFrom(other), InvalidOperationError);
    // Taking over the data of another place doesn't count as an edit, so the copy is empty but not
    // dirty. SetEmpty does count, even though the place is already empty.
    copy->UpdateData(empty);
    EXPECT_TRUE(copy->IsEmpty());
    EXPECT_FALSE(copy->IsDirty());
    copy->SetEmpty();
    EXPECT_TRUE(copy->IsDirty());
    EXPECT_THROW(VersusEnemyDeckSubCaptainLockStatus{LockTargetContentType::PvEDeckSubCaptainSlot2}, ArgumentError);
}

TEST_F(SquadViews, OpponentsDecksAndMatchesAreSquads) {
    // A real enemy team, whose members are in two units.
    master_data::HuntEnemyMasterValueObject enemy = *master_data::HuntEnemyMasterObject::FindRow(1011);
    // The thousands are the role of a unit and the last digit its number. So 2001 is unit 1 with
    // role 2, and 3002 is unit 2 with role 3. The second list tells captains (1) from sub-captains
    // (2).
    enemy.unitNumberList = {2001, 2001, 3002};
    enemy.roleNumberList = {1, 2, 1};
    VersusEnemyUnits units = UnitsOf(enemy);
    ASSERT_EQ(units.Count(), 2);
    EXPECT_GT(units[1][Position::SubCaptain]->CombatPower(), 0);
    // An enemy's sub-captain has combat power in his position although his raw value is 0, so
    // neither may be worked out from the other here.
    EXPECT_EQ(units[1][Position::SubCaptain]->RawCombatPower(), 0);
    EXPECT_TRUE(units[2][Position::Captain]);
    EXPECT_FALSE(units[2][Position::SubCaptain]);
    EXPECT_EQ(UnitRolesOf(enemy)[2], 3);

    Own(5, 10020001, 100);
    networking::DeckBase deck;
    // After the first number come the character's ID, his position and his unit. So the first
    // member is character 5 as sub-captain of unit 3, and the second, with -1, is nobody.
    // Character 77 isn't among the user's own, so the captain's place stays empty until his
    // profile is handed over below.
    deck.memberIdList = {{{2, 5, 2, 1003}}, {{0, -1}}, {{2, 77, 1, 1003}}};
    EXPECT_EQ(UnitsOf(deck, false)[3][Position::SubCaptain]->TrainedCharacterUId(), 5);
    EXPECT_FALSE(UnitsOf(deck, false)[3][Position::Captain]);
    EXPECT_EQ(UnitsOf(deck, true).Count(), 2);
    networking::CharaVariableProfileStatus member;
    member.id = 77;
    member.mCharaId = 10021001;
    member.combatPower = "900";
    EXPECT_EQ(UnitsOf(deck, false, {member})[3][Position::Captain]->CombatPower(), 900);

    master_data::DeckFormatSlotMasterValueObject place;
    place.id = 99;
    place.mDeckFormatId = 4;
    // Places are counted from 0, so a place with the index 5 fits the six members that are
    // expected below.
    place.index = 5;
    Tables().DeckFormatSlotMaster().UpdateLocalData(New<master_data::DeckFormatSlotMasterObject>(place));
    deck.memberIdList = {{{0, 55}}};
    deck = CompleteGuildDeck(deck);
    ASSERT_EQ(deck.memberIdList.Count(), 6);
    // The member that was there keeps his ID 55 and gets position and unit from his place. Missing
    // members are filled in with -1. Places 0 and 1 are the captains of units 1 and 2, and place 3
    // is the sub-captain of unit 1.
    EXPECT_THAT(deck.memberIdList[0].l, testing::ElementsAre(2, 55, 1, 1001));
    EXPECT_THAT(deck.memberIdList[1].l, testing::ElementsAre(2, -1, 1, 2002));
    EXPECT_THAT(deck.memberIdList[3].l, testing::ElementsAre(2, -1, 2, 1001));

    networking::BattleV2ClientData match;
    for (int64_t player : {1, 2}) {
        networking::BattleV2Chara& each = match.charaList.emplace_back();
        each.playerIndex = player;
        each.mCharaId = 10020001;
        each.roleNumber = 1;
        // Unit 3 once more, since only the thousands differ from 1003. Both players have a captain
        // there, and their combat powers of 100 and 200 tell which of them was picked.
        each.unitNumber = 12003;
        each.combatPower = 100 * player;
    }
    EXPECT_EQ(UnitsOf(match, 2)[3][Position::Captain]->CombatPower(), 200);
}

TEST_F(SquadViews, PlayersOfASquadChangePlacesWithAFinger) {
    struct Place {
        Ref<VersusEnemyUnitSlotUI> view;
        Ref<Slot> slot;
    };
    std::vector<Place> places;
    int32_t swaps = 0, taps = 0;
    // Makes places 0 to 4 with the characters 1 to 4. Odd places are for sub-captains. Place 3 is
    // locked and place 4 is empty. They stand in two rows, three above and two below, so that a
    // finger can hit each one separately.
    for (int32_t i = 0; i < 5; ++i) {
        Position position = i % 2 == 1 ? Position::SubCaptain : Position::Captain;
        auto who = i == 4 ? Ref<Character>() : New<Character>(position, Own(i + 1, 10020001 + 1000 * i, 300 * (i + 1)));
        Place place{Show<VersusEnemyUnitSlotUI>("VersusEnemyUnitSlotUI"), New<Slot>(i / 2 + 1, position, who)};
        place.view->GetTransform().SetLocalPosition({float(i % 3 - 1) * 300, i < 3 ? 200.0f : -200.0f, 0});
        place.view->isEditable = true;
        Optional<VersusEnemyDeckSubCaptainLockStatus> lock;
        if (i == 3) lock = VersusEnemyDeckSubCaptainLockStatus();
        place.view->SetData(place.slot, lock);
        // The view only reports which two places are meant, and the listener exchanges their data.
        // The first character is kept aside, because his place is overwritten before he is put
        // into the other one.
        place.view->OnSwap().Subscribe(*place.view, [&](const std::pair<Ref<Slot>, Ref<Slot>>& pair) {
            ++swaps;
            Ref<Character> first = pair.first->CurrentData().Value();
            pair.first->SetData(pair.second->CurrentData().Value());
            pair.second->SetData(first);
        });
        place.view->OnClickItem().Subscribe(*place.view, [&](const Ref<Slot>&) { ++taps; });
        places.push_back(place);
    }
    auto middle = [&](int32_t i) { return TestPointer::MiddleOf(places[i].view->Owner()); };
    auto drag = [&](int32_t from, int32_t to) { Run(TestPointer::Drag(middle(from), middle(to))); };
    // An empty place gives 0, which can't be mistaken for a character because the IDs here start
    // at 1.
    auto idAt = [&](int32_t i) {
        return places[i].slot->IsEmpty() ? 0 : places[i].slot->CurrentData().Value()->TrainedCharacterUId();
    };
    Frames(30);
    SavePicture("squad_ja");
    // Characters 1 and 3 change places. The next drag brings character 2 to the empty place 4 and
    // leaves place 1 empty, which the steps below rely on.
    drag(0, 2);
    EXPECT_EQ(idAt(0), 3);
    EXPECT_EQ(idAt(2), 1);
    drag(1, 4);
    EXPECT_EQ(idAt(1), 0);
    EXPECT_EQ(idAt(4), 2);
    EXPECT_EQ(swaps, 2);
    // Nothing happens if a character is dragged from an empty place, from or to a locked one, to no place, or back to
    // his own.
    drag(1, 0);
    drag(0, 3);
    drag(3, 0);
    Run(TestPointer::Drag(middle(0), {5, 5}));
    Run(TestPointer::Drag(middle(0), middle(0) + Vector2(30, 30)));
    EXPECT_EQ(swaps, 2);
    EXPECT_EQ(taps, 0);
    // After a drag that led nowhere, each icon has to be fully visible again.
    for (const auto& icon : canvas->GetAllInChildren<VersusEnemyUnitCharacterIconUI>()) {
        EXPECT_EQ(icon->canvasGroup->alpha, 1);
    }

    // The view closes while a character is being dragged.
    TestPointer finger;
    finger.Press(middle(0));
    Frames(2);
    // A short move comes first so that the drag begins, and the frames in between let the views
    // notice each step. Press and release without them would look like a single touch.
    finger.Move(middle(0) + Vector2(40, 0));
    Frames(2);
    finger.Move(middle(2));
    Frames(2);
    StringTables::SelectLocale("en");
    SavePicture("squad_dragged");
    // Counts one view more than there are places, because the dragged character has a view of his
    // own. The later count includes hidden views, so the closed place still counts and the one
    // missing is the dragged view.
    int32_t shown = canvas->GetAllInChildren<VersusEnemyUnitSlotUI>().Count();
    // Closing comes before the release. The finger is over place 2, where letting go would
    // otherwise swap, but the number of swaps has to stay 2.
    places[0].view->Owner().SetActive(false);
    finger.Release();
    Frames(2);
    EXPECT_EQ(canvas->GetAllInChildren<VersusEnemyUnitSlotUI>(true).Count(), shown - 1);
    EXPECT_EQ(swaps, 2);
    places[0].view->Owner().SetActive(true);
    Frames(30);

    // A touch on a locked place explains how to unlock it.
    Tap(places[3].view->Owner());
    Until([&] { return bool(ui->modalManager->GetTopModalWindow()); });
    EXPECT_EQ(taps, 0);
    Frames(40);
    Tap(ButtonOf(*ui->modalManager, Texts().Button().Close()));
    Until([&] { return !ui->modalManager->GetTopModalWindow(); });
    Frames(30);
    // The view doesn't get its data again after this. The same place now counts the touch, so the
    // lock is looked up when it is touched and not just when the data is set.
    User().ContentLockStatusData().AddUnlockedContentTypes(LockTargetContentType::PvEDeckSubCaptainSlot1);
    Tap(places[3].view->Owner());
    EXPECT_EQ(taps, 1);

    // Holding a character opens his details. On an empty place, it counts as a touch.
    Run(TestPointer::Hold(middle(1), 1));
    // Place 1 has been empty since the second drag, so holding it counts as the second tap and
    // opens no window. Place 0 holds character 3, whose details open without another tap.
    Frames(30);
    EXPECT_FALSE(ui->modalManager->GetTopModalWindow());
    Run(TestPointer::Hold(middle(0), 1));
    Until([&] { return bool(ui->modalManager->GetTopModalWindow()); });
    EXPECT_EQ(taps, 2);
}

// The window is opened three times in a row, and nothing chosen in one round may show up in the
// next. The last round is cancelled and has to return no wishes.
TEST_F(SquadViews, WishesForASquadAreAskedForAnew) {
    for (const char* locale : {"de", "ja", "en"}) {
        StringTables::SelectLocale(locale);
        auto answer = Open<VersusEnemyDeckAutoBuildModal>({}, {});
        Until([&] { return bool(ui->modalManager->GetTopModalWindow()); });
        Frames(40);
        const SceneObject& panel = *ui->modalManager->GetTopModalWindow()->Owner().Find("Panel");
        auto elements = panel.Find("Elements")->GetAllInChildren<CommonToggle>();
        auto stages = panel.Find("Stages")->GetAllInChildren<CommonToggle>();
        Tap(elements[0]->Owner());
        Tap(stages[0]->Owner());
        // Clears the two choices just made. Otherwise the element at 0 would be among the wishes
        // below.
        Tap(*panel.Find("Reset"));
        for (int32_t i : {2, 1}) Tap(elements[i]->Owner());
        // Elements can be combined, but there is one stage at a time. The second tap replaces the
        // first, so the result is stage 4, the item at 3.
        for (int32_t i : {1, 3}) Tap(stages[i]->Owner());
        SavePicture(std::string("squad_wishes_") + locale);
        // One side has to be a std::string, because comparing two char pointers would compare
        // addresses and not letters.
        bool isCancelled = locale == std::string("en");
        Tap(*panel.Find(isCancelled ? "Buttons/Cancel" : "Buttons/Apply"));
        auto wishes = Run(std::move(answer));
        // Stops the test if a value is missing, since the checks below read from it. After the
        // cancelled round there is nothing to read, and the loop goes on.
        ASSERT_EQ(wishes.HasValue(), !isCancelled);
        if (isCancelled) continue;
        EXPECT_THAT(wishes->elements,
                    testing::ElementsAre(CharacterElementType::Technique, CharacterElementType::Mind));
        EXPECT_EQ(wishes->stage, in_games::BattleStageType::BattleStage4);
        Frames(30);
    }
}

TEST_F(SquadViews, WhatStandsBesideASquad) {
    StringTables::SelectLocale("en");
    // Moves each view to a spot of its own, so that one picture at the end shows them all side by
    // side.
    auto place = [](const auto& view, float x, float y) { view->GetTransform().SetLocalPosition({x, y, 0}); };
    auto character = New<PlainCharacterMasterWrapData>(10020001);
    auto portrait = Show<PlainCharacterPortraitIconUI>("PlainCharacterPortraitIconUI");
    place(portrait, -300, 500);
    EXPECT_TRUE(Run(portrait->SetDataAsync(character, {})));
    auto middle = Show<PlainCharacterMiddleshotImageUI>("PlainCharacterMiddleshotImageUI");
    place(middle, 200, 500);
    EXPECT_TRUE(Run(middle->SetDataAsync(character->ImageId(), {})));
    auto type = Show<CharacterGrowthTypeUI>("CharacterGrowthTypeUI");
    place(type, 0, 150);
    // A character without a growth type gets the word for unknown and not an empty label. The real
    // type is set afterwards for the picture.
    type->SetData(CharacterGrowthType::None);
    EXPECT_EQ(type->growthTypeText->Text(), Texts().CommonNoun().Unknown());
    type->SetData(character->GrowthType());

    auto card = Show<SceneCardIconUILarge>("SceneCardIconUILarge");
    place(card, -300, -100);
    EXPECT_TRUE(Run(card->SetDataAsync(New<SceneCardMasterWrapData>(20020001), {})));
    auto jacket = Show<VersusEnemyTopJacketUI>("VersusEnemyTopJacketUI");
    place(jacket, 200, -100);
    Run(jacket->SetDataAsync(1, {}));
    auto cover = Show<VersusEnemyEventMatchLockUI>("VersusEnemyEventMatchLockUI");
    place(cover, 0, -300);
    cover->SetData(VersusEnemyMatchUserStatus::New);
    EXPECT_FALSE(cover->lockingRoot->IsActiveSelf());
    cover->SetData(VersusEnemyMatchUserStatus::Locked);
    EXPECT_TRUE(cover->lockingRoot->IsActiveSelf());

    auto button = Show<VersusEnemyDeckSelectButton>("VersusEnemyDeckSelectButton");
    place(button, 0, -500);
    // Decks are counted from 0 and shown from 1, so deck 0 is "Team 1".
    button->Initialize(0);
    EXPECT_EQ(button->deckNameText->Text(), "Team 1");
    button->SetSelected(true);
    // While the button is disabled, SetSelected changes nothing: it stays selected and shows the
    // object for decks that can't be edited. Once it is enabled, the same call takes the selection
    // away.
    button->SetEnable(false);
    button->SetSelected(false);
    EXPECT_TRUE(button->IsSelected());
    EXPECT_TRUE(button->nonEditedObject->IsActiveSelf());
    button->SetEnable(true);
    button->SetSelected(false);
    EXPECT_FALSE(button->IsSelected());

    auto number = Show<VersusEnemyUnitNumberUI>("VersusEnemyUnitNumberUI");
    place(number, -300, -700);
    number->SetData(12);
    EXPECT_EQ(number->unitNumberText->Text(), "12");
    auto role = Show<VersusEnemyUnitRoleUI>("VersusEnemyUnitRoleUI");
    place(role, 300, -700);
    // There is no role with this number, so the label has to stay empty instead of showing the
    // number or failing.
    role->SetData(99);
    EXPECT_EQ(role->unitRoleText->Text(), "");
    Frames(20);
    SavePicture("squad_parts");
}

}  // namespace
}  // namespace engine_core::common_ui
