namespace Ardo.Ui;

/// <summary>Base class of the windows on the screen. Handles layer, depth, hiding, opening and closing.</summary>
[Needs(typeof(Panel))]
public abstract partial class UIBase2D : Listener, IWindow
{
    /// <summary>The window's layer. Like all public fields, set by the template.</summary>
    public eUI_LAYER UILayer;
    public bool DoNotIncludeStack;

    /// <summary>Whether the back key closes this window although it isn't on the window stack. For windows that stay open while the game goes on.</summary>
    public bool TakesBack;

    /// <summary>A dark overlay below this window. It is shown while the window covers a popup that was open before.</summary>
    public Node? m_shade;

    /// <summary>Whether the window stays bright when another popup lies above it.</summary>
    public bool StaysLit;

    public bool TopDepth;
    public bool m_bIgnoreHide;

    public List<Node> m_listShake = [];

    protected bool m_bCloseTweenPlay;

    readonly List<Panel> m_listChildPanel = [];

    bool m_bActive;
    bool m_bHide;
    bool m_bChangeScreen;
    Panel? m_uiPanel;
    Routine? m_coShake;

    public delegate void OpenTweenComplete(UIBase2D pUI);

    public delegate void CloseTweenComplete(UIBase2D pUI);

    public event OpenTweenComplete? OnOpenTweenComplete;

    public event CloseTweenComplete? OnCloseTweenComplete;

    public bool IsActive => m_bActive;

    public bool IsDoNotIncludeStack => DoNotIncludeStack;

    public bool IsTopDepth => TopDepth;

    public bool IsHide => m_bHide;

    public bool IsIgnoreHide => m_bIgnoreHide;

    public abstract eUI_TYPE GetUIType();

    public virtual void Initialize()
    {
    }

    public virtual void Destroy()
    {
    }

    void IWindow.Destroy()
    {
        Destroy();
        End(m_listUntilClosed);
        End(m_listUntilDestroyed);
    }

    public virtual void Set()
    {
    }

    public eUI_LAYER GetUILayer() => UILayer;

    public eUI_LAYER GetLayer() => UILayer;

    public bool Is3D() => false;

    public void Open()
    {
        m_bActive = true;
        m_bListensUntilClosed = true;
        OnOpen();
        if (UILayer == eUI_LAYER.ROOT) OnOpenTweenComplete += HideUnderMenu;
    }

    public void Close()
    {
        ComeIntoSight(false);
        m_bListensUntilClosed = false;
        End(m_listUntilClosed);
        OnClose();
        m_coShake = null;
    }

    /// <summary>Hides the window by moving it out of view; it stays open and active.</summary>
    public void Hide(bool bHide)
    {
        if (m_uiPanel.Live() is null) return;
        Node.LocalPosition = bHide ? UIManager.HIDE_POS : UIManager.DEFAULT_POS;
        if (!bHide && m_bChangeScreen)
        {
            ResetAnchors();
            m_bChangeScreen = false;
        }
        m_bHide = bHide;
        OnHide(bHide);
        if (m_bListensUntilClosed) ComeIntoSight(!bHide);
    }

    public void Refresh() => OnRefresh();

    /// <summary>Called when the window becomes the top of the stack again, before it is shown.</summary>
    public virtual void RefreshStack()
    {
    }

    public virtual UIData GetData() => new();

    public virtual void SetData(UIData pData)
    {
    }

    /// <summary>If a box inside the window is open, closes only the box. Otherwise the window itself handles the back key.</summary>
    eBACK_TYPE IWindow.Back()
    {
        if (Node.GetBelow<ClosesOnBackKey>() is not { } box) return Back();
        box.Close();
        return eBACK_TYPE.FALSE;
    }

    public virtual eBACK_TYPE Back()
    {
        SelfClose();
        return eBACK_TYPE.TRUE;
    }

    public virtual void SetLayer(eUI_LAYER eLayer) => UILayer = eLayer;

