using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>
/// The guild window. Each page is a <see cref="GuildBase"/> in the template, and the menu lists the pages that are available. A page opens another one with
/// <see cref="Message.GuildPageChange"/>.
/// </summary>
public sealed partial class GuildUI : UIBaseMenuCommon, IUIParam<GuildUI.GuildParam>, IUIParam<GuildInfoParam>
{
    const int ENTRY = 44, GAP = 10, TOO_YOUNG = 901021048, LEADERS_ONLY = 52000520;

    public Dictionary<ePAGE, GuildBase> m_menus = [];
    public List<GuildMenuButton> m_listMenuBtns = [];

    /// <summary>
    /// The pages to which the back button returns. The last entry is the current page, unless the player has opened the current page from the menu.
    /// </summary>
    readonly Stack<GuildParam> m_stackPage = new();

    GuildParam m_current;

    static GuildManager Guilds => GuildManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildInfo;

    public override void Initialize()
    {
        foreach (GuildBase page in m_menus.Values) page.Node.Active = false;
        foreach (GuildMenuButton entry in m_listMenuBtns) On(entry.Pressed, OnClickMenu);
        On<Message.GuildPageChange>(message =>
        {
            // The page is on the screen already, so the back button needs no entry for it.
            if (message.param == m_current) OnRefresh();
            else ChangePage(message.param);
        });
        On<Message.GuildStartPageUpdate>(message =>
        {
            m_stackPage.Clear();
            ChangePage(new(message.page, message.pcDbId));
        });
        On<Message.GuildPageRefresh>(ShowMenu);
        On<Message.GuildOwnChange>(LeaveFormerAlliance);
        On<Message.GuildJoinState>(() => Guilds.AskToJoin(Guilds.ApplyGuildId, Guilds.ApplyGuildAutoJoin, bConfirm: true));
        On<Message.GuildQuestNotFound>(GuildQuestHandler.ShowNotFound);
    }

    public void Set(GuildInfoParam param) => Set(new GuildParam(param.AtRaids ? ePAGE.RaidMain : ePAGE.InfoMain, param.Guild));

