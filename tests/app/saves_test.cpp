#include <gtest/gtest.h>

#include <filesystem>

#include "app/game.h"
#include "platform/device/files.h"
#include "tests/support/own_folders.h"

namespace app {

class Saves : public testing::Test {
protected:
    // Starts a game, which finds this account, and then has another one. A game alone also has a server.
    std::string Start(const std::string& server, const std::string& next = "") {
        Files::SetFolders(own, folders.Path("temporary"));
        ChooseSaves(server);
        const std::string account = Files::Join(Files::PersistentFolder(), "62cbe86b69638bf1");
        const std::string found = Files::Exists(account) ? Files::Read(account) : "";
        if (!next.empty()) Files::Write(account, next);
        if (server.empty()) Files::CreateFolder(Files::Join(own, "server"));
        return found;
    }

    OwnFolders folders;
    const std::string own = folders.Path("own");
};

TEST_F(Saves, BelongToOneServer) {
    EXPECT_EQ(Start("", "own"), "");
    EXPECT_EQ(Start("https://friend.example", "friend's"), "");
    EXPECT_EQ(Start("http://127.0.0.1:8765", "near"), "");
    EXPECT_EQ(Start(""), "own");
    for (const char* same : {"https://Friend.Example/", "https://friend.example:443"})
        EXPECT_EQ(Start(same), "friend's");
    for (const char* same : {"http://localhost:8765", "http://127.1:8765//"}) EXPECT_EQ(Start(same), "near");
    for (const char* other : {"https://friend.example:444", "https://friend.example/b", "http://[::1]:8765"})
        EXPECT_EQ(Start(other), "");
}

// Earlier versions had one folder for all servers.
TEST_F(Saves, FromElsewhereGoAlongToTheNextServer) {
    for (const bool isFirstAlone : {false, true}) {
        Files::DeleteFolder(own);
        const List<std::string> saved = {"62cbe86b69638bf1", "preferences.json", "services/store_account.txt",
                                         "c38c85edaf774053/tables"};
        for (const std::string& name : saved) Files::Write(Files::Join(own, name), "friend's");
        // Somebody's servers stay where they are.
        for (const char* name : {"sandbox/players/a", "friends/players/a"}) Files::Write(Files::Join(own, name), "x");
        // The first start has ended in the middle.
        Files::CreateFolder(Files::Join(own, "saves_from_elsewhere"));
        std::filesystem::rename(Files::Join(own, saved[1]), Files::Join(own, "saves_from_elsewhere/" + saved[1]));

        if (isFirstAlone) EXPECT_EQ(Start("", "own"), "");
        EXPECT_EQ(Start("https://friend.example"), "friend's");
        for (const std::string& name : saved) EXPECT_TRUE(Files::Exists(Files::Join(Files::PersistentFolder(), name)));
        EXPECT_EQ(Start("https://other.example"), "");
        EXPECT_EQ(Start(""), isFirstAlone ? "own" : "");
        EXPECT_TRUE(Files::Exists(Files::Join(own, "sandbox/players/a")));
        EXPECT_TRUE(Files::Exists(Files::Join(own, "friends/players/a")));
    }
}

}  // namespace app
