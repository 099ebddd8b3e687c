using Ardo.Ui;
using ardo_define;

namespace Ardo.Menus;

/// <summary>What a feature's menus open with; each is found by itself. A menu that needs nothing stands nowhere.</summary>
public abstract class FeatureMenus : IFeatureService
{
    readonly Dictionary<DisplayUIType_e, Action<int>> m_ways = [];

    readonly Dictionary<DisplayUIType_e, Func<string>> m_reasons = [];

    readonly Dictionary<DisplayUIType_e, Func<bool>> m_early = [];

    internal IReadOnlyDictionary<DisplayUIType_e, Action<int>> Ways => m_ways;

    internal IReadOnlyDictionary<DisplayUIType_e, Func<string>> Reasons => m_reasons;

    internal IReadOnlyDictionary<DisplayUIType_e, Func<bool>> Early => m_early;

    /// <summary>The menu's window, with what it shows this time.</summary>
    protected void Opens<TParam>(DisplayUIType_e type, Func<int, TParam> param) => m_ways[type] = tab => Open(type, param(tab));

    /// <summary>A menu that is more than a window.</summary>
    protected void Leads(DisplayUIType_e type, Action way) => m_ways[type] = _ => way();

    /// <summary>Why a key doesn't lead there now; empty when it does.</summary>
    protected void Stays(DisplayUIType_e type, Func<string> why) => m_reasons[type] = why;

    /// <summary>When the player sees it though he hasn't come so far.</summary>
    protected void ShowsEarly(DisplayUIType_e type, Func<bool> when) => m_early[type] = when;

    protected static void Open<TParam>(DisplayUIType_e type, TParam param) => UIManager.Instance?.Open(UIManager.GetMenuWindow(type), param);
}
