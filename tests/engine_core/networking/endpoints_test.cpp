/*
 * Checks all endpoints at once through their type information, without naming their members.
 * Filler walks through the fields of a record and writes JSON for it, which is then read into the
 * real type and written again. A member that is lost, misnamed or out of order changes the text.
 * The other tests cover the search by path and the hooks that hear of replies.
 */
#include <gtest/gtest.h>

#include "engine_core/networking/endpoint.h"
#include "engine_core/networking/endpoints/home.h"
#include "engine_core/networking/endpoints/user.h"
#include "engine_core/networking/endpoints/version.h"
#include "platform/data/json.h"

namespace engine_core::networking {
namespace {

// Writes a record with a different value for each member, and one entry in each list.
class Filler {
public:
    // The fields before firstField are left out, which is how the large base is skipped. Records
    // inside other records are written from their first field.
    std::string Fill(const RecordInfo& record, size_t firstField) {
        text = "{";
        Fields(record, firstField);
        return text + "}";
    }

private:
    void Fields(const RecordInfo& record, size_t first) {
        const auto& fields = record.Fields();
        for (size_t i = first; i < fields.size(); i++) {
            if (i > first) text += ',';
            text += '"' + std::string(fields[i].name) + "\":";
            Value(*fields[i].type);
        }
    }

    // Numbers count up through the whole record, so two members that were swapped would show.
    // Floats end in .5, which is exact in binary and comes back as the same text. FAIL needs a
    // function that returns void, so the text is collected in a member.
    void Value(const TypeInfo& type) {
        switch (type.kind) {
            case Kind::Bool: text += "true"; return;
            case Kind::Integer: text += std::to_string(++number); return;
            case Kind::Float: text += std::to_string(++number) + ".5"; return;
            case Kind::Text: text += "\"text " + std::to_string(++number) + '"'; return;
            case Kind::Optional: return Value(*type.element);
            case Kind::Custom: text += "\"free\""; return;
            case Kind::List:
                text += '[';
                Value(*type.element);
                text += ']';
                return;
            case Kind::Record:
                text += '{';
                Fields(type.record(), 0);
                text += '}';
                return;
            case Kind::Map: FAIL() << "The server sends no maps";
        }
    }

    std::string text;
    int number = 0;
};

std::string ReadAndWrite(const Endpoint::RecordType& type, std::string_view json) {
    return type.Write(type.Read(json).get());
}

TEST(Endpoints, EveryRecordKeepsEveryMember) {
    // A lower bound, so new endpoints don't break the test, but it fails if many no longer
    // register themselves.
    EXPECT_GE(Endpoint::All().size(), 442u);
    size_t postBase = RecordOf<AppAPIPostBase>().Fields().size();
    size_t responseBase = RecordOf<AppAPIResponseBase>().Fields().size();
    for (const Endpoint* endpoint : Endpoint::All()) {
        SCOPED_TRACE(endpoint->path);
        for (auto [type, base] : {std::pair(endpoint->post, postBase), std::pair(endpoint->response, responseBase)}) {
            // All records have the same base, which is large. So it is only filled in one case.
            std::string defaults = ReadAndWrite(type, "{}");
            // An empty object gives a record of defaults, and writing these must be stable when
            // they are read again.
            EXPECT_EQ(ReadAndWrite(type, defaults), defaults);
            std::string filled = Filler().Fill(type.info(), base);
            std::string own = ReadAndWrite(type, filled);
            ASSERT_GE(own.size(), filled.size());
            // The base comes first in the written text, so only the end is compared. If filled is
            // {"a":1}, own is {"tutorialNumberList":[],"a":1}, and its last 6 characters must
            // equal filled without the opening brace.
            EXPECT_EQ(own.substr(own.size() - filled.size() + 1), filled.substr(1));
        }
    }
    std::string base = Filler().Fill(RecordOf<AppAPIResponseBase>(), 0);
    EXPECT_EQ(WriteJson(ReadJson<AppAPIResponseBase>(base)), base);
}

TEST(Endpoints, AreFoundByPath) {
    ASSERT_NE(Endpoint::Find("home/getData"), nullptr);
    EXPECT_EQ(Endpoint::Find("home/getData"), &HomeGetDataEndpoint::entry);
    EXPECT_EQ(Endpoint::Find("home/getdata"), nullptr);
    EXPECT_EQ(ReadAndWrite(Endpoint::Find("user/getData")->post, "{}"), R"({"tutorialNumberList":[]})");
}

// The hook below stands outside the tests and can't see their variables, so it leaves its result
// here.
int64_t latestAssetVersion = 0;
ON_REPLY(VersionGetAssetVer) {
    latestAssetVersion = response.assetVer;
}

TEST(Endpoints, HandTheirRepliesToWhoeverAskedForThem) {
    VersionGetAssetVerAPIResponse response;
    response.assetVer = 12;
    // The entry decides which hooks are told, so the response has to be the one that belongs to
    // the same endpoint.
    ReplyHook::TellAll(VersionGetAssetVerEndpoint::entry, &response);
    EXPECT_EQ(latestAssetVersion, 12);
}

}  // namespace
}  // namespace engine_core::networking
