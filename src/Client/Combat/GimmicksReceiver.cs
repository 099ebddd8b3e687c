/*
 * Follows a gimmick cast from its start to its cancellation or completion. The start plays a
 * looping sound, begins the gathering and shows the cast; both endings go through EndCasting,
 * which undoes this. ShowCasting serves both directions: a target shows the cast, null clears it.
 * Completion then adds the gimmick's own results, such as a message box.
 */
using ardo_msg_event;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using gimmick_meta;

namespace Ardo.Combat;

/// <summary>Handles the server's messages about units that use gimmicks.</summary>
sealed class GimmicksReceiver : FeatureReceiver
{
    static UnitManager? AllUnits => UnitManager.Instance;

    void sn_casting_gimmick_start(sn_casting_gimmick_start notice)
    {
        if (AllUnits?.GetUnit(notice.Gimmick_instant_id) is not GimmickController { p_GimmickMetaData: { } gimmick } target) return;
        // The caster may be unknown here: the sound is then skipped, but OnGather and ShowCasting
        // still run.
        UnitController? caster = AllUnits.GetUnit(notice.Caster_instant_id);
        if (caster is not null && gimmick.Sound_path is { Length: > 0 } sound)
            SoundManager.Instance?.PlayActivateActionSound(sound, caster, bLoop: true);
        LogicManager.OnGather(target, caster, notice.Casting_time_ms);
        ShowCasting(notice.Caster_instant_id, target);
        // Another player is already summoning the boss, so the window for summoning it is closed.
        if (caster is not PCController && gimmick.Popup_type == GimmickPopupType_e.SummonBoss) UIManager.Instance?.Close(eUI_TYPE.BossSummon);
    }

    void sn_casting_gimmick_cancel(sn_casting_gimmick_cancel notice) => EndCasting(notice.Caster_instant_id);

    void sn_casting_gimmick_complete(sn_casting_gimmick_complete notice)
    {
        // Comes before the gimmick is looked up, so that sound and display end even if the gimmick
        // is gone.
        EndCasting(notice.Caster_instant_id);
        if (AllUnits?.GetUnit(notice.Gimmick_instant_id) is not GimmickController { p_GimmickMetaData: { } gimmick } thing) return;
        bool own = AllUnits.IsPc(notice.Caster_instant_id);
        if (own) thing.Touch();
        if (gimmick.Popup_type == GimmickPopupType_e.OkOnly) MsgBoxUI.Show(gimmick.Popup_string_title ?? "", gimmick.Popup_string_desc ?? "");
        else if (!own && gimmick.Popup_type == GimmickPopupType_e.SummonBoss) UIManager.Instance?.Close(eUI_TYPE.BossSummon);
    }

    static void ShowCasting(int caster, GimmickController? target)
    {
        // The player's own cast goes to the Farm model, others' casts are sent as a message;
        // without a UnitManager the message is used, too.
        if (AllUnits?.IsPc(caster) == true) Model<Farm>().SetGatherType(target?.p_UnitData.UnitMetaData);
        else MessageSender.Instance.GameUpdateNpcGimmickActive(caster, target is not null);
    }

    static void EndCasting(int caster)
    {
        SoundManager.ImediateStopActivateActionSound(AllUnits?.GetUnit(caster));
        ShowCasting(caster, null);
        // Only a unit that is still gathering returns to idle; one that has since changed to
        // another state, such as a skill, keeps it.
        if (AllUnits?.GetUnit(caster)?.p_UnitState is { } state && state.IsGather()) state.ChangeState(UnitState.eSTATE.Idle);
    }
}
