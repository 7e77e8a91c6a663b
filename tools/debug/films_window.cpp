#include <fmt/format.h>

#include "tools/debug/debug_menu.h"
#include "tools/debug/film.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

class FilmsWindow : public DebugWindow {
    void Draw() override {
        if (Button("Look again") || names.IsEmpty()) {
            names = Film::Names();
            list.SearchAgain();
        }
        Beside();
        Text(fmt::format("{} films", names.Count()), Tone::Quiet);
        if (list.Draw("films", names, Letters(0, 7))) {
            Start([this](CancellationToken token) { return film->Load(names[*list.Chosen()], std::move(token)); });
        }
        film->Draw();
    }

    List<std::string> names = List<std::string>::Empty();
    SearchList list;
    Ref<Film> film = New<Film>();
};
DEBUG_WINDOW(FilmsWindow, "Films")

}  // namespace
}  // namespace tools::debug
