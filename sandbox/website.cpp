#include "sandbox/website.h"

#include "platform/data/format.h"
#include "sandbox/local_text.h"

namespace sandbox {

namespace {

constexpr const char* Page = R"(<!doctype html>
<html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>{0}</title>
<style>body {{ margin: 0; min-height: 100vh; display: grid; place-content: center; text-align: center; padding: 0 1em;
font: 1.2em sans-serif; color: white; background: linear-gradient(#1d4ed8, #0b1740); }}</style>
</head><body><h1>{0}</h1><p>{1}</p></body></html>)";

// Escapes a text for HTML: players can type anything as their names.
std::string Escaped(std::string_view text) {
    std::string escaped;
    for (char letter : text) {
        if (std::string_view("&<>\"'").find(letter) == std::string_view::npos)
            escaped += letter;
        else
            escaped += platform::Format("&#{0};", static_cast<int32_t>(letter));
    }
    return escaped;
}

}  // namespace

Optional<std::string> WebPage(Players& players, std::string_view path, std::string_view token,
                              std::string_view language) {
    if (path != "/web/index" && path != "/app/webAccount/loginOneTimeToken") return {};
    const LocalText welcome{"クラブハウスへようこそ", "Welcome to the clubhouse"};
    LocalText line{"ゲームのメニューから、もう一度お入りください。", "Please come in through the game once more."};
    std::string name;
    if (Player* player = players.FindByWebsiteToken(token)) {
        player->Edit<Account>().websiteTokenDigest.clear();
        players.Keep();
        name = Escaped(player->Get<Profile>().user.name);
        line = {"{0}さん、お待ちしていました。", "Good to see you, {0}."};
    }
    return platform::Format(Page, welcome.In(language), platform::Format(line.In(language), name));
}

}  // namespace sandbox
