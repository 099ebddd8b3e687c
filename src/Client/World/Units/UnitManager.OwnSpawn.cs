using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;
using unit_meta;

namespace Ardo.World;

// Creates the player's own character in a zone.
public sealed partial class UnitManager
{
    /// <summary>Creates the player's own character. After a reconnect, the existing character and the camera stay where they are.</summary>
    public void PCSpawn(CharacterInfo2 info, long nTeamId)
    {
        fade_in_info record = new()
        {
            Pos_x = info.Pos_x, Pos_y = info.Pos_y, Pos_z = info.Pos_z, Pos_angle = info.Pos_angle, Move_speed = info.Move_speed,
            Name = info.Name, Guild_name = info.Guild_name, Buff_infos = info.Buff_infos, Team_id = nTeamId,
            Sync_var_size = info.Sync_var_size, Sync_var_mask = info.Sync_var_mask, Sync_var_values = info.Sync_var_values,
        };
        bool kept = NetworkManager.Instance is { p_ReConnect: not 0 } && PC is not null;
        if ((kept ? Renew(PC!, record) : Spawn(UnitKind.Own, Arrival(record))) is not PCController pc)
        {
            // Without a character the zone would never finish loading.
            Debug.LogError("The player's character is of no known kind");
            SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
            return;
        }
        PC = pc;
        Equip(pc.p_UnitData, info);
        SkillManager.Instance.Initialize();
        SkillManager.Instance.SetSkillData(info.Skillinfos ?? []);
        UnitModelLoader.Instance.createUnit_Ingame(pc);
        // UnitModelLoader makes this call once the model is loaded. The windows need the character's data even if the model is missing.
        if (pc.ingame is null) pc.playAni_OnLoadingComplete();
        if (!kept) CameraHandler.Instance?.EnterZone(pc);
        else BuffManager.Instance?.Renew(pc);
        if (kept && pc.p_UnitData.Health > 0) UIManager.Instance?.Close(eUI_TYPE.MsgBoxRevival);
        SetUnitState(pc);
        ShowStatusBar(pc);
        pc.UpdateAutoPotion();
    }

    /// <summary>For tests without a server: creates a character at the start of the zone.</summary>
    public void TestPCSpawn(int nModelMetaID)
    {
        if (MetaTable.Instance.Get<unit_data>(nModelMetaID) is not { } row)
        {
            Debug.LogWarningFormat("{0} unit id is null!!", nModelMetaID);
            return;
        }
        UnitData data = new(row)
        {
            [SyncVar.UNIT_INSTANT_ID] = 1, [SyncVar.UNIT_LEVEL] = 1, [SyncVar.UNIT_HP] = 1, [SyncVar.UNIT_MAXHP] = 1, [SyncVar.PC_SKILL_CURRENT_DECK] = 1,
        };
        BitMask.BitMaskUnoptimized(data.Values, out short size, out byte[] mask, out byte[] values);
        UnitPosition start = DataManager.Instance.Access<Data.World>().ZoneMetaData?.StartPosition ?? new();
        PCSpawn(
            new()
            {
                Pos_x = start.X, Pos_y = start.Y, Pos_z = start.Z, Pos_angle = start._angle, Move_speed = data.p_MoveSpeed, Name = data.Name,
                Sync_var_size = size, Sync_var_mask = mask, Sync_var_values = values,
            },
            nTeamId: 0);
        // The test changes the model's equipment, so the model must not be reused.
        PC?.m_Pool = false;
    }

    static void Equip(UnitData data, CharacterInfo2 info)
    {
        (data.Title, data.CoupleInfo, data.DefaultEquipItems) = (info.Title, info.Couple_info, info.Default_equip_items ?? []);
        (data.ProfileArea, data.ProfileIntroduce) = (info.Profile_area ?? "", info.Profile_introduce ?? "");
        info.Potential_infos?.ForEach(data.SetPotentialInfo);
        data.EquipSet(EquipList(info));
        data.SetCostumeEquipInfo(info.Equip_costume);
        ItemManager.Instance.Initialize(
            data.UnitMetaData.Unit_ex_meta_id, info.Items ?? [], info.Equipinfo2 ?? new(), info.Equip_costume, data[SyncVar.PC_AUTO_RECOVERY_ITEM]);
    }

    static List<Equip_Item_Info2> EquipList(CharacterInfo2 info)
    {
        Dictionary<long, ItemInfo> items = (info.Items ?? []).DistinctBy(item => item.Item_db_id).ToDictionary(item => item.Item_db_id);
        return
        [
            .. (info.Equipinfo2?.Item_db_ids ?? []).Where(worn => items.ContainsKey(worn.Value))
                .Select(worn => new Equip_Item_Info2 { Index = worn.Key, Item_meta_id = items[worn.Value].Item_meta_id }),
        ];
    }

    /// <summary>Updates the existing character with the current data of the server. His instance id may have changed.</summary>
    PCController Renew(PCController pc, fade_in_info record)
    {
        RemoveAllUnit(includePlayer: false);
        Unregister(pc);
        pc.p_UnitAgent.MoveStop();
        Register(pc, record);
        pc.p_UnitData.UpdateFightingSpiritStatus((skill_meta.FightingSpiritStatusType_e)pc.p_UnitData[SyncVar.PC_FIGHTING_SPIRIT_STATUS]);
        return pc;
    }
}
