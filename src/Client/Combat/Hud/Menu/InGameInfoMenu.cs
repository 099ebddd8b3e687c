using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Combat;

/// <summary>The menu of the main screen: a row of frequent entries, and a panel with all entries, which the arrow button opens and closes.</summary>
public sealed class InGameInfoMenu : Component
{
    const int MARGIN = 18, TO_TOWN = 20600, TO_FIELD = 20601, HOME_TOWN = 21401001;
    const string CRESTHOLLOW = "btn_menu_cresthollow", FILED = "btn_menu_filed";

    /// <summary>By how much the open panel's depth exceeds that of the matching window.</summary>
    const int ABOVE_MATCHING = 11;

    public List<MenuEntry> m_listMenu = [];
    public Grid m_grid = null!, m_ShortCutMenu = null!;
    public Button m_btnChannel = null!, m_btnArrow = null!;

    /// <summary>Opens the cheat window; only for developers.</summary>
    public Button m_btnCheat = null!;

    /// <summary>The area with alarms and shortcut buttons, below the menu.</summary>
    public Node m_objShortCuts = null!;
    public BadgeAlarmUI m_badgeAlarm = null!;
    public MenuList m_hottimes = null!;

    /// <summary>The panel with all entries.</summary>
    public Panel m_objOnOff = null!;

    /// <summary>Turns the icon of the arrow button.</summary>
    public WidgetTween m_ArrowTween = null!;
    public Sprite m_sprBack = null!;

    /// <summary>The icons of the arrow button for the closed and the open panel.</summary>
    public List<Sprite> m_objMenuBtn = [];
    public Node m_objBadge = null!;

    /// <summary>The templates that the buttons are copied from.</summary>
    public QuickMenuItem m_item = null!, m_short = null!;

    readonly List<QuickMenuItem> m_listItem = [], m_listShort = [];
    WidgetTween m_MenuTween = null!;

    /// <summary>Fade the shortcut buttons out while the panel opens, and in while it closes.</summary>
    WidgetTween[] m_arrFades = [];

    bool m_bSelectArrow;

    /// <summary>The panel's usual depth, while it lies above the matching window; null otherwise.</summary>
    int? m_nOriginDepth;

    public void Initialize()
    {
        foreach (MenuEntry entry in m_listMenu)
        {
            Add(m_listItem, m_item, entry);
            if (entry.Short) Add(m_listShort, m_short, entry);
        }
        // A click on an entry closes the panel, so that it isn't open when the player returns to the game.
        foreach (QuickMenuItem item in m_listItem) item.m_Button.Clicked.Add(() => OnOffToggle());
        m_MenuTween = m_objOnOff.Node.Get<WidgetTween>()!;
        m_MenuTween.Finished.Add(MenuTweenReversActive);
        m_ArrowTween.Enabled = false;
        m_ArrowTween.Finished.Add(OnCallEndRotateTween);
        m_arrFades = [m_ShortCutMenu.Node.Get<WidgetTween>()!, m_objShortCuts.Get<WidgetTween>()!];
        foreach (WidgetTween fade in m_arrFades)
        {
            fade.Enabled = false;
            fade.Factor = 1;
        }
        m_btnCheat.Active = Main.IsDevelopment;
        UIManager.Instance?.onOpenEvent += OpenMatchingUI;
        UIManager.Instance?.onCloseEvent += CloseMatchingUI;
        Watch(HasHiddenBadge, hasNews => m_objBadge.Active = hasNews);
        // No message arrives when a pet returns from an investigation, so this state is polled.
        Watch(() => DataManager.Instance.Access<PetInvestigate>().Finished, _ => DataManager.Instance.Access<PetInvestigate>().RefreshBadge());
        LayOut();
    }

    /// <summary>Returns whether an entry that is visible only in the open panel has a badge. Called each frame, so no LINQ here.</summary>
    bool HasHiddenBadge()
    {
        foreach (QuickMenuItem item in m_listItem)
            if (item.HasBadge && !IsShort(item.m_Type)) return true;
        return false;
    }

