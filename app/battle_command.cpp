#include "app/battle_command.h"

#include <fmt/format.h>

#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/battle_texts.h"
#include "engine_core/in_games/battle/log/battle_log_mediator.h"
#include "engine_core/in_games/battle/team_figures.h"
#include "platform/data/json.h"
#include "platform/data/number.h"
#include "platform/device/json_files.h"

namespace app {

using namespace platform;
using namespace engine_core::in_games;
using engine_core::networking::BattleV2ClientData;

namespace {

constexpr const char* Help = R"(Usage: ./run battle [OPTION]...

Plays a match without a screen and prints it as a reader would follow it.

  --input FILE   the two teams, a battle input as JSON (sandbox/battles/friendly.json)
  --seed N       the chances of the match (the input's own seed)
  --count N      plays N matches with rising seeds and prints how they spread
)";

constexpr const char* TextTable = "content/texts/en/InGameSingleBattleTexts.json";

struct Options {
    std::string input = "sandbox/battles/friendly.json";
    Optional<int64_t> seed;
    int64_t count = 1;
};

// A battle without pictures. Unlike others of this kind it also ends with the deciding goal, as matches on the screen
// do.
class Match : public LambdaBattle {
protected:
    bool CheckBattleEndCondition(const BattleMatchUpResult& result) override {
        return BattleBase::CheckBattleEndCondition(result);
    }
};

void Play(const std::shared_ptr<BattleV2ClientData>& input) {
    Ref<Match> match = New<Match>();
    match->AddManagers();
    match->SetData(input);
    match->StateAction(BattleState::StartBattle);
}

double Share(double part, double whole) {
    return whole > 0 ? 100 * part / whole : 0;
}

std::string WithoutMarkup(const std::string& text) {
    std::string plain;
    bool isInTag = false;
    for (char character : text) {
        if (character == '<') isInTag = true;
        if (!isInTag) plain += character;
        if (character == '>') isInTag = false;
    }
    return plain;
}

// An ability with which a keeper stops a shot.
bool IsSave(const MessageLog& message) {
    auto character = BattleDataMediator::Instance().GetBattleCharacter(message.MainCharacterId);
    auto ability = character ? character->GetAbilityModelByAbilityId(message.AbilityId) : nullptr;
    return ability && (ability->Timing() == AbilityEvaluateTimingType::ActiveCheckGoal ||
                       ability->Timing() == AbilityEvaluateTimingType::ActiveGoalBallTouch);
}

// The end of a shot that misses. On the screen a scene shows it.
const char* MissedShot(const BattleLog& log) {
    switch (log.SceneType()) {
        case DigestType::ShootBlockL:
        case DigestType::ShootBlockR: return "A defender blocks it!";
        case DigestType::ShootResultPunchL:
        case DigestType::ShootResultPunchR: return "The keeper punches it away!";
        case DigestType::ShootResultPostL:
        case DigestType::ShootResultPostR: return "It hits the post!";
        case DigestType::ShootResultCatchL:
        case DigestType::ShootResultCatchR: return "The keeper holds it!";
        case DigestType::Special: return IsSave(*log.MessageLog) ? "The keeper saves it!" : nullptr;
        default: return nullptr;
    }
}

void PrintMatch() {
    const BattleDataMediator& data = BattleDataMediator::Instance();
    std::string teams[] = {data.GetBattleTeamDisplayName(TeamSide::Left),
                           data.GetBattleTeamDisplayName(TeamSide::Right)};
    fmt::print("{} against {}, seed {}\n\n", teams[0], teams[1], data.seed);

    std::string clock = "00:00";
    std::string scorers;
    for (const auto& log : BattleLogMediator::Instance().battleLogs) {
        // Log entries of abilities have no time, so they keep the last one.
        if (log->BallPosition >= 0)
            clock = fmt::format("{:02}:{:02}", log->ElapsedMatchMinute, log->ElapsedMatchSecond);
        if (log->MessageLog && log->MessageLog->HasDisplayableContent()) {
            bool isAbility = log->MessageLog->AbilityId > 0;
            std::string text = isAbility ? BattleLogMediator::GetSkillActivationLogMessage(*log->MessageLog)
                                         : BattleLogMediator::GetActionLog(log->MessageLog);
            fmt::print("{}  {}{}\n", clock, isAbility ? "* " : "", WithoutMarkup(text));
        }
        if (const char* missed = MissedShot(*log)) fmt::print("{}  {}\n", clock, missed);
        if (log->SceneType() != DigestType::Goal) continue;
        auto scorer = data.GetBattleCharacter(log->DigestLog->MainCharacterData->CharaId);
        std::string goal =
            fmt::format("{}:{} {}", log->DigestLog->Score[0], log->DigestLog->Score[1], scorer->GetShortName());
        fmt::print("{}  GOAL! {}\n", clock, goal);
        scorers += fmt::format("\n  {} ({}')", goal, std::min(log->ElapsedMatchMinute + 1, 45));
    }

    auto figures = TeamFigures::OfMatch();
    fmt::print("\n{} {}:{} {}{}\n\n", teams[0], figures[0].goals, figures[1].goals, teams[1], scorers);
    for (size_t side = 0; side < figures.size(); ++side) {
        const TeamFigures& team = figures[side];
        fmt::print("  {:<16} {:2} shots  {:2} of {:2} passes arrived  {:.0f} % of the ball\n", teams[side], team.shots,
                   team.arrivedPasses, team.passes, Share(team.seconds, figures[0].seconds + figures[1].seconds));
    }
}

void PrintSpread(const std::shared_ptr<BattleV2ClientData>& input, int64_t count) {
    std::map<std::pair<int32_t, int32_t>, int64_t> scores;
    std::array<int64_t, 3> results{};  // won by the left, drawn, won by the right
    std::array<TeamFigures, 2> sums;
    double minutes = 0;
    auto start = std::chrono::steady_clock::now();
    for (int64_t i = 0; i < count; ++i, ++input->seedNum) {
        Play(input);
        auto figures = TeamFigures::OfMatch();
        ++scores[{figures[0].goals, figures[1].goals}];
        ++results[figures[0].goals > figures[1].goals ? 0 : figures[0].goals == figures[1].goals ? 1 : 2];
        for (size_t side = 0; side < sums.size(); ++side) sums[side].Add(figures[side]);
        minutes += std::min(BattleDataMediator::Instance().gameTime, 300.0f) / 300 * 45;
    }
    std::chrono::duration<double> elapsed = std::chrono::steady_clock::now() - start;

    const BattleDataMediator& data = BattleDataMediator::Instance();
    std::string teams[] = {data.GetBattleTeamDisplayName(TeamSide::Left),
                           data.GetBattleTeamDisplayName(TeamSide::Right)};
    auto total = static_cast<double>(count);
    fmt::print("{} matches, {:.0f} a second, {:.1f} minutes on average\n\n", count, total / elapsed.count(),
               minutes / total);
    fmt::print("  {:<16} {:5.1f} %\n  {:<16} {:5.1f} %\n  {:<16} {:5.1f} %\n\n", teams[0],
               Share(static_cast<double>(results[0]), total), "drawn", Share(static_cast<double>(results[1]), total),
               teams[1], Share(static_cast<double>(results[2]), total));
    fmt::print("  a match          goals  shots  passes  arrived  of the ball\n");
    for (size_t side = 0; side < sums.size(); ++side) {
        const TeamFigures& team = sums[side];
        fmt::print("  {:<16} {:5.2f}  {:5.2f}  {:6.2f}  {:5.0f} %  {:9.0f} %\n", teams[side], team.goals / total,
                   team.shots / total, team.passes / total, Share(team.arrivedPasses, team.passes),
                   Share(team.seconds, sums[0].seconds + sums[1].seconds));
    }
    fmt::print("\n  score  share\n");
    std::vector<std::pair<int64_t, std::pair<int32_t, int32_t>>> ordered;
    for (const auto& [score, times] : scores) ordered.emplace_back(-times, score);
    std::sort(ordered.begin(), ordered.end());
    for (const auto& [times, score] : ordered) {
        double share = Share(static_cast<double>(-times), total);
        fmt::print("  {:>2}:{:<2}  {:4.1f} %  {}\n", score.first, score.second, share,
                   std::string(static_cast<size_t>(share), '#'));
    }
}

// No value if only the help is wanted.
Optional<Options> Parse(const List<std::string>& arguments) {
    Options options;
    for (size_t i = 0; i < arguments.size(); i += 2) {
        if (arguments[i] == "--help") return {};
        if (i + 1 == arguments.size()) throw Error(arguments[i] + " needs a value");
        const std::string& value = arguments[i + 1];
        Optional<int64_t> number = ParseInteger(value);
        if (arguments[i] == "--input") {
            options.input = value;
        } else if (arguments[i] == "--seed") {
            if (!number) throw Error("--seed needs a number, not " + value);
            options.seed = number;
        } else if (arguments[i] == "--count") {
            if (!number || *number < 1) throw Error("--count needs a number above 0, not " + value);
            options.count = *number;
        } else {
            throw Error("There is no option " + arguments[i]);
        }
    }
    return options;
}

}  // namespace

int RunBattleCommand(const List<std::string>& arguments) {
    try {
        Optional<Options> options = Parse(arguments);
        if (!options) {
            fmt::print("{}", Help);
            return 0;
        }
        auto input = std::make_shared<BattleV2ClientData>(ReadJsonFile<BattleV2ClientData>(options->input));
        if (options->seed) input->seedNum = *options->seed;
        auto texts = ReadJsonFile<OrderedMap<std::string, std::string>>(TextTable);
        BattleTexts::battleTable = [&](std::string_view key) {
            auto* text = texts.Find(std::string(key));
            return text ? Optional<std::string>(*text) : std::nullopt;
        };
        if (options->count > 1) {
            PrintSpread(input, options->count);
        } else {
            Play(input);
            PrintMatch();
        }
        BattleTexts::battleTable = nullptr;
        return 0;
    } catch (const Error& error) {
        fmt::print(stderr, "{}\n", error.Text());
        return 1;
    }
}

}  // namespace app
