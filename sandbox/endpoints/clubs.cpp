#include "sandbox/clubs.h"

#include "engine_core/common_data/guilds/guild_match_policy.h"
#include "engine_core/master_data/guilds/guilds.h"
#include "engine_core/networking/endpoints/guild.h"
#include "platform/data/text.h"
#include "sandbox/club_requests.h"
#include "sandbox/club_words.h"
#include "sandbox/community.h"
#include "sandbox/master_data.h"
#include "sandbox/membership.h"
#include "sandbox/possessions.h"

namespace sandbox {

using namespace engine_core::master_data;
using engine_core::common_data::GuildMatchPolicy;

namespace {

constexpr size_t LongestName = 20, LongestText = 200;
constexpr int64_t GeneralEmblem = 1;

std::string Cleaned(const std::string& text, size_t longest) {
    std::string clean(platform::Trim(text));
    if (platform::ToCharacters(clean).size() > longest || HasControlCharacters(clean))
        throw Refusal{
            {"使えない文字があるか、長すぎます。", "This text is too long, or has characters that can't be used."}};
    return clean;
}

List<int64_t> EmblemsOf(const Club& club) {
    auto emblems = List<int64_t>::Empty();
    for (const auto& row :
         Table<GuildEmblemMasterContainer>().RowsBy(&GuildEmblemMasterValueObject::type, GeneralEmblem)) {
        emblems.Add(row.id);
    }
    emblems.AddRange(club.wonEmblems);
    return emblems;
}

// Whether the form offers these choices. 0 means none.
template <class Post>
bool IsOffered(const Post& post) {
    auto isFlag = [](int64_t flag) { return 0 <= flag && flag <= 2; };
    return (post.mGuildPlayStyleId == 0 || Table<GuildPlayStyleMasterContainer>().Contains(post.mGuildPlayStyleId)) &&
           isFlag(post.membersWantedFlg) && isFlag(post.autoEnrollmentFlg) && 0 <= post.guildBattleStyleType &&
           post.guildBattleStyleType <= static_cast<int64_t>(GuildMatchPolicy::Private);
}

// Copies the settings that both founders and managers can send.
template <class Post>
void Take(Club& club, const Post& post) {
    if (post.mGuildEmblemId != club.mGuildEmblemId && !EmblemsOf(club).Contains(post.mGuildEmblemId)) {
        throw Refusal{{"このエンブレムは使えません。", "This emblem isn't yours."}};
    }
    club.mGuildEmblemId = post.mGuildEmblemId;
    club.introduction = Cleaned(post.introduction, LongestText);
    if (!IsOffered(post)) {
        throw Refusal{{"この操作はできません。", "That can't be done."}};
    }
    club.mGuildPlayStyleId = post.mGuildPlayStyleId;
    club.membersWantedFlg = post.membersWantedFlg;
    club.membersWantedComment = Cleaned(post.membersWantedComment, LongestText);
    club.autoEnrollmentFlg = post.autoEnrollmentFlg;
    club.guildBattleStyleType = post.guildBattleStyleType;
    club.lang = Cleaned(post.lang, LongestName);
    club.speaksForItself = true;
}

networking::GuildGuildStatus StatusOf(const Call& call, const Club& club) {
    networking::GuildGuildStatus status{.gMasterId = club.id,
                                        .name = club.name,
                                        .introduction = ClubWords::IntroductionOf(call, club),
                                        .mGuildEmblemId = club.mGuildEmblemId,
                                        .mGuildPlayStyleId = club.mGuildPlayStyleId,
                                        .autoEnrollmentFlg = club.autoEnrollmentFlg,
                                        .combatPower = std::to_string(PowerOf(call, club)),
                                        .mGuildRankId = RankOf(call, club),
                                        .guildBattleStyleType = club.guildBattleStyleType,
                                        .membersWantedFlg = club.membersWantedFlg,
                                        .membersWantedComment = ClubWords::CommentOf(call, club),
                                        .guildMemberList = List<networking::GuildMemberMemberStatus>::Empty(),
                                        .mGuildEmblemIdList = EmblemsOf(club),
                                        .joinRequestList = List<networking::UserGuildJoinRequestUserStatus>::Empty(),
                                        .lang = club.lang};
    for (const ClubMember& each : club.members) {
        const Player* player = FindIfThere(call, each.playerId);
        if (!player) continue;
        auto person = sandbox::StatusOf(call, *player);
        status.guildMemberList.Add({.uMasterId = person.uMasterId,
                                    .name = person.name,
                                    .mIconId = person.mIconId,
                                    .combatPower = person.maxCombatPower,
                                    .maxCombatPower = person.maxCombatPower,
                                    .maxDeckRank = person.maxDeckRank,
                                    .mTitleId = person.mTitleId,
                                    .mGuildRoleId = each.mGuildRoleId,
                                    .joinedAt = each.joinedAt,
                                    .lastLogin = person.lastLogin});
    }
    const ClubMember* self = club.Find(call.player->Id());
    if (!self) return status;
    // Only members see the following.
    status.myJoinAt = self->joinedAt;
    status.tactics = ClubWords::BoardOf(call, club);
    for (const JoinRequest& request : OpenRequests(call)) {
        if (request.clubId != club.id) continue;
        auto person = sandbox::StatusOf(call, FindAnybody(call, request.playerId));
        status.joinRequestList.Add({.gJoinRequestId = request.id,
                                    .uMasterId = person.uMasterId,
                                    .name = person.name,
                                    .mIconId = person.mIconId,
                                    .maxCombatPower = person.maxCombatPower,
                                    .lastLogin = person.lastLogin,
                                    .mTitleId = person.mTitleId,
                                    .maxDeckRank = person.maxDeckRank,
                                    .guildInvitationPlayStyleType = WishesOf(call, person.uMasterId).playStyleType});
    }
    return status;
}

ClubMember& MemberOf(Club& club, int64_t playerId) {
    if (ClubMember* member = club.members.Find(&ClubMember::playerId, playerId)) return *member;
    throw Refusal{{"このプレイヤーはもうクラブにいません。", "This player isn't in the club anymore."}};
}

}  // namespace

networking::GuildSearchGuildStatus SummaryOf(const Call& call, const Club& club) {
    const auto* master = club.members.Find(&ClubMember::mGuildRoleId, MasterRole);
    const Player* player = master ? FindIfThere(call, master->playerId) : nullptr;
    return {.gMasterId = club.id,
            .name = club.name,
            .combatPower = std::to_string(PowerOf(call, club)),
            .mGuildPlayStyleId = club.mGuildPlayStyleId,
            .mGuildEmblemId = club.mGuildEmblemId,
            .mGuildRankId = RankOf(call, club),
            .autoEnrollmentFlg = club.autoEnrollmentFlg,
            .guildBattleStyleType = club.guildBattleStyleType,
            .lang = club.lang,
            .membersWantedComment = ClubWords::CommentOf(call, club),
            .numberOfPeople = club.members.Count(),
            .guildMasterMIconId = player ? player->Get<Profile>().user.mIconId : 0,
            .membersWantedFlg = club.membersWantedFlg};
}

// Searches for clubs. Ranks and numbers of members are positions in the form's lists, where 0 stands for any.
ANSWER(GuildSearchGuild) {
    constexpr int32_t MostResults = 50;
    auto isBetween = [](int64_t value, int64_t from, int64_t to) { return value >= from && (to <= 0 || value <= to); };
    auto suits = [](int64_t wanted, int64_t offered) { return wanted <= 0 || wanted == offered; };
    reply.guildList = List<networking::GuildSearchGuildStatus>::Empty();
    for (const Club& club : call.world.Get<Clubs>().clubs) {
        if (!IsFoundBy(club.name, post.name)) continue;
        if (!suits(post.mGuildPlayStyleId, club.mGuildPlayStyleId) ||
            !suits(post.autoEnrollmentFlg, club.autoEnrollmentFlg) ||
            !suits(post.guildBattleStyleType, club.guildBattleStyleType) ||
            (!post.lang.empty() && !club.lang.empty() && post.lang != club.lang))
            continue;
        // A full club isn't looking for anybody either.
        bool isOpen = club.LooksForMembers() && !IsFull(club);
        if (post.membersWantedFlg > 0 && isOpen != (post.membersWantedFlg == 1)) continue;
        if (!isBetween(club.members.Count(), post.numberOfPeopleFrom, post.numberOfPeopleTo) ||
            !isBetween(RankOf(call, club), post.mGuildRankIdFrom, post.mGuildRankIdTo))
            continue;
        reply.guildList.Add(SummaryOf(call, club));
        if (reply.guildList.Count() == MostResults) break;
    }
}

// The id 0 asks for the player's own club. If he has none, the reply's club has no id.
ANSWER(GuildGetGuild) {
    LetClubsAct(call);
    const Club* own = ClubOf(call, call.player->Id());
    if (post.gMasterId == 0 && !own) return;
    reply.guild = StatusOf(call, post.gMasterId == 0 ? *own : FindClub(call, post.gMasterId));
}

ANSWER(GuildCreate) {
    Club club;
    club.name = Cleaned(post.name, LongestName);
    const Club* own = ClubOf(call, call.player->Id());
    // The request has been repeated because its answer was lost.
    if (own && own->name == club.name && own->Find(call.player->Id())->mGuildRoleId == MasterRole) {
        reply.guild = StatusOf(call, *own);
        return;
    }
    if (own) throw Refusal{{"すでにクラブに所属しています。", "You are already in a club."}};
    if (platform::LegibleName(club.name) != club.name) {
        throw Refusal{{"この名前は使えません。", "This name can't be used."}};
    }
    if (club.name.empty() || call.world.Get<Clubs>().clubs.Find(&Club::name, club.name)) {
        throw Refusal{{"このクラブ名は使えません。", "This name is taken."}};
    }
    Take(club, post);
    reply.guild = StatusOf(call, Found(call, std::move(club)));
}

ANSWER(GuildEdit) {
    Club& club = ManagedClub(call);
    std::string board = ClubWords::BoardOf(call, club), tactics = Cleaned(post.tactics, LongestText);
    Take(club, post);
    club.tactics = tactics;
    if (tactics != board) TellClub(call, club.id, ClubEvent::BoardChanged, {});
    reply.guild = StatusOf(call, club);
}

// Rights are checked against the stored club. The head appoints and dismisses; a deputy can only hand on his own post
// or lay it down.
ANSWER(GuildUpdateRole) {
    constexpr int32_t MostSubMasters = 2;
    Club& club = ManagedClub(call);
    ClubMember& self = MemberOf(club, call.player->Id());
    ClubMember& target = MemberOf(club, post.targetUMasterId);
    const std::string name = FindAnybody(call, target.playerId).Get<Profile>().user.name;
    bool isMaster = self.mGuildRoleId == MasterRole, isSelf = &self == &target;
    auto refuse = [&] { throw Refusal{{"この操作を行う権限がありません。", "Your role doesn't allow that."}}; };
    switch (post.mGuildRoleId) {
        case MasterRole:
            if (!isMaster || isSelf) refuse();
            self.mGuildRoleId = MemberRole;
            target.mGuildRoleId = MasterRole;
            TellClub(call, club.id, ClubEvent::NewMaster, {name});
            return;
        case SubMasterRole: {
            if (target.mGuildRoleId != MemberRole || isSelf) refuse();
            if (!isMaster) self.mGuildRoleId = MemberRole;
            if (std::ranges::count(club.members, SubMasterRole, &ClubMember::mGuildRoleId) >= MostSubMasters) refuse();
            target.mGuildRoleId = SubMasterRole;
            TellClub(call, club.id, ClubEvent::NewSubMaster, {name});
            return;
        }
        case MemberRole:
            if (target.mGuildRoleId != SubMasterRole || (!isMaster && !isSelf)) refuse();
            target.mGuildRoleId = MemberRole;
            return;
        default: refuse();
    }
}

ANSWER(GuildKick) {
    Club& club = MasteredClub(call);
    int64_t clubId = club.id, playerId = MemberOf(club, post.targetUMasterId).playerId;
    if (playerId == call.player->Id()) {
        throw Refusal{{"自分を除名することはできません。", "You can't remove yourself."}};
    }
    Leave(call, playerId);
    TellClub(call, clubId, ClubEvent::Expelled, {FindAnybody(call, playerId).Get<Profile>().user.name});
}

ANSWER(GuildWithdraw) {
    const Club* club = ClubOf(call, call.player->Id());
    if (!club) return;  // he has left already
    if (club->Find(call.player->Id())->mGuildRoleId == MasterRole) {
        throw Refusal{
            {"マスターは脱退できません。先に交代してください。", "The Master can't leave. Hand over your role first."}};
    }
    int64_t clubId = club->id;
    Leave(call, call.player->Id());
    TellClub(call, clubId, ClubEvent::Left, {call.player->Get<Profile>().user.name});
}

ANSWER(GuildDissolute) {
    if (ClubOf(call, call.player->Id())) Dissolve(call, MasteredClub(call).id);
}

}  // namespace sandbox