    /// <summary>Sets the depth of the window's own panel; its child panels get the following depths in order.</summary>
    public virtual void ChangeDepth(int nDepth)
    {
        if (m_uiPanel is null) FindPanels();
        if (m_uiPanel is null) return;
        m_uiPanel.Depth = nDepth;
        foreach (Panel panel in m_listChildPanel) panel.Depth = ++nDepth;
    }

    public int GetDepth() => m_uiPanel?.Depth ?? 0;

    /// <summary>Adds a panel that was created after the window's depth was set.</summary>
    public void AddChildPanel(Panel panel) => m_listChildPanel.Add(panel);

    public void SetIgnoreHide(bool b) => m_bIgnoreHide = b;

    public void SetHide(bool b) => m_bHide = b;

    public void SetChangeScreen(bool b) => m_bChangeScreen = b;

    public void ResetAnchors()
    {
        foreach (UiRect rect in Node.GetAll<UiRect>(below: true))
        {
            rect.ResetAnchors();
            rect.UpdateAnchors();
        }
    }

    /// <summary>Shakes the nodes in m_listShake.</summary>
    public void Shake(float sensitivity, float time, float interval)
    {
        if (m_listShake.Count == 0) return;
        m_coShake?.Stop();
        Place(default);
        m_coShake = StartRoutine(UIManager.coShakeProcess(Place, sensitivity, time, interval));
    }

    /// <summary>Called when the window opens. Overrides with an opening animation start it here and call <see cref="OnOpenComplete"/> at its end.</summary>
    protected virtual void OnOpen()
    {
        if (UILayer is eUI_LAYER.MENU or eUI_LAYER.POPUP) Node.GetOrAddComponent<WindowTransition>();
        Node.Active = true;
        if (GetUIType() != eUI_TYPE.MenuCommonForm) StartRoutine(coOpenComplete());
    }

    protected virtual void OnOpenComplete()
    {
        OpenTweenComplete? complete = OnOpenTweenComplete;
        OnOpenTweenComplete = null;
        complete?.Invoke(this);
    }

    /// <summary>Called when the window closes. Overrides with a closing animation start it here and call <see cref="OnCloseComplete"/> at its end.</summary>
    protected virtual void OnClose()
    {
        m_bCloseTweenPlay = true;
        OnCloseComplete();
    }

    protected virtual void OnCloseComplete()
    {
        StopRoutines();
        Node.Active = false;
        CloseTweenComplete? complete = OnCloseTweenComplete;
        OnCloseTweenComplete = null;
        complete?.Invoke(this);
        m_bCloseTweenPlay = false;
    }

    protected virtual void OnHide(bool bHide)
    {
    }

    protected virtual void OnRefresh()
    {
    }

    /// <summary>Closes this window. If it has been closed already and another instance of the window is open, the other instance stays open.</summary>
    [Bound]
    protected virtual void SelfClose()
    {
        if (UIManager.Instance is { } manager && manager.GetUI(GetUIType()) == this)
            manager.Close(GetUIType(), bImmediate: true, bDestroy: false);
    }

    protected void ChangeLayer(Node obj, string layer) => obj.SetLayer(layer);

    void HideUnderMenu(UIBase2D pUI)
    {
        if (UIManager.Instance is { } manager && manager.IsOpenMenu()) Hide(true);
    }

    void FindPanels()
    {
        m_uiPanel = Node.Get<Panel>();
        if (m_uiPanel is null) return;
        m_listChildPanel.Clear();
        m_listChildPanel.AddRange(
            Node.GetAll<Panel>(below: true, inactive: true).Where(panel => panel != m_uiPanel).OrderBy(panel => panel.Depth));
    }

    IEnumerator coOpenComplete()
    {
        yield return null;
        OnOpenComplete();
    }

    void Place(Vector3 offset)
    {
        foreach (Node shaken in m_listShake) shaken.LocalPosition = offset;
    }
}
