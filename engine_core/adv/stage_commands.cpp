#include "engine_core/addressables/addressable_address_getter.h"
#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/artwork/player.h"
#include "platform/animation/tween.h"
#include "platform/data/number.h"
#include "platform/data/text.h"

// The commands that put people and things on the stage and move them.
namespace engine_core::adv {
namespace {

using addressables::AddressableAddressGetter;

constexpr float Usual = 0.35f;  // seconds, for movements whose line gives no time

// Plays the tween. If the story is skipped meanwhile, the tween jumps to its end.
Task<> ToItsEnd(Ref<Tween> tween, EvenIfCancelled token) {
    CancellationRegistration skipped = token.Register([tween] { tween->Complete(); });
    co_await tween->Wait();
}

Ref<AdvCharacter> FindOnStage(const TessaroAdvManager& story, const std::string& name) {
    Ref<AdvCharacter> found = story.World().Find(name);
    if (!found) Log::Warning(name + " isn't on the stage");
    return found;
}

// place clubhouse evening
// place harbor night rain
class AdvCommandSetTexture : public AdvCommand {
    bool IsPlace() const override { return true; }
    void Read(AdvWords& words) override {
        std::string look = words.TakeLook();
        address = AddressableAddressGetter::GetAdvPlaceAddress(look);
        // In all other places the rain falls behind the windows, and their picture shows it.
        isInRain = look.ends_with("_rain") && std::ranges::any_of(std::array{"harbor", "cape", "square"},
                                                                  [&](auto place) { return look.starts_with(place); });
    }
    List<std::string> Pictures() const override { return {address}; }
    void Execute(TessaroAdvManager& story) override {
        story.World().SetBackground(story.FindPicture(address), isInRain);
    }
    std::string address;
    bool isInRain = false;
};
ADV_COMMAND("place", AdvCommandSetTexture)

// enter Kofi left, laughing
class AdvCommandCreateCharacter : public AdvCommand {
    void Read(AdvWords& words) override {
        character = words.TakeCharacter();
        x = words.TakePosition();
        look = words.TakeLook();
    }
    List<std::string> Pictures() const override { return {character.PictureAddress(look)}; }
    AdvCharacterData* Role() override { return &character; }
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        Ref<AdvCharacter> figure = story.World().Create(character.name, x);
        if (character.isSolid) co_await figure->LoadModelAsync(character.resourceId, token);
        figure->SetPicture(story.FindPicture(character.PictureAddress(look)));
        figure->Act(look);
        co_await ToItsEnd(figure->Enter(story.Pace(Usual)), token);
    }
    AdvCharacterData character;
    float x = 0;
    std::string look;
};
ADV_COMMAND("enter", AdvCommandCreateCharacter)

// put trophy center
class AdvCommandCreateObject : public AdvCommand {
    void Read(AdvWords& words) override {
        name = words.Take("what");
        x = words.TakePosition();
    }
    std::string Address() const { return AddressableAddressGetter::GetAdvThingAddress(name); }
    List<std::string> Pictures() const override { return {Address()}; }
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        Ref<AdvCharacter> thing = story.World().Create(name, x);
        thing->isThing = true;
        thing->SetPicture(story.FindPicture(Address()));
        return ToItsEnd(thing->Enter(story.Pace(Usual)), token);
    }
    std::string name;
    float x = 0;
};
ADV_COMMAND("put", AdvCommandCreateObject)

// Base of the commands that do something with a character or an object on the stage. If it isn't on the stage, nothing
// happens.
class StageCommand : public AdvCommand {
public:
    void Read(AdvWords& words) override {
        name = words.Take("who or what");
        ReadMore(words);
    }
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        if (Ref<AdvCharacter> figure = FindOnStage(story, name)) co_await RunWith(story, *figure, token);
    }
    virtual void ReadMore(AdvWords&) {}
    virtual Task<> RunWith(TessaroAdvManager& story, AdvCharacter& figure, CancellationToken token) = 0;

protected:
    std::string name;
};

// leave Kofi
// leave everybody
class AdvCommandDeleteCharacter : public StageCommand {
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        if (name == "everybody") {
            story.World().DeleteAll();
        } else {
            co_await StageCommand::Run(story, token);
        }
    }
    Task<> RunWith(TessaroAdvManager& story, AdvCharacter& figure, CancellationToken token) override {
        co_await ToItsEnd(figure.Leave(story.Pace(Usual)), token);
        story.World().Delete(name);
    }
};
ADV_COMMAND("leave", AdvCommandDeleteCharacter)

// look Kofi surprised
// look Kofi random: another one each time that the story is played.
class AdvCommandCharacterAnimation : public AdvCommand {
    void Read(AdvWords& words) override {
        character = words.TakeCharacter();
        look = words.TakeIf("random") ? AnyLook() : words.TakeLook();
    }
    static std::string AnyLook() {
        auto any = [](const EnumNames& names) {
            int32_t count = static_cast<int32_t>(names.All().size());
            return ToLower(names.All()[static_cast<size_t>(Random::Range(0, count))].first);
        };
        return any(NamesOf(artwork::Player::Mood())) + "_" + any(NamesOf(artwork::Pose()));
    }
    List<std::string> Pictures() const override { return {character.PictureAddress(look)}; }
    AdvCharacterData* Role() override { return &character; }
    void Execute(TessaroAdvManager& story) override {
        Ref<AdvCharacter> figure = story.World().Find(character.name);
        if (!figure) return;
        figure->SetPicture(story.FindPicture(character.PictureAddress(look)));
        figure->Act(look);
    }
    AdvCharacterData character;
    std::string look;
};
ADV_COMMAND("look", AdvCommandCharacterAnimation)

