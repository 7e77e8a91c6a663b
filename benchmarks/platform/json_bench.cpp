#include <simdjson.h>

#include "benchmarks/figure.h"
#include "benchmarks/platform/data_sample.h"
#include "platform/data/json.h"

namespace {

const std::string& Text() {
    static const std::string text = platform::WriteJson(benchmarks::MakeSampleReply());
    return text;
}

void ReadIntoRecords(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(platform::ReadJson<benchmarks::SampleReply>(Text()));
}

void Walk(simdjson::ondemand::value value) {
    using simdjson::ondemand::json_type;
    switch (value.type()) {
        case json_type::array:
            for (auto item : value.get_array()) Walk(item.value());
            break;
        case json_type::object:
            for (auto member : value.get_object()) {
                benchmark::DoNotOptimize(member.unescaped_key().value());
                Walk(member.value());
            }
            break;
        case json_type::number: {
            int64_t integer;
            if (value.get_int64().get(integer)) benchmark::DoNotOptimize(value.get_double().value());
            benchmark::DoNotOptimize(integer);
            break;
        }
        case json_type::string: benchmark::DoNotOptimize(value.get_string().value()); break;
        case json_type::boolean: benchmark::DoNotOptimize(value.get_bool().value()); break;
        case json_type::null: value.is_null(); break;
    }
}

// simdjson reading every key and value without storing any.
void OnlyWalk(benchmark::State& state) {
    for (auto _ : state) {
        simdjson::padded_string padded(Text());
        simdjson::ondemand::parser parser;
        simdjson::ondemand::document document = parser.iterate(padded);
        Walk(document.get_value());
    }
}

const benchmarks::Times reading("json/read_records", 2.0, ReadIntoRecords, OnlyWalk);

}  // namespace
