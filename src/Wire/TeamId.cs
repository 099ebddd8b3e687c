using unit_meta;

namespace Ardo.Wire;

/// <summary>The side of a unit in the form that the server sends: a bit for each hostile unit type, a team number and flags.</summary>
public readonly record struct TeamId(long Value)
{
    const long ALLIANCE = 1L << 61, PK = 1L << 62, NO_PARTY = 1L << 63;

    /// <summary>Whether the unit is in PK mode. Units in PK mode can attack each other.</summary>
    public bool IsPK => (Value & PK) != 0;

    /// <summary>Whether the unit fights in a battle in which guilds can form alliances. All others in that battle are enemies, except for allies.</summary>
    public bool IsAlliance => (Value & ALLIANCE) != 0;

    /// <summary>Whether units with the same team number are allies. Otherwise they are enemies, as in a duel.</summary>
    public bool isPartyMode => (Value & NO_PARTY) == 0;

    /// <summary>Whether the unit fights one other player and nobody else.</summary>
    public bool IsDuel => !isPartyMode && Team != 0;

    /// <summary>Whether the unit fights other players, in any way.</summary>
    public bool IsContest => IsPK || Team != 0;

    long Team => (Value >> 32) & 0x3FFFFFFF;

    /// <summary>
    /// Returns the value for a team. Units with the same number are allies, those with other numbers are enemies, in addition to the hostile unit types.
    /// </summary>
    public static long Side(int number) => (long)number << 32;

    /// <summary>Returns the value for a duel. Both players of a duel have the same value.</summary>
    public static long Duel(int number) => Side(number) | NO_PARTY;

    /// <summary>The value for PK mode: everybody who has it is an enemy.</summary>
    public static long Everybody => PK;

    /// <summary>Whether both units have the same team. This is also true for the opponents in a duel.</summary>
    public bool IsSameSide(TeamId other) => Value == other.Value || (Team != 0 && Team == other.Team);

    /// <summary>Whether this unit may attack a unit with that team and type.</summary>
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
