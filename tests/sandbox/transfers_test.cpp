/*
 * Lets clients on several devices talk to a sandbox server and checks how a game moves from one
 * device to another: by ID and password, by a mail address or by a linked account. It also covers
 * leaving the game and letters to the operator. Requests are JSON texts made by Post, and answers
 * are compared as texts, where refusals have their own wording. The server writes its mails as
 * files into its data folder, and the tests read the codes from there. Deadlines are reached by
 * moving the server's clock with AddTime.
 */
#include <gmock/gmock.h>

#include "platform/data/text.h"
#include "platform/device/files.h"
#include "sandbox/players.h"
#include "tests/sandbox/test_client.h"
#include "tests/support/own_folders.h"

using namespace sandbox;
using namespace engine_core::networking;
using platform::Files;
using testing::AllOf;
using testing::EndsWith;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

// The code in the newest mail to the only player.
std::string ReadCode(const std::string& folder) {
    // Takes the first run of digits in the first file, so "Code: 4711." would give "4711". There
    // has to be a mail, its code must come before any other number, and a mail to somebody else
    // must not be sorted before it. If the digits reach the end of the text, the length becomes
    // huge and substr stops at the end.
    std::string mail = Files::ReadText(Files::Join(folder, Files::FileNames(folder)[0]));
    size_t begin = mail.find_first_of("0123456789");
    return mail.substr(begin, mail.find_first_not_of("0123456789", begin) - begin);
}

// The beginnings of refusals, as they come in JSON.
const std::string WrongPassword = R"(The login ID or the password is wrong.\nAfter five wrong tries)";
// In a raw string, \n stays a backslash and an n, just as JSON writes a line break. A real line
// break wouldn't match the answer.
const std::string SavesAnotherGame = R"(Another game of yours is already saved with this.\nTo play that one)";

// Every value becomes a JSON string. WriteJson puts in the escapes, so values may contain quotes
// and line breaks. A request with a number in it, such as the link to an account below, is written
// by hand.
std::string Post(std::initializer_list<std::pair<const char*, std::string>> members) {
    platform::JsonValue::Object post;
    for (const auto& [name, value] : members) post.Set(name, value);
    return WriteJson(platform::JsonValue(post));
}

}  // namespace

// Follows one password through its life: not set, locked by wrong tries, free again after an hour,
// used and used up. These refusals share one text, so the messages behind the checks tell which
// rule has failed.
TEST(SandboxTransfers, MoveAPlayerToAnotherDevice) {
    Server server;
    Client before(server);
    before.LogIn();
    std::string id = before.Ask<UserGetTransferSettingAPIResponse>("user/getTransferSetting").loginId;
    // People may type the id in lower case and without the hyphen.
    const std::string good =
        Post({{"loginId", platform::ToLower(platform::ReplaceAll(id, "-", ""))}, {"password", "seagull"}});
    const std::string wrong = Post({{"loginId", id}, {"password", "guessed"}});
    Client after(server);
    EXPECT_THAT(after.Call("user/transfer", good), Refused(WrongPassword)) << "No password yet";
    before.Call("user/changeTransferPassword", Post({{"newPassword", "seagull"}}));
    auto guess = [&](int tries) {
        for (int i = 0; i < tries; ++i) EXPECT_THAT(after.Call("user/transfer", wrong), Refused(WrongPassword));
    };
    // The fifth wrong try locks the transfer, so even the right password is refused afterwards.
    guess(5);
    EXPECT_THAT(after.Call("user/transfer", good), Refused(WrongPassword)) << "Too many wrong tries";
    before.Call("user/changeTransferPassword", Post({{"newPassword", "seagull"}}));
    guess(5);
    // The hour is counted from the fifth wrong try. The five tries after 59 minutes must not
    // prolong it, or else the right password would still be refused one minute later.
    server.AddTime({0, 59, 0});
    guess(5);
    EXPECT_THAT(after.Call("user/transfer", good), Refused(WrongPassword)) << "It has to wait for an hour";
    server.AddTime({0, 1, 0});
    // Four wrong tries are one fewer than the limit, so the right password still works after them.
    guess(4);
    EXPECT_THAT(after.Call("user/transfer", good), HasSubstr("appToken")) << "This answer gets lost";
    // The same request works a second time because nobody has logged in with the first token. The
    // login that follows uses up the password, and the next transfer is refused.
    auto moved = after.Ask<UserTransferAPIResponse>("user/transfer", good);
    EXPECT_THAT(after.Call("user/login", Post({{"appToken", moved.appToken}})), HasSubstr("uMasterId"));
    EXPECT_THAT(after.Call("user/transfer", good), Refused(WrongPassword)) << "It is good for one device";
    EXPECT_THAT(before.Call("user/getData"), AllOf(StartsWith("code 1005"), HasSubstr("another device")));
}

