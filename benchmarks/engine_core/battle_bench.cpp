#include "benchmarks/figure.h"
#include "engine_core/in_games/battle/battle_base.h"
#include "engine_core/in_games/battle/recorded_battle.h"
#include "engine_core/utilities/big_value.h"
#include "platform/data/crypto.h"
#include "platform/data/gzip.h"
#include "platform/data/json.h"
#include "platform/device/json_files.h"
#include "sandbox/battle_input.h"

namespace {

using namespace engine_core;
using in_games::BattleState;
using utilities::BigValue;

// Plays whole battles, including the input and the log. One core has to play 1000 a second without abilities, and 200
// if everybody has ten.
void PlayBattles(benchmark::State& state, bool hasAbilities) {
    auto input = std::make_shared<networking::BattleV2ClientData>(
        ReadJsonFile<networking::BattleV2ClientData>("sandbox/battles/friendly.json"));
    for (auto& chara : input->charaList) {
        chara.abilityList.Clear();
        if (!hasAbilities) continue;
        for (const auto& ability : input->abilityList) chara.abilityList.Add({{ability.id, 3}});
    }
    for (auto _ : state) {
        Ref<in_games::LambdaBattle> played = New<in_games::LambdaBattle>();
        played->AddManagers();
        played->SetData(input);
        played->StateAction(BattleState::StartBattle);
        ++input->seedNum;
    }
}
void PlayWithoutAbilities(benchmark::State& state) {
    PlayBattles(state, false);
}
void PlayWithTenAbilities(benchmark::State& state) {
    PlayBattles(state, true);
}

const benchmarks::Milliseconds battle("battle/without_abilities", 1, PlayWithoutAbilities);
const benchmarks::Milliseconds battleWithAbilities("battle/ten_abilities_each", 5, PlayWithTenAbilities);

// The player waits for this before he watches half a match of others. It runs on a worker thread.
void UnpackRecording(benchmark::State& state) {
    auto input = ReadJsonFile<networking::BattleV2ClientData>("sandbox/battles/friendly.json");
    auto pack = [](const auto& record) { return ToBase64(CompressGzip(WriteJson(record))); };
    in_games::PackedBattle packed{pack(input), pack(sandbox::Record(input))};
    for (auto _ : state) benchmark::DoNotOptimize(packed.Unpack());
}
const benchmarks::Milliseconds recording("battle/unpack_recorded_half", 2, UnpackRecording);

// The calculations that the simulation does most: it scales, compares, adds, and divides.
template <class Number, class Ceiling, class Ratio>
void Calculate(benchmark::State& state, Ceiling ceiling, Ratio ratio) {
    std::vector<Number> numbers;
    for (int64_t i = 0; i < 1000; ++i) numbers.push_back(700 + i * 37 % 900);
    benchmark::DoNotOptimize(numbers.data());
    for (auto _ : state) {
        Number sum = 0;
        double ratios = 0;
        for (const Number& number : numbers) {
            Number scaled = ceiling(number);
            if (scaled > numbers[0]) sum += scaled;
            ratios += ratio(scaled, number);
        }
        benchmark::DoNotOptimize(sum);
        benchmark::DoNotOptimize(ratios);
    }
}

void CalculateBig(benchmark::State& state) {
    Calculate<BigValue>(
        state, [](const BigValue& value) { return BigValue::CalculationCeiling(value, 0.8); },
        [](const BigValue& a, const BigValue& b) { return BigValue::RatioCalculation(a, b); });
}

void CalculatePlain(benchmark::State& state) {
    Calculate<int64_t>(
        state,
        [](int64_t value) {
            int64_t product = value * 8000;
            return product / 10000 + (product % 10000 > 0 ? 1 : 0);
        },
        [](int64_t a, int64_t b) { return static_cast<double>(a * 10000 / b) / 10000.0; });
}

const benchmarks::Times bigValue("battle/big_values", 2, CalculateBig, CalculatePlain);

}  // namespace
