/*
 * Reuses the guild member page for an alliance, with guilds as rows. Open sets the column names,
 * subscribes and then sends the request; Refresh rebuilds the list from the guilds held by
 * GuildManager.
 */
using Ardo.Data;
using Ardo.Net;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the guilds of the player's alliance and, for its master, the applicants.</summary>
public sealed class AllianceMemberUI : GuildMemberUI
{
    const int ALLIANCE = 900984892, GUILDS = 50256, BEACONS = 52000307, GIVEN = 52000306, PEOPLE = 52000241;

    public override int Title => ALLIANCE;

    protected override bool MayAccept => Guilds.IsAllianceMaster(Guilds.AllianceInfo);

    public override void Refresh()
    {
        // The tab is visible only to someone who may accept applicants, here the alliance master.
        m_tab.Node.Active = MayAccept;
        m_lbMemberCount.Text = LocalizeText.Translation(GUILDS, $"{Guilds.AllianceMemeberGuild.Count}/{Wire.GuildLimits.MostAllied}");
        m_Member.UpdateList(Guilds.AllianceMemeberGuild.Select(GuildMemberItem.MemberInfo.Of));
    }

    protected override void Open()
    {
        m_Member.SetNames(BEACONS, GIVEN, PEOPLE);
        On<Message.AllianceStorageMember>(Refresh);
        Request();
    }

    protected override void Request() => NetworkManager.Instance?.cq_alliance_member_info(Guilds.PCAllianceDbId);
}