// move Kofi right 0.5
class AdvCommandMoveCharacter : public StageCommand {
    void ReadMore(AdvWords& words) override {
        x = words.TakePosition();
        seconds = words.TakeNumber(Usual);
    }
    Task<> RunWith(TessaroAdvManager& story, AdvCharacter& figure, CancellationToken token) override {
        return ToItsEnd(figure.MoveTo(x, story.Pace(seconds)), token);
    }
    float x = 0;
    float seconds = 0;
};
ADV_COMMAND("move", AdvCommandMoveCharacter)

// front Kofi
class AdvCommandFrontCharacter : public StageCommand {
    Task<> RunWith(TessaroAdvManager&, AdvCharacter& figure, CancellationToken) override {
        figure.ToFront();
        co_return;
    }
};
ADV_COMMAND("front", AdvCommandFrontCharacter)

// tie Kofi to seagull
class AdvCommandSetCharacterParent : public StageCommand {
    void ReadMore(AdvWords& words) override {
        words.TakeIf("to");
        carrier = words.Take("to whom or what");
    }
    Task<> RunWith(TessaroAdvManager& story, AdvCharacter& figure, CancellationToken) override {
        if (Ref<AdvCharacter> found = FindOnStage(story, carrier)) figure.TieTo(*found);
        co_return;
    }
    std::string carrier;
};
ADV_COMMAND("tie", AdvCommandSetCharacterParent)

// untie Kofi
class Untie : public StageCommand {
    Task<> RunWith(TessaroAdvManager& story, AdvCharacter& figure, CancellationToken) override {
        figure.Owner().SetParent(&story.World().characterRoot->Owner());
        co_return;
    }
};
ADV_COMMAND("untie", Untie)

// light Kofi, Okan
class AdvCommandHighlightCharacter : public AdvCommand {
    void Read(AdvWords& words) override {
        for (const AdvCharacterData& character : words.TakeCharacters()) names.Add(character.name);
    }
    void Execute(TessaroAdvManager& story) override { story.World().Highlight(names); }
    List<std::string> names;
};
ADV_COMMAND("light", AdvCommandHighlightCharacter)

// jump Kofi: for joy, or in fright.
class AdvCommandShakeCharacter : public StageCommand {
    Task<> RunWith(TessaroAdvManager& story, AdvCharacter& figure, CancellationToken token) override {
        return ToItsEnd(figure.Jump(story.Pace(Usual)), token);
    }
};
ADV_COMMAND("jump", AdvCommandShakeCharacter)

// shake 0.5
class AdvCommandShakeCamera : public AdvCommand {
    void Read(AdvWords& words) override { seconds = words.TakeNumber(0.5f); }
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        return ToItsEnd(story.World().Shake(story.Pace(seconds)), token);
    }
    float seconds = 0;
};
ADV_COMMAND("shake", AdvCommandShakeCamera)

// zoom left 1.5 0.5
// zoom to Kofi 1.5: wherever he stands.
// zoom out
class AdvCommandRectView : public AdvCommand {
    void Read(AdvWords& words) override {
        if (!words.TakeIf("out")) {
            if (words.TakeIf("to")) {
                name = words.Take("to whom or what");
            } else {
                x = words.TakePosition();
            }
            factor = words.TakeNumber();
        }
        seconds = words.TakeNumber(Usual);
    }
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        if (!name.empty()) {
            Ref<AdvCharacter> figure = FindOnStage(story, name);
            if (!figure) co_return;
            x = figure->Position();
        }
        co_await ToItsEnd(story.World().Zoom(x, factor, story.Pace(seconds)), token);
    }
    std::string name;
    float x = 0;
    float factor = 1;
    float seconds = 0;
};
ADV_COMMAND("zoom", AdvCommandRectView)

// fade out black 1
// fade in 1
class AdvCommandColorFade : public AdvCommand {
    void Read(AdvWords& words) override {
        isOut = !words.TakeIf("in");
        if (isOut) {
            words.TakeIf("out");
            if (words.TakeIf("white")) {
                color = colors::White;
            } else {
                words.TakeIf("black");
            }
        }
        seconds = words.TakeNumber(1);
    }
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        return ToItsEnd(story.World().Fade(isOut ? color : color.WithAlpha(0), story.Pace(seconds)), token);
    }
    bool isOut = true;
    Color color = colors::Black;
    float seconds = 0;
};
ADV_COMMAND("fade", AdvCommandColorFade)

// cover
// cover crop
class AdvCommandTransitionFadeOut : public AdvCommand {
    void Read(AdvWords& words) override {
        if (words.TakeIf("crop")) type = TessaroAdvTransitionType::CinematicCrop;
    }
    Optional<TessaroAdvTransitionType> Cover() const override { return type; }
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        if (story.IsSkip()) co_return;
        co_await story.transitionManagerUI->FadeOutAsync(type, story.IsFastMode(), token);
        story.HideMessageWindow();
    }
    TessaroAdvTransitionType type = TessaroAdvTransitionType::Normal;
};
ADV_COMMAND("cover", AdvCommandTransitionFadeOut)

class AdvCommandTransitionFadeIn : public AdvCommand {
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        if (!story.IsSkip()) co_await story.transitionManagerUI->FadeInAsync(story.IsFastMode(), token);
    }
};
ADV_COMMAND("uncover", AdvCommandTransitionFadeIn)

}  // namespace
}  // namespace engine_core::adv
