using Ardo.Ui;
using ardo_define;

namespace Ardo.Menus;

/// <summary>Registers how a feature's menus open. Subclasses are found by reflection. A menu whose window needs no parameters needs no entry.</summary>
public abstract class FeatureMenus : IFeatureService
{
    readonly Dictionary<DisplayUIType_e, Action<int>> m_ways = [];

    readonly Dictionary<DisplayUIType_e, Func<string>> m_reasons = [];

    readonly Dictionary<DisplayUIType_e, Func<bool>> m_early = [];

    internal IReadOnlyDictionary<DisplayUIType_e, Action<int>> Ways => m_ways;

    internal IReadOnlyDictionary<DisplayUIType_e, Func<string>> Reasons => m_reasons;

    internal IReadOnlyDictionary<DisplayUIType_e, Func<bool>> Early => m_early;

    /// <summary>Registers a menu that opens its window with parameters. <paramref name="param"/> creates them from the index of the tab to open.</summary>
    protected void Opens<TParam>(DisplayUIType_e type, Func<int, TParam> param) => m_ways[type] = tab => Open(type, param(tab));

    /// <summary>Registers a menu that runs an action instead of opening its window.</summary>
    protected void RunsAction(DisplayUIType_e type, Action way) => m_ways[type] = _ => way();

    /// <summary>Registers a function that returns why a shortcut key can't open the menu now; an empty text if it can.</summary>
    protected void BlocksShortcut(DisplayUIType_e type, Func<string> why) => m_reasons[type] = why;

    /// <summary>Registers a function that returns whether the menu is available although its content isn't open yet.</summary>
    protected void ShowsEarly(DisplayUIType_e type, Func<bool> when) => m_early[type] = when;

    protected static void Open<TParam>(DisplayUIType_e type, TParam param) => UIManager.Instance?.Open(UIManager.GetMenuWindow(type), param);
}