// Japanese input methods write wide letters and minus signs, which look like all others behind the dots of a password.
TEST(SandboxTransfers, WideAndNarrowLettersAreTheSame) {
    // The wide text has the full-width hyphen U+FF0D, the last one the minus sign U+2212.
    // Unicode's compatibility normalization turns the first into a plain hyphen but leaves the
    // second as it is, so the minus sign needs a rule of its own.
    const std::string narrow = "Gull-1234", wide = "Ｇｕｌｌ－１２３４", minus = "Ｇｕｌｌ−１２３４";
    // Each pair is tried in both directions, since the letters have to be made equal both when a
    // password is chosen and when it is typed. A new server for each pair keeps tries and players
    // apart.
    for (const auto& [chosen, typed] : {std::pair(narrow, wide), {wide, narrow}, {narrow, minus}, {minus, narrow}}) {
        Server server;
        Client before(server), after(server);
        before.LogIn();
        std::string id = before.Ask<UserGetTransferSettingAPIResponse>("user/getTransferSetting").loginId;
        before.Call("user/changeTransferPassword", Post({{"newPassword", chosen}}));
        EXPECT_THAT(after.Call("user/transfer", Post({{"loginId", id}, {"password", typed}})), HasSubstr("appToken"));
    }

    OwnFolders folders;
    const std::string folder = folders.Path("server");
    {
        // These accounts are written straight into the players' files, without the requests that
        // would make the letters narrow first. The braces end the life of players before the
        // server opens the same folder.
        Players players(folder + "/players");
        auto add = [&](const char* id, const char* address, const std::string& password) {
            Player& player = players.Create();
            auto& account = player.Edit<Account>();
            account.transferId = id;
            account.mailAddress = address;
            // The digest covers the player's ID, a space and the password exactly as given. For
            // the ID 100002 and the password first, it is made of "100002 first". Equal passwords
            // of two players thus have different digests.
            account.transferPasswordDigest = Players::DigestOf(std::to_string(player.Id()) + ' ' + password);
        };
        add("GULL-GULL", "ｇｕｌｌ@harbor.example", wide);
        // This address and the next one become equal once wide letters are made narrow. Both
        // players must stay within reach, each with his own password.
        add("CRAB-CRAB", "ｃｒａｂ@harbor.example", "first");
        add("CRAB-2222", "crab@harbor.example", "second");
        add("TERN-TERN", "tern−1@harbor.example", "Gull−1234");
        add("TERN-2222", "", minus);
        // Writes the players to the folder. Without it, the server below would find none of them.
        players.Keep();
    }
    Server server({.dataFolder = folder});
    // Several rows lead to the same player, the first four to GULL-GULL. That works because no
    // client logs in with its new token, which would use up the password.
    for (const auto& [id, password] : {std::pair<std::string, std::string>("GULL-GULL", wide),
                                       {"ＧＵＬＬ－ｇｕｌｌ", narrow},
                                       {"gull@harbor.example", narrow},
                                       {"ｇｕｌｌ＠harbor.example", narrow},
                                       {"ｃｒａｂ@harbor.example", "first"},
                                       {"crab@harbor.example", "second"},
                                       {"ＴＥＲＮ−ｔｅｒｎ", minus},
                                       {"tern-1@harbor.example", narrow},
                                       {"ＴＥＲＮ−２２２２", narrow}}) {
        EXPECT_THAT(Client(server).Call("user/transfer", Post({{"loginId", id}, {"password", password}})),
                    HasSubstr("appToken"))
            << id << ": an earlier version has stored wide letters and minus signs";
    }
}

