/*
 * Holds the windows placed in the world in the order in which they were added, without layers or
 * depths. Add and Remove maintain the list, while lookup, camera changes and cleanup work on
 * whatever it holds at that moment.
 */
namespace Ardo.Ui;

/// <summary>The open windows that are placed in the world.</summary>
public sealed class UIRepository3D : Component
{
    readonly List<UIBase3D> m_listOpen = [];

    public void Initialize() => m_listOpen.Clear();

    public void Add(IWindow? openWindow)
    {
        if (openWindow is not UIBase3D window) return;
        window.Node.SetParent(Node, keepWorld: false);
        if (GetWindow(window.GetUIType()) is null) m_listOpen.Add(window);
    }

    public void Remove(IWindow? uiWindow, bool bDestroy)
    {
        if (uiWindow is not UIBase3D window) return;
        // Looks for this very instance, not its type. With bDestroy, a window that isn't listed is
        // destroyed all the same.
        m_listOpen.Remove(window);
        if (!bDestroy) return;
        window.Destroy();
        window.Node.Destroy(now: true);
    }

    public UIBase3D? GetWindow(eUI_TYPE type)
    {
        foreach (UIBase3D window in m_listOpen)
            if (window.GetUIType() == type) return window;
        return null;
    }

    public void Destroy(IReadOnlyCollection<eUI_TYPE> excluded)
    {
        // Loops over a reversed copy, because Remove changes the list; the window added last goes
        // first.
        foreach (UIBase3D window in m_listOpen.AsEnumerable().Reverse().ToArray())
            if (!excluded.Contains(window.GetUIType())) Remove(window, bDestroy: true);
    }

    /// <summary>Makes the windows face another camera.</summary>
    public void SetBillboardTargetCam(Camera? camera)
    {
        // Without a camera the windows keep their present target.
        if (camera is null)
        {
            Debug.LogError("UIRepository3D::SetBillboardTargetCam // target == null!!!");
            return;
        }
        foreach (UIBase3D window in m_listOpen) window.ChangeTargetCam(camera);
    }

    /// <summary>Shows or hides all world windows.</summary>
    public void OnPanel(bool on)
    {
        // Switches the panel on this node and leaves the list and the windows' own hidden state
        // alone.
        if (Node.Get<Panel>() is { } panel) panel.Enabled = on;
        else Debug.LogWarning("Not Find UIRepository3D Panel");
    }
}
