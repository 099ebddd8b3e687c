/*
 * Draws one alliance, either the player's own or one passed in by the opener. Open stores the
 * passed alliance, subscribes to updates and requests fresh data; each accepted update replaces
 * the stored one and calls Refresh, which redraws everything from Shown. The buttons lead to the
 * admin window, the info popup or other guild pages.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;

namespace Ardo.Guilds.Pages;

/// <summary>Main page of an alliance. Members see more than others.</summary>
public sealed class AllianceInfo : GuildInfoBase
{
    const int ALLIANCE = 900984892, MASTER = 52000344, GUILDS = 50256, PEOPLE = 23227;

    public Sprite m_sprMark = null!, m_sprGuildMark = null!;
    public Label m_lbName = null!, m_lbMaster = null!, m_lbGuildName = null!, m_lbPower = null!, m_lbPeople = null!,
        m_lbGuildCount = null!, m_lbBeacons = null!;
    public Button m_btnAdmin = null!, m_btnMember = null!, m_btnLodgment = null!, m_btnLeave = null!;

    ardo_define_guild.AllianceInfo? m_allianceInfo;

    public override int Title => ALLIANCE;

    protected override string? Notice => Shown?.Notice;

    protected override int ForbiddenWordsText => 900996619;

    /// <summary>
    /// The player's own alliance is read from GuildManager, so changes made there show up here; the
    /// page's own copy is only the fallback. Another alliance comes from that copy alone. With no
    /// copy at all, the player's alliance is shown, or null if there is none.
    /// </summary>
    ardo_define_guild.AllianceInfo? Shown =>
        m_allianceInfo is null || Guilds.IsMyAlliance(m_allianceInfo.Db_id) ? Guilds.AllianceInfo ?? m_allianceInfo : m_allianceInfo;

    public override void Refresh()
    {
        m_objRoot.Active = Shown is not null;
        if (Shown is not { } alliance) return;
        bool mine = Guilds.IsMyAlliance(alliance.Db_id), leads = Guilds.IsAllianceMaster(alliance);
        GuildMarks.SetAllianceMark(m_sprMark, alliance.Emblem);
        GuildMarks.SetGuildMark(m_sprGuildMark, alliance.Master_guild_emblem);
        m_lbName.Text = Label.Escape(alliance.Name);
        m_lbGuildName.Text = Label.Escape(alliance.Master_guild_name ?? "");
        m_lbMaster.Text = LocalizeText.Translation(MASTER, Label.Escape(alliance.Master_pc_name ?? ""), alliance.Master_pc_level);
        m_lbPower.Text = UiFormat.Number(alliance.Alliance_total_cp);
        m_lbPeople.Text = LocalizeText.Translation(PEOPLE, alliance.Alliance_member_count);
        m_lbGuildCount.Text = LocalizeText.Translation(GUILDS, $"{alliance.Guild_count}/{Wire.GuildLimits.MostAllied}");
        m_lbBeacons.Text = UiFormat.Number(alliance.Territory_count);
        // The introduction stands in when the notice is null or empty, and an empty text when both
        // are missing.
        ShowNotice((string.IsNullOrEmpty(alliance.Notice) ? alliance.Introduce : alliance.Notice) ?? "");
        m_btnAdmin.Active = m_btnNoticeModify.Active = leads;
        m_btnMember.Active = m_btnLodgment.Active = m_btnLeave.Active = mine;
    }

    protected override void Open()
    {
        base.Open();
        m_allianceInfo = Param.allianceInfo;
        On<Message.AllianceInfoUpdate>(message =>
        {
            // An update is stored only if the page holds no alliance yet or already holds this
            // one. Otherwise news about a different alliance would replace the one being viewed.
            if (m_allianceInfo is null || m_allianceInfo.Db_id == message.allianceInfo.Db_id) m_allianceInfo = message.allianceInfo;
            Refresh();
        });
        // Without a passed alliance the player's own id is used. An id of 0 means there is no
        // alliance, so nothing is requested.
        long alliance = Param.allianceInfo?.Db_id ?? Guilds.PCAllianceDbId;
        if (alliance != 0) NetworkManager.Instance?.cq_alliance_info(alliance, GuildUI.ePAGE.AllianceMain);
    }

    protected override void SaveNotice(string notice) => NetworkManager.Instance?.cq_alliance_set_notice(notice);

    [Bound]
    void OnClickAdmin() => UIManager.Instance?.Open<CreateAllianceUI, CreateGuildBaseUI.Param>(eUI_TYPE.CreateAlliance,
        new(CreateGuildBaseUI.ePOPUP_TYPE.Admin));

    [Bound]
    void OnClickMember() => MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.AllianceMember, Guilds.PCGuildDbId));

    [Bound]
    void OnClickLodgment() => MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.AllianceLodgment, Guilds.PCGuildDbId));

    [Bound]
    void OnClickInfo() => UIManager.Instance?.Open<AllianceInfo_PopupUI, UIEmptyParam>(eUI_TYPE.AllianceInfoPopup, default);
}
