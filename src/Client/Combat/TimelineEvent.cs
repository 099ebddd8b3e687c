using System.Collections.Frozen;
using Ardo.Options;
using Ardo.World;
using action_meta;

namespace Ardo.Combat;

/// <summary>Carries out what an action brings with it: its blows and its effects.</summary>
public static class TimelineEvent
{
    const int DEFAULT_DISTANCE = 30;

    static readonly FrozenDictionary<TimeLineEventType_e, Action<UnitController, timeline_event>> s_Run = new Dictionary<TimeLineEventType_e, Action<UnitController, timeline_event>>
    {
        [TimeLineEventType_e.EventCrash] = Hit,
        [TimeLineEventType_e.EventCrashForCube] = Hit,
        [TimeLineEventType_e.EventCrashForSector] = Hit,
        [TimeLineEventType_e.EventEffect] = EventEffect,
    }.ToFrozenDictionary();

    public static void Run(UnitController owner, timeline_event row) => s_Run.GetValueOrDefault(row.Event_type)?.Invoke(owner, row);

    /// <summary>Only the player's own blows look for those that they meet; the server tells of all others.</summary>
    static void Hit(UnitController owner, timeline_event row)
    {
        if (owner.p_UnitSkill is not { SkillMetaData: { } skill } running) return;
        int index = running.TimeLineIndex;
        // Hits that follow have the next numbers.
        running.TimeLineIndex += 1 + Math.Max(0, row.Post_attack?.Hit_count ?? 0);
        if (owner is PCController pc) pc.Strike(skill, row, index);
    }

    static void EventEffect(UnitController owner, timeline_event row)
    {
        OPTION_STATE option = CommonFunc.GetCurrentEffectState();
        bool own = owner is PCController;
        if (!row.Effect_allways_play && (option == OPTION_STATE.eAllOff || (option == OPTION_STATE.eMyOn && !own))) return;
        int reach = owner.p_UnitData.UnitMetaData.EffectDistance is > 0 and var distance ? distance : DEFAULT_DISTANCE;
        if (!own && UnitManager.Instance?.PC is { } pc && Vector3.Distance(pc.p_Transform.Position, owner.p_Transform.Position) > reach) return;
        Node root = owner.p_Transform;
        if (row is { Effect_attach: true, Effect_boneName: { Length: > 0 } bone }) root = CommonFunc.FindChildByName(bone, root) ?? root;
        EffectManager.Instance.PlayEffect(
            new(
                row.Effect_path ?? "", EffectPlayTypes.Oneshot, root, new((float)row.Offset_x, (float)row.Offset_y, (float)row.Offset_z),
                new((float)row.Effect_rotation_x, (float)row.Effect_rotation_y, (float)row.Effect_rotation_z),
                new((float)row.Effect_sacle_x, (float)row.Effect_sacle_y, (float)row.Effect_sacle_z), owner.p_Transform.InstanceId, row.Effect_attach, bUIEffect: false),
            busePatch: true, row.Effect_allways_play);
    }
}
