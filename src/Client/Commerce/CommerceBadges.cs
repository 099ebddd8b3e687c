using Ardo.Badges;
using Ardo.Data;

namespace Ardo.Commerce;

/// <summary>Badges of the shop.</summary>
sealed class CommerceBadges : BadgeRules
{
    /// <summary>Checks the growth funds for available payments, which depend on the character's level.</summary>
    static void MenuShopGrowthFundItem(object? packet) => DataManager.Instance.Known<Store>()?.CheckGrowthfundCharacterLevel();
}
