using Ardo.Assets;
using ardo_define;

namespace Ardo.Badges;

/// <summary>The badge types that are locked until a content opens, read from a text file.</summary>
public static class BadgeLocks
{
    const string PATH = "bundle/ardo/badge_lock_infos";

    public static Dictionary<eBadgeType, DisplayUIType_e> Load() =>
        Read(RuntimeObjectManager.Instance?.Load<DataAsset>(PATH, bErrorLog: true)?.Text ?? "");

    /// <summary>Parses lines with a badge type and the content that unlocks it. Lines that start with "#" are comments.</summary>
    public static Dictionary<eBadgeType, DisplayUIType_e> Read(string text)
    {
        Dictionary<eBadgeType, DisplayUIType_e> locks = [];
        foreach (string line in text.Split('\n'))
            if (line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is [var badge, var content] && badge[0] != '#')
                locks[Enum.Parse<eBadgeType>(badge)] = Enum.Parse<DisplayUIType_e>(content);
        return locks;
    }
}
