using ardo_define;

namespace Ardo.Wire;

/// <summary>Where draughts would decide who is better, nobody drinks: in the Round, in wars of guilds and in a duel.</summary>
public static class PotionRules
{
    public static bool AreAllowed(AreaType_e place, TeamId side) => place is not (AreaType_e.Colosseum or AreaType_e.GuildWar) && !side.IsDuel;
}
