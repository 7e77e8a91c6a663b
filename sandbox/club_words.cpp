#include "sandbox/club_words.h"

#include "engine_core/master_data/characters/cards.h"
#include "platform/data/number.h"
#include "sandbox/master_data.h"
#include "sandbox/world_file.h"

namespace sandbox {

namespace {

struct Ways {
    LocalText introduction, comment, board;
    int64_t style = 0, approval = 0, battle = 0, wanted = 0;
    std::string lang;
};
RECORD(Ways, introduction, comment, board, style, approval, battle, wanted, lang)

struct Words {
    List<Ways> clubs;
    List<LocalText> events, invitations, welcomes, answers, scorers;
    List<LocalText> former;  // nobody says these anymore, but chats contain them
};
RECORD(Words, clubs, events, invitations, welcomes, answers, scorers, former)

const WorldFile<Words> file("clubs.json");

const Words& All() {
    return file.Get();
}

const Ways& WaysOf(const Club& club) {
    return EntryFor(club.id - 1, All().clubs);
}

// Marks an argument that is a character's id. No name begins with it.
constexpr char CharacterMark = '\t';

std::string Read(const Call& call, const std::string& argument) {
    if (!argument.starts_with(CharacterMark)) return argument;
    int64_t id = platform::ParseInteger(std::string_view(argument).substr(1)).ValueOr(0);
    auto character = Table<engine_core::master_data::CharaMasterContainer>().FindData(id);
    return character ? MasterData::Get().TextOf(character->name, call.header.lang) : "";
}

std::string Fill(const Call& call, const std::string& text, const List<std::string>& arguments) {
    std::string filled;
    for (size_t i = 0; i < text.size(); ++i) {
        bool isPlace = i + 2 < text.size() && text[i] == '{' && text[i + 2] == '}';
        int32_t place = isPlace ? text[i + 1] - '0' : -1;
        if (place >= 0 && place < arguments.Count())
            filled += Read(call, arguments[place]), i += 2;
        else
            filled += text[i];
    }
    return filled;
}

const List<LocalText>& LinesOf(ClubWords::Line line) {
    if (line == ClubWords::Line::Welcome) return All().welcomes;
    return line == ClubWords::Line::Answer ? All().answers : All().scorers;
}

}  // namespace

void ClubWords::Settle(Club& club) {
    const Ways& ways = WaysOf(club);
    club.mGuildPlayStyleId = ways.style;
    club.autoEnrollmentFlg = ways.approval;
    club.guildBattleStyleType = ways.battle;
    club.membersWantedFlg = ways.wanted;
    club.lang = ways.lang;
}

std::string ClubWords::IntroductionOf(const Call& call, const Club& club) {
    return club.speaksForItself ? club.introduction : call.In(WaysOf(club).introduction);
}
std::string ClubWords::CommentOf(const Call& call, const Club& club) {
    return club.speaksForItself ? club.membersWantedComment : call.In(WaysOf(club).comment);
}
std::string ClubWords::BoardOf(const Call& call, const Club& club) {
    return club.speaksForItself ? club.tactics : call.In(WaysOf(club).board);
}
std::string ClubWords::Invitation(const Call& call, int64_t number) {
    return call.In(EntryFor(number, All().invitations));
}

std::string ClubWords::KeyOf(Line line, int64_t number) {
    const auto& lines = LinesOf(line);
    return EntryFor(number, lines).en;
}

std::string ClubWords::Character(int64_t mCharaId) {
    return CharacterMark + std::to_string(mCharaId);
}

std::string ClubWords::Event(const Call& call, int64_t event, const List<std::string>& arguments) {
    bool isKnown = event >= 0 && event < All().events.Count();
    return isKnown ? Fill(call, call.In(All().events[static_cast<int32_t>(event)]), arguments) : "";
}

std::string ClubWords::Say(const Call& call, const std::string& text, const List<std::string>& arguments) {
    const Words& words = All();
    for (const auto* lines : {&words.welcomes, &words.answers, &words.scorers, &words.former}) {
        if (const LocalText* known = lines->Find(&LocalText::en, text)) return Fill(call, call.In(*known), arguments);
    }
    return text;
}

}  // namespace sandbox
