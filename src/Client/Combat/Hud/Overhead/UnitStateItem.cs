namespace Ardo.Combat;

/// <summary>One mark over a unit.</summary>
public sealed class UnitStateItem : UnitHudItem
{
    const float NEAREST = 2;
    const int ABOVE_BARS = 20;

    public Sprite m_sprState = null!;

    /// <summary>Without a duration it stays until the unit dies or leaves.</summary>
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

    /// <summary>Right before the camera it would hide everything.</summary>
    protected override bool IsInSight(Vector3 vFromCamera, float fAhead) =>
        base.IsInSight(vFromCamera, fAhead) && vFromCamera.LengthSquared() >= NEAREST;
}
