#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/sounds/sound_managers.h"
#include "engine_core/sounds/voice_manager.h"
#include "platform/assets/assets.h"
#include "tools/debug/debug_menu.h"
#include "tools/debug/debug_save_data.h"
#include "tools/debug/widgets.h"

namespace tools::debug {
namespace {

using namespace sounds;

struct Sheets {
    List<std::string> names = List<std::string>::Empty();
    List<int32_t> numbers = List<int32_t>::Empty();
};

// The sheets of a kind that exist. Most voices have a sheet for each character, which this window doesn't know.
template <class TSheet>
Sheets SheetsOf(SoundType type) {
    Sheets sheets;
    for (const auto& [name, number] : NamesOf(TSheet()).All()) {
        if (!Assets::Exists(addressables::AddressableAddressGetter::GetSoundCueSheetAddress(type, name))) continue;
        sheets.names.Add(std::string(name));
        sheets.numbers.Add(static_cast<int32_t>(number));
    }
    return sheets;
}

// Plays the cues of all sheets. Remembers the last sheet and cue of each kind.
class SoundsWindow : public DebugWindow {
    void Draw() override {
        static const List<std::string> Kinds = {"Music", "Effects", "Voices", "Ambience"};
        if (Choice("Kind", kind, Kinds)) loaded.clear();
        SoundLocalDebugSaveData& last = Last();
        const Sheets& sheets = SheetsNow();
        if (sheets.names.IsEmpty()) return Text("There are no sheets", Tone::Quiet);
        int32_t sheet = std::max(0, sheets.numbers.FindIndex([&](int32_t each) { return each == last.CueSheetType; }));
        if (Choice("Sheet", sheet, sheets.names) || loaded != sheets.names[sheet]) {
            last.CueSheetType = sheets.numbers[sheet];
            loaded = sheets.names[sheet];
            Start([this](CancellationToken token) { return Load(loaded, std::move(token)); });
        }
        if (list.Draw("cues", cues, Letters(0, 8))) {
            last.CueName = cues[*list.Chosen()];
            SaveDebugSave();
        }
        if (Button("Play " + last.CueName, !last.CueName.empty())) {
            Start([this, cue = last.CueName](CancellationToken token) { return Play(cue, std::move(token)); });
        }
        Beside();
        if (Button("Stop", IsWorking())) End();
    }

    SoundLocalDebugSaveData& Last() const {
        LocalDebugSaveData& save = DebugSave();
        SoundLocalDebugSaveData* all[] = {&save.MusicSaveData, &save.SfxSaveData, &save.VoiceSaveData,
                                          &save.AmbienceSaveData};
        return *all[kind];
    }
    const Sheets& SheetsNow() const {
        static const Sheets all[] = {
            SheetsOf<MusicCueSheetType>(SoundType::Music), SheetsOf<SfxCueSheetType>(SoundType::Sfx),
            SheetsOf<VoiceCueSheetType>(SoundType::Voice), SheetsOf<AmbienceCueSheetType>(SoundType::Ambience)};
        return all[kind];
    }
    Ref<SoundManagerBase> Manager() const {
        if (kind == 0) return MusicManager::Instance();
        if (kind == 1) return SfxManager::Instance();
        if (kind == 2) return VoiceManager::Instance();
        return AmbienceManager::Instance();
    }

    Task<> Load(std::string sheet, CancellationToken token) {
        cues.Clear();
        list.Clear();
        Ref<CueSheet> found = co_await Manager()->LoadCueSheetAsync(sheet, token);
        if (!found) throw InvalidOperationError("There is no sheet " + sheet);
        cues = found->CueNames();
        list.SearchAgain();
        co_await Manager()->UnloadCueSheet(sheet, token);
    }
    Task<> Play(std::string cue, CancellationToken token) {
        if (!co_await Manager()->PlayUntilCancelledAsync(loaded, cue, 1, token))
            throw InvalidOperationError(cue + " can't be played");
    }

    int32_t kind = 0;
    std::string loaded;
    List<std::string> cues = List<std::string>::Empty();
    SearchList list;
};
DEBUG_WINDOW(SoundsWindow, "Sounds")

}  // namespace
}  // namespace tools::debug
