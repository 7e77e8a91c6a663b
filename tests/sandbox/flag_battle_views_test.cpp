#include "engine_core/pages/battle/guild/flag_battle_views.h"
#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/common_data/configs/server_config_data.h"
#include "engine_core/common_data/master_wrap_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/common_ui/controls/ui_transition_animator.h"
#include "engine_core/common_ui/guilds/flag_battle_targets.h"
#include "engine_core/master_data/account/profiles.h"
#include "engine_core/master_data/guilds/colosseum_events.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/master_data/master_manager.h"
#include "engine_core/networking/prepared_replies.h"
#include "engine_core/pages/guild_battle/guild_battle_windows.h"
#include "engine_core/save_data/local_save_manager.h"
#include "platform/text/string_tables.h"
#include "tests/sandbox/shown_views.h"

namespace engine_core::pages {
namespace {

using addressables::AddressableAddressGetter;
using common_ui::InGameVersusGuildBattleSelectionSymbolListItem;
using common_ui::InGameVersusGuildBattleSelectionTargetListItem;
using common_ui::InGameVersusGuildBattleUserStatusListItem;
using common_ui::InGameVersusGuildResultListItem;
using in_games::BattleTeamSideType;
using networking::ColosseumUserSeasonStatus;
using networking::FieldDataMember;

// Views for battles for flags, which nobody can play yet, and for the end of their season.
class FlagBattleViews : public ShownViews {
protected:
    void SetUp() override {
        ShownViews::SetUp();
        StringTables::SelectLocale("en");
        common_data::Fill(Tables().IconMaster());
        common_data::Fill(Tables().GuildBattleRoleMaster());
        common_data::Fill(Tables().ColosseumEventMaster());
        common_data::Fill(Tables().ColosseumGradeMaster());
        common_data::Fill(Tables().ColosseumRankingPrizeMaster());
    }
    void TearDown() override {
        StringTables::SelectLocale("ja");
        ShownViews::TearDown();
    }

