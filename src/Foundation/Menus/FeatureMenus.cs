using Ardo.Ui;
using ardo_define;

namespace Ardo.Menus;

/// <summary>What a feature's menus open with; each is found by itself. A menu that needs nothing stands nowhere.</summary>
public abstract class FeatureMenus : IFromAbove
{
    readonly Dictionary<DisplayUIType_e, Action<int>> m_ways = [];

    internal IReadOnlyDictionary<DisplayUIType_e, Action<int>> Ways => m_ways;

    /// <summary>Why a key doesn't lead there now; empty when it does.</summary>
    public virtual string WhyNot(DisplayUIType_e type) => "";

    /// <summary>Whether the player sees it though he hasn't come so far.</summary>
    public virtual bool IsEarly(DisplayUIType_e type) => false;

    /// <summary>The menu's window, with what it shows this time.</summary>
    protected void Opens<TParam>(DisplayUIType_e type, Func<int, TParam> param) => m_ways[type] = tab => Open(type, param(tab));

    /// <summary>A menu that is more than a window.</summary>
    protected void Leads(DisplayUIType_e type, Action way) => m_ways[type] = _ => way();

    protected static void Open<TParam>(DisplayUIType_e type, TParam param) => UIManager.Instance?.Open(UIManager.GetMenuWindow(type), param);
}
