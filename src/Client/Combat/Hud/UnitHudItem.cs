using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

/// <summary>What hangs over one unit in the world: it follows the unit, faces the camera and keeps its size on the screen.</summary>
public abstract class UnitHudItem : Component
{
    const float ABOVE = 0.2f, FARTHEST = 26;

    UnitController? m_UnitController;
    Action<UnitHudItem>? m_onRemove;
    float m_fUnitHeight;

    /// <summary>0 while it hangs over nobody.</summary>
    public int UnitInstantId { get; private set; }

    public UnitController? Unit => m_UnitController.Live();

    public virtual void Initialize() => Reset();

    /// <summary>Hangs itself over a unit; the dead have nothing over them, except players.</summary>
    public bool InitUnit(int nUnitInstantId)
    {
        if (UnitManager.Instance?.GetUnit(nUnitInstantId) is not { } unit || !Deserves(unit)) return false;
        (UnitInstantId, m_UnitController) = (nUnitInstantId, unit);
        SetHeight();
        return true;
    }

    /// <summary>The unit is still there and still to be marked.</summary>
    public bool IsUnit() => UnitInstantId != 0 && UnitManager.Instance?.GetUnit(UnitInstantId) is { } unit && unit == m_UnitController && Deserves(unit);

    /// <summary>Who looks like another unit is as high as that one.</summary>
    public void SetHeight()
    {
        if (Unit is not { } unit) return;
        unit_data? shown = unit.p_UnitParts is null ? null : MetaTable.Instance.Get<unit_data>(unit.p_UnitData[SyncVar.UNIT_META_ID_DISPLAY]);
        m_fUnitHeight = shown is null ? (float)unit.p_UnitData.UnitMetaData.Height + ABOVE : (float)shown.Height;
        // Who rides sits higher.
        if (unit.p_UnitParts is { } body) m_fUnitHeight += body.Node.Position.Y - unit.p_Transform.Position.Y;
    }

    public void SetRemoveCallback(Action<UnitHudItem> onRemove) => m_onRemove = onRemove;

    public void RemoveItem()
    {
        Reset();
        m_onRemove?.Invoke(this);
    }

    public virtual void Reset()
    {
        Node.Active = false;
        (UnitInstantId, m_UnitController, m_fUnitHeight) = (0, null, 0);
    }

    /// <summary>Called in each frame after units and camera have moved.</summary>
    public virtual void OnUpdate(Camera camera)
    {
        if (!IsUnit())
        {
            RemoveItem();
            return;
        }
        Vector3 place = Unit!.p_Transform.Position + Vector3.UnitY * m_fUnitHeight;
        float distance = Vector3.Dot(place - camera.Node.Position, camera.Node.Forward);
        Node.Active = distance > camera.Near && distance < FARTHEST;
        if (Node.Active) WorldWidget.Place(Node, place, camera);
    }

    /// <summary>What is nearer to the camera lies above.</summary>
    public abstract void UpdateDepth(int nDepth);

    static bool Deserves(UnitController unit) => unit.GetControllerType() == UnitController.eControllerType.PLAYER || !unit.p_UnitState.IsDead();
}
