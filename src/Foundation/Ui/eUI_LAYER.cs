namespace Ardo.Ui;

/// <summary>
/// The layers of windows from back to front: background, base screens, full-screen menus and popups. For their depths, see <see
/// cref="UIRepository2D.GetLayerDepth"/>.
/// </summary>
public enum eUI_LAYER
{
    BACK = -500,
    ROOT = 0,
    MENU = 1500,
    POPUP = 2000,
}
