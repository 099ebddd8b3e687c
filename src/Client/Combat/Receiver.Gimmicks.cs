/*
 * Handles the notices about casting on a gimmick. The start loops the gimmick's sound under the
 * caster's id and passes the cast on to LogicManager; since the sound loops, cancel or complete
 * has to stop it by the same id. Complete may also open a message box.
 */
using ardo_msg_event;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using gimmick_meta;

namespace Ardo.Net;

// Units that work on things of the world.
public sealed partial class Receiver
{
    void sn_casting_gimmick_start(sn_casting_gimmick_start notice)
    {
        // Without the unit or its table row, nothing is played or passed on.
        if (AllUnits?.GetUnit(notice.Gimmick_instant_id) is not { } target || GimmickOf(target) is not { } gimmick) return;
        UnitController? caster = AllUnits.GetUnit(notice.Caster_instant_id);
        if (caster is not null && gimmick.Sound_path is { Length: > 0 } sound) SoundManager.Instance?.PlayActivateActionSound(sound, notice.Caster_instant_id, bLoop: true);
        LogicManager.OnGather(target, caster, notice.Casting_time_ms);
    }

    void sn_casting_gimmick_cancel(sn_casting_gimmick_cancel notice) => SoundManager.ImediateStopActivateActionSound(notice.Caster_instant_id);

    void sn_casting_gimmick_complete(sn_casting_gimmick_complete notice)
    {
        // Stopped before the lookup, so the loop ends even if the gimmick has already gone.
        SoundManager.ImediateStopActivateActionSound(notice.Caster_instant_id);
        if (AllUnits?.GetUnit(notice.Gimmick_instant_id) is { } target && GimmickOf(target) is { Popup_type: GimmickPopupType_e.OkOnly } gimmick)
            MsgBoxUI.Open(new MsgBoxUI.MsgInfo(MsgBoxUI.eBTN_TYPE.OneButton, gimmick.Popup_string_title ?? "", gimmick.Popup_string_desc ?? "", null, null));
    }

    static gimmick_data? GimmickOf(UnitController unit) => MetaTable.Instance.Get<gimmick_data>(unit.p_UnitData.UnitMetaData.Unit_ex_meta_id);
}
