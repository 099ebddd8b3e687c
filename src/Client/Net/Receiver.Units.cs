/*
 * Applies the server's notices about units to the UnitManager, the units themselves and the
 * displays that show them. A handler looks its unit up by instant id and drops the notice when the
 * unit isn't there. Movement goes through OtherUnit, which leaves out the player's own character,
 * while health, stats, death and revival count for the player too. Shown effects are passed to
 * LogicManager, and MessageSender tells the windows. The zone handlers finish a reconnection and
 * prepare the move to the next zone.
 */
using Ardo.Combat;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_inventory;

namespace Ardo.Net;

// What happens to the units around the player, and the ways between zones.
public sealed partial class Receiver
{
    /// <summary>Who goes back to the sanctuary lies there for this long.</summary>
    const float POINT_REVIVAL_DELAY = 1;

    /// <summary>
    /// Null while there is no manager, hence the conditional calls in the handlers.
    /// </summary>
    static UnitManager? AllUnits => UnitManager.Instance;

    void sa_zone_character_info2(sa_zone_character_info2 answer)
    {
        if (answer.CharacterInfo is not { } info) return;
        // The window is opened before the character spawns, so it is there when the spawn has
        // something to show.
        UIManager.Instance?.Register(eUI_TYPE.InGameInfo, bImmediatelyOpen: true);
        AllUnits?.PCSpawn(info, answer.Team_id);
        // An ordinary zone entry ends here. Only a reconnection at step 1 is completed, and it
        // reports the loading as finished itself.
        if (NetworkManager.Instance is not { p_ReConnect: 1 } network) return;
        network.OnReconnectComplete();
        network.cq_zone_loading_complete();
    }

    void sn_zone_fade(sn_zone_fade notice)
    {
        AllUnits?.FadeIn(notice.Fade_in_units);
        AllUnits?.FadeOut(notice.Fade_out_infos);
    }

    void sn_zone_fade_in(sn_zone_fade_in notice) => AllUnits?.FadeIn(notice.Fade_in_units);

    void sn_zone_fade_out(sn_zone_fade_out notice) => AllUnits?.FadeOut(notice.Fade_out_infos);

    void sn_zone_move_unit(sn_zone_move_unit notice)
    {
        if (OtherUnit(notice.UnitId) is not { } unit) return;
        // Kept besides being passed to MoveTo, because sn_zone_stop_unit works out its pace from
        // it.
        unit.p_UnitData.p_MoveSpeed = (float)notice.Speed;
        unit.p_UnitAgent.MoveTo(new((float)notice.Dest_x, (float)notice.Dest_y, (float)notice.Dest_z), (float)notice.Speed);
    }

    /// <summary>Whoever is still on the way hurries there.</summary>
    void sn_zone_stop_unit(sn_zone_stop_unit notice)
    {
        if (OtherUnit(notice.UnitId) is not { } unit) return;
        // Doubles the stored speed for this stretch without changing it: a unit at 5 covers the
        // rest of its way at 10.
        unit.p_UnitAgent.MoveStraight(new((float)notice.StopPosition_x, (float)notice.StopPosition_y, (float)notice.StopPosition_z), unit.p_UnitData.p_MoveSpeed * 2);
    }

    void sn_zone_push_back(sn_zone_push_back notice)
    {
        if (OtherUnit(notice.UnitId) is not { } unit) return;
        unit.LookAt((float)notice.UnitAngle_y);
        // A jump rather than a walk, so the unit is turned first and then set down at the nearest
        // point that can be found.
        unit.p_UnitAgent.MoveWarp(new((float)notice.DestPosition_x, (float)notice.DestPosition_y, (float)notice.DestPosition_z), checkNearestPoint: true, checkRayCast: false);
    }

    /// <summary>
    /// Unlike the movement notices this counts for the player as well. For an unknown unit the
    /// assignment is skipped.
    /// </summary>
    void sn_zone_mod_speed(sn_zone_mod_speed notice) => AllUnits?.GetUnit(notice.Instant_id)?.p_UnitData.p_MoveSpeed = (float)notice.Max_speed;

    void sn_zone_mod_hp(sn_zone_mod_hp notice)
    {
        // A change of health is shown as damage with its sign turned: 50 added becomes -50 damage,
        // 30 lost becomes 30. The unit stands for both attacker and defender.
        if (AllUnits?.GetUnit(notice.Instant_id) is { } unit)
            LogicManager.OnDamage(unit, unit, unit.p_Transform.Position, -notice.Added_value, notice.Hp, UnitDamageFontItem.eHitResult.Normal);
    }

    void sn_zone_update_unit(sn_zone_update_unit notice)
    {
        if (AllUnits?.GetUnit(notice.Unit_instant_id) is not { } unit)
        {
            Debug.LogWarning($"[sn_zone_update_unit]{notice.Unit_instant_id} is null!!");
            return;
        }
        UnitData data = unit.p_UnitData;
        // The mask tells which stats the packed values belong to, so the three parts must come
        // from the same notice.
        UnitData.ExcuteChangeStats(unit, SyncVars.Decode(notice.Sync_var_size, notice.Sync_var_mask, notice.Sync_var_values));
        // The flag separates a name that wasn't sent from one that was sent empty. Without it the
        // old name stays; with it a null becomes an empty name.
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
        // What follows belongs to a change of team alone. Code for another field must stand above
        // this line, or it is skipped whenever no team was sent.
        if (!notice.__isset.team_id) return;
        data.TeamId = new(notice.Team_id);
        MessageSender.Instance.GameUpdateUnitNameColor();
        MessageSender.Instance.GameUpdateUnitGuildColor();
        // The PK display concerns the player's own team, so other units don't touch it.
        if (unit == AllUnits.PC) MessageSender.Instance.GameFieldPKState();
    }

