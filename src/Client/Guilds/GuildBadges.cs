/*
 * Recalculates the guild's badges from a received list or, for donations, from GuildManager's
 * current state. Each applicant list replaces the previous one.
 */
using Ardo.Badges;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>The guild's notification badges, for new applicants and for donations that are still possible today.</summary>
sealed class GuildBadges : BadgeRules
{
    static void GuildMemberAcceptItem(object? packet)
    {
        // Removal comes first, so that applicants missing from the new list don't keep a badge.
        // Null or another type counts as an empty list.
        Badges.RemoveBadge(eBadgeType.GuildMemberAcceptItem, 0);
        foreach (GuildApplicantInfo applicant in packet as List<GuildApplicantInfo> ?? [])
            Badges.AddBadgeData(eBadgeType.GuildMemberAcceptItem, applicant.Player_db_id);
    }

    static void GuildAllianceAcceptItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.GuildAllianceAcceptItem, 0);
        foreach (alliance_applicant_info applicant in packet as List<alliance_applicant_info> ?? [])
            Badges.AddBadgeData(eBadgeType.GuildAllianceAcceptItem, applicant.Guild_db_id);
    }

    static void GuildDonationItem(object? packet)
    {
        GuildInfo? guild = GuildManager.Instance.GuildInfo;
        // Needs a known member and level. With a limit of 3, the badge shows after 2 donations and
        // goes after the third; a waiting state hides it too.
        bool mayGive = GuildManager.GetMyMemberInfo(guild) is { } member && GuildManager.GetMetaLevelInfo(guild!.Level) is { } level
            && member.Donation_count < level.Donation_count && !GuildManager.Instance.IsContentsWaitState();
        Set(eBadgeType.GuildDonationItem, 1, gone: !mayGive);
    }
}
