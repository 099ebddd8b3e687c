using Ardo.Badges;
using ardo_define;

namespace Ardo.Combat;

/// <summary>One entry of the main screen's menu.</summary>
public sealed class MenuEntry
{
    public DisplayUIType_e Type;
    public string Sign = "";

    /// <summary>The badge that marks news on this entry. When unset, the badge for newly unlocked features is used.</summary>
    public eBadgeType Badge;

    /// <summary>Whether the entry is also in the row that is visible while the panel is closed.</summary>
    public bool Short;
}
