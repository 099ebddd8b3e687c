namespace Ardo.Realm.Vehicles;

/// <summary>Which of its mounts a character rides.</summary>
[StoredAs("Saddled")]
public sealed class VehicleState
{
    /// <summary>0 for somebody who walks; null for somebody who has never chosen, and rides the first one.</summary>
    public long? Mount { get; set; }
}
