namespace Ardo.Badges;

/// <summary>A badge that also updates a <see cref="ParentBadgeObject"/>, which it shares with other badges.</summary>
public sealed class ChildBadgeComponent : BadgeComponent
{
    public ParentBadgeObject m_Parent = null!;

    public override void UpdateBadge(int count)
    {
        base.UpdateBadge(count);
        m_Parent.UpdateBadge();
    }

    protected override void OnCreated()
    {
        m_Parent.AddRegistChildBadge(this);
        base.OnCreated();
    }

    protected override void OnDestroyed() => m_Parent.RemoveRegistChildBadge(this);
}
