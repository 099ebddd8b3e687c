using unit_meta;

namespace Ardo.World;

/// <summary>How a unit takes sides, packed as the server sends it: hostile kinds of units, then a team number and flags.</summary>
public readonly record struct TeamId(long Value)
{
    const long ALLIANCE = 1L << 61, PK = 1L << 62, NO_PARTY = 1L << 63;

    /// <summary>Fights other players who do the same.</summary>
    public bool IsPK => (Value & PK) != 0;

    /// <summary>Who has its team number is a friend; else that number names its enemies.</summary>
    public bool isPartyMode => (Value & NO_PARTY) == 0;

    long Team => (Value >> 32) & 0x3FFFFFFF;

    /// <summary>Whether this unit fights another one of that team and kind.</summary>
    public bool IsEnemy(TeamId other, UnitType_e type)
    {
        if ((Value & (1L << (int)type)) != 0) return true;
        if ((Value & other.Value & ALLIANCE) != 0 || (Value & other.Value & PK) != 0) return true;
        if (other.Value >>> 32 == 0 || Team == 0) return false;
        return isPartyMode ? Team != other.Team : Team == other.Team;
    }
}