TEST(SandboxTransfers, WhoForgotThePasswordGetsACodeByMail) {
    OwnFolders folders;
    Server server({.dataFolder = folders.Path("server")});
    const std::string mails = folders.Path("server/mails"), address = "mio@harbor.example";
    Client before(server);
    before.LogIn();
    // The last of these addresses contains a line break. In a mail, what follows it would count as
    // another header line and add a recipient.
    for (const char* bad : {"", "mio", "@harbor", "mio@harbor.example\nBcc: all@harbor.example"}) {
        EXPECT_THAT(before.Call("user/registerTransferMailTmp", Post({{"mailAddress", bad}})),
                    Refused("Please check the email address."));
    }
    // The address counts once the code from the mail has come back. It is typed with wide letters
    // here and read back in narrow ones.
    before.Call("user/registerTransferMailTmp", Post({{"mailAddress", "ｍｉｏ＠harbor.example"}}));
    EXPECT_THAT(before.Call("user/authTransferMail", Post({{"authCode", "1"}})),
                Refused("The code is wrong or has expired."));
    EXPECT_THAT(before.Call("user/authTransferMail", Post({{"authCode", ReadCode(mails)}})), StartsWith("{"));
    EXPECT_EQ(before.Ask<UserGetTransferSettingAPIResponse>("user/getTransferSetting").mailAddress, address);

    Client after(server);
    // An address that belongs to nobody gets an empty answer and no refusal.
    EXPECT_EQ(after.Call("user/emailPasswordResetStart", Post({{"mailAddress", "nobody@harbor.example"}})), "{}");
    // People may type the address with capital and with wide letters.
    const std::string typed = "Ｍｉｏ＠Harbor.Example";
    auto finish = [&](const std::string& code) {
        return after.Call("user/emailPasswordResetFinish",
                          Post({{"mailAddress", typed}, {"password", "lighthouse"}, {"authCode", code}}));
    };
    after.Call("user/emailPasswordResetStart", Post({{"mailAddress", typed}}));
    // After 31 minutes the code has expired. The next start sends a new one.
    server.AddTime({0, 31, 0});
    EXPECT_THAT(finish(ReadCode(mails)), Refused("The code is wrong or has expired.")) << "Too old";
    after.Call("user/emailPasswordResetStart", Post({{"mailAddress", typed}}));
    // Five wrong codes make the right one worthless as well. Only another start helps, which
    // brings a new code and new tries.
    for (int i = 0; i < 5; ++i) EXPECT_THAT(finish("1"), Refused("The code is wrong or has expired."));
    EXPECT_THAT(finish(ReadCode(mails)), Refused("The code is wrong or has expired.")) << "Too many wrong tries";
    after.Call("user/emailPasswordResetStart", Post({{"mailAddress", typed}}));
    EXPECT_EQ(finish(ReadCode(mails)), "{}") << "This answer gets lost";
    // A retry with the code that has just been used gets the same answer again, because the first
    // one may have been lost. A wrong code is refused even in a retry, and without the retry mark
    // the used code is refused too.
    after.isRetry = true;
    EXPECT_EQ(finish(ReadCode(mails)), "{}");
    EXPECT_THAT(finish("1"), Refused("The code is wrong or has expired."));
    after.isRetry = false;
    EXPECT_THAT(finish(ReadCode(mails)), Refused("The code is wrong or has expired.")) << "It is good for one password";
    // The confirmed address serves as login ID as well, here with capital and wide letters,
    // together with the password just chosen.
    EXPECT_THAT(after.Call("user/transfer", Post({{"loginId", typed}, {"password", "lighthouse"}})),
                HasSubstr("appToken"));
}

TEST(SandboxTransfers, WhoLeavesTakesHisMailAlong) {
    OwnFolders folders;
    Server server({.dataFolder = folders.Path("server")});
    Client leaving(server), staying(server);
    // Both may ask for the same address, since neither has confirmed it. Each request leaves a
    // mail, and the files are named after the players' IDs.
    for (Client* each : {&leaving, &staying}) {
        each->LogIn();
        each->Call("user/registerTransferMailTmp", Post({{"mailAddress", "mio@harbor.example"}}));
    }
    EXPECT_EQ(leaving.Call("user/withdraw"), "{}");
    // The client that logged in first has left, and its mail is gone. The mail to the second
    // player stays, although it went to the same address.
    EXPECT_THAT(Files::FileNames(folders.Path("server/mails")), testing::ElementsAre("100002.txt"));
}

