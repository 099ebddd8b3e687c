using Ardo.Badges;
using ardo_define;

namespace Ardo.Combat;

/// <summary>A way from the screen into a content.</summary>
public sealed class MenuEntry
{
    public DisplayUIType_e Type;
    public string Sign = "";

    /// <summary>The dot that it shows; without one that of a content which has just opened.</summary>
    public eBadgeType Badge;

    /// <summary>Needed so often that it is at hand while the menu is folded.</summary>
    public bool Short;
}
