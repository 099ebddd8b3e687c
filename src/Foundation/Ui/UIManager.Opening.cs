namespace Ardo.Ui;

public sealed partial class UIManager
{
    readonly List<eUI_TYPE> m_listHideParentWindow = [];

    bool m_bBackButtonActive = true;

    public delegate void OnUIForceRefresh();

    /// <summary>Raised at the next forced refresh; subscribers are then removed.</summary>
    public event OnUIForceRefresh? onUIForceRefresh;

    /// <summary>
    /// Opens a window with a parameter. Returns null if the window may not be opened now. A window that is open already gets the new parameter and moves to the
    /// top if another one covers it.
    /// </summary>
    public TWindow? Open<TWindow, TParam>(eUI_TYPE type, TParam param)
        where TWindow : class, IWindow
    {
        bool covered = m_pUIStack.IsCovered(type);
        IWindow? window = CanOpen(type) ? OpenOrRefresh(type) : null;
        if (window is null) return null;
        if (window is IUIParam<TParam> taker) taker.Set(param);
        else window.Set();
        if (covered) m_pUIStack.ComeUp(type);
        ShowPages(window);
        onOpenEvent?.Invoke(type);
        return window as TWindow;
    }

    /// <summary>Opens a window with a parameter, for callers that don't know its class.</summary>
    public IWindow? Open<TParam>(eUI_TYPE type, TParam param) => Open<IWindow, TParam>(type, param);

    public TWindow? Get<TWindow>(eUI_TYPE type)
        where TWindow : class, IWindow => GetUI(type) as TWindow;

    /// <summary>Puts an open window on top of the stack.</summary>
    public TWindow? AddStack<TWindow>(eUI_TYPE type)
        where TWindow : class, IWindow
    {
        IWindow? window = GetUI(type);
        ReturnMenuCommonUI();
        m_pUIStack.Add(type);
        m_pUIStack.CheckMenuUIInStack();
        return window as TWindow;
    }

    /// <summary>Opens a window, or refreshes it if it is open already.</summary>
    public IWindow? Open(eUI_TYPE type)
    {
        bool covered = m_pUIStack.IsCovered(type);
        IWindow? window = OpenOrRefresh(type);
        if (covered) m_pUIStack.ComeUp(type);
        ShowPages(window);
        return window;
    }

    IWindow? OpenOrRefresh(eUI_TYPE type)
    {
        if (GetOpenWindow(type) is { } open) open.Refresh();
        else if ((open = GetReister(type) ?? MakeWindow(type)) is not null) Open(type, open);
        if (open is null) return null;
        foreach (IWindowGuard guard in Managers.All<IWindowGuard>()) guard.CheckAndStartGuideQuest(type);
        return open;
    }

    /// <summary>
    /// Shows a window's pages. Called last, because the pages need the window's parameter. Does nothing if the window has closed itself while it was set up.
    /// </summary>
    void ShowPages(IWindow? window)
    {
        if (window is UIBase2D { IsHide: false } screen && GetOpenWindow(screen.GetUIType()) == window) screen.ComeIntoSight(true);
    }

    void Open(eUI_TYPE type, IWindow window)
    {
        if (window.Is3D())
        {
            UIRepository3D.Add(window);
            window.Hide(false);
        }
        else
        {
            UIRepository2D.Add(window);
            window.Hide(window is UIBase2D screen && screen.GetDepth() < CalculateMaxDepth(m_listHideParentWindow));
            m_pUIStack.Add(type);
            ResetReadTime();
        }
        window.Open();
        Shade(window);
    }

    /// <summary>Closes an open window, at once or after its closing animation.</summary>
    public void Close(eUI_TYPE type, bool bImmediate = true, bool bDestroy = false)
    {
        if (GetOpenWindow(type) is not { } window) return;
        bool destroy = bDestroy || !IsRegisterWindow(type);
        if (bDestroy) RemoveRegisterWindow(type);
        if (window is not UIBase2D screen)
        {
            window.Close();
            UIRepository3D.Remove(window, destroy);
            return;
        }
        if (screen.GetLayer() == eUI_LAYER.MENU) ReturnMenuCommonUI();
        bool atOnce = bImmediate || screen.GetLayer() == eUI_LAYER.ROOT;
        if (!atOnce) screen.OnCloseTweenComplete += OnCloseTweenComplete;
        m_pUIStack.Remove(type);
        screen.Close();
        if (atOnce) UIRepository2D.Remove(screen, destroy);
        Shade();
        GoOnWriting(type);
        // Take the focus from the number that opened the key pad. Otherwise the next Enter would click it again, which opens the key pad and resets the number.
        if (type == eUI_TYPE.KeyPad) Stress(null);
        onCloseEvent?.Invoke(type);
    }

    public eBACK_TYPE Back(eUI_TYPE type) => GetOpenWindow(type)?.Back() ?? eBACK_TYPE.TRUE;

    /// <summary>Handles the back key.</summary>
    public void UIBackMenu()
    {
        MessageSender.Instance.CommonTooltipHide();
        m_pUIStack.Back();
    }

    /// <summary>Handles the back key for this window only, without asking the windows above it. For keys that close a particular window.</summary>
    public void UIBackFrom(eUI_TYPE type)
    {
        MessageSender.Instance.CommonTooltipHide();
        m_pUIStack.BackFrom(type);
    }

    /// <summary>Closes all menus and popups.</summary>
    /// <param name="but">A window that stays open; _BEGIN for none.</param>
    public void UICloseAllMenu(eUI_TYPE but = eUI_TYPE._BEGIN)
    {
        m_pUIStack.RemoveAll(but);
        if (!IsOpenUI(but)) ReturnMenuCommonUI();
    }

