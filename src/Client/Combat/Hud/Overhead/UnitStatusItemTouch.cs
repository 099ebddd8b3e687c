/*
 * Turns a click above a unit into a popup for another player, the fishing key for fishing spots,
 * or an auto-play approach for anything else. SetController sets the target; without a live one,
 * Covers is false and Touch does nothing.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.World;
using gimmick_meta;

namespace Ardo.Combat;

/// <summary>A clickable area above a unit. A click sends the character to the unit, or offers to revive a dead player.</summary>
public sealed class UnitStatusItemTouch : WorldButton
{
    UnitController? m_pUnit;

    public void SetController(UnitController? unit) => m_pUnit = unit;

    public void Remove() => m_pUnit = null;

    public override bool Covers(Camera camera, Vector2 pos) => m_pUnit.Live() is not null && base.Covers(camera, pos);

    public override void Touch()
    {
        if (m_pUnit.Live() is not { } unit) return;
        if (unit is OtherPCController)
        {
            PlayerTap.SetNextPopup(unit.p_UnitData.InstantID);
            return;
        }
        // Reached only for units other than players, whose extension id is tried as a gimmick key.
        gimmick_data? gimmick = MetaTable.Instance.Get<gimmick_data>(unit.p_UnitData.UnitMetaData.Unit_ex_meta_id);
        if (gimmick?.Type is GimmickType_e.Fishing or GimmickType_e.SeaFishing) InGameInfoUI.Current?.m_bottomInfo.m_FishingInfo.OnKey();
        else AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(unit), bForceStart: false);
    }

    protected override void OnDestroyed() => Remove();
}