    void sn_zone_unit_dead(sn_zone_unit_dead notice)
    {
        // The menu buttons stay off until sn_zone_revival turns them on again for the player.
        if (AllUnits?.IsPc(notice.Unit_instant_id) == true) MessageSender.Instance.MenuInfoEnableAllButton(false);
        AllUnits?.UnitFadeInOut(new(UnitManager.eUNIT_STATE.Dead, 0, notice.Unit_instant_id));
    }

    /// <summary>
    /// Only closes the box; the character gets up with sn_zone_revival.
    /// </summary>
    void sa_zone_revival(sa_zone_revival answer) => UIManager.Instance?.Close(eUI_TYPE.MsgBoxRevival);

    void sn_zone_revival(sn_zone_revival notice)
    {
        if (AllUnits?.GetUnit(notice.Dest_instant_id) is not { } unit) return;
        bool own = unit == AllUnits.PC;
        if (own) MessageSender.Instance.MenuInfoEnableAllButton(true);
        // A maximum below 1 gives a share of 0 instead of a division by zero. The cast keeps the
        // fraction: 300 of 1200 is 0.25, where whole numbers would give 0.
        MessageSender.Instance.GameUpdateUnitStatusBar(notice.Dest_instant_id, bDead: false, notice.Hp, notice.MaxHp < 1 ? 0 : (float)notice.Hp / notice.MaxHp, 0, 0, bRevival: true);
        // Only the player's own revival at the sanctuary is delayed; other units and other kinds
        // of revival get 0.
        LogicManager.OnRevival(unit, own && notice.Type == ReviveType_e.Point ? POINT_REVIVAL_DELAY : 0);
    }

    void sn_update_ani(sn_update_ani notice)
    {
        // Sitting down and getting up both use the Sit state and differ in notice.Sit. A unit that
        // sits is in that state already, so the change has to be forced.
        if (AllUnits?.GetUnit(notice.Unit_instant_id)?.p_UnitState is { } state)
            state.ChangeState(UnitState.eSTATE.Sit, new UnitState.SitParam(notice.Sit, bBegin: true), bForce: state.IsSit());
    }

    void sa_zone_other_revival(sa_zone_other_revival notice) => MessageSender.Instance.GameShowRevival(isOtherPcRevival: true, notice.Other_instant_id);

    void sn_guild_respawn(ardo_msg_guild.sn_guild_respawn notice)
    {
        if (AllUnits?.GetUnit(notice.Dest_instant_id) is not { } unit) return;
        Vector3 place = new((float)notice.Respawn_position_x, (float)notice.Respawn_position_y, (float)notice.Respawn_position_z);
        LogicManager.OnRespawn(unit, notice.Hp, notice.MaxHp, place, (float)notice.Respawn_position_angle);
    }

    void sn_items_equip(sn_items_equip notice)
    {
        // Concerns other players' characters only; the player's own and all other units are passed
        // over.
        if (AllUnits?.GetUnit(notice.Unit_instant_id) is not OtherPCController unit) return;
        UnitData.CostumeEquipInfo worn = unit.p_UnitData.m_EquipCostume;
        (worn.m_equip_weapon, worn.m_equip_helmet, worn.m_equip_armour, worn.m_equip_shoes, worn.m_equip_wing) =
            (notice.Equip_weapon, notice.Equip_helmet, notice.Equip_armour, notice.Equip_shoes, notice.Equip_wing);
        // Comes after the five pieces are set, since it is given only the unit and reads from it
        // what to show.
        UnitManager.UpdateParts(unit);
    }

    /// <summary>Puts a unit elsewhere in the zone; the player's view goes along.</summary>
    void sn_event_warp(sn_event_warp notice)
    {
        // Both an area and a known unit are needed; if either is missing, nothing moves and a
        // warning is logged.
        if (notice.WarpArea is not { } area || AllUnits?.GetUnit(notice.UnitInstanceId) is not { } unit)
        {
            Debug.LogWarning("sn_event_warp receivePacket.UnitInstanceId not find");
            return;
        }
        LogicManager.Instance?.OnWarp(unit, new((float)area.X, (float)area.Y, (float)area.Z), (float)area.Angle);
    }

    /// <summary>The reason, if there is one, is told when the next zone stands.</summary>
    void sn_event_zone_change(sn_event_zone_change notice)
    {
        // An id of 0 means no reason and leaves a message that is already waiting untouched.
        if (notice.Msg_meta_id != 0) UIManager.Instance?.m_nErrMsgID = notice.Msg_meta_id;
        Data.World world = Model<Data.World>();
        world.MoveNextZone(world.IsWaitZoneChange, notice);
    }

    /// <summary>The player's own character moves by the player's will alone.</summary>
    static UnitController? OtherUnit(int id) => AllUnits?.IsPc(id) == false ? AllUnits.GetUnit(id) : null;
}
