using ardo_define;
using Ardo.Ui;

namespace Ardo.Core;

// The server sends the player to windows by its own menu types.
public static partial class CommonFunc
{
    /// <summary>Menus that don't simply open their window; the value is a tab. Whoever writes such a window adds its line.</summary>
    static readonly Dictionary<DisplayUIType_e, Action<int>> s_Menus = new()
    {
        [DisplayUIType_e.Achievement] = _ => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.Reputation, default),
        [DisplayUIType_e.Farm] = _ => UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.LifeCondition, default),
    };

    /// <summary>Opens the content of a menu type.</summary>
    public static void MenuOpen(DisplayUIType_e eType, int TabValue = 0)
    {
        if (s_Menus.TryGetValue(eType, out Action<int>? open)) open(TabValue);
        else UIManager.Instance?.Open<IWindow, UIEmptyParam>(ConvertMenuTypeToUIType(eType), default);
    }
}
