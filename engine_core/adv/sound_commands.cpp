#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/sounds/sound_managers.h"

// What is heard. In a hurry only the music changes.
namespace engine_core::adv {
namespace {

using namespace sounds;

// music Training
// music Training Music_KissChance
// music stop
class AdvCommandPlayBgm : public AdvCommand {
    void Read(AdvWords& words) override {
        std::string name = words.Take("which music");
        if (name == "stop") return;
        sheet = EnumOf<MusicCueSheetType>(name);
        if (!sheet) words.Fail("There is no music called \"" + name + "\"");
        cue = words.AreLeft() ? words.Take("") : "Music_" + name;
    }
    void Execute(TessaroAdvManager&) override {
        sheet ? MusicManager::Instance()->Play(*sheet, cue) : MusicManager::Instance()->StopAll();
    }
    Optional<MusicCueSheetType> sheet;
    std::string cue;
};
ADV_COMMAND("music", AdvCommandPlayBgm)

// sound Whistle
// sound stop
class AdvCommandPlaySe : public AdvCommand {
    void Read(AdvWords& words) override { cue = words.Take("which sound"); }
    void Execute(TessaroAdvManager& story) override {
        if (cue == "stop") {
            SfxManager::Instance()->StopAll();
        } else if (!story.IsSkip()) {
            SfxManager::Instance()->Play(SfxCueSheetType::Adv, "Sfx_" + cue);
        }
    }
    std::string cue;
};
ADV_COMMAND("sound", AdvCommandPlaySe)

// ambience Stadium
// ambience Rain too       beside what is heard already
// ambience stop
class AdvCommandAmbiencePlay : public AdvCommand {
    void Read(AdvWords& words) override {
        cue = words.Take("what surrounds the scene");
        isAdditive = words.TakeIf("too");
    }
    void Execute(TessaroAdvManager& story) override {
        if (story.IsSkip()) return;
        Ref<AmbienceManager> ambience = AmbienceManager::Instance();
        if (!isAdditive) ambience->StopAll();
        if (cue == "stop") return;
        Detach(ambience->PlayAndWaitEndAsync(AmbienceCueSheetType::Ambience, "Ambience_" + cue));
    }
    std::string cue;
    bool isAdditive = false;
};
ADV_COMMAND("ambience", AdvCommandAmbiencePlay)

}  // namespace
}  // namespace engine_core::adv
