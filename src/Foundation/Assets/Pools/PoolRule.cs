namespace Ardo.Assets;

/// <summary>How objects of a type are pooled. Limit is the number of objects per name; StaysForEver means that they don't expire.</summary>
/// <param name="Keeper">The type whose pool is used. Several types can share a pool.</param>
/// <param name="NeedsStack">Whether objects are only kept if one of the same name has been requested before.</param>
public sealed record PoolRule(eOBJECT_TYPE Keeper, int Limit, bool StaysForEver = false, bool NeedsStack = false)
{
    static readonly PoolRule s_unit = new(eOBJECT_TYPE.PC, 100, StaysForEver: true, NeedsStack: true), s_townsfolk = s_unit with { StaysForEver = false };

    static readonly Dictionary<eOBJECT_TYPE, PoolRule> s_rules = new()
    {
        [eOBJECT_TYPE.Projectile] = new(eOBJECT_TYPE.Projectile, 100),
        [eOBJECT_TYPE.Effect] = new(eOBJECT_TYPE.Effect, 200),
        [eOBJECT_TYPE.Model] = new(eOBJECT_TYPE.Model, 100),
        [eOBJECT_TYPE.PC] = s_unit,
        [eOBJECT_TYPE.OtherPC] = s_unit,
        [eOBJECT_TYPE.Monster] = s_unit,
        [eOBJECT_TYPE.Prop] = s_unit,
        [eOBJECT_TYPE.Gimmick] = s_unit,
        [eOBJECT_TYPE.NPC] = s_townsfolk,
        [eOBJECT_TYPE.BattleNPC] = s_townsfolk,
        [eOBJECT_TYPE.ViewCharacter] = new(eOBJECT_TYPE.ViewCharacter, 1, StaysForEver: true),
        [eOBJECT_TYPE.Sound] = new(eOBJECT_TYPE.Sound, 50),
        [eOBJECT_TYPE.WorldProp] = new(eOBJECT_TYPE.WorldProp, 100),
    };

    public static PoolRule? Of(eOBJECT_TYPE type) => s_rules.GetValueOrDefault(type);

    /// <summary>The types that have a pool of their own.</summary>
    public static IEnumerable<eOBJECT_TYPE> PooledTypes => s_rules.Values.Select(rule => rule.Keeper).Distinct();
}
