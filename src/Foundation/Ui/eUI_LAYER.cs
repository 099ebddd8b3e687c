namespace Ardo.Ui;

/// <summary>Where a window lies: behind all, the base screens, full-screen menus, and what pops up over them.</summary>
public enum eUI_LAYER
{
    BACK = -500,
    ROOT = 0,
    MENU = 1500,
    POPUP = 2000,
}
