namespace Ardo.Realm.Skills;

/// <summary>What the characters of an account can lend each other.</summary>
public sealed class KinshipBook
{
    public List<int> Open { get; set; } = [];
}
