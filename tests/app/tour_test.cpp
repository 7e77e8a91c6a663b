#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "app/game.h"
#include "platform/device/files.h"
#include "tests/support/own_folders.h"

namespace app {

TEST(Tour, DeletesOnlyWhatATourHasMade) {
    OwnFolders folders;
    const std::string tour = folders.Path("tour");
    auto add = [&](const std::string& name) { Files::Write(Files::Join(tour, name), "x"); };
    EXPECT_TRUE(ClearForTour(tour));
    for (const char* file : {"01_launch.png", "123_home_2.png", "data/saved/a", "data/newcomer/saved/b"}) add(file);
    EXPECT_TRUE(ClearForTour(tour + "/."));  // from within the folder
    EXPECT_TRUE(std::filesystem::is_empty(tour));

    add("01_beach.png");
    EXPECT_FALSE(ClearForTour(tour)) << "somebody's own numbered pictures";
    for (const char* file :
         {"holiday.png", "01_notes.txt", "data/thesis.txt", "data/other/a", "more/a.png", "data/saved"}) {
        Files::DeleteFolder(tour);
        for (const char* name : {"01_launch.png", "data/temporary/a", file}) add(name);
        EXPECT_FALSE(ClearForTour(tour)) << file;
        EXPECT_TRUE(Files::Exists(Files::Join(tour, "01_launch.png"))) << file;
        EXPECT_TRUE(Files::Exists(Files::Join(tour, file))) << file;
    }
    // Links, and the path of a file.
    Files::DeleteFolder(tour);
    for (const char* name : {"01_launch.png", "data/saved/a"}) add(name);
    const std::string link = folders.Path("link"), data = folders.Path("linked/data");
    Files::CreateFolder(folders.Path("linked"));
    for (const std::string& path : {link, data}) ASSERT_EQ(symlink(tour.c_str(), path.c_str()), 0);
    for (const std::string& path : {link, folders.Path("linked"), Files::Join(tour, "01_launch.png")})
        EXPECT_FALSE(ClearForTour(path)) << path;
    EXPECT_TRUE(std::filesystem::is_symlink(link) && std::filesystem::is_symlink(data));
    EXPECT_TRUE(Files::Exists(Files::Join(tour, "01_launch.png")));
}

}  // namespace app