// Whoever begins anew on his device may only reach his first game by what it was saved with.
TEST(SandboxTransfers, ANewGameTakesNothingFromTheFirstOne) {
    OwnFolders folders;
    Server server({.dataFolder = folders.Path("server")});
    const std::string mails = folders.Path("server/mails"), address = "mio@harbor.example";
    const char* link = R"({"authType":2,"token":"local-account"})";
    auto linksOf = [](Client& client) {
        return client.Ask<UserGetTransferSettingAPIResponse>("user/getTransferSetting").platformAuthList.Count();
    };
    auto addressOf = [](Client& client) {
        return client.Ask<UserGetTransferSettingAPIResponse>("user/getTransferSetting").mailAddress;
    };
    // The first client owns the saved game, the second begins a new one with the same account and
    // address, and the third is a device without a game that takes over the first one.
    Client first(server), second(server), third(server);
    first.LogIn();
    EXPECT_THAT(third.Call("user/transferPlatform", link), Refused("No player is linked to this account."));
    EXPECT_EQ(first.Call("user/authPlatform", link), "{}");
    first.Call("user/registerTransferMailTmp", Post({{"mailAddress", address}}));
    first.Call("user/authTransferMail", Post({{"authCode", ReadCode(mails)}}));
    // ReadCode takes the first file in the folder. If this mail stayed, the code for the second
    // player would be read from it.
    Files::Delete(Files::Join(mails, Files::FileNames(mails)[0]));

    second.LogIn();
    EXPECT_THAT(second.Call("user/authPlatform", link), Refused(SavesAnotherGame));
    // The capital letters show that an address counts as the same whatever its case.
    second.Call("user/registerTransferMailTmp", Post({{"mailAddress", "MIO@harbor.example"}}));
    EXPECT_THAT(second.Call("user/authTransferMail", Post({{"authCode", "1"}})),
                Refused("The code is wrong or has expired."))
        << "Only who reads the mails learns that somebody has this address";
    // The right code proves that the player reads these mails, so now he is told about the other
    // game. The refusal must change nothing: the second player gets neither link nor address, and
    // the first keeps his.
    EXPECT_THAT(second.Call("user/authTransferMail", Post({{"authCode", ReadCode(mails)}})), Refused(SavesAnotherGame));
    EXPECT_EQ(linksOf(second), 0);
    EXPECT_EQ(addressOf(second), "");
    EXPECT_EQ(addressOf(first), address);

    // The account leads to the game that was linked first. That logs out the first device and
    // leaves the new game of the second one alone.
    EXPECT_THAT(third.Call("user/transferPlatform", link), HasSubstr("appToken"));
    EXPECT_THAT(first.Call("user/getData"), StartsWith("code 1005"));
    EXPECT_THAT(second.Call("user/getData"), StartsWith("{"));
}

TEST(SandboxLetters, AreKeptLetterForLetter) {
    OwnFolders folders;
    Server server({.dataFolder = folders.Path("server")});
    // Full of things that some step on the way might rewrite: angle brackets, quotes, a line
    // break, a placeholder for formatting, and a yen sign, which takes the place of the backslash
    // in Japanese character sets.
    const std::string mails = folders.Path("server/mails"),
                      body = "I <3 this game.\nBut <Send> does \"nothing\" ¥n {0}";
    const std::string letter = Post({{"subject", "Bug Report"}, {"body", body}, {"mailFrom", "mio@harbor.example"}});
    Client client(server);
    EXPECT_EQ(client.Call("inquiry/send", letter), "{}") << "From the title, without a login";
    EXPECT_EQ(client.Call("inquiry/send", letter), "{}") << "The answer was lost";
    // The same letter sent twice makes one file, so a repeated request doesn't become a second
    // mail.
    ASSERT_EQ(Files::FileNames(mails).Count(), 1);
    EXPECT_THAT(Files::ReadText(Files::Join(mails, Files::FileNames(mails)[0])),
                AllOf(HasSubstr("mio@harbor.example"), EndsWith("\n\n" + body + "\n")));
    client.LogIn();
    EXPECT_EQ(client.Call("inquiry/sendDuringLogin", letter), "{}");
    EXPECT_EQ(Files::FileNames(mails).Count(), 2) << "Now it tells who has written";
}

// The game only deletes its player's data if the server says that he has left.
TEST(SandboxTransfers, WhoHasLeftIsToldSoAgain) {
    Server server;
    Client client(server);
    client.LogIn();
    EXPECT_EQ(client.Call("user/withdraw"), "{}") << "This answer gets lost";
    // The session belongs to a player who is gone. Repeating the withdrawal still has to succeed,
    // or the game would keep its data, while other requests get code 1005.
    EXPECT_EQ(client.SendAgain(), "{}");
    client.isRetry = true;
    EXPECT_EQ(client.Call("user/withdraw"), "{}");
    EXPECT_THAT(client.Call("user/getData"), StartsWith("code 1005"));

    client.isRetry = false;
    client.LogIn();
    client.isRetry = true;
    // A retry from an unknown session is no proof that this player has left. An empty answer would
    // make the game delete the data of somebody who is still playing.
    client.sessionId = "of a device that he has left";
    EXPECT_THAT(client.Call("user/withdraw"), StartsWith("code 1005")) << "He is still here";
}
