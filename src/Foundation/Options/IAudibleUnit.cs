using unit_meta;

namespace Ardo.Options;

/// <summary>The data of a unit that its sounds depend on.</summary>
public interface IAudibleUnit
{
    Node Node { get; }

    unit_data UnitMetaData { get; }

    /// <summary>Whether this is the player's own character.</summary>
    bool IsOwn { get; }

    /// <summary>Whether the unit is only a model in a skill preview.</summary>
    bool IsOnShow { get; }

    /// <summary>Distance in metres; 0 while there is no player character.</summary>
    float DistanceToPlayer { get; }
}
