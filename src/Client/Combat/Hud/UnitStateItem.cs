namespace Ardo.Combat;

/// <summary>One mark over a unit.</summary>
public sealed class UnitStateItem : UnitHudItem
{
    const float NEAREST = 2;
    const int ABOVE_BARS = 20;

    public Sprite m_sprState = null!;

    float m_fDuration;

    /// <summary>Without a duration it stays until the unit dies or leaves.</summary>
    public void Set(UnitStateUI.eTYPE eStateType, int nUnitInstantId, float fDuration)
    {
        if (!InitUnit(nUnitInstantId))
        {
            RemoveItem();
            return;
        }
        m_fDuration = fDuration > 0 ? fDuration : float.PositiveInfinity;
        m_sprState.SpriteName = MarkLook.GetIconName(eStateType);
    }

    public override void OnUpdate(Camera camera)
    {
        base.OnUpdate(camera);
        if (UnitInstantId == 0) return;
        // Right before the camera it would hide everything.
        if (Vector3.DistanceSquared(camera.Node.Position, Node.Position) < NEAREST) Node.Active = false;
        m_fDuration -= Clock.Delta;
        if (m_fDuration <= 0) RemoveItem();
    }

    public override void UpdateDepth(int nDepth) => m_sprState.Depth = nDepth + ABOVE_BARS;
}
