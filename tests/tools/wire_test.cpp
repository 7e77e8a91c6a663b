/*
 * Pins the byte layout of messages with exact hex strings, then reads messages back and feeds in
 * short and broken input. Numbers stand lowest byte first, a record begins with the count of its
 * members, and a list with the count of its entries.
 */
#include "platform/data/crypto.h"
#include "tools/qa_agent/messages.h"

namespace tools::qa_agent {
namespace {

std::string Hex(const Bytes& bytes) {
    return ToHex({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

TEST(Wire, WritesWhatOtherToolsRead) {
    // A string is the complement of its byte count, a character count, then UTF-8. The two bytes
    // of é give ~2 = fdffffff, though it counts as one character.
    EXPECT_EQ(Hex(ToWire(std::string("A"))), "feffffff0100000041");
    EXPECT_EQ(Hex(ToWire(std::string("é"))), "fdffffff01000000c3a9");
    EXPECT_EQ(Hex(ToWire(Void())), "00");
    std::string name = "eeffffff11000000" + ToHex("GetGameObjectPath");
    Bytes call = ToWire(RpcData{"GetGameObjectPath", ToWire(int32_t(5))});
    EXPECT_EQ(Hex(call), "02" + name + "0400000005000000");
    // 22000000 is 34, the size of the call: 1 + 8 + 17 + 4 + 4.
    EXPECT_EQ(Hex(ToWire(Packet{PacketType::RpcRequest, call, 39})), "030022000000" + Hex(call) + "27000000");

    InputActionRequest tap = {
        .Sequences = {InputTouchActionSequence{
            .Actions = {ScreenPointerAction{PointerDown, 0, {0.5f, 0.5f}}, PointerAction{PointerUp, 1'000'000}}}}};
    EXPECT_EQ(Hex(ToWire(tap)),
              "0101000000"
              "01020000000002000000"
              "0303f4ffffff0b000000" +
                  ToHex("PointerDown") + "00000000000000000000003f0000003f" + "0002f6ffffff09000000" +
                  ToHex("PointerUp") + "40420f0000000000");
    EXPECT_EQ(Hex(ToWire(FromWire<InputActionRequest>(ToWire(tap)))), Hex(ToWire(tap)));
}

TEST(Wire, ReadsShorterRecordsAndRefusesWhatIsNone) {
    // Three members are announced, so IsChildrenOnly, which gets no bytes, stays false.
    Bytes older = {3, 0, 0, 0, 0, 7, 0, 0, 0, 1};
    auto request = FromWire<FindGameObjectRequest>(older);
    EXPECT_EQ(request.GameObjectInstanceId, 7);
    EXPECT_TRUE(request.IsRegex);
    EXPECT_FALSE(request.IsChildrenOnly);
    // Other programs may send UTF-16.
    EXPECT_EQ(FromWire<std::string>(Bytes{2, 0, 0, 0, 'o', 0, 'k', 0}), "ok");
    EXPECT_FALSE(FromWire<Optional<std::string>>(Bytes{255, 255, 255, 255}));
    EXPECT_EQ(FromWire<Packet>(Bytes{255}).Data.Count(), 0);

    EXPECT_THROW(FromWire<int32_t>(Bytes{1, 2, 3}), FormatError);
    EXPECT_THROW(FromWire<RpcData>(Bytes{3, 0, 0, 0, 0}), FormatError);
    EXPECT_THROW(FromWire<InputActionSequence>(Bytes{4, 1}), FormatError);
    // The count claims 2,147,483,647 entries with one byte left, and has to end in a FormatError.
    EXPECT_THROW(FromWire<List<Packet>>(Bytes{255, 255, 255, 127, 255}), FormatError);
}

}  // namespace
}  // namespace tools::qa_agent
