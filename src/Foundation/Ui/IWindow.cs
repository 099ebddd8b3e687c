namespace Ardo.Ui;

/// <summary>What the window manager knows of a window.</summary>
public interface IWindow
{
    eUI_TYPE GetUIType();

    eUI_LAYER GetUILayer();

    /// <summary>Once, right after the window's object is made.</summary>
    void Initialize();

    /// <summary>Right before its object is destroyed.</summary>
    void Destroy();

    void Open();

    /// <summary>Set-up after opening, when the window takes no parameter.</summary>
    void Set();

    void Close();

    eBACK_TYPE Back();

    /// <summary>Hides or shows an open window without closing it.</summary>
    void Hide(bool bHide);

    void Refresh();

    /// <summary>Whether it stands in the world instead of on the screen.</summary>
    bool Is3D();
}
