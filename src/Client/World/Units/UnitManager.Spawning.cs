using Ardo.Assets;
using Ardo.Combat;
using Ardo.Items;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;
using spawner_meta;

namespace Ardo.World;

// How units come and go, as the server tells.
public sealed partial class UnitManager
{
    const int PLAYS_SPAWN = 2, COMES_AT_ONCE = 4;

    /// <summary>Lets the player's own character appear, or leaves it where it is when only the connection broke.</summary>
    public void PCSpawn(CharacterInfo2 info, long nTeamId)
    {
        if (Net.NetworkManager.Instance is { p_ReConnect: not 0 } && PC is not null)
        {
            RemoveAllUnit(includePlayer: false);
            return;
        }
        fade_in_info record = new()
        {
            Pos_x = info.Pos_x, Pos_y = info.Pos_y, Pos_z = info.Pos_z, Pos_angle = info.Pos_angle, Move_speed = info.Move_speed,
            Name = info.Name, Guild_name = info.Guild_name, Buff_infos = info.Buff_infos, Team_id = nTeamId,
        };
        if (Spawn(UnitKind.Own, record, SyncVars.Decode(info.Sync_var_size, info.Sync_var_mask, info.Sync_var_values)) is not PCController pc)
        {
            // The zone would wait for its character for ever.
            Debug.LogError("The player's character is of no known kind");
            SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
            return;
        }
        PC = pc;
        UnitData data = pc.p_UnitData;
        data.Title = info.Title;
        data.EquipItemInfoList2 = EquipList(info);
        data.m_EquipCostume = UnitData.CostumeEquipInfo.GetCostumeEquipInfo(
            info.Equip_costume, data.CharacterMetaData?.Meta_id ?? 0, data.EquipItemInfoList2, info.Default_equip_items, bMyCharacter: true);
        data.CoupleInfo = info.Couple_info;
        ItemManager.Instance.Initialize(data.UnitMetaData.Unit_ex_meta_id, info.Items ?? [], info.Equipinfo2 ?? new(), info.Equip_costume, data[SyncVar.PC_AUTO_RECOVERY_ITEM]);
        SkillManager.Instance.Initialize();
        SkillManager.Instance.SetSkillData(info.Skillinfos ?? []);
        RuntimeObjectManager.Instance?.createUnit_Ingame(pc);
        CameraHandler.Instance?.EnterZone(pc);
        FirstState(pc);
        ShowStatusBar(pc);
        pc.playAni_OnLoadingComplete();
        pc.UpdateAutoPotion();
    }

    public void FadeIn(IEnumerable<fade_in_info>? units)
    {
        foreach (fade_in_info info in units ?? [])
        {
            Dictionary<SyncVar, int> variables = SyncVars.Decode(info.Sync_var_size, info.Sync_var_mask, info.Sync_var_values);
            UnitFadeInOut(new(eUNIT_STATE.Spawn, variables.GetValueOrDefault(SyncVar.UNIT_META_ID), variables.GetValueOrDefault(SyncVar.UNIT_INSTANT_ID), info, variables));
        }
    }

    public void FadeOut(IEnumerable<fade_out_info>? units)
    {
        foreach (fade_out_info info in units ?? [])
            UnitFadeInOut(new(info.Remove_type == RemoveType_e.Dead ? eUNIT_STATE.Dead : eUNIT_STATE.Remove, 0, info.Fade_out_instant_id));
    }

    /// <summary>Lets a unit come, go or fall, and tells the map.</summary>
    public void UnitFadeInOut(SpawnerInfo info)
    {
        switch (info.eUnitState)
        {
            case eUNIT_STATE.Spawn:
                if (info is { unitSpawn: { } record, variables: { } variables }) Appear(record, variables);
                SendMinimapUpdateUnit(info.nInstantID, InGameInfoMinimapUnit.eSTATE.Spawn, info.nUnitMetaID);
                break;
            case eUNIT_STATE.Remove:
                SendMinimapUpdateUnit(info.nInstantID, InGameInfoMinimapUnit.eSTATE.Remove, info.nUnitMetaID);
                RemoveUnit(info.nInstantID);
                break;
            case eUNIT_STATE.Dead:
                Fall(info.nInstantID);
                SendMinimapUpdateUnit(info.nInstantID, InGameInfoMinimapUnit.eSTATE.Dead, info.nUnitMetaID);
                break;
        }
    }

