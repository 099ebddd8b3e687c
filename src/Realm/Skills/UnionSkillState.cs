namespace Ardo.Realm.Skills;

/// <summary>The union skills that an account has unlocked. All its characters can use them.</summary>
[StoredAs("KinshipBook")]
public sealed class UnionSkillState
{
    public List<int> Open { get; set; } = [];
}
