namespace Ardo.Realm.Skills;

/// <summary>What the characters of an account can lend each other.</summary>
[StoredAs("KinshipBook")]
public sealed class UnionSkillState
{
    public List<int> Open { get; set; } = [];
}
