namespace Ardo.Ui;

// Adapts the windows to a changed screen size.
public sealed partial class UIManager
{
    Rect m_rtScreen;
    Routine? m_coEditorWidget;

    static Rect ScreenRect => new(0, 0, Device.ScreenSize.X, Device.ScreenSize.Y);

    UIBase2D[] OpenWindows =>
        [.. UIRepository2D.GetLayerList(eUI_LAYER.BACK), .. UIRepository2D.GetLayerList(eUI_LAYER.ROOT),
            .. UIRepository2D.GetLayerList(eUI_LAYER.MENU)];

    /// <summary>Updates the layout of all open windows. Hidden windows follow when they are shown again.</summary>
    public void ChangeScreenSize()
    {
        TheGlobal.ResetScreenAspectRate();
        ReSetAnchorUI();
        foreach (UIBase2D window in OpenWindows) ResetAnchors(window);
        // Elements of a menu can be anchored to widgets that the loop above has just moved, so update them again.
        foreach (UIBase2D menu in UIRepository2D.GetLayerList(eUI_LAYER.MENU))
            if (!menu.IsHide) AnchorsOf(menu).ForEach(anchor => anchor.ClearWidget());
    }

    /// <summary>Positions all nodes with a <see cref="UIAnchor"/> in the open windows again.</summary>
    public void ReSetAnchorUI()
    {
        foreach (UIAnchor anchor in OpenWindows.SelectMany(AnchorsOf)) anchor.ClearWidget();
    }

    /// <summary>After a change of the screen size, closes all menus and rebuilds the anchors.</summary>
    public void EditoAnchorReset()
    {
        if (m_rtScreen == ScreenRect) return;
        m_rtScreen = ScreenRect;
        m_coEditorWidget?.Stop();
        UICloseAllMenu();
        IWindow? inventory = GetReister(eUI_TYPE.Inventory);
        if (inventory is Component window)
        {
            RemoveRegisterWindow(eUI_TYPE.Inventory);
            inventory.Destroy();
            window.Node.Destroy(now: true);
        }
        m_coEditorWidget = StartRoutine(coEditorWidgetRest(inventory is not null));
    }

    static List<UIAnchor> AnchorsOf(UIBase2D window) => window.Node.GetAll<UIAnchor>(below: true);

    static void ResetAnchors(UIBase2D window)
    {
        if (window.IsHide) window.SetChangeScreen(true);
        else if (window is IMenuFrame frame) frame.UIAnchorReSet();
        else window.ResetAnchors();
    }

    IEnumerator coEditorWidgetRest(bool inventory)
    {
        yield return Wait.EndOfFrame;
        ChangeScreenSize();
        yield return null;
        yield return Wait.EndOfFrame;
        UIBase2D[] windows = OpenWindows;
        foreach (UIAnchor anchor in windows.SelectMany(AnchorsOf)) anchor.ResetPos();
        yield return Wait.EndOfFrame;
        foreach (UIBase2D window in windows)
            if (window.Live() is not null) ResetAnchors(window);
        yield return Wait.EndOfFrame;
        foreach (UIAnchor anchor in windows.Where(window => window.Live() is not null).SelectMany(AnchorsOf).ToArray())
        {
            yield return StartRoutine(anchor.AddWidget());
            anchor.ResetPos();
        }
        yield return Wait.EndOfFrame;
        foreach (UIAnchor anchor in m_pMenuCommonFormUI?.Node.GetAll<UIAnchor>(below: true, inactive: true) ?? []) anchor.Enabled = true;
        if (inventory) Register(eUI_TYPE.Inventory, bImmediatelyOpen: false);
    }
}
