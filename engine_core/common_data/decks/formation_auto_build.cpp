/*
 * Fills a formation from the user's own trained characters. Each player is first valued at every
 * place and each person is reduced to his best version; then the keeper is set and the strongest
 * field players take the other places one by one. Players who were left out may then replace
 * weaker ones, and the captain is chosen last, when the team no longer changes. Powers, lines and
 * slots share one index per place, so the order of the slots must stay fixed throughout.
 */
#include "engine_core/common_data/decks/formation_auto_build.h"

#include "engine_core/common_data/characters/plain_character_master_wrap_data.h"
#include "engine_core/common_data/characters/status_columns.h"
#include "engine_core/common_data/characters/user_trained_character_data.h"
#include "engine_core/common_data/configs/server_config_data.h"
#include "engine_core/common_data/users/user_data_manager.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

using namespace master_data;

namespace {

struct Candidate {
    Ref<FormationCharacterData> character;
    int64_t parentMId = 0;
    bool isKeeper = false;
    std::vector<int64_t> powers;  // at each place of the formation
    int64_t bestPower = 0;  // among the places that he may take

    // The sort key for candidates: the most valuable come first. The ids at the end make the order the same each time.
    auto Rank() const {
        // The power at his best place counts before his general power. The sort is descending, so
        // of two equal versions the one with the higher id comes first.
        return std::tuple(bestPower, character->CombatPower(), character->TrainedCharacterUId(),
                          character->PlainCharacterData().MId());
    }
};

// Decides between two players of equal value: the server's settings say which statuses count in this line of the team.
std::vector<int64_t> TieRank(const FormationSlot& slot, int64_t line) {
    const auto& settings = User().ConfigData().Conf();
    const CharacterStatus& status = slot.character->TrainedCharacterData()->Status();
    auto isForLine = [&](const auto& setting) { return setting.categoryType == line; };
    int64_t value = 0;
    if (const auto* weights = settings.battleFbFormationAutoDeckSetting.Find(isForLine);
        weights && weights->status.Count() > 0) {
        // The base value is part of the sum that gets divided. A base of 100, coefficients 2 and 3
        // and statuses 50 and 40 give (100 + 100 + 120) / 2 = 160. The check for an empty list
        // prevents a division by zero.
        value = weights->baseValue;
        for (const auto& weight : weights->status)
            value += FindStatus(status, weight.param).ValueOr(0) * weight.coefficient;
        value /= weights->status.Count();
    }
    // Vectors compare element by element: the weighted value decides first, then single statuses
    // from the highest priority down, then the master id.
    std::vector rank = {value * slot.PositionRank()->statusRate};
    if (const auto* order = settings.battleFbFormationAutoDeckSettingForParam.Find(isForLine)) {
        auto statuses = order->status;
        statuses.Sort([](const auto& a, const auto& b) { return a.priority > b.priority; });
        for (const auto& each : statuses) rank.push_back(FindStatus(status, each.param).ValueOr(0));
    }
    rank.push_back(slot.character->PlainCharacterData().MId());
    return rank;
}

// The best version of each person, the best first.
std::vector<Candidate> BestVersions(std::vector<Candidate> candidates) {
    std::ranges::sort(candidates, std::greater(), &Candidate::Rank);
    std::set<int64_t> known;
    // After the sort, a person's best version comes first and its insert succeeds. Each later
    // version finds the id taken and is erased.
    std::erase_if(candidates, [&](const Candidate& each) { return !known.insert(each.parentMId).second; });
    return candidates;
}

}  // namespace

