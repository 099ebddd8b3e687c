using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Combat;

/// <summary>The ways into the contents: a row of those that one needs often, and all of them with their names behind the arrow.</summary>
public sealed class InGameInfoMenu : Component
{
    const int MARGIN = 18, TO_TOWN = 20600, TO_FIELD = 20601;
    const string CRESTHOLLOW = "btn_menu_cresthollow", FILED = "btn_menu_filed";

    public List<MenuEntry> m_listMenu = [];
    public Grid m_grid = null!, m_ShortCutMenu = null!;
    public Button m_btnChannel = null!, m_btnArrow = null!;

    /// <summary>Below the menu: what is new, and what the moment offers.</summary>
    public Node m_objShortCuts = null!;
    public MenuList m_badgeAlarm = null!, m_hottimes = null!;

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
        // Whoever has chosen something is back in the game afterwards.
        foreach (QuickMenuItem item in m_listItem) item.m_Button.Clicked.Add(() => OnOffToggle());
        m_MenuTween = m_objOnOff.Get<WidgetTween>()!;
        m_MenuTween.Finished.Add(MenuTweenReversActive);
        Watch(HasHiddenNews, hasNews => m_objBadge.Active = hasNews);
        // Pets come back by themselves; nobody sends word of it.
        Watch(() => DataManager.Instance.Access<PetInvestigate>().Finished, _ => DataManager.Instance.Access<PetInvestigate>().RefreshBadge());
        LayOut();
    }

    /// <summary>Of what only the unfolded menu has. Asked in every frame.</summary>
    bool HasHiddenNews()
    {
        foreach (QuickMenuItem item in m_listItem)
            if (item.HasNews && !IsShort(item.m_Type)) return true;
        return false;
    }

    bool IsShort(DisplayUIType_e type)
    {
        foreach (QuickMenuItem item in m_listShort)
            if (item.m_Type == type) return true;
        return false;
    }

    /// <summary>Inside of dungeons and matches nobody leaves for a menu.</summary>
    public void SetArea(AreaType_e eArea)
    {
        Node.Active = eArea is not (AreaType_e.Dungeon or AreaType_e.GuildWar or AreaType_e.TerritoryWar or AreaType_e.Colosseum);
        m_btnChannel.Node.Active = DataManager.Instance.Access<Data.World>().IsChangeChannel;
        SetCrestHollow();
    }

    public bool IsOpenedMenu() => m_objOnOff.Active;

    public float GetMenuTweenDuration() => m_MenuTween.Duration;

    /// <summary>Unfolds the menu, or folds it.</summary>
    [Bound]
    public void OnChangeToggle()
    {
        m_bSelectArrow = !m_bSelectArrow;
        CloseLists();
        (m_objMenuBtn[0].Active, m_objMenuBtn[1].Active) = (!m_bSelectArrow, m_bSelectArrow);
        if (m_bSelectArrow) NoticeQueue.Instance.Cover(this);
        else NoticeQueue.Instance.End(this);
        if (m_bSelectArrow)
        {
            m_objOnOff.Active = true;
            MessageSender.Instance.FishingBaitSlotClose();
        }
        else m_ShortCutMenu.Active = m_objShortCuts.Active = true;
        m_MenuTween.Play(m_bSelectArrow);
    }

    /// <summary>Somebody touches the world or goes back: an open menu gives way. False when none is open.</summary>
    public bool OnOffToggle()
    {
        if (!m_bSelectArrow) return CloseLists();
        OnChangeToggle();
        return true;
    }

    /// <summary>The lists that unfold below the menu lie in one place. False when none was open.</summary>
    public bool CloseLists() => m_badgeAlarm.Close() | m_hottimes.Close();

    /// <summary>A content has been opened for the player, and its announcement waits for the button to show it.</summary>
    public void OnMenuContentsOpen(DisplayUIType_e eMenu) => StartRoutine(OnMenuContentsOpenCotask(eMenu));

    public void SetActiveMenu(DisplayUIType_e eMenu, bool bActive)
    {
        foreach (QuickMenuItem item in Buttons(eMenu)) item.SetActive(bActive);
        LayOut();
    }

    public void SetUIButtonEnable(DisplayUIType_e eMenu, bool bEnable)
    {
        foreach (QuickMenuItem item in Buttons(eMenu)) item.SetEnabled(bEnable);
    }

    public void SetUIAllButtonEnable(bool bEnable)
    {
        foreach (QuickMenuItem item in m_listItem.Concat(m_listShort)) item.SetEnabled(bEnable);
    }

    [Bound]
    void OnClickChannel()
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
        m_ShortCutMenu.Active = m_objShortCuts.Active = !m_bSelectArrow;
        m_objOnOff.Active = m_bSelectArrow;
    }

    /// <summary>One button leads home, and from there back to where the player was. A tale has no way out of it.</summary>
    void SetCrestHollow()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        (string icon, int name) = world.ZoneType == AreaType_e.Town ? (FILED, TO_FIELD) : (CRESTHOLLOW, TO_TOWN);
        foreach (QuickMenuItem item in Buttons(DisplayUIType_e.Cresthollow)) item.SetLook(icon, LocalizeText.Translation(name));
        SetActiveMenu(DisplayUIType_e.Cresthollow, world.MayTravel);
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
