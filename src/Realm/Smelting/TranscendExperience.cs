namespace Ardo.Realm.Smelting;

/// <summary>What a character has gained beside all that it learned, and not yet put away.</summary>
[StoredAs("Calm")]
public sealed class TranscendExperience
{
    public double Amount { get; set; }
}
