namespace Ardo.Realm.Smelting;

/// <summary>Number of failed transcendence attempts. They add a bonus to the chance of a later attempt; using the bonus resets the number.</summary>
[StoredAs("Patience")]
public sealed class TranscendFailures
{
    public int Failures { get; set; }
}
