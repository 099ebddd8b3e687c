namespace Ardo.Realm.Smelting;

/// <summary>Number of failed attempts since the character last used the bonus that they add to the chance.</summary>
[StoredAs("Patience")]
public sealed class TranscendFailures
{
    public int Failures { get; set; }
}
