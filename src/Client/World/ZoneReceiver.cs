using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Runs;
using Ardo.Ui;
using activate_meta;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_event;

namespace Ardo.World;

/// <summary>Handles the server's messages about entering and leaving a zone, and about teleports within it.</summary>
sealed class ZoneReceiver : FeatureReceiver
{
    static UnitManager? AllUnits => UnitManager.Instance;

    void sa_zone_character_info2(sa_zone_character_info2 answer)
    {
        if (answer.CharacterInfo is not { } info || AllUnits is not { } units) return;
        // After a reconnect at the end of a dungeon or match the result screen is still open, so the HUD must not cover it.
        if (!Model<Data.World>().IsMiniGame && RunProcessor.Current?.HidesGame != true)
            UIManager.Instance?.Register(eUI_TYPE.InGameInfo, bImmediatelyOpen: true);
        units.PCSpawn(info, answer.Team_id);
        if (units.PC is null) return;
        ContentsOpenManager.Instance.OpenContentsFromPlayer(units.PC.p_UnitData.Level);
        MessageSender.Instance.GameUpdateInGameInfo();
        if (NetworkManager.Instance is { p_ReConnect: 1 } network)
        {
            network.OnReconnectComplete();
            network.cq_zone_loading_complete();
        }
        if (info.Last_quest_meta_id != 0) Ardo.Quests.QuestManager.Instance.SetLastWaypoint(info.Last_quest_meta_id);
        Model<Quest>().SetPremiumRewardData(info.Maribel_quality_open, null);
    }

    void sa_zone_leave(sa_zone_leave answer)
    {
        // Outside the colosseum the server then moves the player to another zone, so the client waits for that message.
        if (!Model<Data.World>().IsColosseum) NetworkManager.Instance?.WaitFor(Id_e.sn_event_zone_change);
        Model<Party>().Search = null;
    }

    void sa_zone_guild_position_info(sa_zone_guild_position_info answer) => MessageSender.Instance.GuildPositionInfo(answer.Guild_pos_infos ?? []);

    /// <summary>Moves a unit to another position in the zone. For the player's own character the camera follows.</summary>
    void sn_event_warp(sn_event_warp notice)
    {
        if (notice.WarpArea is not { } area || AllUnits?.GetUnit(notice.UnitInstanceId) is not { } unit)
        {
            Debug.LogWarning("sn_event_warp receivePacket.UnitInstanceId not find");
            return;
        }
        if (unit == AllUnits.PC)
        {
            AutoPlayManager.Instance.Arrive();
            AutoPlayManager.Instance.StopAuto(bSave: true);
        }
        LogicManager.OnWarp(unit, new((float)area.X, (float)area.Y, (float)area.Z), (float)area.Angle);
    }

    void sn_activate_move(sn_activate_move notice)
    {
        if (notice.Type is ActiveType_e.AutoMove or ActiveType_e.AutoBattleMove) AutoPlayManager.Instance.SetActivateInfo(notice);
    }

    /// <summary>Changes to another zone. The reason, if there is one, is shown after loading.</summary>
    void sn_event_zone_change(sn_event_zone_change notice)
    {
        if (notice.Msg_meta_id != 0) UIManager.Instance?.m_nErrMsgID = notice.Msg_meta_id;
        Data.World world = Model<Data.World>();
        world.MoveNextZone(world.IsWaitZoneChange, notice);
    }
}
