namespace Ardo.Realm.Smelting;

/// <summary>How often a character's gear failed to transcend since it last got something for it.</summary>
[StoredAs("Patience")]
public sealed class TranscendFailures
{
    public int Failures { get; set; }
}