Optional<Formation> BuildBestFormation(Formation formation, const List<Ref<UserTrainedCharacterData>>& players) {
    // This refers to the local copy of the formation, so the loops below see each change that
    // `Place` makes.
    const auto& slots = formation.Slots();
    int32_t goal = slots.FindIndex([](const FormationSlot& slot) { return slot.IsKeeper(); });
    if (goal < 0) return {};

    std::vector<Candidate> keepers, fieldPlayers;
    for (const auto& player : players) {
        Candidate candidate{.character = New<FormationCharacterData>(player)};
        candidate.parentMId = candidate.character->PlainCharacterData().ParentMId();
        candidate.isKeeper = candidate.character->IsKeeper();
        for (int32_t i = 0; i < slots.Count(); ++i) {
            int64_t power = FormationSlot{slots[i].place, candidate.character}.CombatPower();
            candidate.powers.push_back(power);
            // Keepers count only in goal, others only elsewhere. With the goal at index 0, a
            // keeper matches at i = 0 (true == true) and a field player at i = 3 (false == false).
            if ((i == goal) == candidate.isKeeper) candidate.bestPower = std::max(candidate.bestPower, power);
        }
        (candidate.isKeeper ? keepers : fieldPlayers).push_back(std::move(candidate));
    }
    keepers = BestVersions(std::move(keepers));
    if (keepers.empty()) return {};
    // If another version of the keeper came into the field, `Place` would take the keeper out of
    // the team. So the whole person is dropped here.
    std::erase_if(fieldPlayers, [&](const Candidate& each) { return each.parentMId == keepers[0].parentMId; });
    fieldPlayers = BestVersions(std::move(fieldPlayers));
    auto places = static_cast<size_t>(slots.Count() - 1);
    if (fieldPlayers.size() < places) return {};
    std::vector spares(fieldPlayers.begin() + static_cast<ptrdiff_t>(places), fieldPlayers.end());
    fieldPlayers.resize(places);

    formation.RemoveAll();
    formation.Place(goal, keepers[0].character);
    // The free places are filled one by one. Each step takes the pair of a remaining player and a free place that gives
    // the most combat power. Between equal pairs, the places further forward come first.
    struct Line {
        int64_t category = 0;
        int64_t priority = 0;
    };
    std::vector<Line> lines;
    for (const FormationSlot& slot : slots) {
        auto position = BattleFbPositionMasterObject::FindRow(slot.place->mBattleFbPositionId);
        lines.push_back(position ? Line{position->categoryType, position->placementPriority} : Line());
    }
    auto isBetter = [&](size_t player, int32_t place, size_t bestPlayer, int32_t bestPlace) {
        int64_t power = fieldPlayers[player].powers[place], best = fieldPlayers[bestPlayer].powers[bestPlace];
        if (power != best) return power > best;
        if (lines[place].category != lines[bestPlace].category)
            return lines[place].category < lines[bestPlace].category;
        if (player == bestPlayer) return lines[place].priority < lines[bestPlace].priority;
        // Both places are in the same line here, so one category serves both. The settings are
        // read only when power and line are equal.
        return TieRank({slots[place].place, fieldPlayers[player].character}, lines[place].category) >
               TieRank({slots[bestPlace].place, fieldPlayers[bestPlayer].character}, lines[place].category);
    };
    // There are as many players as free places, so each round finds one. If A is worth 900 and 700
    // at two places and B 850 and 800, A takes the first and B then gets the second with 800.
    while (!fieldPlayers.empty()) {
        size_t bestPlayer = 0;
        int32_t bestPlace = -1;
        for (size_t player = 0; player < fieldPlayers.size(); ++player) {
            for (int32_t place = 0; place < slots.Count(); ++place) {
                if (slots[place].character) continue;
                // The first free pair is taken without a comparison, because `isBetter` would use
                // -1 as an index.
                if (bestPlace < 0 || isBetter(player, place, bestPlayer, bestPlace)) {
                    bestPlayer = player;
                    bestPlace = place;
                }
            }
        }
        formation.Place(bestPlace, fieldPlayers[bestPlayer].character);
        fieldPlayers.erase(fieldPlayers.begin() + static_cast<ptrdiff_t>(bestPlayer));
    }
    // The players who were placed last may stand where a spare player is worth more. He then takes over.
    for (const Candidate& spare : spares) {
        // Starting at 0 demands a real gain. A spare worth 900 where an 850 stands and 700 where a
        // 600 stands gains 50 or 100, so he takes the second place.
        int64_t mostGain = 0;
        int32_t bestPlace = -1;
        for (int32_t place = 0; place < slots.Count(); ++place) {
            int64_t gain = spare.powers[place] - slots[place].CombatPower();
            if (place == goal || gain <= mostGain) continue;
            mostGain = gain;
            bestPlace = place;
        }
        if (bestPlace >= 0) formation.Place(bestPlace, spare.character);
    }
    // The keeper was placed first and so became captain; this sets the role anew. Among equals the
    // first slot wins.
    auto strongest = std::ranges::max_element(slots, {}, &FormationSlot::CombatPower);
    formation.SetCaptain(static_cast<int32_t>(strongest - slots.begin()));
    return formation;
}

}  // namespace engine_core::common_data
