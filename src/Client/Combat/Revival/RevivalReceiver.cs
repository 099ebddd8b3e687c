using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_area;
using minigame_meta;

namespace Ardo.Combat;

/// <summary>Handles the server's messages about death and revival.</summary>
sealed class RevivalReceiver : FeatureReceiver
{
    static UnitManager? AllUnits => UnitManager.Instance;

    /// <summary>Seconds that the player's character stays on the ground when it is revived at a revival point.</summary>
    const float POINT_REVIVAL_DELAY = 1;

    static bool IsHideAndSeek => Model<Data.World>() is { IsMiniGame: true, ZoneMetaData: { } zone }
        && MetaTable.Instance.Get<minigame_data>(zone.Zone_ex_meta_id)?.Type == minigame_type.hide_seek;

    void sn_zone_unit_dead(sn_zone_unit_dead notice)
    {
        if (AllUnits?.IsPc(notice.Unit_instant_id) == true)
        {
            BossHpTrigger.HasKilledPlayer = BossHpTrigger.IsFighting;
            // In hide-and-seek, death only means that the player was found, so he respawns at once.
            if (IsHideAndSeek)
            {
                UIMessageHandler.ReqRespawn();
                return;
            }
            int quest = Model<Quest>().GetTryQuestListByType(QuestType_e.Main, out List<Quest.QuestElement> quests) ? quests[0].MetaId : 0;
            NativeManager.Instance.EventLog(NativeFirebase.Key.user_die, new(NativeFirebase.Key.quest_id, quest),
                new(NativeFirebase.Key.zone_id, Model<Data.World>().ZoneMetaID));
            MessageSender.Instance.MenuInfoEnableAllButton(false);
        }
        // A phase quest runs in the player's own instance of the zone. A boss that dies there doesn't affect the respawn time of the shared boss.
        else if (!QuestManager.IsPhaseQuest && AllUnits?.GetUnit(notice.Unit_instant_id)?.p_UnitData.UnitMetaData is { } unit)
            Model<Data.World>().SetBossRespawn(unit);
        AllUnits?.UnitFadeInOut(new(UnitManager.eUNIT_STATE.Dead, 0, notice.Unit_instant_id));
    }

    void sa_zone_revival(sa_zone_revival answer) => UIManager.Instance?.Close(eUI_TYPE.MsgBoxRevival);

    void sn_zone_revival(sn_zone_revival notice)
    {
        if (UnitsReceiver.ExpectedUnit(notice.Dest_instant_id, "[Revival] {0} is null!!") is not { } unit) return;
        bool own = unit is PCController, point = notice.Type == ReviveType_e.Point;
        if (own)
        {
            MessageSender.Instance.MenuInfoEnableAllButton(true);
            Model<GrowUpGuide>().SetGrowUpPopupVisible(point);
        }
        float share = notice.MaxHp < 1 ? 0 : (float)notice.Hp / notice.MaxHp;
        MessageSender.Instance.GameUpdateUnitStatusBar(notice.Dest_instant_id, bDead: false, notice.Hp, share, 0, 0, bRevival: true);
        LogicManager.OnRevival(unit, own && point ? POINT_REVIVAL_DELAY : 0);
    }

    void sa_zone_other_revival(sa_zone_other_revival notice) => MessageSender.Instance.GameShowRevival(isOtherPcRevival: true, notice.Other_instant_id);

    void sn_guild_respawn(ardo_msg_guild.sn_guild_respawn notice)
    {
        if (AllUnits?.GetUnit(notice.Dest_instant_id) is not { } unit) return;
        Vector3 place = new((float)notice.Respawn_position_x, (float)notice.Respawn_position_y, (float)notice.Respawn_position_z);
        LogicManager.OnRespawn(unit, notice.Hp, notice.MaxHp, place, (float)notice.Respawn_position_angle);
        if (unit is PCController) MessageSender.Instance.MenuInfoEnableAllButton(true);
        AllUnits.SendMinimapUpdateUnit(notice.Dest_instant_id, InGameInfoMinimapUnit.eSTATE.Respawn, unit.p_UnitData.UnitMetaData.Meta_id);
    }
}
