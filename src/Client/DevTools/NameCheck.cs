using System.Runtime.CompilerServices;
using Ardo.Badges;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.DevTools;

/// <summary>Names that fit nothing although the code compiles. The content build asks for them and refuses each.</summary>
public static class NameCheck
{
    /// <param name="roots">The class at the root of each template, by the template's path.</param>
    public static IEnumerable<(string File, string Text)> Faults(IReadOnlyDictionary<string, string> roots) =>
    [
        .. Receiver.Misnamed().Select(text => ("src/Client/Net/Receiver.cs", text)),
        .. BadgeCondition.Misnamed().Select(text => ("src/Client/Badges/eBadgeType.cs", text)),
        .. Windows(roots).Select(text => ("src/Client/Ui/Windows.txt", text)),
    ];

    /// <summary>Windows that would never open, or another in their place.</summary>
    static IEnumerable<string> Windows(IReadOnlyDictionary<string, string> roots)
    {
        Dictionary<string, Type> windows = typeof(UIBase2D).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(UIBase2D)))
            .ToDictionary(type => type.Name);
        foreach ((string path, string root) in roots)
        {
            if (!windows.TryGetValue(root, out Type? window)) continue;
            eUI_TYPE type = ((UIBase2D)RuntimeHelpers.GetUninitializedObject(window)).GetUIType();
            // Some learn only when they open which of several windows they are.
            if (type != eUI_TYPE._BEGIN && UIManager.TemplateOf(type) is var named && !path.Equals(named, StringComparison.OrdinalIgnoreCase))
                yield return $"{root} in {path} says that it is {type}, but the line of {type} names {named ?? "no template"}";
        }
    }
}
