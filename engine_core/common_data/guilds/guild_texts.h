#pragma once

#include "engine_core/common_data/guilds/guild_match_policy.h"
#include "engine_core/engine_core.h"

// Words for the numbers by which the server names a guild's settings. An unknown number reads "no condition".
namespace engine_core::common_data {

std::string GuildRankName(int64_t guildRankMId);
std::string ActivityPolicyName(int64_t playStyleMId);
std::string MatchPolicyName(GuildMatchPolicy policy);
// 1: the guild looks for members, 2: it doesn't.
std::string RecruitmentText(int64_t recruitmentStatus);
// 1: everybody may join, 2: a manager decides.
std::string ApprovalText(int64_t isAutoEnrollment);
// "12/30"
std::string MemberCountText(int64_t count);
// The name of the language with this code, written in that language.
std::string GuildLanguageName(const std::string& code);
// Joins a guild's habits in one line, and leaves out those without a condition.
std::string HabitsText(List<std::string> habits);

// The name of a grade of the league; empty if there is no such grade.
std::string GradeName(int64_t gradeGroupMId, int64_t gradeNumber);

}  // namespace engine_core::common_data
