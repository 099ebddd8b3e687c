/*
 * Holds the unit that a tap is meant for: Covers tells whether a point hits the widget, and Touch
 * starts auto play for the unit; neither has an effect once the unit is gone.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.World;
using gimmick_meta;

namespace Ardo.Combat;

/// <summary>A place over a unit that takes taps: the character walks up to the unit.</summary>
public sealed class UnitStatusItemTouch : Component
{
    UnitController? m_pUnit;

    public void SetController(UnitController? unit) => m_pUnit = unit;

    public void Remove() => m_pUnit = null;

    /// <summary>Whether it lies under a point of the screen.</summary>
    public bool Covers(Camera camera, Vector2 pos)
    {
        if (m_pUnit.Live() is null || !Node.ActiveInTree || Node.Get<Widget>() is not { } widget) return false;
        Vector2 size = widget is Label label ? label.TextSize : new(widget.Width, widget.Height);
        Vector3 middle = camera.ToScreen(Node.Position);
        // Brings screen pixels to canvas units before comparing with the widget's size: with a
        // canvas height of 720 on a screen of 1440, 100 pixels become 50, inside a widget 120
        // wide.
        Vector2 way = Vector2.Abs(pos - new Vector2(middle.X, middle.Y)) * Canvas.Height / Device.ScreenSize.Y;
        return middle.Z > 0 && way.X < size.X / 2 && way.Y < size.Y / 2;
    }

    public void Touch()
    {
        if (m_pUnit.Live() is not { } unit) return;
        // Fishing places don't react; a unit without a gimmick row passes this test.
        if (MetaTable.Instance.Get<gimmick_data>(unit.p_UnitData.UnitMetaData.Unit_ex_meta_id)?.Type is GimmickType_e.Fishing or GimmickType_e.SeaFishing) return;
        AutoPlayManager.Instance.PlayAuto(new(unit));
    }

    protected override void OnDestroyed() => Remove();
}
