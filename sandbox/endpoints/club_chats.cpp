#include "sandbox/club_chats.h"

#include "engine_core/master_data/account/chat.h"
#include "engine_core/networking/endpoints/community.h"
#include "engine_core/networking/endpoints/home.h"
#include "platform/data/text.h"
#include "sandbox/chat_lines.h"
#include "sandbox/club_requests.h"
#include "sandbox/club_words.h"
#include "sandbox/community.h"
#include "sandbox/league/league.h"
#include "sandbox/luck.h"
#include "sandbox/master_data.h"
#include "sandbox/membership.h"
#include "sandbox/missions.h"
#include "sandbox/possessions.h"

namespace sandbox {

using platform::DateTime;

namespace {

constexpr int32_t MostLines = 200;

void Say(Call& call, ClubChat& chat, int64_t playerId, int64_t type, std::string text, List<std::string> arguments,
         DateTime time) {
    chat.lines.Add({.id = ++chat.lastId,
                    .playerId = playerId,
                    .type = type,
                    .text = std::move(text),
                    .arguments = std::move(arguments),
                    .createdAt = call.Date(time)});
    if (chat.lines.Count() > MostLines) chat.lines.RemoveAt(0);
}

// One of the club's members from the town; 0 if there are none.
int64_t Neighbour(const Club& club, int64_t number) {
    List<int64_t> town;
    for (const ClubMember& member : club.members) {
        if (People::All().contains(member.playerId)) town.Add(member.playerId);
    }
    return town.IsEmpty() ? 0 : Luck::Of({club.id, number}).OneOf(town);
}

// Adds what people of the town have said since the last call: they greet new members, and answer after a moment.
const ClubChat& CatchUp(Call& call, const Club& club) {
    BringLeagueUpToDate(call);
    const ClubChat& chat = call.world.Get<ClubChat>(club.id);
    int64_t speaker = Neighbour(club, chat.lastId);
    if (speaker == 0) return chat;
    if (!chat.newcomers.IsEmpty()) {
        ClubChat& edited = call.world.Edit<ClubChat>(club.id);
        for (const std::string& name : std::exchange(edited.newcomers, List<std::string>::Empty())) {
            auto line = ClubWords::KeyOf(ClubWords::Line::Welcome, edited.lastId);
            Say(call, edited, speaker, Message, line, {name}, call.now);
        }
        return edited;
    }
    if (chat.scorer != 0 && chat.scoredAt.Or(call.now).Date() < call.now.Date()) {
        ClubChat& edited = call.world.Edit<ClubChat>(club.id);
        auto line = ClubWords::KeyOf(ClubWords::Line::Scorer, edited.lastId);
        Say(call, edited, speaker, Message, line, {ClubWords::Character(std::exchange(edited.scorer, 0))}, call.now);
        return edited;
    }
    if (chat.lines.IsEmpty() || !call.players.Find(chat.lines.Last().playerId)) return chat;
    // Whoever has joined after the line can't have answered before.
    DateTime readAt = std::max(chat.lines.Last().createdAt.Or(call.now),
                               club.members.Find(&ClubMember::playerId, speaker)->joinedAt.Or(DateTime::Min()));
    DateTime answeredAt = readAt.AddSeconds(SecondsToAnswer);
    if (answeredAt > call.now) return chat;
    ClubChat& edited = call.world.Edit<ClubChat>(club.id);
    Say(call, edited, speaker, Message, ClubWords::KeyOf(ClubWords::Line::Answer, edited.lastId), {}, answeredAt);
    return edited;
}

// Sends everything that the client doesn't know yet, with the data of the speakers. It counts as read from now on.
template <class Reply>
void Tell(Call& call, const Club& club, int64_t lastLine, const framework::ServerDate& lastNews, Reply& reply) {
    const ClubChat& chat = CatchUp(call, club);
    reply.gChatList = List<networking::ModelsGChat>::Empty();
    reply.gActionLogList = List<networking::GuildLogGuildActionLog>::Empty();
    std::set<int64_t> speakers;
    for (const ClubLine& line : chat.lines) {
        if (line.id <= lastLine) continue;
        reply.gChatList.Add({.gMasterId = club.id,
                             .uMasterId = line.playerId,
                             .type = line.type,
                             .message = ClubWords::Say(call, line.text, line.arguments),
                             .id = line.id,
                             .createdAt = line.createdAt,
                             .updatedAt = line.createdAt});
        // Lines of deleted players stay, without the data of their speaker.
        if (speakers.insert(line.playerId).second && FindIfThere(call, line.playerId))
            reply.chatUserStatusList.Add(ChatStatusOf(call, line.playerId));
    }
    for (const ClubNews& news : chat.news) {
        if (news.createdAt <= lastNews) continue;
        reply.gActionLogList.Add({ClubWords::Event(call, news.event, news.arguments), news.event + 1, news.createdAt});
    }
    const auto& seen = call.player->Get<ClubWishes>();
    // News of a match come first, but have the match's time.
    framework::ServerDate newest =
        chat.news.IsEmpty() ? seen.seenNews : std::ranges::max(chat.news, {}, &ClubNews::createdAt).createdAt;
    if (seen.seenLine == chat.lastId && seen.seenNews >= newest) return;
    auto& wishes = call.player->Edit<ClubWishes>();
    wishes.seenLine = chat.lastId;
    wishes.seenNews = newest;
}

}  // namespace

void CheckLine(const Call& call, int64_t type, const std::string& body) {
    constexpr size_t Longest = 200;
    bool isGood = type == Message && !platform::Trim(body).empty() && platform::ToCharacters(body).size() <= Longest;
    if (type == Stamp) {
        int64_t id = platform::ParseInteger(body).ValueOr(0);
        auto stamp = Table<engine_core::master_data::ChatStampMasterContainer>().FindData(id);
        isGood = call.player->Get<Possessions>().chatStamps.Contains(id) || (stamp && stamp->IsFree());
    }
    if (!isGood) RefuseLine();
}

void RefuseLine() {
    throw Refusal{{"メッセージを送れませんでした。", "This message can't be sent."}};
}

ANSWER(CommunityGetGuildChat) {
    LetClubsAct(call);
    Tell(call, OwnClub(call), post.lastGChatId, post.lastLogCreatedAt, reply);
}

ANSWER(CommunitySendGuildChat) {
    const Club& club = OwnClub(call);
    CheckLine(call, post.type, post.body);
    CatchUp(call, club);
    Say(call, call.world.Edit<ClubChat>(club.id), call.player->Id(), post.type, post.body, {}, call.now);
    CountDeed(call, Deed::Message);
    Tell(call, club, post.lastGChatId, post.lastLogCreatedAt, reply);
}

ADD_TO_ANSWER(HomeGetData) {
    const Club* club = ClubOf(call, call.player->Id());
    if (!club) return;
    const ClubChat& chat = CatchUp(call, *club);
    const auto& seen = call.player->Get<ClubWishes>();
    reply.unViewedGuildChatCount = std::ranges::count_if(chat.lines, [&](const ClubLine& line) {
        return line.id > seen.seenLine && line.playerId != call.player->Id();
    });
    reply.unViewedGuildInfoCount =
        std::ranges::count_if(chat.news, [&](const ClubNews& news) { return news.createdAt > seen.seenNews; });
}

}  // namespace sandbox
