/*
 * Turns each alliance answer into a change of GuildManager's state, a message to open windows or a
 * new request. Answers that carry data are stored or passed on at once. Those that only confirm a
 * change of members or grades lead to fresh requests, so the lists shown come from the server and
 * not from local edits. Handlers that need the alliance's id read it from GuildManager, where the
 * create, leave and disband answers keep it up to date.
 */
using Ardo.Wire;
using ardo_msg_guild;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Guilds;

/// <summary>Handles the server's messages about alliances.</summary>
sealed class AlliancesReceiver : FeatureReceiver
{
    const int APPLICATION_SENT = 23277;

    static GuildManager Guilds => GuildManager.Instance;

    void sa_alliance_create(sa_alliance_create answer)
    {
        UIManager.Instance?.Close(eUI_TYPE.CreateAlliance);
        Guilds.SetAllianceMyDBID(answer.Alliance_db_id);
    }

    void sa_alliance_disband(ArdoPacket answer)
    {
        // The settings window also holds the disband button, so it would otherwise stay open for
        // an alliance that is gone.
        UIManager.Instance?.Close(eUI_TYPE.CreateAlliance);
        // An id of 0 stands for no alliance.
        Guilds.SetAllianceMyDBID(0);
    }

    void sa_alliance_leave(ArdoPacket answer) => Guilds.SetAllianceMyDBID(0);

    void sa_alliance_list(sa_alliance_list answer) => MessageSender.Instance.AllianceSearchResult(answer.Alliances ?? [], answer.Total_count);

    void sa_alliance_info(sa_alliance_info answer)
    {
        // Request_ui is cast back to a page, so the manager learns which page the answer is for.
        // An answer without alliance data changes nothing.
        if (answer.Alliance_info is { } alliance) Guilds.AllianceInfoReqComplete(alliance, (GuildUI.ePAGE)answer.Request_ui);
    }

    void sa_alliance_social_list(sa_alliance_social_list answer) =>
        MessageSender.Instance.AllianceSocialList(answer.Page_cnt, answer.Guild_infos ?? [], answer.Members ?? []);

    void sa_alliance_member_info(sa_alliance_member_info answer) => Guilds.SetAllianceMemberInfo(answer);

    /// <summary>Requests the list of members again after a guild was removed.</summary>
    void sa_alliance_remove(ArdoPacket answer) => NetworkManager.Instance?.cq_alliance_member_info(Guilds.PCAllianceDbId);

    void sa_alliance_change_member_grade(ArdoPacket answer)
    {
        // A grade is part of the member list, but the alliance's own data is requested too, for
        // the member page.
        NetworkManager.Instance?.cq_alliance_info(Guilds.PCAllianceDbId, GuildUI.ePAGE.AllianceMember);
        NetworkManager.Instance?.cq_alliance_member_info(Guilds.PCAllianceDbId);
    }

    /// <summary>
    /// Confirms an application. An alliance that accepts applications automatically needs no notice, because it has already reported that the guild has joined.
    /// </summary>
    void sa_alliance_apply(ArdoPacket answer)
    {
        if (!Guilds.ApplyAllianceAutoJoin) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(APPLICATION_SENT));
    }

    void sa_alliance_applicants(sa_alliance_applicants answer)
    {
        // Receivers of the message get an empty list instead of null, while the badges get the raw
        // value, because GuildBadges treats null as no applicants.
        MessageSender.Instance.AllianceApplicants(answer.Applicants ?? []);
        Badges.BadgeManager.Instance.AddBadgePacket(Badges.eBadgeType.GuildAllianceAcceptItem, answer.Applicants);
    }

    void sa_alliance_accept(ArdoPacket answer)
    {
        // Accepting moves a guild from one list to the other, so both are requested again, the
        // applicants from the first entry on.
        NetworkManager.Instance?.cq_alliance_applicants(0, GuildManager.JOIN_REQUEST_COUNT);
        NetworkManager.Instance?.cq_alliance_member_info(Guilds.PCAllianceDbId);
    }

    void sa_alliance_manage(sa_alliance_manage answer)
    {
        UIManager.Instance?.Close(eUI_TYPE.CreateAlliance);
        // Without a known alliance there is nothing to update. Otherwise the existing object is
        // changed in place, which by itself tells no window anything; hence the refresh at the
        // end.
        if (Guilds.AllianceInfo is not { } own) return;
        (own.Emblem, own.Introduce, own.Automatic_join_approval) = (answer.Emblem, answer.Introduce, answer.Automatic_join_approval);
        (own.Join_min_level, own.Territorywar_req_grade) = (answer.Join_min_level, answer.Territorywar_req_grade);
        MessageSender.Instance.GuildPageRefresh();
    }

    void sa_alliance_set_notice(sa_alliance_set_notice answer)
    {
        // Skipped when no alliance is known; the refresh is sent in either case.
        Guilds.AllianceInfo?.Notice = answer.Notice;
        MessageSender.Instance.GuildPageRefresh();
    }
}
