using unit_meta;

namespace Ardo.Wire;

/// <summary>How a unit takes sides, packed as the server sends it: hostile kinds of units, then a team number and flags.</summary>
public readonly record struct TeamId(long Value)
{
    const long ALLIANCE = 1L << 61, PK = 1L << 62, NO_PARTY = 1L << 63;

    /// <summary>Fights other players who do the same.</summary>
    public bool IsPK => (Value & PK) != 0;

    /// <summary>Whoever has its team number is a friend; else that number names its enemies.</summary>
    public bool isPartyMode => (Value & NO_PARTY) == 0;

    /// <summary>Fights one other player, and nobody else.</summary>
    public bool IsDuel => !isPartyMode && Team != 0;

    /// <summary>Fights other players, in whatever way.</summary>
    public bool IsContest => IsPK || Team != 0;

    long Team => (Value >> 32) & 0x3FFFFFFF;

    /// <summary>
    /// A side of its own, beside the kinds that are hostile to it anyway. Whoever has the same number is a friend, and all other numbers are foes.
    /// </summary>
    public static long Side(int number) => (long)number << 32;

    /// <summary>Two who fight each other and nobody else have the same of these.</summary>
    public static long Duel(int number) => Side(number) | NO_PARTY;

    /// <summary>Fights everybody who has it, too.</summary>
    public static long Everybody => PK;

    /// <summary>Whether both are of one side, whatever else each of them fights.</summary>
    public bool IsSameSide(TeamId other) => Value == other.Value || (Team != 0 && Team == other.Team);

    /// <summary>Whether this unit fights another one of that team and kind. Whatever stands on its own side is a friend, also a guard.</summary>
    public bool IsEnemy(TeamId other, UnitType_e type)
    {
        if (isPartyMode && Team != 0 && Team == other.Team)
            return false;
        if ((Value & (1L << (int)type)) != 0 || (Value & other.Value & ALLIANCE) != 0 || (Value & other.Value & PK) != 0)
            return true;
        if (other.Value >>> 32 == 0 || Team == 0)
            return false;
        return isPartyMode ? Team != other.Team : Team == other.Team;
    }
}