    bool IsShort(DisplayUIType_e type)
    {
        foreach (QuickMenuItem item in m_listShort)
            if (item.m_Type == type) return true;
        return false;
    }

    /// <summary>Hides the menu in dungeons and matches.</summary>
    public void SetArea(AreaType_e eArea)
    {
        Node.Active = eArea is not (AreaType_e.Dungeon or AreaType_e.GuildWar or AreaType_e.TerritoryWar or AreaType_e.Colosseum);
        m_btnChannel.Node.Active = DataManager.Instance.Access<Data.World>().IsChangeChannel;
        SetCrestHollow();
    }

    public bool IsOpenedMenu() => m_objOnOff.Node.Active;

    /// <summary>Shows or hides the developers' cheat button.</summary>
    public void ShowCheatButton() => m_btnCheat.Active = !m_btnCheat.Active;

    public float GetMenuTweenDuration() => m_MenuTween.Duration;

    /// <summary>Opens or closes the panel.</summary>
    [Bound]
    public void OnChangeToggle()
    {
        m_bSelectArrow = !m_bSelectArrow;
        m_hottimes.Close();
        if (m_bSelectArrow) m_badgeAlarm.EndAlphaTween();
        else m_badgeAlarm.StartAlphaTween();
        if (m_bSelectArrow) NoticeQueue.Instance.Cover(this);
        else NoticeQueue.Instance.End(this);
        if (m_bSelectArrow)
        {
            m_objOnOff.Node.Active = true;
            ChangeDepth();
            MessageSender.Instance.FishingBaitSlotClose();
        }
        else m_ShortCutMenu.Active = m_objShortCuts.Active = true;
        m_MenuTween.Play(m_bSelectArrow);
        m_ArrowTween.Play(m_bSelectArrow);
        foreach (WidgetTween fade in m_arrFades) fade.Play(!m_bSelectArrow);
    }

    /// <summary>Closes the panel, or an open list below it, when the player touches the world or presses back. Returns false when nothing was open.</summary>
    public bool OnOffToggle()
    {
        if (!m_bSelectArrow) return CloseLists();
        OnChangeToggle();
        return true;
    }

    /// <summary>Closes the lists below the menu. Returns false when none was open.</summary>
    public bool CloseLists() => m_badgeAlarm.Close() | m_hottimes.Close();

    /// <summary>Shows the player which button opens a feature that has just been unlocked.</summary>
    public void OnMenuContentsOpen(DisplayUIType_e eMenu) => StartRoutine(OnMenuContentsOpenCotask(eMenu));

    public void SetActiveMenu(DisplayUIType_e eMenu, bool bActive)
    {
        foreach (QuickMenuItem item in Buttons(eMenu)) item.SetActive(bActive);
        LayOut();
    }

    public void SetUIButtonEnable(DisplayUIType_e eMenu, bool bEnable)
    {
        if (!Buttons(eMenu).Any()) Debug.Log($"[test] MenuItem  null {eMenu}");
        foreach (QuickMenuItem item in Buttons(eMenu)) item.SetEnabled(bEnable);
        InGameInfoContentManager.Instance.SetMenuEnable(eMenu, bEnable);
    }

    public void SetUIAllButtonEnable(bool bEnable)
    {
        foreach (QuickMenuItem item in m_listItem.Concat(m_listShort)) item.SetEnabled(bEnable);
        InGameInfoContentManager.Instance.SetMenuEnable(0, bEnable);
    }

