namespace Ardo.Realm.Vehicles;

/// <summary>The vehicle that a character has chosen.</summary>
[StoredAs("Saddled")]
public sealed class VehicleState
{
    /// <summary>Item ID of the active vehicle. 0 for none; null if the player has never chosen, in which case the first vehicle is active.</summary>
    public long? Mount { get; set; }
}
