namespace Ardo.Realm.Smelting;

/// <summary>Transcendence experience that a character hasn't put into capsules yet.</summary>
[StoredAs("Calm")]
public sealed class TranscendExperience
{
    public double Amount { get; set; }
}
