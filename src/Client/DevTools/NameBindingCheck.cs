using System.Runtime.CompilerServices;
using Ardo.Badges;
using Ardo.Combat;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.DevTools;

/// <summary>Finds names in data files that match nothing in the code, which the compiler can't notice. The content build fails for each of them.</summary>
public static class NameBindingCheck
{
    /// <param name="roots">The class name at the root of each template, by the template's path.</param>
    /// <param name="menu">Names of the menu's entries.</param>
    public static IEnumerable<(string File, string Text)> Faults(IReadOnlyDictionary<string, string> roots, IEnumerable<string> menu) =>
    [
        .. Receiver.Misnamed().Select(text => ("src/Foundation/Net/Receiver.cs", text)),
        .. BadgeCondition.Misnamed().Select(text => ("src/Foundation/Badges/eBadgeType.cs", text)),
        .. Windows(roots).Select(text => ("src/Foundation/Ui/Windows.txt", text)),
        .. Menu(menu).Select(text => ("src/Foundation/Ui/Lookups.txt", text)),
    ];

    /// <summary>Returns the menu entries that have no window or no name.</summary>
    static IEnumerable<string> Menu(IEnumerable<string> menu)
    {
        foreach (string entry in menu)
        {
            // The menu entry Cresthollow leads to a place instead of a window. Unknown type names are reported when the template is checked.
            if (!Enum.TryParse(entry, out DisplayUIType_e type) || type == DisplayUIType_e.Cresthollow) continue;
            if (UIManager.GetMenuWindow(type) == 0) yield return $"the menu offers {type}, but GetMenuWindow has no window for it";
            else if (QuickMenuItem.NameOf(type) == UIManager.GetMenuTitle(0)) yield return $"the menu offers {type}, but GetMenuTitle has no name for it";
        }
    }

    /// <summary>Returns the window classes whose template belongs to another window type.</summary>
    static IEnumerable<string> Windows(IReadOnlyDictionary<string, string> roots)
    {
        Dictionary<string, Type> windows = new[] { typeof(UIBase2D), typeof(NameBindingCheck) }.SelectMany(type => type.Assembly.GetTypes())
            .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(UIBase2D))).ToDictionary(type => type.Name);
        foreach ((string path, string root) in roots)
        {
            if (!windows.TryGetValue(root, out Type? window)) continue;
            eUI_TYPE type = ((UIBase2D)RuntimeHelpers.GetUninitializedObject(window)).GetUIType();
            // Skips classes that serve several window types, because they know their type only once the window is open.
            if (type != eUI_TYPE._BEGIN && UIManager.TemplateOf(type) is var named && !path.Equals(named, StringComparison.OrdinalIgnoreCase))
                yield return $"{root} in {path} says that it is {type}, but the line of {type} names {named ?? "no template"}";
        }
    }
}
