/*
 * Chooses the cards for a training in two ways. One ranks the candidates by level or by a single
 * status, puts the best into the open places and adds one lent character at the end. The other
 * reads the recommendations for the trainee from the master tables, looks up the named cards among
 * the candidates and prefers the first row that can be built in full. Both keep other versions of
 * the trainee out of the deck.
 */
#include "engine_core/common_data/decks/training_deck_auto_build.h"

#include "engine_core/common_data/characters/user_plain_character_data.h"
#include "engine_core/common_data/decks/training_deck_locks.h"
#include "engine_core/common_data/scene_cards/user_scene_card_data.h"
#include "engine_core/common_data/training/exercise_card_data.h"
#include "engine_core/master_data/decks/tactics.h"
#include "engine_core/master_data/master_manager.h"

namespace engine_core::common_data {

using BuildType = TrainingSupportMainDeckAutoBuildType;

namespace {

// Sorts things from the best to the worst. Among equal ones the rarest comes first, then the order of the game's cards
// decides.
template <class T>
List<Ref<T>> Sorted(BuildType type, const List<Ref<T>>& cards, auto rarityOf) {
    auto status = StatusOf(type);
    std::vector<std::pair<std::array<int64_t, 3>, Ref<T>>> ranked;
    ranked.reserve(cards.size());
    for (const Ref<T>& card : cards) {
        int64_t level = card->CurrentLevel().Value();
        int64_t value = status ? GetExerciseCardStatus(card->CharacterMId(), level)[*status] : level;
        // Value and rarity are negated so that an ascending sort puts the highest first, while ids
        // still rise. A card with value 30 and rarity 5 gets {-30, -5, id} and comes before {-30,
        // -4, id}.
        ranked.push_back({{-value, -rarityOf(*card), card->CharacterMId()}, card});
    }
    std::ranges::stable_sort(ranked, {}, [](const auto& each) -> const auto& { return each.first; });
    auto sorted = List<Ref<T>>::Empty();
    for (auto& [rank, card] : ranked) sorted.Add(std::move(card));
    return sorted;
}

auto SortedCharacters(BuildType type, const List<Ref<UserPlainCharacterData>>& characters) {
    return Sorted(type, characters, [](const auto& character) { return character.GetRarityIncludeLiberation(); });
}

List<int32_t> OpenSceneCardPlaces(const TrainingSupportDeck& mainDeck) {
    auto open = List<int32_t>::Empty();
    for (int32_t i = 0; i < mainDeck.SceneCards().Count(); ++i) {
        // Only places without a lock are kept: if the middle one of three is locked, the result is
        // 0 and 2.
        if (!FindSceneCardPlaceLock(i)) open.Add(i);
    }
    return open;
}

// A row of the game's recommendations, by master ids.
struct Recommendation {
    std::vector<int64_t> characters, sceneCards, friends;
};

// Reads a recommendation. The result is empty if the row names something that the tables lack, or the same person
// twice.
Optional<Recommendation> Read(const master_data::DeckAutoFormationMasterObject& row,
                              const UserPlainCharacterData& trainee) {
    Recommendation recommended;
    // The trainee counts as known from the start, so a row that names any version of him is
    // rejected like one that repeats a person.
    std::set<int64_t> known = {trainee.CharacterData()->ParentMId()};
    for (const networking::WrapperIntList& entry : row.formationList) {
        if (entry.l.size() < 2) return {};
        int64_t place = entry.l[0], mId = entry.l[1];
        auto isOneOf = [&](int64_t first, int64_t last) { return first <= place && place <= last; };
        // The number only selects the list. The place in the deck follows from the order of the
        // entries, so a scene card listed first goes into the first place even if its number is
        // 1200003.
        if (isOneOf(1200001, 1200003)) {
            if (!UserSceneCardData::CanWrap(mId) || !known.insert(mId).second) return {};
            recommended.sceneCards.push_back(mId);
        } else {
            bool isFriend = place == static_cast<int64_t>(DeckType::TrainingSupportFriend);
            auto character = PlainCharacterMasterWrapData::TryCreate(mId);
            if (!isFriend && !isOneOf(1000001, 1000004)) return {};
            if (!character || !known.insert(character->ParentMId()).second) return {};
            (isFriend ? recommended.friends : recommended.characters).push_back(mId);
        }
    }
    return recommended;
}

// Puts the cards with these ids into the first places. False if there is one that the player lacks, or no place for
// one.
template <class T>
bool Fill(TrainingSupportDeck& deck, int32_t places, const std::vector<int64_t>& mIds, const List<Ref<T>>& candidates) {
    // Three ids for two places give false, but the first two are still placed. Fewer ids than
    // places leave the last ones empty and can still give true.
    bool hasAll = std::ssize(mIds) <= places;
    for (int32_t i = 0; i < std::min<int64_t>(std::ssize(mIds), places); ++i) {
        const Ref<T>* card = candidates.Find(&T::CharacterMId, mIds[i]);
        // A card that the player lacks is still placed, as an unobtained one, so the deck can show
        // the whole recommendation.
        deck.Place(i, card ? *card : T::CreateUnobtainedData(mIds[i]));
        hasAll &= card != nullptr;
    }
    return hasAll;
}

}  // namespace

Optional<CharacterStatusType> StatusOf(BuildType type) {
    switch (type) {
        case BuildType::Level: return {};
        case BuildType::StatusPower: return CharacterStatusType::Power;
        case BuildType::StatusStamina: return CharacterStatusType::Stamina;
        case BuildType::StatusTechnique: return CharacterStatusType::Technique;
        case BuildType::StatusBody: return CharacterStatusType::Body;
        case BuildType::StatusQuickness: return CharacterStatusType::Quickness;
        case BuildType::StatusVision: return CharacterStatusType::Vision;
    }
    // Only a number outside the enumerators gets here. It is treated like the level.
    return {};
}

TrainingDeckData BuildBestTrainingDeck(BuildType type, const Ref<UserPlainCharacterData>& trainee,
                                       const TrainingDeckCandidates& candidates) {
    TrainingDeckData best{.trainee = trainee};
    int32_t next = 0;
    for (const auto& character : SortedCharacters(type, candidates.characters)) {
        if (next == best.mainDeck.Characters().Count()) break;
        // `next` moves on only when a character is placed, so skipped ones leave no gaps.
        if (!character->IsSameParent(*trainee) && !best.mainDeck.Has(*character))
            best.mainDeck.Place(next++, character);
    }
    auto cards = Sorted(type, candidates.sceneCards, [](const auto& card) { return card.SceneCardData()->Rarity(); });
    auto places = OpenSceneCardPlaces(best.mainDeck);
    // The cards follow the list of open places, not the plain index. With places 0 and 2 open, the
    // second-best card goes into place 2.
    for (int32_t i = 0; i < std::min(places.Count(), cards.Count()); ++i) best.mainDeck.Place(places[i], cards[i]);
    for (const auto& character : SortedCharacters(type, candidates.friends)) {
        // The lent character is checked against the main deck, so that deck must be filled before
        // this loop.
        if (character->IsSameParent(*trainee) || best.mainDeck.Has(*character)) continue;
        best.friendDeck.Place(0, character);
        break;
    }
    return best;
}

RecommendedTrainingDeck FindRecommendedTrainingDeck(const Ref<UserPlainCharacterData>& trainee,
                                                    const TrainingDeckCandidates& candidates) {
    Optional<RecommendedTrainingDeck> first;
    // Several friends may lend the same character. In this order, a search from the front meets
    // the one with the highest level first.
    auto friends = SortedCharacters(BuildType::Level, candidates.friends);
    const auto& table = Tables().DeckAutoFormationMaster();
    for (const auto& row : table.FindByCharacter(trainee->CharacterMId())) {
        auto recommended = Read(*row, *trainee);
        if (!recommended) continue;
        RecommendedTrainingDeck result{.deck = {.trainee = trainee}};
        TrainingSupportDeck& mainDeck = result.deck.mainDeck;
        result.isComplete =
            Fill(mainDeck, mainDeck.Characters().Count(), recommended->characters, candidates.characters);
        // `&=` runs `Fill` even if the result is already false. With `&&`, the remaining cards
        // would be missing from the deck that is shown.
        result.isComplete &=
            Fill(mainDeck, mainDeck.SceneCards().Count(), recommended->sceneCards, candidates.sceneCards);
        result.isComplete &= Fill(result.deck.friendDeck, 1, recommended->friends, friends);
        // Cards in locked places are shown, too.
        for (int32_t i = 0; i < std::ssize(recommended->sceneCards); ++i) {
            // Owning all cards isn't enough: with two recommended scene cards and the second place
            // locked, the deck keeps both but isn't complete.
            if (FindSceneCardPlaceLock(i)) result.isComplete = false;
        }
        if (result.isComplete) return result;
        // Only the first readable row is kept for the case that none is complete, so the order of
        // the rows decides.
        if (!first) first = result;
    }
    // Without a readable row, the deck holds just the trainee and counts as incomplete.
    return first ? *first : RecommendedTrainingDeck{.deck = {.trainee = trainee}};
}

}  // namespace engine_core::common_data
