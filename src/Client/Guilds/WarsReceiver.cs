/*
 * Passes the server's guild war messages on to the guild state and to the rest of the client. Each
 * handler has the name of the message type that it takes. Where a handler both updates
 * GuildManager and sends a client message, the update comes first, so that listeners which read
 * the manager find the new state. The other handlers only forward their message, some of them to a
 * battle processor that may be absent.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_guild;

namespace Ardo.Guilds;

/// <summary>Handles the server's messages about guild wars.</summary>
sealed class WarsReceiver : FeatureReceiver
{
    const int WAR_ARRANGED = 52000405, GUILD_WAR = 57049, CHALLENGE_FAILED = 52000522;

    static GuildManager Guilds => GuildManager.Instance;

    void sa_guildwar_battleslots(sa_guildwar_battleslots answer)
    {
        Guilds.UpdateGuildWarMenu(answer);
        // Missing lists are sent as empty ones, so listeners get a list even if there is no
        // battle.
        MessageSender.Instance.GuildWarBattleSlotInfos(answer.Battleslots ?? []);
        MessageSender.Instance.GuildTerritoryBattleSlotInfos(answer.Territory_battle_slots ?? []);
    }

    void sn_guildwar_battleslot_update(sn_guildwar_battleslot_update notice)
    {
        // A slot with id 0 counts as no slot. The two slots are checked independently, because one
        // notice can carry a normal war, a territory battle, both or neither.
        if (notice.Battleslot is { Battleslotinfo_db_id: not 0 } war)
        {
            Guilds.UpdateBattleSlot(war);
            MessageSender.Instance.GuildWarBattleSlotUpdate(war);
        }
        if (notice.Territory_battle_slot is not { Battleslotinfo_db_id: not 0 } beacon) return;
        Guilds.UpdateTerritoryBattleSlot(beacon);
        MessageSender.Instance.GuildTerritoryBattleSlotUpdate(beacon);
    }

    void sa_guildwar_recommand_guilds(sa_guildwar_recommand_guilds answer) => MessageSender.Instance.GuildWarRecommand(answer.Recommand_guilds ?? []);

    /// <summary>Handles the answer to a challenge. If it contains no war, the challenge has failed, and its window stays open.</summary>
    void sa_guildwar_challenge(sa_guildwar_challenge answer)
    {
        // Zero and negative ids both mean that no war was arranged. Only a positive id closes the
        // challenge window and is sent on.
        if (answer.Battleslotinfo_db_id <= 0)
        {
            MsgBoxUI.Show(LocalizeText.Translation(GUILD_WAR), LocalizeText.Translation(CHALLENGE_FAILED));
            return;
        }
        UIManager.Instance?.Close(eUI_TYPE.GuildWarChallenge);
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WAR_ARRANGED));
        MessageSender.Instance.GuildWarChallenged(answer.Battleslotinfo_db_id);
    }

    void sa_guildwar_join(sa_guildwar_join answer) => Guilds.EnterBattle(answer);

    /// <summary>After a reconnect, this message restores the current war.</summary>
    void sn_guildwar_freeforall_enter(sn_guildwar_freeforall_enter notice) => GuildManager.Model.BattleSlotInfo = notice.Battleslot;

    void sn_guildwar_freeforall_update(sn_guildwar_freeforall_update notice)
    {
        // The step and the time go in before the points, because GuildWarSides needs both to show
        // a score: before the Started step, a free-for-all war shows "-" instead of its points.
        Guilds.UpdateWarTime(notice.Step, notice.Play_time);
        Guilds.UpdateScore(notice);
        MessageSender.Instance.GuildWarUpdateScore(notice.Blue_guild_point, notice.Red_guild_point, notice.Blue_guild_entry_count,
            notice.Red_guild_entry_count);
        MessageSender.Instance.GuildWarUpdateBoss(notice.Boss_instant_id);
        // Null means that the notice says nothing about flags, so neither flag message is sent and
        // listeners keep what they show. This has to stay behind the score and boss messages,
        // which don't depend on flags.
        if (notice.Flag_infos is not { } flags) return;
        MessageSender.Instance.GuildWarUpdateFlag(flags);
        MessageSender.Instance.GuildWarWorldMapUpdateFlag(flags);
    }

    void sn_guildwar_update_flag_info(sn_guildwar_update_flag_info notice) => MessageSender.Instance.GuildWarUpdateFlagInfo(notice.Info);

    /// <summary>
    /// Without a battle processor, the kill is ignored.
    /// </summary>
    void sn_guildwar_player_kill(sn_guildwar_player_kill notice) => Guilds.BattleProcessor?.KillPlayer(notice);

    void sn_guildwar_leader_info(sn_guildwar_leader_info notice) => Guilds.ChangeLeader(notice);

    void sn_guildwar_freeforall_gameend(sn_guildwar_freeforall_gameend notice) => Guilds.BattleProcessor?.FinishBattle(notice);

    /// <summary>
    /// A missing slot is replaced by a blank one, so the manager doesn't receive null.
    /// </summary>
    void sn_guildwar_gameend(sn_guildwar_gameend notice) => Guilds.SetBattleSlotEnd(notice.Win_guild_db_id, notice.Battleslot ?? new());
}
