namespace Ardo.Combat;

/// <summary>The status icon above one unit.</summary>
public sealed class UnitStateItem : UnitHudItem
{
    const float NEAREST = 2;
    const int ABOVE_BARS = 20;

    public Sprite m_sprState = null!;

    /// <summary>Shows the icon for a duration in seconds; 0 keeps it until the unit dies or leaves.</summary>
    public void Set(UnitStateUI.eTYPE eStateType, int nUnitInstantId, float fDuration)
    {
        if (!InitUnit(nUnitInstantId))
        {
            RemoveItem();
            return;
        }
        SetLifeTime(fDuration);
        m_sprState.SpriteName = MarkLook.GetIconName(eStateType);
        m_sprState.MakePixelPerfect();
    }

    public override void UpdateDepth(int nDepth) => base.UpdateDepth(nDepth + ABOVE_BARS);

    /// <summary>Hidden close to the camera, where the icon would cover the view.</summary>
    protected override bool IsInSight(Vector3 vFromCamera, float fAhead) =>
        base.IsInSight(vFromCamera, fAhead) && vFromCamera.LengthSquared() >= NEAREST;
}