    /// <summary>Opens a page. For a subpage, the pages above it are added for the back button.</summary>
    public void Set(GuildParam param)
    {
        if (!ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Guild))
        {
            ContentsOpenManager.Instance.ShowNotOpenSystemNotice(DisplayUIType_e.Guild, InGameNoticeUI.eNOTICE_TYPE.Feedback);
            SelfClose();
            return;
        }
        ePAGE[] way = param.ePage switch
        {
            ePAGE.GuildWar or ePAGE.GuildTerritory or ePAGE.RaidMain or ePAGE.AllianceMain or ePAGE.AllianceSearch => [ePAGE.InfoMain],
            ePAGE.RaidSelect or ePAGE.RaidInfo => [ePAGE.InfoMain, ePAGE.RaidMain],
            ePAGE.WarTerritory => [ePAGE.InfoMain, ePAGE.GuildWar],
            ePAGE.TerritoryDetail => [ePAGE.InfoMain, ePAGE.GuildTerritory],
            _ => [],
        };
        foreach (ePAGE page in way) m_stackPage.Push(new(page, Guilds.PCGuildDbId));
        // Pages that the template doesn't have lead to the main page.
        ChangePage(m_menus.ContainsKey(param.ePage) ? param : new(ePAGE.InfoMain, Guilds.PCGuildDbId));
    }

    /// <summary>Returns to the previous page, or closes the window if there is none.</summary>
    public override eBACK_TYPE Back()
    {
        m_stackPage.TryPop(out _);
        if (m_stackPage.TryPeek(out GuildParam before))
        {
            Show(before);
            return eBACK_TYPE.FALSE;
        }
        SelfClose();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>Goes back if the current page shows a guild that no longer exists. Returns whether the page was about a guild.</summary>
    internal bool LeaveMissing()
    {
        bool isForGuild = m_current.lGuildID != 0;
        if (m_menus.GetValueOrDefault(m_current.ePage) is { Node.ActiveInTree: true, IsGuildMissing: true }) Back();
        return isForGuild;
    }

    protected override void OnRefresh() => m_menus.GetValueOrDefault(m_current.ePage)?.Refresh();

    static string Text(int id) => Data.LocalizeText.Translation(id);

    void ChangePage(GuildParam param)
    {
        if (!m_menus.ContainsKey(param.ePage)) return;
        // After challenging a guild, the back button skips the list of opponents.
        while (param.ePage == ePAGE.GuildWar && m_stackPage.TryPeek(out GuildParam before)
            && before.ePage is ePAGE.GuildWar or ePAGE.WarSearch) m_stackPage.Pop();
        m_stackPage.Push(param);
        Show(param);
    }

    /// <summary>Whether a page is about the alliance of the player's guild.</summary>
    static bool IsForOwnAlliance(GuildParam param) =>
        param.ePage is ePAGE.AllianceMember or ePAGE.AllianceLodgment || param is { ePage: ePAGE.AllianceMain, allianceInfo: null };

    /// <summary>Shows the list of alliances if the current page is about an alliance that the guild has left or was removed from.</summary>
    void LeaveFormerAlliance()
    {
        if (Guilds is { GuildInfo: not null, PCAllianceDbId: 0 } && IsForOwnAlliance(m_current)) Show(m_current);
    }

    void Show(GuildParam param)
    {
        if (Guilds.PCAllianceDbId == 0 && IsForOwnAlliance(param)) param = param with { ePage = ePAGE.AllianceSearch };
        m_current = param;
        foreach ((ePAGE key, GuildBase page) in m_menus)
            if (key != param.ePage) page.Node.Active = false;
        GuildBase shown = m_menus[param.ePage];
        shown.Show(param);
        // Title and currencies depend on the guild, which the page has known only since Show.
        ChangeTitle(Text(shown.Title));
        ChangeAssets(shown.Assets);
        ShowMenu();
    }

    /// <summary>Arranges the menu entries of the available pages without gaps.</summary>
    void ShowMenu()
    {
        float top = 0;
        int group = 0;
        foreach (GuildMenuButton entry in m_listMenuBtns)
        {
            entry.Node.Active = m_menus.ContainsKey(entry.m_ePage) && entry.IsFor(m_current.lGuildID);
            if (!entry.Node.Active) continue;
            if (entry.m_nGroup != group) top -= top == 0 ? 0 : GAP;
            group = entry.m_nGroup;
            entry.Node.LocalPosition = entry.Node.LocalPosition with { Y = top - (ENTRY / 2) };
            entry.Mark(m_current.ePage);
            top -= ENTRY;
        }
    }

    /// <summary>Whether the guild's level is high enough for territory wars and alliances; otherwise the player gets a message.</summary>
    internal static bool CheckTerritoryLevel()
    {
        if (Guilds.GetAllianceAccessState() != GuildManager.AllianceAccessState.NEED_LEV) return true;
        InGameNoticeUI.ShowFeedbackMessage(Data.LocalizeText.Translation(TOO_YOUNG, GuildManager.GetUnlockLevel(guild_meta.GuildUnlockType_e.LordWar, 1)));
        return false;
    }

    /// <summary>
    /// Opens a page from the menu. Menu pages replace each other, so the back button returns to the page from which the first menu page was opened.
    /// </summary>
    internal void OnClickMenu(ePAGE page)
    {
        if (page == ePAGE.GuildTerritory && !CheckTerritoryLevel()) return;
        if (page == ePAGE.AllianceMain && !GuildManager.CheckWaitAndShowMessage()) return;
        if (page == ePAGE.AllianceMain && Guilds.PCAllianceDbId == 0)
        {
            if (!Guilds.CheckPermission(GuildMemberGrade_e.SemiMaster))
            {
                InGameNoticeUI.ShowFeedbackMessage(Text(LEADERS_ONLY));
                return;
            }
            page = ePAGE.AllianceSearch;
        }
        // A click on the current page's entry does nothing, except on the page of another alliance, from which it leads to the player's own.
        if (page == m_current.ePage && (m_current.allianceInfo is not { } alliance || Guilds.IsMyAlliance(alliance.Db_id))) return;
        bool far = page is ePAGE.InfoSearch or ePAGE.InfoRanking or ePAGE.AllianceSearch;
        Show(new(page, far ? Guilds.PCGuildDbId : m_current.lGuildID, m_current.guildInfo));
    }
}
