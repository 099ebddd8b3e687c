using Ardo.Combat;
using Ardo.Net;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_inventory;
using unit_meta;

namespace Ardo.World;

/// <summary>Handles the server's messages about the units around the player.</summary>
sealed class UnitsReceiver : FeatureReceiver
{
    static UnitManager? AllUnits => UnitManager.Instance;

    void sn_zone_fade(sn_zone_fade notice)
    {
        AllUnits?.FadeIn(notice.Fade_in_units);
        AllUnits?.FadeOut(notice.Fade_out_infos);
    }

    void sn_zone_fade_in(sn_zone_fade_in notice) => AllUnits?.FadeIn(notice.Fade_in_units);

    void sn_zone_fade_out(sn_zone_fade_out notice) => AllUnits?.FadeOut(notice.Fade_out_infos);

    void sn_zone_move_unit(sn_zone_move_unit notice)
    {
        if (ExpectedUnit(notice.UnitId, "Unit is null {0}") is not ({ } unit and not PCController)) return;
        unit.p_UnitData.p_MoveSpeed = (float)notice.Speed;
        unit.p_UnitAgent.MoveTo(new((float)notice.Dest_x, (float)notice.Dest_y, (float)notice.Dest_z), (float)notice.Speed);
    }

    /// <summary>Moves the unit to its final position at double speed.</summary>
    void sn_zone_stop_unit(sn_zone_stop_unit notice)
    {
        if (OtherUnit(notice.UnitId) is not { } unit) return;
        Vector3 place = new((float)notice.StopPosition_x, (float)notice.StopPosition_y, (float)notice.StopPosition_z);
        // A player's character that is slightly too far walks back without turning round.
        bool isPlayer = unit is OtherPCController;
        if (isPlayer) unit.LookAt((float)notice.StopAngle_y);
        unit.p_UnitState.IntegrationMove(place, unit.p_UnitData.p_MoveSpeed * 2, AniType_e.Run, keepDirection: isPlayer);
    }

    void sn_zone_push_back(sn_zone_push_back notice)
    {
        if (OtherUnit(notice.UnitId) is not { } unit) return;
        unit.LookAt((float)notice.UnitAngle_y);
        unit.p_UnitAgent.MoveWarp(new((float)notice.DestPosition_x, (float)notice.DestPosition_y, (float)notice.DestPosition_z),
            checkNearestPoint: true, checkRayCast: false);
    }

    void sn_zone_mod_speed(sn_zone_mod_speed notice) =>
        ExpectedUnit(notice.Instant_id, "{0} network id is null!!, sn_zone_mod_speed failed!!")?.p_UnitData.p_MoveSpeed = (float)notice.Max_speed;

    void sn_zone_mod_hp(sn_zone_mod_hp notice)
    {
        if (ExpectedUnit(notice.Instant_id, "{0} network id is null!!, sn_zone_mod_hp failed!!") is { } unit)
            LogicManager.OnDamage(unit, unit, unit.p_Transform.Position, -notice.Added_value, notice.Hp, UnitDamageFontItem.eHitResult.Normal);
    }

    void sn_zone_update_unit(sn_zone_update_unit notice)
    {
        if (ExpectedUnit(notice.Unit_instant_id, "[sn_zone_update_unit]{0} is null!!") is not { } unit) return;
        UnitData data = unit.p_UnitData;
        data.ExcuteChangeStats(BitMask.BitMaskOptimized(notice.Sync_var_size, notice.Sync_var_mask, notice.Sync_var_values));
        if (notice.__isset.alliance_name) data.AllianceName = notice.Alliance_name ?? "";
        if (notice.__isset.guild_name)
        {
            data.GuildName = notice.Guild_name ?? "";
            MessageSender.Instance.GameUpdateUnitStatusGuild(data.InstantID);
        }
        if (notice.__isset.title)
        {
            data.Title = notice.Title;
            MessageSender.Instance.GameUpdateUnitStatusTitle(data.InstantID);
        }
        if (notice.__isset.profile_area) data.ProfileArea = notice.Profile_area ?? "";
        if (notice.__isset.profile_introduce) data.ProfileIntroduce = notice.Profile_introduce ?? "";
        if (notice.__isset.team_id) ChangeTeam(unit, notice.Team_id);
    }

    static void ChangeTeam(UnitController unit, long teamId)
    {
        unit.p_UnitData.TeamId = new(teamId);
        MessageSender.Instance.GameUpdateUnitNameColor();
        MessageSender.Instance.GameUpdateUnitGuildColor();
        if (unit is PCController) MessageSender.Instance.GameFieldPKState();
        (unit as FlagController)?.OnChangeTeam();
    }

    void sn_update_ani(sn_update_ani notice)
    {
        // Only a unit that sits can get up. Any other one may already show how it was hit.
        if (AllUnits?.GetUnit(notice.Unit_instant_id)?.p_UnitState is { } state && (notice.Sit || state.IsSit()))
            state.ChangeState(UnitState.eSTATE.Sit, new UnitState.SitParam(notice.Sit, bBegin: true), bForce: state.IsSit());
    }

    void sn_costume_chair_sit(sn_costume_chair_sit notice)
    {
        if (AllUnits?.GetUnit(notice.UnitInstanceId) is not OtherPCController unit) return;
        unit.p_UnitData[SyncVar.PC_COSTUME_CHAIR_META_ID] = notice.Costume_chair_meta_id;
        unit.p_UnitState.ChangeChair(notice.Costume_chair_meta_id);
    }

    void sn_items_equip(sn_items_equip notice)
    {
        if (AllUnits?.GetUnit(notice.Unit_instant_id) is OtherPCController unit)
            Dress(unit, notice.Equip_weapon, notice.Equip_helmet, notice.Equip_armour, notice.Equip_shoes, notice.Equip_wing);
    }

    /// <summary>Shows a character's swapped weapon. For the player's own character the client has already swapped it.</summary>
    void sn_item_swapmainweapon(sn_item_swapmainweapon notice)
    {
        if (AllUnits?.GetUnit(notice.Logicunit_instant_id) is not OtherPCController unit) return;
        if (unit is not PCController) LogicManager.OnWeaponSwap(unit);
        Dress(unit, notice.Equip_weapon, notice.Equip_helmet, notice.Equip_armour, notice.Equip_shoes, notice.Equip_wing);
    }

    /// <summary>Shows a character's outfit. The outfit of the player's own character isn't stored, since it follows from the equipped items.</summary>
    static void Dress(OtherPCController unit, int weapon, int helmet, int armour, int shoes, int wing)
    {
        UnitData.CostumeEquipInfo outfit = new()
        {
            m_equip_weapon = weapon, m_equip_helmet = helmet, m_equip_armour = armour, m_equip_shoes = shoes,
            m_equip_wing = wing,
        };
        if (unit is not PCController) unit.p_UnitData.m_EquipCostume = outfit;
        UnitManager.UpdateParts(unit, outfit);
    }

    /// <summary>Returns the unit, or null for the player's own character, which only the player's input moves.</summary>
    internal static UnitController? OtherUnit(int id) => AllUnits?.IsPc(id) == false ? AllUnits.GetUnit(id) : null;

    /// <summary>Returns the unit. If the client doesn't know it, logs the complaint, reports it together with the zone's name, and returns null.</summary>
    internal static UnitController? ExpectedUnit(int id, string complaint)
    {
        if (AllUnits?.GetUnit(id) is { } unit) return unit;
        Debug.LogWarningFormat(complaint, id);
        NativeManager.FabricException(Model<Data.World>().ZoneMetaData?.Name ?? "", string.Format(complaint, id), "");
        return null;
    }
}
