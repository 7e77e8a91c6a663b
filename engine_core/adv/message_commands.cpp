#include "engine_core/adv/message_commands.h"

#include "engine_core/adv/tessaro_adv_manager.h"
#include "engine_core/localizations/localization_manager.h"
#include "engine_core/sounds/voice_manager.h"

namespace engine_core::adv {

void AdvCommandMessage::Read(AdvWords& words) {
    if (words.TakeIf("You")) {
        shownAs = {{"en", "{UserName}"}};
    } else if (!words.TakeIf("Narration")) {
        speaker = words.TakeCharacter();
    }
    if (words.TakeIf("as")) shownAs = {{"en", words.TakePhrase("the name that players read")}};
    look = words.TakeLook();
}

List<std::string> AdvCommandMessage::Pictures() const {
    return look.empty() ? List<std::string>() : List<std::string>{speaker.PictureAddress(look)};
}

std::string AdvCommandMessage::SpeakerName(const TessaroAdvManager& story) const {
    return story.ReplaceText(shownAs.IsEmpty() ? speaker.ShownName() : InPlayersLanguage(shownAs));
}

std::string AdvCommandMessage::SpeakerRuby() const {
    return shownAs.IsEmpty() ? speaker.ShownRuby() : "";
}

Ref<OrnSoundSource> AdvCommandMessage::PlayVoice(const TessaroAdvManager& story) const {
    if (voiceCue.empty() || story.IsSkipOrFastMode()) return {};
    auto voices = sounds::VoiceManager::Instance();
    if (voiceSheet.empty()) {
        Detach(voices->PlayVoiceListAsync(voiceCue, voices->DestroyToken()));
    } else {
        voices->Play(voiceSheet, voiceCue, voiceVolume);
    }
    return &voices->GetOrnSource();
}

Task<> AdvCommandMessage::Run(TessaroAdvManager& story, CancellationToken token) {
    Ref<AdvCharacter> figure = story.World().Find(speaker.name);
    if (figure) {
        if (!look.empty()) figure->SetPicture(story.FindPicture(speaker.PictureAddress(look)));
        figure->ToFront();
    }
    story.World().Highlight({speaker.name});
    std::string text = story.ReplaceText(InPlayersLanguage(message));
    std::string name = SpeakerName(story);
    story.AddMessageLog(name, text, speaker.id);
    Ref<OrnSoundSource> voice = PlayVoice(story);
    story.ShowMessage(name, SpeakerRuby(), text, voice);
    if (figure) figure->Speak(look, *story.messageWindow, voice);
    if (!goesOn) co_await story.WaitForNextAsync(token);
}

void AdvCommandScrollMessage::Read(AdvWords& words) {
    AdvCommandMessage::Read(words);
    if (!look.empty() && look != "right") words.Fail("A message on the phone is only \"right\" or nothing");
    fromRight = look == "right";
}

Task<> AdvCommandScrollMessage::Run(TessaroAdvManager& story, CancellationToken token) {
    std::string text = story.ReplaceText(InPlayersLanguage(message));
    std::string name = SpeakerName(story);
    story.AddMessageLog(name, text, speaker.id);
    story.HideMessageWindow();
    story.MessageScroll().Add({.slideFromRight = fromRight,
                               .message = text,
                               .speakerName = name,
                               .speakerRubyName = SpeakerRuby(),
                               .speakerIcon = speaker.id ? speaker.IconAddress() : "",
                               .voiceSource = PlayVoice(story)});
    if (!goesOn) co_return co_await story.WaitForNextAsync(token);
    if (story.IsSkip()) co_return;
    Link<AdvMessageWindow> balloon = story.MessageScroll().LatestWindow();
    co_await WaitWhile([balloon] { return balloon && !balloon->IsEndMessageAnimation(); }, token);
}

void AdvCommandSetText::Execute(TessaroAdvManager& story) {
    story.World().SetCaption(text.IsEmpty() ? "" : story.ReplaceText(InPlayersLanguage(text)));
}

namespace {

class EndChat : public AdvCommand {
    void Execute(TessaroAdvManager& story) override { story.MessageScroll().ReleaseAll(); }
};
ADV_COMMAND("endchat", EndChat)

// hide
class AdvCommandActiveMessageWindow : public AdvCommand {
    void Execute(TessaroAdvManager& story) override { story.HideMessageWindow(); }
};
ADV_COMMAND("hide", AdvCommandActiveMessageWindow)

// result 1 10: shows what the training event has brought. The first number chooses the window (1: with a sign for each
// line), the second one is how many lines it shows at once.
class AdvCommandTrainingMessageEventResult : public AdvCommand {
    void Read(AdvWords& words) override {
        hasSigns = words.TakeNumber(0) == 1;
        linesAtOnce = std::max(1, static_cast<int32_t>(words.TakeNumber(3)));
    }
    Task<> Run(TessaroAdvManager& story, CancellationToken token) override {
        List<AdvGain> lines = Lines(story.CommandRelayData());
        for (int32_t i = 0; i < lines.Count(); i += linesAtOnce) {
            List<AdvGain> page(lines.begin() + i, lines.begin() + std::min(i + linesAtOnce, lines.Count()));
            if (hasSigns) {
                story.gainsWindow->Show(page);
            } else {
                std::string text;
                for (const AdvGain& line : page) text += line.message + "\n";
                story.ShowMessage({}, {}, text, {});
            }
            co_await story.WaitForNextAsync(token);
        }
        story.gainsWindow->Owner().SetActive(false);
    }
    static List<AdvGain> Lines(const TessaroAdvCommandRelayData& data) {
        const auto& texts = Texts().Adv();
        List<AdvGain> lines;
        for (auto& [status, message] : texts.GetRewardStatusMessages(data.rewardStatus)) lines.Add({status, message});
        for (const std::string& message :
             {texts.GetRewardTipMessage(data.rewardTipCount),
              texts.GetProgressPerformanceMessage(data.currentPerformanceLevel, data.isMaxPerformanceLevel),
              texts.GetProgressExerciseMessage(data.currentExerciseLevel, data.isMaxExerciseLevel)}) {
            if (!message.empty()) lines.Add({{}, message});
        }
        return lines;
    }

    bool hasSigns = false;
    int32_t linesAtOnce = 3;
};
ADV_COMMAND("result", AdvCommandTrainingMessageEventResult)

}  // namespace

}  // namespace engine_core::adv
