using Ardo.Badges;
using Ardo.Data;

namespace Ardo.Commerce;

/// <summary>The dots of what waits in the shop.</summary>
sealed class CommerceBadges : BadgeRules
{
    /// <summary>Funds pay with the character's level.</summary>
    static void MenuShopGrowthFundItem(object? packet) => DataManager.Instance.Known<Store>()?.CheckGrowthfundCharacterLevel();
}
