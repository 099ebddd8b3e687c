/*
 * Fills its labels from the player's own guild in the alliance's member list and works out whether
 * leaving is allowed, both when Set runs. The leave button only asks; the confirmed answer sends
 * the request and closes the window, and AlliancesReceiver clears the alliance id once the server
 * replies.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Shows the role of the player's guild in its alliance, with a button to leave the alliance.</summary>
public sealed class AllianceInfo_PopupUI : UIBase2D, IUIParam<UIEmptyParam>
{
    const int LEAVE = 900984929, SURE = 900984932, SINCE = 52000222, MASTERS_ONLY = 52000341, LEADS = 52000342, LEADS_ALONE = 52000343;

    public Label m_lbJoinDate = null!, m_lbGrade = null!, m_lbContribute = null!;
    public Button m_btnLeave = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.AllianceInfoPopup;

    public void Set(UIEmptyParam param)
    {
        GuildManager guilds = GuildManager.Instance;
        // Null when the member list has no entry for the own guild; date and grade are then empty
        // instead of failing.
        alliance_guild_info? own = guilds.AllianceMemeberGuild.Find(guild => guilds.IsMyGuild(guild.Guild_db_id));
        m_lbJoinDate.Text = own is null ? "" : LocalizeText.Translation(SINCE, UiFormat.Date(UiFormat.Local(own.Join_date)));
        m_lbGrade.Text = own is null ? "" : GuildManager.GetAllianceGradeName(own.Grade);
        m_lbContribute.Text = UiFormat.Number(own?.Contribute);
        // The first matching reason wins: a player without master permission sees MASTERS_ONLY
        // even if the guild leads the alliance. A leading guild gets LEADS with 3 member guilds,
        // LEADS_ALONE with 1.
        m_btnLeave.DisabledReason = !guilds.CheckPermission(GuildMemberGrade_e.Master) ? LocalizeText.Translation(MASTERS_ONLY)
            : guilds.IsAllianceMaster(guilds.AllianceInfo) ? LocalizeText.Translation(guilds.AllianceMemeberGuild.Count > 1 ? LEADS : LEADS_ALONE)
            : "";
    }

    [Bound]
    void OnClickLeave() => MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(LEAVE), LocalizeText.Translation(SURE), () =>
    {
        NetworkManager.Instance?.cq_alliance_leave();
        SelfClose();
    });
}
