using Ardo.Assets;
using ardo_define;

namespace Ardo.Badges;

/// <summary>Dots that don't count while a content is closed.</summary>
public static class BadgeLocks
{
    const string PATH = "bundle/ardo/badge_lock_infos";

    public static Dictionary<eBadgeType, DisplayUIType_e> Load() =>
        Read(RuntimeObjectManager.Instance?.Load<DataAsset>(PATH, bErrorLog: true)?.Text ?? "");

    /// <summary>Reads lines of a dot and its content; "#" begins a comment.</summary>
    public static Dictionary<eBadgeType, DisplayUIType_e> Read(string text)
    {
        Dictionary<eBadgeType, DisplayUIType_e> locks = [];
        foreach (string line in text.Split('\n'))
            if (line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is [var badge, var content] && badge[0] != '#')
                locks[Enum.Parse<eBadgeType>(badge)] = Enum.Parse<DisplayUIType_e>(content);
        return locks;
    }
}