    [Bound]
    void OnClickChannel()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.ChannelChangePopup) == false) NetworkManager.Instance?.cq_local_channel_list();
    }

    [Bound]
    void OnClickCheat() => UIManager.Instance?.Open(eUI_TYPE.DevCheat);

    protected override void OnDestroyed()
    {
        UIManager.Instance?.onOpenEvent -= OpenMatchingUI;
        UIManager.Instance?.onCloseEvent -= CloseMatchingUI;
    }

    /// <summary>Closes the panel when the matching window opens.</summary>
    void OpenMatchingUI(eUI_TYPE eType)
    {
        // The event also comes when the open window is refreshed. A panel that was opened above the window stays open.
        if (eType == eUI_TYPE.DungeonMatching && m_bSelectArrow && m_nOriginDepth is null) OnChangeToggle();
    }

    void CloseMatchingUI(eUI_TYPE eType)
    {
        if (eType != eUI_TYPE.DungeonMatching || m_nOriginDepth is not { } depth) return;
        (m_objOnOff.Depth, m_nOriginDepth) = (depth, null);
    }

    /// <summary>Raises the panel above the matching window, so that its entries aren't covered.</summary>
    void ChangeDepth()
    {
        if (UIManager.Instance?.GetOpenWindow(eUI_TYPE.DungeonMatching) is not UIBase2D matching) return;
        m_nOriginDepth ??= m_objOnOff.Depth;
        m_objOnOff.Depth = matching.GetDepth() + ABOVE_MATCHING;
    }

    static void Add(List<QuickMenuItem> buttons, QuickMenuItem sample, MenuEntry entry)
    {
        QuickMenuItem button = sample.Node.Copy(sample.Node.Parent).Get<QuickMenuItem>()!;
        button.Node.Active = true;
        button.Initialize(entry);
        buttons.Add(button);
    }

    void OnCallEndRotateTween() => (m_objMenuBtn[0].Active, m_objMenuBtn[1].Active) = (!m_bSelectArrow, m_bSelectArrow);

    void MenuTweenReversActive()
    {
        m_ShortCutMenu.Active = m_objShortCuts.Active = !m_bSelectArrow;
        m_objOnOff.Node.Active = m_bSelectArrow;
    }

    /// <summary>
    /// Updates the button that leads from the field to Cresthollow, and from Cresthollow back to the field. Hidden where travelling isn't allowed.
    /// </summary>
    void SetCrestHollow()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        bool isThere = world.ZoneMetaID == HOME_TOWN || world.ZoneType == AreaType_e.TownUnder;
        (string icon, int name) = isThere ? (FILED, TO_FIELD) : (CRESTHOLLOW, TO_TOWN);
        if (isThere) BadgeManager.Instance.RemoveBadge(BadgeHierarchy.GetBadgeType(DisplayUIType_e.Cresthollow), 0);
        foreach (QuickMenuItem item in Buttons(DisplayUIType_e.Cresthollow)) item.SetIconAndName(icon, LocalizeText.Translation(name));
        SetActiveMenu(DisplayUIType_e.Cresthollow, world.MayTravel);
    }

    /// <summary>Opens the panel while the new entry's button is animated.</summary>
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
        else Debug.LogError($"Not Found MenuItem : {eMenu}");
        MessageSender.Instance.CloseContentsOpenPopup();
    }

    /// <summary>Fits the sizes of the row and the panel to their visible buttons.</summary>
    void LayOut()
    {
        m_ShortCutMenu.Width = m_ShortCutMenu.Cells().Count * m_ShortCutMenu.CellWidth;
        m_ShortCutMenu.Reposition();
        int lines = (m_grid.Cells().Count + m_grid.MaxPerLine - 1) / m_grid.MaxPerLine;
        m_grid.Height = lines * m_grid.CellHeight;
        m_sprBack.Height = m_grid.Height + (2 * MARGIN);
        m_grid.Reposition();
    }

    /// <summary>Returns the visible button of this type; null if there is none. A frequent entry takes precedence over the panel.</summary>
    public QuickMenuItem? Find(DisplayUIType_e eMenu) => Buttons(eMenu).LastOrDefault(item => item.Node.ActiveInTree);

    IEnumerable<QuickMenuItem> Buttons(DisplayUIType_e eMenu) => m_listItem.Concat(m_listShort).Where(item => item.m_Type == eMenu);
}
