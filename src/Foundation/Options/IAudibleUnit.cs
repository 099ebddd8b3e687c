using unit_meta;

namespace Ardo.Options;

/// <summary>A unit as it is heard.</summary>
public interface IAudibleUnit
{
    Node Node { get; }

    unit_data UnitMetaData { get; }

    /// <summary>It is the player's character.</summary>
    bool IsOwn { get; }

    /// <summary>It only shows something in a window.</summary>
    bool IsOnShow { get; }

    /// <summary>In metres; 0 while there is no player.</summary>
    float DistanceToPlayer { get; }
}
