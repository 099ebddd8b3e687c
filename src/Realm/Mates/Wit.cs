namespace Ardo.Realm.Mates;

/// <summary>How well somebody plays. A third of the neighbours are of each kind.</summary>
public enum Wit
{
    Sleepy,
    Middling,
    Good,
}
