using System.Collections.Frozen;
using System.Reflection;
using Ardo.Data;
using item_meta;

namespace Ardo.Badges;

/// <summary>
/// Finds the rule that updates each badge type. Rules are the private static methods of <see cref="BadgeRules"/> classes with the name of a badge type.
/// </summary>
public sealed partial class BadgeCondition : BadgeRules
{
    static readonly FrozenDictionary<string, MethodInfo> s_Rules = FeatureServices.TypesOf<BadgeRules>()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(method => method.GetParameters() is [{ ParameterType: var type }] && type == typeof(object))
        .ToFrozenDictionary(method => method.Name);

    readonly Dictionary<eBadgeType, Action<object?>?> m_dicRule = [];

    /// <summary>Runs the rule of a badge type, if it has one. packet is the data that has changed, or null.</summary>
    public void Update(eBadgeType type, object? packet)
    {
        if (!m_dicRule.TryGetValue(type, out Action<object?>? rule))
        {
            m_dicRule[type] = rule = s_Rules.GetValueOrDefault(type.ToString())?.CreateDelegate<Action<object?>>();
            if (rule is null) Debug.LogError($"[badge] UpdateBadge : {type}");
        }
        rule?.Invoke(packet);
    }

    /// <summary>
    /// Returns errors in the badge definitions: rules without a badge type, badge types with the same number, and badge types with an unknown parent.
    /// </summary>
    public static IEnumerable<string> Misnamed()
    {
        foreach (string rule in s_Rules.Keys.Where(rule =>
            !Enum.IsDefined(typeof(eBadgeType), rule))) yield return $"the rule {rule} has the name of no badge in eBadgeType";
        foreach (IGrouping<eBadgeType, string> dots in Enum.GetNames<eBadgeType>().GroupBy(Enum.Parse<eBadgeType>))
        {
            if (dots.Count() > 1) yield return $"{string.Join(" and ", dots)} have the same number";
            if (!Enum.IsDefined(BadgeParents.Of(dots.Key)))
                yield return $"{dots.First()} has the parent {BadgeParents.Of(dots.Key)}, which is no badge: "
                    + "add that, or mark it [RootBadge] or [ParentBadge(...)]";
        }
    }

    /// <summary>Updates badges after an item was added, changed or removed.</summary>
    static void BagItem(object? packet)
    {
        if (packet is not Item.Element item) return;
        eBadgeType badge = BadgeHierarchy.GetBadgeType(item.Category);
        bool gone = !DataManager.Instance.Access<Item>().Contain(item.DbId), known = !gone && !item.IsNew;
        if (item.AbilityMeta.Item_type == ItemType_e.LikeGift)
        {
            if (!known) Set(eBadgeType.MenuLikeNpcGiftItem, item.DbId, gone);
        }
        else foreach (eBadgeType content in Touched(badge, item.AbilityMeta)) Badges.AddBadgePacket(content, item);
        // A baby pet that has grown up, or a pet that has been removed, needs no badge any more.
        if (gone && item.Category == Item.eCATEGORY.Pet)
            foreach (eBadgeType page in (ReadOnlySpan<eBadgeType>)[eBadgeType.MenuPetManageBabyItem, eBadgeType.MenuPetManagePetItem])
                Badges.RemoveBadge(page, item.DbId);
        if (!known && badge is not (eBadgeType._BEGIN or eBadgeType.VehicleInfoItem)) Set(badge, item.DbId, gone);
    }

    /// <summary>Returns the badge types to update when this item changes: those of the windows in which the item can be used.</summary>
    static eBadgeType[] Touched(eBadgeType badge, item_data item) => badge switch
    {
        eBadgeType.VehicleInfoItem => [eBadgeType.VehicleInfoItem],
        eBadgeType.BagEquipmentItem => [eBadgeType.PotentialItem, eBadgeType.SmeltUpgradeItem],
        eBadgeType.BagSocketItem => [eBadgeType.SocketItem],
        eBadgeType.BagConsumablesItem => [eBadgeType.SmithyItem],
        eBadgeType.BagPlateItem => [eBadgeType.PlateItem],
        eBadgeType.BagEtcItem => (item.Item_type, item.Extra_type) switch
        {
            (ItemType_e.EtcFood, Extra_Type_e.Vehicle_AddExp) => [eBadgeType.VehicleFoodItem],
            (ItemType_e.EtcFood, Extra_Type_e.Pet_AddExp) => [eBadgeType.MenuPetFoodItem],
            (ItemType_e.EtcFood, _) => [],
            // All other items, such as materials for socket items and soul skills, and dungeon keys.
            _ => [eBadgeType.SmithyItem, eBadgeType.SocketItem, eBadgeType.SkillSoulTab, eBadgeType.DungeonNestTab],
        },
        _ => [],
    };

    static void MenuLike(object? packet)
    {
        MenuLikeBookTab(packet);
        MenuLikeNpcTab(packet);
    }

    static void MenuLikeBookTab(object? packet) =>
        Replace(eBadgeType.MenuLikeBookTab, eBadgeType.MenuLikeBookTab, DataManager.Instance.Access<Favorability>().ListNewBookTab);

    static void MenuLikeNpcTab(object? packet) =>
        Replace(eBadgeType.MenuLikeNpcTab, eBadgeType.MenuLikeNpcItem, DataManager.Instance.Access<Favorability>().ListNewNpcItem);

    static void MenuLikeItem(object? packet)
    {
        if (packet is LikeBadgeGiftInfo gift) Badges.AddBadgeData(BadgeHierarchy.GetBadgeType(gift.Type), gift.GiftMetaID);
    }
}
