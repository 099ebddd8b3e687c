using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Combat;

/// <summary>The ways into the contents: a row of those that one needs often, and all of them with their names behind the arrow.</summary>
public sealed class InGameInfoMenu : Component
{
    const int MARGIN = 18;

    public List<MenuEntry> m_listMenu = [];
    public Grid m_grid = null!, m_ShortCutMenu = null!;
    public Button m_btnChannel = null!, m_btnArrow = null!;

    /// <summary>Leads to a boss that somebody has called, while there is one.</summary>
    public Button m_btnSummonBoss = null!;

    /// <summary>The unfolded menu.</summary>
    public Node m_objOnOff = null!;
    public Sprite m_sprBack = null!;

    /// <summary>What the arrow shows while the menu is folded, and while it is open.</summary>
    public List<Sprite> m_objMenuBtn = [];
    public Node m_objBadge = null!;

    /// <summary>What the buttons are made from.</summary>
    public QuickMenuItem m_item = null!, m_short = null!;

    readonly List<QuickMenuItem> m_listItem = [], m_listShort = [];
    WidgetTween m_MenuTween = null!;
    bool m_bSelectArrow;

    public void Initialize()
    {
        foreach (MenuEntry entry in m_listMenu)
        {
            Add(m_listItem, m_item, entry);
            if (entry.Short) Add(m_listShort, m_short, entry);
        }
        m_MenuTween = m_objOnOff.Get<WidgetTween>()!;
        m_MenuTween.Finished.Add(MenuTweenReversActive);
        m_btnArrow.Clicked.Add(OnChangeToggle);
        m_btnChannel.Clicked.Add(OnClickChannel);
        m_btnSummonBoss.Clicked.Add(static () => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.BossSummonWarp, default));
        Watch(() => m_listItem.Exists(item => item.HasNews) && !m_listShort.Exists(item => item.HasNews), hasNews => m_objBadge.Active = hasNews);
        LayOut();
    }

    /// <summary>Inside of dungeons and matches nobody leaves for a menu.</summary>
    public void SetArea(AreaType_e eArea)
    {
        Node.Active = eArea is not (AreaType_e.Dungeon or AreaType_e.GuildWar or AreaType_e.TerritoryWar or AreaType_e.Colosseum);
        m_btnChannel.Node.Active = DataManager.Instance.Access<Data.World>().IsChangeChannel;
    }

    public bool IsOpenedMenu() => m_objOnOff.Active;

    public float GetMenuTweenDuration() => m_MenuTween.Duration;

    /// <summary>Unfolds the menu, or folds it.</summary>
    public void OnChangeToggle()
    {
        m_bSelectArrow = !m_bSelectArrow;
        (m_objMenuBtn[0].Active, m_objMenuBtn[1].Active) = (!m_bSelectArrow, m_bSelectArrow);
        if (m_bSelectArrow) m_objOnOff.Active = true;
        else m_ShortCutMenu.Active = true;
        m_MenuTween.Play(m_bSelectArrow);
    }

    /// <summary>Somebody touches the world or goes back: an open menu gives way. False when none is open.</summary>
    public bool OnOffToggle()
    {
        if (!m_bSelectArrow) return false;
        OnChangeToggle();
        return true;
    }

    /// <summary>A content has been opened for the player, and its announcement waits for the button to show it.</summary>
    public void OnMenuContentsOpen(DisplayUIType_e eMenu) => StartRoutine(OnMenuContentsOpenCotask(eMenu));

    public void SetActiveMenu(DisplayUIType_e eMenu, bool bActive)
    {
        foreach (QuickMenuItem item in Buttons(eMenu)) item.SetActive(bActive);
        LayOut();
    }

    public void SetUIButtonEnable(DisplayUIType_e eMenu, bool bEnable)
    {
        foreach (QuickMenuItem item in Buttons(eMenu)) item.m_Button.isEnabled = bEnable;
    }

    public void SetUIAllButtonEnable(bool bEnable)
    {
        foreach (QuickMenuItem item in m_listItem.Concat(m_listShort)) item.m_Button.isEnabled = bEnable;
    }

    protected override void Update() => m_btnSummonBoss.Active = GameManager.Instance is { SummonBossId: not 0 };

    static void OnClickChannel()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.ChannelChangePopup) == false) NetworkManager.Instance?.cq_local_channel_list();
    }

    static void Add(List<QuickMenuItem> buttons, QuickMenuItem sample, MenuEntry entry)
    {
        QuickMenuItem button = sample.Node.Copy(sample.Node.Parent).Get<QuickMenuItem>()!;
        button.Node.Active = true;
        button.Initialize(entry);
        buttons.Add(button);
    }

    void MenuTweenReversActive()
    {
        m_ShortCutMenu.Active = !m_bSelectArrow;
        m_objOnOff.Active = m_bSelectArrow;
    }

    /// <summary>Unfolds the menu for as long as it takes to show where the new content lies.</summary>
    IEnumerator OnMenuContentsOpenCotask(DisplayUIType_e eMenu)
    {
        if (m_listItem.Find(item => item.m_Type == eMenu) is { } button)
        {
            bool unfolds = !m_bSelectArrow;
            SetActiveMenu(eMenu, bActive: true);
            if (unfolds)
            {
                OnChangeToggle();
                yield return Wait.Seconds(GetMenuTweenDuration());
            }
            yield return button.OnContentsOpen();
            if (unfolds) OnOffToggle();
        }
        MessageSender.Instance.CloseContentsOpenPopup();
    }

    /// <summary>The row ends beside the arrow, and the menu is as high as its buttons need.</summary>
    void LayOut()
    {
        m_ShortCutMenu.Width = m_ShortCutMenu.Cells().Count * m_ShortCutMenu.CellWidth;
        m_ShortCutMenu.Reposition();
        int lines = (m_grid.Cells().Count + m_grid.MaxPerLine - 1) / m_grid.MaxPerLine;
        m_grid.Height = lines * m_grid.CellHeight;
        m_sprBack.Height = m_grid.Height + (2 * MARGIN);
        m_grid.Reposition();
    }

    IEnumerable<QuickMenuItem> Buttons(DisplayUIType_e eMenu) => m_listItem.Concat(m_listShort).Where(item => item.m_Type == eMenu);
}
