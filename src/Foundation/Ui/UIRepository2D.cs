/*
 * Keeps the open screen windows in three lists and turns their order into drawing depths. Add puts
 * a window into the list of its layer, and SortLayer then numbers that list upwards from the
 * layer's base depth, so a later window covers an earlier one. Add admits one window per type,
 * which lets the other methods look windows up by type. Remove doesn't renumber the rest; the gap
 * stays until that layer is sorted again.
 */
namespace Ardo.Ui;

/// <summary>The open windows on the screen, as lists in drawing order: the last window of a list is on top.</summary>
public sealed class UIRepository2D : Component
{
    public const int DEPTH_INTERVAL = 50;

    readonly List<UIBase2D> m_listOpenBackLayer = [];
    readonly List<UIBase2D> m_listOpenLawLayer = [];
    readonly List<UIBase2D> m_listOpenTopLayer = [];

    /// <summary>
    /// Builds a new collection on each call, so a loop over it may remove windows from the lists,
    /// as Destroy does.
    /// </summary>
    public IEnumerable<UIBase2D> All => [.. m_listOpenBackLayer, .. m_listOpenLawLayer, .. m_listOpenTopLayer];

    public void Initialize()
    {
        m_listOpenBackLayer.Clear();
        m_listOpenLawLayer.Clear();
        m_listOpenTopLayer.Clear();
    }

    public void Add(IWindow? openWindow)
    {
        // A type that is still listed is ignored, so moving a window to the top takes a Remove
        // without destroying before this call.
        if (openWindow is not UIBase2D window || GetWindow(window.GetUIType()) is not null) return;
        window.Node.SetParent(Node, keepWorld: false);
        List<UIBase2D> list = GetLayerList(window.GetLayer());
        list.Insert(PlaceOf(window, list), window);
        SortLayer(window.GetLayer(), list);
    }

    public void Remove(IWindow? uiWindow, bool bDestroy)
    {
        if (uiWindow is not UIBase2D window) return;
        List<UIBase2D> list = GetLayerList(window.GetLayer());
        int index = list.FindLastIndex(open => open.GetUIType() == window.GetUIType());
        if (index >= 0) list.RemoveAt(index);
        if (!bDestroy) return;
        uiWindow.Destroy();
        window.Node.Destroy();
    }

    public UIBase2D? GetWindow(eUI_TYPE type)
    {
        foreach (List<UIBase2D> list in (ReadOnlySpan<List<UIBase2D>>)[m_listOpenBackLayer, m_listOpenLawLayer, m_listOpenTopLayer])
            foreach (UIBase2D window in list)
                if (window.GetUIType() == type) return window;
        return null;
    }

    /// <summary>
    /// Menus, popups and other layers share the top list. The caller gets the live list, so a
    /// change of its order needs a SortLayer afterwards.
    /// </summary>
    public List<UIBase2D> GetLayerList(eUI_LAYER layer) => layer switch
    {
        eUI_LAYER.BACK => m_listOpenBackLayer,
        eUI_LAYER.ROOT => m_listOpenLawLayer,
        _ => m_listOpenTopLayer,
    };

    public static int GetLayerDepth(eUI_LAYER layer) => layer switch
    {
        eUI_LAYER.BACK => 0,
        eUI_LAYER.ROOT => 1000,
        _ => 2000,
    };

    public void SortLayer(eUI_LAYER layer) => SortLayer(layer, GetLayerList(layer));

    /// <summary>
    /// The common menu form takes no step of its own, since its depth follows the window it serves.
    /// Leaving it aside, the third window of the top list gets 2000 + 2 * 50 = 2100, and the form
    /// 2102 if it serves that window.
    /// </summary>
    public void SortLayer(eUI_LAYER layer, List<UIBase2D> list)
    {
        int depth = GetLayerDepth(layer);
        UIBase2D? frame = GetWindow(eUI_TYPE.MenuCommonForm);
        foreach (UIBase2D window in list)
        {
            if (window == frame) continue;
            window.ChangeDepth(depth);
            if (frame is IMenuFrame served && served.GetSettedUIType == window.GetUIType())
                frame.ChangeDepth(depth + UIManager.CommonMenuPlusDepth);
            depth += DEPTH_INTERVAL;
        }
    }

    /// <summary>
    /// The index counts without the window itself, because it is taken out first. In a list of
    /// four, an index of 9 becomes 3, the top.
    /// </summary>
    public void ChangeDepth(eUI_TYPE type, int index)
    {
        if (GetWindow(type) is not { } window) return;
        List<UIBase2D> list = GetLayerList(window.GetLayer());
        list.Remove(window);
        list.Insert(Math.Clamp(index, 0, list.Count), window);
        SortLayer(window.GetLayer(), list);
    }

    public int GetDepthIndex(eUI_TYPE type) => GetWindow(type) is { } window ? GetLayerList(window.GetLayer()).IndexOf(window) : -1;

    /// <summary>Hides the windows below this depth and shows all others.</summary>
    public void HideLower(int nDepth)
    {
        // The depth comparison is evaluated before the inequality, so Hide runs only for windows
        // whose state has to change.
        foreach (UIBase2D window in All)
            if (window.IsHide != window.GetDepth() < nDepth) window.Hide(window.GetDepth() < nDepth);
    }

    public void SetHideAll(bool bHide)
    {
        foreach (UIBase2D window in All)
            if (window.IsIgnoreHide) window.SetHide(bHide);
            else SetHide(window.GetUIType(), bHide);
    }

    public void SetHide(eUI_TYPE type, bool bHide)
    {
        if (GetWindow(type) is { } window && window.IsHide != bHide) window.Hide(bHide);
    }

    public void Destroy(IReadOnlyCollection<eUI_TYPE> excluded)
    {
        foreach (UIBase2D window in All)
            if (!excluded.Contains(window.GetUIType())) Remove(window, bDestroy: true);
    }

    public bool GetCheckMenu() => GetLastMenu() != eUI_TYPE._BEGIN;

    public eUI_TYPE GetLastMenu() =>
        m_listOpenTopLayer.FindLast(window => window.GetLayer() == eUI_LAYER.MENU)?.GetUIType() ?? eUI_TYPE._BEGIN;

    /// <summary>Returns the index at which a window is inserted: on top, but below the windows marked as always on top.</summary>
    static int PlaceOf(UIBase2D window, List<UIBase2D> list)
    {
        // With two normal windows below one marked window, a new normal one gets index 2, between
        // them. A new marked window goes to the very end, above older marked ones.
        int top = window.IsTopDepth ? -1 : list.FindIndex(open => open.IsTopDepth);
        return top < 0 ? list.Count : top;
    }
}
