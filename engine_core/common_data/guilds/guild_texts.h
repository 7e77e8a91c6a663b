#pragma once

#include "engine_core/common_data/guilds/guild_match_policy.h"
#include "engine_core/engine_core.h"

// How the player reads what the server numbers. Whatever nobody knows reads like no condition.
namespace engine_core::common_data {

std::string GuildRankName(int64_t guildRankMId);
std::string ActivityPolicyName(int64_t playStyleMId);
std::string MatchPolicyName(GuildMatchPolicy policy);
// 1: looks for members, 2: doesn't.
std::string RecruitmentText(int64_t recruitmentStatus);
// 1: whoever wants to may join, 2: who is accepted.
std::string ApprovalText(int64_t isAutoEnrollment);
// "12/30"
std::string MemberCountText(int64_t count);
// In its own writing, by its code.
std::string GuildLanguageName(const std::string& code);
// In one line. What is left open goes without saying.
std::string HabitsText(List<std::string> habits);

// Of a grade of the league; empty if there is none.
std::string GradeName(int64_t gradeGroupMId, int64_t gradeNumber);

}  // namespace engine_core::common_data