    public bool ChangeTopStack(eUI_TYPE type) => m_pUIStack.ChangeTopStack(type);

    public void RemoveMenuUIStack(eUI_TYPE type) => m_pUIStack.RemoveMenuUIStack(type);

    public IWindow? GetOpenWindow(eUI_TYPE type) => (IWindow?)UIRepository2D.GetWindow(type) ?? UIRepository3D.GetWindow(type);

    public IWindow? GetUI(eUI_TYPE type) => GetOpenWindow(type);

    /// <summary>Whether a window is open; also true while it is hidden or plays its closing animation.</summary>
    public bool IsOpenUI(eUI_TYPE type) => GetOpenWindow(type) is not null;

    public bool IsOpenMenu() => m_pUIStack.IsOpenLayer(eUI_LAYER.MENU);

    public bool IsOpenPopup() => m_pUIStack.IsOpenLayer(eUI_LAYER.POPUP);

    /// <summary>Whether the back key would affect this window.</summary>
    public bool IsUppermost(eUI_TYPE type) => m_pUIStack.IsUppermost(type);

    public bool IsHide(eUI_TYPE type) => UIRepository2D.GetWindow(type) is { IsHide: true };

    public int CalculateMaxDepth(IEnumerable<eUI_TYPE> types) =>
        types.Select(UIRepository2D.GetWindow).OfType<UIBase2D>().Select(window => window.GetDepth()).DefaultIfEmpty(-1).Max();

    public void Hide(eUI_TYPE type, bool bHide) => GetOpenWindow(type)?.Hide(bHide);

    /// <summary>Hides all windows on the screen except this one.</summary>
    public void HideAll(eUI_TYPE type)
    {
        UIRepository2D.SetHideAll(true);
        UIRepository2D.SetHide(type, false);
    }

    public void ShowAll() => UIRepository2D.SetHideAll(false);

    /// <summary>Hides all windows below this one, or shows them again.</summary>
    public void HideLower(eUI_TYPE type, bool bHide)
    {
        if (bHide)
        {
            if (type != eUI_TYPE._BEGIN && !m_listHideParentWindow.Contains(type)) m_listHideParentWindow.Add(type);
            UIRepository2D.HideLower(CalculateMaxDepth(m_listHideParentWindow));
            return;
        }
        if (!m_listHideParentWindow.Remove(type) || UIRepository2D.GetWindow(type)?.GetDepth() is not (> 0 and int depth)) return;
        int others = CalculateMaxDepth(m_listHideParentWindow);
        if (depth >= others) UIRepository2D.HideLower(others);
    }

    public void ChangeLayer(eUI_TYPE type, eUI_LAYER eLayer)
    {
        if (UIRepository2D.GetWindow(type) is not { } window) return;
        UIRepository2D.Remove(window, bDestroy: false);
        window.SetLayer(eLayer);
        UIRepository2D.Add(window);
    }

    public void Refresh(eUI_TYPE type) => GetOpenWindow(type)?.Refresh();

    public void AllRefresh()
    {
        foreach (UIBase2D window in UIRepository2D.GetLayerList(eUI_LAYER.MENU).ToArray()) window.Refresh();
    }

    /// <summary>Raises <see cref="onUIForceRefresh"/> once.</summary>
    public void CheckForceRefresh()
    {
        OnUIForceRefresh? waiting = onUIForceRefresh;
        onUIForceRefresh = null;
        waiting?.Invoke();
    }

    public void SetBackButtonActive(bool bActive) => m_bBackButtonActive = bActive;

    public bool canPossibleBackButton() =>
        m_bBackButtonActive && !IsBlocked && !IsGuided && Managers.Find<IZoneLoader>() is not IZoneLoader { IsLoaded: false };

    /// <summary>Whether all input to windows is blocked.</summary>
    bool IsBlocked => m_uiCamera is { EventMask: 0 };

    /// <summary>Whether the window may be opened now. If not, the manager that forbids it tells the player why.</summary>
    public static bool CanOpen(eUI_TYPE type) => Managers.All<IWindowGuard>().All(guard => guard.CanOpenUI(type));

    /// <summary>Whether a guide leads the player through the windows.</summary>
    public static bool IsGuided => Managers.Any<IWindowGuard>(guard => guard.IsGuide);

    /// <summary>Darkens popups over which another one has opened. Popups that the player opens later stay bright, even below an invitation.</summary>
    /// <param name="opened">The window that has just opened; null if one has closed.</param>
    void Shade(IWindow? opened = null)
    {
        foreach (UIBase2D asks in UIRepository2D.All)
        {
            if (asks.m_shade is not { } shade) continue;
            shade.Active = (shade.Active || asks == opened) && UIRepository2D.GetLayerList(eUI_LAYER.POPUP).Exists(window =>
                window.GetLayer() == eUI_LAYER.POPUP && window is { IsHide: false, StaysLit: false } && window.GetDepth() < asks.GetDepth()
                && m_pUIStack.IsStackListGetType(window.GetUIType()));
        }
    }

    static void SetWorldCamera(bool on) => IWorldCamera.Instance?.SetEnableCamera(on);

    void UpdateUIBackButton()
    {
        if (!Input.KeyReleased("Escape") || !canPossibleBackButton()) return;
        Debug.Log("m_pUIStack.IsStackList()  : ", m_pUIStack.IsStackList());
        UIBackMenu();
    }

    /// <summary>Removes a window after its closing animation, unless the window was opened again meanwhile.</summary>
    void OnCloseTweenComplete(UIBase2D window)
    {
        if (m_pUIStack.IsStackListGetType(window.GetUIType())) return;
        UIRepository2D.Remove(window, bDestroy: !IsRegisterWindow(window.GetUIType()));
    }
}