    /// <summary>Calls back as soon as a unit does something else than now, or is gone.</summary>
    public void ObserveUnitState(int nInstantId, UnitState.eSTATE eState, Action callback)
    {
        StartRoutine(coObserve());

        IEnumerator coObserve()
        {
            while (GetUnit(nInstantId)?.p_UnitState.CurrentState == eState) yield return null;
            callback();
        }
    }

    /// <summary>Tells the bar over a unit how it is.</summary>
    public static void UpdateStatusBar(UnitController unit, bool bRevival)
    {
        UnitData data = unit.p_UnitData;
        MessageSender.Instance.GameUpdateUnitStatusBar(data.InstantID, unit.p_UnitState.IsDead(), Math.Max(0, data.Health), data.HealthPercent, Math.Max(0, data.Shield), data.ShieldPercent, bRevival);
    }

    void Appear(fade_in_info info, IReadOnlyDictionary<SyncVar, int> variables)
    {
        if (Spawn(own: null, info, variables) is not { } unit) return;
        if (unit.p_UnitData[SyncVar.UNIT_SPAWN_ANI_TYPE] is PLAYS_SPAWN or COMES_AT_ONCE) RuntimeObjectManager.Instance?.createUnit_Ingame(unit);
        FirstState(unit);
        ShowStatusBar(unit);
        if (unit.p_UnitState.CurrentState != UnitState.eSTATE.Idle) return;
        Vector3 dest = new((float)info.Dest_x, (float)info.Dest_y, (float)info.Dest_z);
        if (Vector3.Distance(dest, unit.p_Transform.Position) > 0.5f) unit.p_UnitAgent.MoveTo(dest, unit.p_UnitData.p_MoveSpeed);
    }

    /// <summary>The unit lies where it fell; it stays known.</summary>
    void Fall(int nInstantId)
    {
        if (GetUnit(nInstantId) is not { } unit) return;
        unit.p_UnitData[SyncVar.UNIT_HP] = 0;
        LogicManager.OnDead(nInstantId);
        UpdateStatusBar(unit, bRevival: false);
    }

    static void FirstState(UnitController unit)
    {
        UnitState state = unit.p_UnitState;
        if (unit.p_UnitData[SyncVar.PC_SIT_ANI] != 0 && unit is OtherPCController) state.ChangeState(UnitState.eSTATE.Sit, new UnitState.SitParam(bSit: true, bBegin: false));
        else if (unit.p_UnitData[SyncVar.UNIT_SPAWN_ANI_TYPE] == PLAYS_SPAWN) state.ChangeState(UnitState.eSTATE.Spawn);
        else if (unit is OtherPCController && unit.p_UnitData.Health < 1) state.ChangeState(UnitState.eSTATE.Die);
    }

    static void ShowStatusBar(UnitController unit) =>
        MessageSender.Instance.GameEnableUnitStatusBar(unit.p_UnitData.InstantID, true, true, unit is MonsterController, false, true);

    static List<Equip_Item_Info2> EquipList(CharacterInfo2 info)
    {
        Dictionary<long, ItemInfo> items = (info.Items ?? []).DistinctBy(item => item.Item_db_id).ToDictionary(item => item.Item_db_id);
        return [.. (info.Equipinfo2?.Item_db_ids ?? []).Where(worn => items.ContainsKey(worn.Value)).Select(worn => new Equip_Item_Info2 { Index = worn.Key, Item_meta_id = items[worn.Value].Item_meta_id })];
    }
}
