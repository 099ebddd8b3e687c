namespace Ardo.World;

/// <summary>Controls an item on the ground. Characters can walk over it. An item that is picked up flies to the character.</summary>
public sealed class MapItemController : UnitController
{
    const float SPEED = 9, ABOVE_MIDDLE = 0.1f;

    UnitController? m_taker;
    Action? m_onTaken;

    public override eControllerType GetControllerType() => eControllerType.MAPITEM;

    /// <summary>Lets the item fly to a character, and calls back when it has arrived.</summary>
    public void PickUp(UnitController taker, Action onTaken) => (m_taker, m_onTaken) = (taker, onTaken);

    protected override void Update()
    {
        if (m_onTaken is not { } taken) return;
        Vector3 goal = m_taker.Live() is { } taker
            ? taker.p_Transform.Position + Vector3.UnitY * (((float)taker.p_UnitData.UnitMetaData.Height / 2) + ABOVE_MIDDLE) : Node.Position;
        Vector3 way = goal - Node.Position;
        float step = SPEED * Clock.Delta;
        if (way.Length() > step)
        {
            Node.Position += Vector3.Normalize(way) * step;
            return;
        }
        m_onTaken = null;
        taken();
    }
}
