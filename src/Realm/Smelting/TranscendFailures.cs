namespace Ardo.Realm.Smelting;

/// <summary>
/// Number of failed transcendence attempts. Each adds to a bonus that the player can use for a later attempt. Using the bonus resets the number.
/// </summary>
[StoredAs("Patience")]
public sealed class TranscendFailures
{
    public int Failures { get; set; }
}
