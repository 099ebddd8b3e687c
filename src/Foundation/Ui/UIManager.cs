using Ardo.Assets;

namespace Ardo.Ui;

/// <summary>Creates, opens, stacks and closes all windows, which are identified by their type.</summary>
public sealed partial class UIManager : SingletonMB<UIManager>
{
    public const int CommonMenuPlusDepth = 2;
    public const int CUSTOM_PANEL_DEPTH_TUTORIAL_UI = 3000;
    public const int CUSTOM_PANEL_DEPTH_BLOCK_UI = 3500;
    public const int CUSTOM_PANEL_DEPTH_SLEEP_UI = 4000;
    public const int CUSTOM_PANEL_DEPTH_NETWORK_ERROR_UI = 4500;
    public const int CUSTOM_PANEL_DEPTH_FX_WAIT_RECEIVE_UI = 5000;

    public static readonly Vector3 DEFAULT_POS = default;
    public static readonly Vector3 HIDE_POS = new(0, 3000, 0);

    /// <summary>The log display of development builds.</summary>
    public Node? m_IngameDebug;

    readonly List<eUI_TYPE> m_listDontDestroyWindow = [];
    readonly Dictionary<eUI_TYPE, IWindow> m_dicRegWindow = [];

    UiCamera? m_uiCamera;
    UIRepository2D m_uiRepository2D = null!;
    UIRepository3D m_uiRepository3D = null!;

    public delegate void OnUIEvent(eUI_TYPE type);

    /// <summary>A control for an item that can copy the item's id to the clipboard, for developers.</summary>
    public interface ICopyClipboardMetaID
    {
        void OnCopyClipboardMetaID(bool displayMetaID);
    }

    /// <summary>Raised after a window was opened and got its parameter.</summary>
    public event OnUIEvent? onOpenEvent;

    /// <summary>Raised after a window on the screen was closed.</summary>
    public event OnUIEvent? onCloseEvent;

    public UIRepository2D UIRepository2D => m_uiRepository2D;

    public UIRepository3D UIRepository3D => m_uiRepository3D;

    /// <summary>Id of a text to show after the next zone has loaded; 0 for none.</summary>
    public int m_nErrMsgID { get; set; }

    public Camera? p_UICamera => m_uiCamera?.Camera;

    /// <summary>Creates a window before its first use and keeps it when it closes.</summary>
    public void Register(eUI_TYPE type, bool bImmediatelyOpen)
    {
        IWindow? made = null;
        if (!IsRegisterWindow(type))
        {
            made = MakeWindow(type);
            if (made is null) return;
            m_dicRegWindow[type] = made;
        }
        if (bImmediatelyOpen) Open(type);
        else if (made is Component window) window.Node.Active = false;
    }

    /// <summary>Registers a window that is also kept across scene changes.</summary>
    public void DontDestoryRegister(eUI_TYPE type, bool bOpen)
    {
        if (!IsDontDestroyWindow(type)) m_listDontDestroyWindow.Add(type);
        Register(type, bOpen);
    }

    public IWindow? GetReister(eUI_TYPE type) => m_dicRegWindow.GetValueOrDefault(type);

    public bool IsRegisterWindow(eUI_TYPE type) => m_dicRegWindow.ContainsKey(type);

    public bool IsDontDestroyWindow(eUI_TYPE type) => m_listDontDestroyWindow.Contains(type);

    public void RemoveRegisterWindow(eUI_TYPE type) => m_dicRegWindow.Remove(type);

    /// <summary>Removes the registered windows that aren't kept across scene changes, and destroys those that are closed.</summary>
    public void UnRegister()
    {
        foreach (IWindow window in m_dicRegWindow.Values.Where(window => !IsDontDestroyWindow(window.GetUIType())).Reverse().ToArray())
        {
            m_dicRegWindow.Remove(window.GetUIType());
            if (GetOpenWindow(window.GetUIType()) == window) continue;
            window.Destroy();
            ((Component)window).Node.Destroy(now: true);
        }
    }

    /// <summary>Destroys all windows. With bComplete false, those that are kept across scene changes stay.</summary>
    public void RemoveAll(bool bComplete)
    {
        if (bComplete) m_listDontDestroyWindow.Clear();
        UnRegister();
        UIRepository2D.Destroy(m_listDontDestroyWindow);
        UIRepository3D.Destroy(m_listDontDestroyWindow);
        m_listHideParentWindow.Clear();
        m_pUIStack.ResetList(bAllClear: true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RegisterPath();
        Initialize();
        Button.Refused.Add(InGameNoticeUI.ShowFeedbackMessage);
        this.SetSafeActive(m_IngameDebug, false);
    }

    protected override void Update()
    {
        UpdateUIBackButton();
        UpdateKeys();
        if (Main.IsDevelopment && Input.KeyReleased(IngameDebug.KEY)) m_IngameDebug?.Active ^= true;
    }

    protected override void LateStep() => m_customLabelSorter?.Sort();

    protected override void OnDestroyed()
    {
        Debug.Log("========== UIManager Destroy Start ==========");
        UiCamera.Resized.Remove(ChangeScreenSize);
        Button.Refused.Remove(InGameNoticeUI.ShowFeedbackMessage);
        RemoveAll(bComplete: true);
        m_pUIStack.Destroy();
        m_listLoading.Clear();
        onOpenEvent = null;
        onCloseEvent = null;
        Debug.Log("========== UIManager Destroy End ==========");
    }

    void Initialize()
    {
        m_uiCamera = Node.GetBelow<UiCamera>(inactive: true);
        // This camera draws only the user interface; the world has its own camera.
        m_uiCamera?.Camera.Mask = Layers.Mask("UI", "UI_Reflect_Target");
        m_uiRepository2D = Node.GetBelow<UIRepository2D>(inactive: true) ?? new Node(nameof(UIRepository2D), Node).Add<UIRepository2D>();
        m_uiRepository3D = Node.GetBelow<UIRepository3D>(inactive: true) ?? new Node(nameof(UIRepository3D), Node).Add<UIRepository3D>();
        UIRepository2D.Initialize();
        m_WaitReceive = EngineFunc.InstantResourceObj<Node>("common/fx_WaitReceive");
        m_WaitReceive?.SetParent(UIRepository2D.Node, keepWorld: false);
        m_WaitReceive?.ResetTransform();
        hideWaitImage(eLoadingType.UI, forced: true);
        if (IWorldCamera.Instance?.MainCamera is { } camera) m_customLabelSorter = new(camera);
        m_rtScreen = ScreenRect;
        UiCamera.Resized.Add(ChangeScreenSize);
    }

    IWindow? MakeWindow(eUI_TYPE type)
    {
        if (!m_dicPath.TryGetValue(type, out string? path))
        {
            Debug.LogErrorFormat("ui Type = {0} uiPath is empty", type);
            return null;
        }
        Node? obj = path.Contains(ConfigData.BundleRootPath)
            ? RuntimeObjectManager.Instance?.Instantiate<Node>(path, usePatch: true)
            : EngineFunc.InstantResourceObj<Node>(path);
        if (obj is null)
        {
            Log.Warning($"{type} can't open: there is no template {path}");
            return null;
        }
        if (obj.Get<IWindow>() is not { } window)
        {
            obj.Destroy();
            Debug.LogErrorFormat("ui Type = {0} component IWindow not attach to gameobject", type);
            return null;
        }
        obj.SetParent(Node, keepWorld: false);
        window.Initialize();
        return window;
    }
}
