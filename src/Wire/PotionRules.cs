using ardo_define;

namespace Ardo.Wire;

/// <summary>Where characters can use potions: everywhere except in the colosseum, in guild wars and in duels.</summary>
public static class PotionRules
{
    public static bool AreAllowed(AreaType_e place, TeamId side) => place is not (AreaType_e.Colosseum or AreaType_e.GuildWar) && !side.IsDuel;
}
