using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;
using unit_meta;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the members of a guild and, for its leaders, the applicants.</summary>
public class GuildMemberUI : GuildBase
{
    const int COUNT = 52000211, THIS_WEEK = 52000269, IN_ALL = 52000270, LAST_SEEN = 50516;

    public UIToggleGroup m_tab = null!;
    public GuildMemberInfo m_Member = null!;
    public GuildAcceptInfo m_Accept = null!;
    public Label m_lbMemberCount = null!;

    /// <summary>Opens the friend list, from which the master can invite players.</summary>
    public Button? m_btnInvite;

    /// <summary>Tabs of the page: the members and the applicants.</summary>
    public enum eTab
    {
        Member,
        Accept,
    }

    public override void Refresh()
    {
        m_tab.Node.Active = MayAccept;
        m_btnInvite?.Active = IsMine && Guilds.CheckPermission(GuildMemberGrade_e.Master);
        if (!MayAccept) m_tab.Check((int)eTab.Member);
        if (Guild is not { } guild) return;
        int most = GuildManager.GetMetaLevelInfo(guild.Level)?.Max_member ?? 0;
        m_lbMemberCount.Text = LocalizeText.Translation(COUNT, $"{guild.Members?.Count ?? 0:D3}", $"{most:D3}");
        m_Member.UpdateList((guild.Members ?? []).Where(member => MetaTable.Instance.Get<unit_data>(member.Unit_meta_id) is not null)
            .Select(GuildMemberItem.MemberInfo.Of));
    }

    protected virtual bool MayAccept => IsMine && Guilds.CheckPermission(GuildMemberGrade_e.SemiMaster);

    protected override void OnCreated()
    {
        m_tab.SetPages(m_Member, m_Accept);
        // No event at the start, because Open() requests the members.
        m_tab.m_notCallEventAtStarted = true;
        m_tab.SetEvent((index, on) =>
        {
            if (on && index == (int)eTab.Member && IsShown) Request();
        });
    }

    protected override void ShowFirstTab()
    {
        m_Member.ResetSort();
        // No event is needed, because Open() requests the members.
        m_tab.Check((int)eTab.Member, bUseEvent: false);
    }

    protected override void Open()
    {
        m_Member.SetNames(THIS_WEEK, IN_ALL, LAST_SEEN);
        Request();
    }

    protected virtual void Request() => NetworkManager.Instance?.cq_guild_info(Param.lGuildID, GuildUI.ePAGE.InfoMember);
}
