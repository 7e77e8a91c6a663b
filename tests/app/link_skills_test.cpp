/*
 * Opens link skills on their pages as a veteran player, and checks the same rules directly on the
 * skill data. Each test starts on the hub page with its introduction already read. The first two
 * tests unlock collections by button and control the server's reply, to see when the game asks
 * again. The last two build their own records of a training and look only at what the skill
 * functions return.
 */
#include "engine_core/common_data/skills/link_skills.h"
#include "engine_core/common_data/decks/training_support_deck.h"
#include "engine_core/master_data/characters/cards.h"
#include "engine_core/networking/records/characters/training_supports.h"
#include "platform/data/format.h"
#include "tests/app/played_game.h"

namespace app {

using common_data::LinkSkill;

class LinkSkillPages : public PlayedGame {
protected:
    // Of some collections, he can open several steps.
    LinkSkillPages() : PlayedGame({.beginner = sandbox::Beginner::Veteran}) {}
    void SetUp() override {
        BeginAtHome();
        Tap("Footer/Team");
        Tap("FunctionHubTopPage/LinkSkills");
        Run(tour->ReadIntroduction(4));
    }
    // Counts skills and not steps: a collection that could open three steps still adds one.
    static int32_t UnlockableCount() {
        int32_t count = 0;
        for (const LinkSkill& skill : LinkSkill::FindAll(LinkSkill::Kind::Collection)) count += skill.CanUnlock();
        return count;
    }
};

TEST_F(LinkSkillPages, OpenStepsAsFarAsTheMembersAre) {
    Tap("LinkSkillHubTopPage/Collection");
    See("LinkSkillTrainingCollectionPage/LinkSkillScrollItem");
    // Without something to unlock at the start, the zero at the end would prove nothing.
    EXPECT_GT(UnlockableCount(), 1);
    // The first reply opens nothing, and the game doesn't go on asking.
    AnswerOnce("combination/progressBulk", "{}");
    Tap("LinkSkillTrainingCollectionPage/UnlockAll");
    Settle();
    EXPECT_FALSE(server.TakeRequests().Contains("combination/progressBulk"));
    // The prepared reply is used up, so this time the server itself answers and the steps open.
    Tap("LinkSkillTrainingCollectionPage/UnlockAll");
    Tap("OwnedTrainingLinkSkillListNewlyUnlockedModal/Close");
    EXPECT_EQ(UnlockableCount(), 0);
    // These skills work in every training. Those in the record of an old training can't be unlocked any more.
    List<LinkSkill> active = LinkSkill::FindActive(LinkSkill::Kind::Collection, common_data::TrainingDeckData());
    EXPECT_GT(active.Count(), 1);
    // All characters of the player count, not only those in the deck.
    EXPECT_GT(active.First().lowestMemberLevel, 0);
    // A record made from the first step of a skill that is active now, so the skill itself is
    // known to be valid.
    auto old = LinkSkill::FindOpened({{.mCombinationId = active[0].mId, .progressLevel = active[0].steps[0].order}});
    EXPECT_FALSE(old.First().CanUnlock());
    // Holding a member and tapping it open different windows, and each has its own way to close.
    Hold("LinkSkillTrainingCollectionPage/Member");
    Tap("Panel/Buttons/Close");
    Tap("LinkSkillTrainingCollectionPage/Member");
    See("OwnedTrainingLinkSkillDetailModal/Group");
    Tap("OwnedTrainingLinkSkillDetailModal/Buttons/Close");
    Tap("LinkSkillTrainingCollectionPage/Total");
    See("UserTrainingCollectionLinkSkillTotalValueModal/SkillScrollItem");
    Tap("UserTrainingCollectionLinkSkillTotalValueModal/Close");
    // Every round begins on a list page and must go back to the hub first. "Battle" opens
    // LinkSkillBattleCombinationPage.
    for (const char* kind : {"Battle", "Training"}) {
        Tap("Title/Back");
        Tap("LinkSkillHubTopPage/" + std::string(kind));
        See("LinkSkill" + std::string(kind) + "CombinationPage/LinkSkillScrollItem");
    }
}

// Another server opens all steps at once, and would refuse to be asked again.
TEST_F(LinkSkillPages, AskOnlyForStepsThatAreStillClosed) {
    Tap("LinkSkillHubTopPage/Collection");
    See("LinkSkillTrainingCollectionPage/LinkSkillScrollItem");
    // Builds the reply by hand, with every collection at its last step. Skills 4 and 9 with last
    // steps 3 and 5 would give two objects, {"mCombinationId": 4, "progressLevel": 3} and the same
    // for 9 and 5, with a comma between them only.
    std::string opened;
    for (const LinkSkill& skill : LinkSkill::FindAll(LinkSkill::Kind::Collection)) {
        if (!opened.empty()) opened += ",";
        opened += Format(R"({{"mCombinationId": {0}, "progressLevel": {1}}})", skill.mId, skill.steps.Last().order);
    }
    AnswerOnce("combination/progressBulk", R"({"openedList": [)" + opened + "]}");
    Tap("LinkSkillTrainingCollectionPage/UnlockAll");
    Tap("OwnedTrainingLinkSkillListNewlyUnlockedModal/Close");
    // The single reply has closed the matter, so no further request may reach the server.
    EXPECT_FALSE(server.TakeRequests().Contains("combination/progressBulk"));
}

// A friend has lent the same character at a higher level, but the player's own one counts.
TEST_F(LinkSkillPages, GoByThePlayersOwnTrainee) {
    using networking::TrainingSupport;
    for (const LinkSkill& skill : LinkSkill::FindAll(LinkSkill::Kind::Training)) {
        // The first member is the player's own trainee, at level 2. All others get level 50, so
        // the lowest level shows whose copy was counted: 2 for his own, 50 if the friend's had
        // replaced it.
        List<TrainingSupport> supports = {{.id = 1, .mCharaId = skill.members[0].mId, .level = 2}};
        for (int32_t i = 1; i < skill.members.Count(); ++i) {
            bool isCharacter = Tables().CharaMaster().FindData(skill.members[i].mId)->IsPlainCharacter();
            supports.Add(
                {.id = 1 + i, .mCharaId = skill.members[i].mId, .level = 50, .supportType = isCharacter ? 1 : 3});
        }
        // The same character as the trainee but another support type, added last so that it could
        // overwrite the first entry if the lookup went by character alone.
        supports.Add({.id = 99, .mCharaId = skill.members[0].mId, .level = 50, .supportType = 2});
        for (const LinkSkill& active :
             LinkSkill::FindActive(LinkSkill::Kind::Training, common_data::TrainingDeckOf(supports))) {
            // The deck is built for this one skill. Others may become active through shared
            // members, and their levels aren't the question here.
            if (active.mId == skill.mId) EXPECT_EQ(active.lowestMemberLevel, 2);
        }
    }
}

TEST_F(LinkSkillPages, OfATrainingThatIsOverOpenNothingAnyMore) {
    const int64_t collection = LinkSkill::FindAll(LinkSkill::Kind::Collection).First().mId;
    // The record says step 1, so exactly one step is active, whatever the player could open today.
    List<LinkSkill> then = LinkSkill::FindOpened({{.mCombinationId = collection, .progressLevel = 1}});
    ASSERT_EQ(then.Count(), 1);
    EXPECT_EQ(then.First().ActiveStepCount(), 1);
    EXPECT_FALSE(then.First().CanUnlock());
}

}  // namespace app
