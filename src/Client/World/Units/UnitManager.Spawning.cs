using Ardo.Combat;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Wire;
using ardo_msg_area;
using gimmick_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.World;

// Creates and removes units as the server demands.
public sealed partial class UnitManager
{
    /// <summary>A unit that appears farther than this from its destination, in metres, walks there.</summary>
    const float ON_THE_WAY = 0.5f;

    public void FadeIn(IEnumerable<fade_in_info>? units)
    {
        foreach (fade_in_info info in units ?? [])
            if (Arrival(info) is { nInstantID: not 0, nUnitMetaID: not 0 } arrival) UnitFadeInOut(arrival);
            else Debug.LogWarning("A unit comes without its kind or its number");
    }

    public void FadeOut(IEnumerable<fade_out_info>? units)
    {
        foreach (fade_out_info info in units ?? [])
            UnitFadeInOut(new(info.Remove_type == RemoveType_e.Dead ? eUNIT_STATE.Dead : eUNIT_STATE.Remove, 0, info.Fade_out_instant_id));
    }

    /// <summary>Creates units, one per frame.</summary>
    public IEnumerator InitUnitSpawn(IEnumerable<fade_in_info> listUnit)
    {
        foreach (fade_in_info info in listUnit)
        {
            FadeIn([info]);
            yield return null;
        }
    }

    /// <summary>Creates, removes or kills a unit, and updates the minimap.</summary>
    public void UnitFadeInOut(SpawnerInfo info)
    {
        switch (info.eUnitState)
        {
            case eUNIT_STATE.Spawn:
                Appear(info);
                SendMinimapUpdateUnit(info.nInstantID, InGameInfoMinimapUnit.eSTATE.Spawn, info.nUnitMetaID);
                break;
            case eUNIT_STATE.Remove:
                SendMinimapUpdateUnit(info.nInstantID, InGameInfoMinimapUnit.eSTATE.Remove, info.nUnitMetaID);
                // The server removes an item when it has been picked up, so the item flies to the player first.
                if (PC is { } pc && GetUnit(info.nInstantID) is MapItemController item) item.PickUp(pc, () => RemoveUnit(info.nInstantID));
                else RemoveUnit(info.nInstantID);
                break;
            case eUNIT_STATE.Dead:
                KillUnit(info.nInstantID);
                SendMinimapUpdateUnit(info.nInstantID, InGameInfoMinimapUnit.eSTATE.Dead, info.nUnitMetaID);
                break;
        }
    }

    /// <summary>Sets the unit's state according to its variables: sitting, appearing, dead or idle.</summary>
    public static void SetUnitState(UnitController unit)
    {
        (UnitData data, UnitState state, bool player) = (unit.p_UnitData, unit.p_UnitState, unit is OtherPCController);
        bool enters = SpawnAniOf(unit) == SpawnAniType_e.SpawnAni || data.UnitMetaData is { UnitType: UnitType_e.Prop, Height: > 0 };
        if (player && data[SyncVar.PC_SIT_ANI] != 0) state.ChangeState(UnitState.eSTATE.Sit, new UnitState.SitParam(bSit: true, bBegin: false), bForce: true);
        else if (enters) state.ChangeState(UnitState.eSTATE.Spawn, bForce: true);
        else if (player && data.Health < 1) state.ChangeState(unit is PCController ? UnitState.eSTATE.Dead : UnitState.eSTATE.Die);
        else if (!state.IsChairSit())
        {
            if (unit is PCController && state.IsFishing()) FishingManager.Instance?.EndFishing();
            state.ChangeState(UnitState.eSTATE.Idle, bForce: true);
        }
    }

    /// <summary>Calls back as soon as the unit has left this state or is gone.</summary>
    public void ObserveUnitState(int nInstantId, UnitState.eSTATE eState, Action callback)
    {
        StartRoutine(coObserve());

        IEnumerator coObserve()
        {
            while (GetUnit(nInstantId)?.p_UnitState is { isAlive: true } state && state.CurrentState == eState) yield return null;
            callback();
        }
    }

    public static void UpdateStatusBar(UnitController unit, bool bRevival)
    {
        UnitData data = unit.p_UnitData;
        bool dead = unit.p_UnitState.IsDead();
        MessageSender.Instance.GameUpdateUnitStatusBar(
            data.InstantID, dead, Math.Max(0, data.Health), data.HealthPercent, dead ? 0 : Math.Max(0, data.Shield), dead ? 0 : data.ShieldPercent, bRevival);
    }

