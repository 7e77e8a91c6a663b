#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/sounds/sound_managers.h"
#include "platform/data/format.h"

// The commands for music, sounds and voices. While the player hurries, only the music changes.
namespace engine_core::adv {
namespace {

using namespace sounds;

// music Training
// music Training Music_KissChance 0.5
// music stop
class AdvCommandPlayBgm : public AdvCommand {
    void Read(AdvWords& words) override {
        std::string name = words.Take("which music");
        if (name == "stop") return;
        sheet = EnumOf<MusicCueSheetType>(name);
        if (!sheet) words.Fail("There is no music called \"" + name + "\"");
        cue = words.AreLeft() ? words.Take("") : "Music_" + name;
        volume = words.TakeNumber(1);
    }
    std::string Sound() const override { return sheet ? Format("Music/{0}.cues:{1}", NameOf(*sheet), cue) : ""; }
    void Execute(TessaroAdvManager&) override {
        sheet ? MusicManager::Instance()->Play(*sheet, cue, 0, volume) : MusicManager::Instance()->StopAll();
    }
    Optional<MusicCueSheetType> sheet;
    std::string cue;
    float volume = 1;
};
ADV_COMMAND("music", AdvCommandPlayBgm)

// sound Whistle
// sound Whistle 0.5
// sound stop
class AdvCommandPlaySe : public AdvCommand {
    void Read(AdvWords& words) override {
        cue = words.Take("which sound");
        volume = words.TakeNumber(1);
    }
    std::string Sound() const override { return cue == "stop" ? "" : "Sfx/Adv.cues:Sfx_" + cue; }
    void Execute(TessaroAdvManager& story) override {
        if (cue == "stop") {
            SfxManager::Instance()->StopAll();
        } else if (!story.IsSkip()) {
            SfxManager::Instance()->Play(SfxCueSheetType::Adv, "Sfx_" + cue, volume);
        }
    }
    std::string cue;
    float volume = 1;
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
    std::string Sound() const override { return cue == "stop" ? "" : "Ambiences/Ambience.cues:Ambience_" + cue; }
    void Execute(TessaroAdvManager& story) override {
        if (story.IsSkip() && cue != "stop") return;
        Ref<AmbienceManager> ambience = AmbienceManager::Instance();
        if (!isAdditive) ambience->StopAll();
        if (cue == "stop") return;
        // The ambience plays until the story ends.
        Detach(ambience->PlayAndWaitEndAsync(AmbienceCueSheetType::Ambience, "Ambience_" + cue, story.LifeToken()));
    }
    std::string cue;
    bool isAdditive = false;
};
ADV_COMMAND("ambience", AdvCommandAmbiencePlay)

}  // namespace
}  // namespace engine_core::adv