    // Five characters on each side, and a symbol. One character has no name, and another has no role.
    static std::shared_ptr<const networking::GuildBattleFlagDefenseFieldData> Field() {
        auto field = std::make_shared<networking::GuildBattleFlagDefenseFieldData>();
        field->game.playerGMasterName = "Harbor Lights";
        field->game.playerGMasterMEmblemId = 1;
        field->game.playerRepresentativeCharaId = 10020001;
        field->game.enemyGMasterName = "Storm of the Northern Lighthouse";
        field->game.enemyGMasterMEmblemId = 2;
        for (auto* side : {&field->player, &field->enemy}) {
            side->boss = {.gMasterId = 7, .mCharaId = 1, .name = "Lighthouse", .maxHp = 1000, .currentHp = 375};
            for (int64_t i = 0; i < 5; ++i) {
                FieldDataMember member;
                member.position = i;
                member.uMasterId = 100 + i;
                member.name = i == 3 ? "" : "Keeper " + std::to_string(i + 1);
                member.mGuildBattleRoleId = i == 4 ? 0 : 1;
                member.representativeCharaId = 10020001;
                member.healthDegree = 80;
                member.currentMorale = std::array<int64_t, 5>{55, 150, -5, 100, 1LL << 32}[static_cast<size_t>(i)];
                member.maxRepairUseCount = 2;
                member.useRepairCount = i;
                side->memberList.Add(member);
            }
        }
        field->enemy.boss.maxHp = 0;
        return field;
    }
    template <class T>
    Ref<T> ShowAtHeight(const std::string& name, float y) {
        auto view = Show<T>(name);
        static_cast<RectTransform&>(view->GetTransform()).SetAnchoredPosition({0, y});
        return view;
    }
};

TEST_F(FlagBattleViews, TargetsAndHowEverybodyDoes) {
    auto field = Field();
    auto symbol = ShowAtHeight<InGameVersusGuildBattleSelectionSymbolListItem>(
        "InGameVersusGuildBattleSelectionSymbolListItem", 800);
    int32_t chosen = 0;
    for (const auto& [hp, most, text] : std::vector<std::tuple<int64_t, int64_t, std::string>>{
             {0, 0, "100%"}, {-4, 8, "0%"}, {9, 8, "100%"}, {1, 8, "12%"}, {3, 8, "38%"}}) {
        networking::FieldDataBoss boss = field->enemy.boss;
        boss.currentHp = hp;
        boss.maxHp = most;
        // Although the symbol is filled several times, a touch is only reported once.
        symbol->Initialize(boss, [&] { ++chosen; });
        EXPECT_EQ(symbol->hpPercentText->Text(), text);
    }
    Frames(5);
    Tap(symbol->selectButton->Owner());
    Frames(20);
    EXPECT_EQ(chosen, 1);

    const std::string morale[] = {"55%", "100%", "0%", "100%", "100%"};
    const std::string left[] = {"2 left", "1 left", "0 left", "0 left", "0 left"};
    for (int32_t i = 0; i < 5; ++i) {
        const FieldDataMember& member = field->player.memberList[i];
        auto row = ShowAtHeight<InGameVersusGuildBattleUserStatusListItem>("InGameVersusGuildBattleUserStatusListItem",
                                                                           620 - 160.0f * static_cast<float>(i));
        row->SetData(member);
        EXPECT_EQ(row->playerNameText->Text(), i == 3 ? "-" : member.name);
        EXPECT_EQ(row->guildBattleRoleText->Owner().IsActiveSelf(), i != 4);
        EXPECT_EQ(row->moraleNumText->Text(), morale[i]);
        EXPECT_EQ(row->moraleRecoveryRemainingCountText->Text(), left[i]);
    }
    auto target = ShowAtHeight<InGameVersusGuildBattleSelectionTargetListItem>(
        "InGameVersusGuildBattleSelectionTargetListItem", -200);
    target->Initialize(field->enemy.memberList[1], [] {});
    target->SetSelected(true);
    EXPECT_EQ(target->GetPosition(), 1);
    EXPECT_EQ(target->GetUMasterId(), 101);

    networking::ResultRank rank;
    rank.value = 12345;
    for (bool isOwn : {true, false}) {
        auto row =
            ShowAtHeight<InGameVersusGuildResultListItem>("InGameVersusGuildResultListItem", isOwn ? -400.0f : -540.0f);
        row->Initialize(nullptr, nullptr, isOwn, false);
        EXPECT_FALSE(row->Owner().IsActiveSelf());
        row->Initialize(&rank, &field->player.memberList[0], isOwn, !isOwn);
        EXPECT_EQ(row->resultScoreText->Text(), isOwn ? "12,345" : "12,345%");
    }
    Frames(60);
    SavePicture("flag_battle_rows");
}

TEST_F(FlagBattleViews, WhatLiesOverTheField) {
    auto field = Field();
    for (const char* language : {"ja", "en"}) {
        StringTables::SelectLocale(language);
        auto clubs = ShowAtHeight<InGameVersusGuildBattleGuildInfoUI>("InGameVersusGuildBattleGuildInfoUI", 860);
        clubs->InitializeGuildInfoUI(in_games::VersusGuildBattleData(field));
        EXPECT_TRUE(clubs->leftTeamUserIconMainUI->Owner().IsActiveSelf());
        EXPECT_FALSE(clubs->rightTeamUserIconMainUI->Owner().IsActiveSelf());

        const std::string address = AddressableAddressGetter::GetInGameVersusGuildBattlePlayerOverheadUIAddress();
        auto head = ShowAt<InGameVersusGuildBattlePlayerOverheadUI>(address);
        head->GetTransform().SetLocalPosition({-250, 600, 0});
        head->InitializeForPlayer(field->player.memberList[0], BattleTeamSideType::Left);
        EXPECT_EQ(head->moraleText->Text(), "80%");
        EXPECT_NEAR(head->moraleSlider->Value(), 0.55, 0.001);
        auto symbol = ShowAt<InGameVersusGuildBattlePlayerOverheadUI>(address);
        symbol->GetTransform().SetLocalPosition({250, 600, 0});
        symbol->InitializeForSymbol(field->enemy.boss, BattleTeamSideType::Right);
        EXPECT_EQ(symbol->moraleText->Text(), "0%");
        EXPECT_EQ(symbol->GetUMasterId(), 7);
        symbol->UpdateSymbolHp(150, 100);
        EXPECT_EQ(symbol->moraleText->Text(), "150%");
        symbol->UpdateSymbolHp(1, 3);
        EXPECT_EQ(symbol->moraleText->Text(), "33%");

        auto list = List<FlagBattleLogLine>::Empty();
        for (auto side : {BattleTeamSideType::Left, BattleTeamSideType::Right, BattleTeamSideType::All}) {
            list.Add(FlagBattleLogLine(list.Count() + 1, 10020001, "Mira",
                                       "The flag on the northern pier has been taken after a long fight",
                                       "2026-01-02 03:04:05", side));
        }
        auto log = ShowAtHeight<FlagBattleLogScroll>("FlagBattleLogScroll", 0);
        static_cast<RectTransform&>(log->GetTransform()).SetAnchoredPosition({0, 120});
        log->SetItems(list);
        Frames(30);
        auto rows = log->Owner().GetAllInChildren<InGameVersusGuildBattleBattleLogScrollItem>();
        ASSERT_EQ(rows.Count(), 3);
        EXPECT_TRUE(rows[0]->myselfBattleLogItem->Owner().IsActiveSelf());
        EXPECT_TRUE(rows[2]->otherBattleLogItem->Owner().IsActiveSelf());
        EXPECT_EQ(rows[0]->myselfBattleLogItem->numTimeText->Text(), "03:04");
        rows[0]->myselfBattleLogItem->SetUser(InGameVersusGuildBattleChatItem::Nobody, "");
        EXPECT_FALSE(rows[0]->myselfBattleLogItem->userIcon->Owner().IsActiveSelf());

        auto front = ShowAtHeight<FlagBattleFrontLogScroll>("FlagBattleFrontLogScroll", -640);
        front->SetItems(list);
        Frames(30);
        SavePicture(std::string("flag_battle_") + language);
        symbol->HideUI();
        EXPECT_TRUE(symbol->ShouldHideUI());
        for (const Component* view : {static_cast<Component*>(clubs.get()), static_cast<Component*>(head.get()),
                                      static_cast<Component*>(log.get()), static_cast<Component*>(front.get())}) {
            view->Owner().SetActive(false);
        }
    }
    for (const std::string& address :
         {std::string(AddressableAddressGetter::GetInGameVersusGuildOwnSymbolAppearAnnounceUIAddress()),
          std::string(AddressableAddressGetter::GetInGameVersusGuildEnemySymbolAppearAnnounceUIAddress())}) {
        auto announcement = ShowAt<InGameVersusGuildSymbolAppearAnnounceUI>(address);
        Task<> played = announcement->PlayAsync({});
        Frames(15);
        SavePicture("symbol_appears");
        Run(played);
        EXPECT_TRUE(announcement->Get<common_ui::UITransitionAnimator>()->IsCloseState());
    }
}

TEST_F(FlagBattleViews, PhrasesStandInPairs) {
    networking::NativeApiConf conf;
    conf.guildBattleFlagDefense.fixedPhraseList = {"Attack!", "Hold the line!", "Help me", "Thanks!", "<b>Well done"};
    User().ConfigData().Update(conf);
    auto phrases = Show<InGameVersusGuildBattleSpecificTextUI>("InGameVersusGuildBattleSpecificTextUI");
    EXPECT_FALSE(phrases->IsActive());
    phrases->Open();
    Frames(40);
    SavePicture("phrases");
    auto rows = phrases->Owner().GetAllInChildren<InGameVersusGuildBattleSpecificTextScrollItem>();
    ASSERT_EQ(rows.Count(), 3);
    for (int32_t i = 0; i < 3; ++i) EXPECT_EQ(rows[i]->lineObject->IsActiveSelf(), i == 1);
    EXPECT_FALSE(rows[2]->specificTextButtonList[1]->Owner().IsActiveSelf());
    std::string said;
    phrases->onClickSpecificText = [&](const std::string& phrase) { said = phrase; };
    Tap(rows[2]->specificTextButtonList[0]->Owner());
    Frames(20);
    EXPECT_EQ(said, "<b>Well done");
    EXPECT_FALSE(phrases->IsActive());
}

TEST_F(FlagBattleViews, ASeasonEndsStepByStep) {
    using common_ui::VersusGuildMatchEndOfSeasonResultModal;
    ScopedHold replies =
        networking::PrepareReplies({{.path = "colosseum/readFinishedList", .reply = {"{}"}, .repeats = true}});
    // The texts of the window, one after the other.
    auto tell = [&](const ColosseumUserSeasonStatus& season, const std::string& picture = {}) {
        ColosseumUserSeasonStatus older = season;
        older.startAt = "2025-01-01 00:00:00";
        older.groupSeasonStatus.ranking = 8;
        Task<> closed = common_ui::Open<VersusGuildMatchEndOfSeasonResultModal>({.seasons = {older, season}}, {});
        Until([&] { return bool(ui->modalManager->GetTopModalWindow()); });
        Frames(60);
        auto steps = List<std::string>::Empty();
        while (!closed.IsDone() && steps.Count() < 5) {
            const SceneObject& window = ui->modalManager->GetTopModalWindow()->Owner();
            bool isPlace = window.Find("Sequence/Ranking")->IsActiveSelf();
            steps.Add(
                window.Find(isPlace ? "Sequence/Ranking/Rank" : "Sequence/Outcome/Message")->Get<Label>()->Text());
            if (!picture.empty()) SavePicture(picture + std::to_string(steps.Count()));
            // The second touch comes while the next text is appearing.
            Tap(*window.Find("Everywhere"));
            Tap(*window.Find("Everywhere"));
            Frames(60);
        }
        return steps;
    };
    auto grade = [](int64_t number) {
        return common_data::ServerText(Tables().ColosseumGradeMaster().FindGrade(1, number)->name);
    };

    ColosseumUserSeasonStatus season;
    season.sColosseumEventId = 5;
    season.mColosseumEventId = season.groupSeasonStatus.mColosseumEventId = 1;
    season.startAt = "2026-01-01 00:00:00";
    season.endAt = "2026-01-15 00:00:00";
    season.gradeNumber = season.groupSeasonStatus.gradeNumber = 1;
    season.groupSeasonStatus.ranking = 1;
    season.groupSeasonStatus.gradeAfter = 2;
    EXPECT_EQ(tell(season, "season_end_"),
              (List<std::string>{"<color=#FFC83A>#1</color>", "Promoted without a playoff!"}));

    auto& playoff = season.groupSeasonStatus.shiftMatchInfo;
    season.groupSeasonStatus.gradeAfter = 0;
    season.groupSeasonStatus.ranking = 2;
    playoff.sColosseumGroupStatusId = 3;
    playoff.name = "Rivals";
    playoff.gradeNumber = 2;
    EXPECT_EQ(tell(season), (List<std::string>{"#2", "A place in " + grade(2) + " is on the line!"}));
    // The player already knows his place, so it is only shown once.
    playoff.result = 2;
    const std::string lost = "Lost the playoff. No promotion to " + grade(2) + " this time.";
    EXPECT_EQ(tell(season), List<std::string>{lost});
    EXPECT_EQ(tell(season), (List<std::string>{"#2", lost}));
    playoff.result = 7;
    EXPECT_EQ(tell(season).Last(), "Staying in " + grade(1) + ".");
    // If the opponent was from the same grade, there is no text about it.
    playoff.result = 0;
    playoff.gradeNumber = 1;
    EXPECT_EQ(tell(season), List<std::string>{"#2"});

    Task<> none = common_ui::Open<VersusGuildMatchEndOfSeasonResultModal>({}, {});
    Until([&] { return none.IsDone(); });
    Frames(30);
    EXPECT_FALSE(ui->modalManager->GetTopModalWindow());
}

}  // namespace
}  // namespace engine_core::pages
