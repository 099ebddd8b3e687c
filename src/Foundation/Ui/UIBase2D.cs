namespace Ardo.Ui;

/// <summary>Base of the windows on the screen: layer, depth, hiding, and the two ends of opening and closing.</summary>
[Needs(typeof(Panel))]
public abstract partial class UIBase2D : Listener, IWindow
{
    /// <summary>Set by the template, like the other public fields.</summary>
    public eUI_LAYER UILayer;
    public bool DoNotIncludeStack;

    /// <summary>Stands beside the stack, since the game goes on around it, and wants an answer or to be closed: the back key means it, too.</summary>
    public bool TakesBack;

    /// <summary>For one that stands beside the stack and asks: lies between it and another question, so that nobody takes them for one.</summary>
    public Node? m_shade;

    /// <summary>It asks something else than others do, and doesn't wait in the shade until they are answered.</summary>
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

    /// <summary>A hidden window stays open and active; it only lies out of view.</summary>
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

    /// <summary>Called when the window is the top of the stack again, before it is shown.</summary>
    public virtual void RefreshStack()
    {
    }

    public virtual UIData GetData() => new();

    public virtual void SetData(UIData pData)
    {
    }

    /// <summary>Puts away the box that lies open in the window, and only then asks the window.</summary>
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

    /// <summary>Gives the window's own panel this depth and those below it the next ones, in their order.</summary>
    public virtual void ChangeDepth(int nDepth)
    {
        if (m_uiPanel is null) FindPanels();
        if (m_uiPanel is null) return;
        m_uiPanel.Depth = nDepth;
        foreach (Panel panel in m_listChildPanel) panel.Depth = ++nDepth;
    }

    public int GetDepth() => m_uiPanel?.Depth ?? 0;

    /// <summary>For a panel that comes after the window got its depths.</summary>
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

    /// <summary>Jitters the objects that the template names for it.</summary>
    public void Shake(float sensitivity, float time, float interval)
    {
        if (m_listShake.Count == 0) return;
        m_coShake?.Stop();
        Place(default);
        m_coShake = StartRoutine(UIManager.coShakeProcess(Place, sensitivity, time, interval));
    }

    /// <summary>A window with an opening animation starts it here and calls <see cref="OnOpenComplete"/> at its end.</summary>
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

    /// <summary>A window with a closing animation starts it here and calls <see cref="OnCloseComplete"/> at its end.</summary>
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

    /// <summary>A window that an answer has closed already leaves alone the next one of its type.</summary>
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
