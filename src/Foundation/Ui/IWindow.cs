namespace Ardo.Ui;

/// <summary>The operations of a window that the window manager calls.</summary>
public interface IWindow
{
    eUI_TYPE GetUIType();

    eUI_LAYER GetUILayer();

    /// <summary>Called once, right after the window's node is created.</summary>
    void Initialize();

    /// <summary>Called right before the window's node is destroyed.</summary>
    void Destroy();

    void Open();

    /// <summary>Called after opening if the window takes no parameter.</summary>
    void Set();

    void Close();

    eBACK_TYPE Back();

    /// <summary>Hides or shows an open window without closing it.</summary>
    void Hide(bool bHide);

    void Refresh();

    /// <summary>Whether the window is placed in the world instead of on the screen.</summary>
    bool Is3D();
}