    static SpawnerInfo Arrival(fade_in_info info)
    {
        Dictionary<SyncVar, int> variables = BitMask.BitMaskOptimized(info.Sync_var_size, info.Sync_var_mask, info.Sync_var_values);
        return new(eUNIT_STATE.Spawn, variables.GetValueOrDefault(SyncVar.UNIT_META_ID), variables.GetValueOrDefault(SyncVar.UNIT_INSTANT_ID), info);
    }

    static SpawnAniType_e SpawnAniOf(UnitController unit) => (SpawnAniType_e)unit.p_UnitData[SyncVar.UNIT_SPAWN_ANI_TYPE];

    static void ShowStatusBar(UnitController unit) =>
        MessageSender.Instance.GameEnableUnitStatusBar(unit.p_UnitData.InstantID, true, true, unit is MonsterController, false, true);

    /// <summary>
    /// Whether the unit keeps the height that the server has sent instead of being put on the ground. Objects without a body may be in the air or in the water.
    /// </summary>
    static bool Floats(unit_data row) =>
        row.UnitType is UnitType_e.Gimmick or UnitType_e.Flag && MetaTable.Instance.Get<gimmick_data>(row.Unit_ex_meta_id) is { Transparent: true };

    void Appear(SpawnerInfo arrival)
    {
        // The player's own character is created only by its own message.
        if (IsPc(arrival.nInstantID) || arrival.unitSpawn is not { } info || Spawn(own: null, arrival) is not { } unit) return;
        // A living boss ends the wait for its respawn, but not in the player's own instance of the zone, which has its own boss.
        if (unit.p_UnitData.Health > 0 && !QuestManager.IsPhaseQuest) DataManager.Instance.Access<Data.World>().ForgetBossRespawn(arrival.nUnitMetaID);
        if (SpawnAniOf(unit) is SpawnAniType_e.SpawnAni or SpawnAniType_e.ImmediatelyCreate) UnitModelLoader.Instance.createUnit_Ingame(unit);
        SetUnitState(unit);
        ShowStatusBar(unit);
        if (unit is not NPCController || !unit.p_UnitState.IsIdle()) return;
        Vector3 dest = new((float)info.Dest_x, (float)info.Dest_y, (float)info.Dest_z);
        if (Vector3.Distance(dest, unit.p_Transform.Position) > ON_THE_WAY) unit.p_UnitAgent.MoveTo(dest, unit.p_UnitData.p_MoveSpeed);
    }

    /// <summary>Creates a unit at its position.</summary>
    UnitController? Spawn(UnitKind? own, SpawnerInfo arrival)
    {
        if (arrival is not { nInstantID: not 0, unitSpawn: { } info } || MetaTable.Instance.Get<unit_data>(arrival.nUnitMetaID) is not { } row)
        {
            Debug.LogWarningFormat("{0} unit id is null!!", arrival.nUnitMetaID);
            return null;
        }
        // If the unit exists already, the new data replace it.
        if (m_dicUnits.ContainsKey(arrival.nInstantID)) RemoveUnit(arrival.nInstantID);
        UnitKind kind = own ?? UnitKind.Of(row.UnitType);
        Vector3 place = new((float)info.Pos_x, (float)info.Pos_y, (float)info.Pos_z);
        if (!Floats(row)) NavMeshManager.getNearestPoint(place, ref place);
        Node node = new($"unit_{arrival.nInstantID}")
        {
            Layer = Layers.Index(kind.Layer), Position = place,
            Rotation = SpaceMath.Euler(0, (float)info.Pos_angle, 0),
        };
        UnitController unit = kind.AddController(node);
        UnitData.SetUnitMeta(unit, row);
        Register(unit, info);
        return unit;
    }

    /// <summary>Kills a unit. It stays known until the server removes it.</summary>
    void KillUnit(int nInstantId)
    {
        if (GetUnit(nInstantId) is not { } unit) return;
        unit.p_UnitData[SyncVar.UNIT_HP] = 0;
        LogicManager.OnDead(nInstantId);
        UpdateStatusBar(unit, bRevival: false);
    }
}
