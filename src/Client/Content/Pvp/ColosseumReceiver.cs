/*
 * Passes each notice to the processor of the running match. MatchOf gives null if no match, or one
 * of another type, is running, and the notice is then dropped. The enter notices set the match
 * type before they look up the processor, so that the lookup finds the one for the new match.
 */
using Ardo.Net;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>Handles the server's messages about colosseum matches.</summary>
sealed class ColosseumReceiver : FeatureReceiver
{
    /// <summary>
    /// A base class also finds its subclasses: TeamDeathMatchPvpProcessor covers team matches and
    /// both kinds of duel.
    /// </summary>
    static T? MatchOf<T>() where T : PvpProcessor => PvpManager.Instance?.Processor as T;

    void sn_colosseum_team_deathmatch_enter(sn_colosseum_team_deathmatch_enter notice)
    {
        // Several match types enter through this message, so the type is read from the game info.
        // It is 0 if the info is missing.
        PvpManager.Instance?.SetPvpType((GuildWarType_e)(notice.Game_info?.Guildwar_type ?? 0));
        MatchOf<TeamDeathMatchPvpProcessor>()?.EnterToBattle(notice);
    }

    void sn_colosseum_free_for_all_enter(sn_colosseum_free_for_all_enter notice)
    {
        PvpManager.Instance?.SetPvpType(GuildWarType_e.ColosseumFreeForAll);
        MatchOf<ColosseumFreeForAllPvpProcessor>()?.EnterToBattle((Event_Zone_Step_e)notice.Guildwar_step, notice.Play_time);
    }

    void sn_colosseum_team_deathmatch_update(sn_colosseum_team_deathmatch_update notice) => MatchOf<TeamDeathMatchPvpProcessor>()?.UpdateBattle(notice);

    void sn_colosseum_free_for_all_update(sn_colosseum_free_for_all_update notice) => MatchOf<ColosseumFreeForAllPvpProcessor>()?.UpdateBattle(notice);

    /// <summary>Handles a kill. The player gets a notice if he has assisted, and the list of his attackers if he was killed.</summary>
    void sn_colosseum_team_deathmatch_player_kill(sn_colosseum_team_deathmatch_player_kill notice)
    {
        if (MatchOf<PvpProcessor>() is not { } match) return;
        match.KillPlayer(notice);
        List<assist_info> helpers = notice.Assist_infos ?? [];
        // The killer is left out even if he is among the helpers, because a kill is not also an
        // assist.
        if (!PvpUnits.IsPlayer(notice.Attacker_unit_instant_id) && helpers.Exists(helper => PvpUnits.IsPlayer(helper.Unit_instant_id)))
            match.AssistPlayer(notice);
        // A death without helpers sends no list of attackers.
        if (PvpUnits.IsPlayer(notice.Target_unit_instant_id) && helpers.Count > 0)
            MessageSender.Instance.ColosseumAttackerCollect(helpers, notice.Attacker_unit_instant_id);
    }

    void sn_colosseum_team_deathmatch_gameend(sn_colosseum_team_deathmatch_gameend notice) => MatchOf<ColosseumTeamPvpProcessor>()?.FinishBattle(notice);

    /// <summary>
    /// Also serves practice duels, whose processor derives from this one.
    /// </summary>
    void sn_colosseum_dualmatch_gameend(sn_colosseum_dualmatch_gameend notice) => MatchOf<ColosseumDualPvpProcessor>()?.FinishBattle(notice);

    void sn_colosseum_free_for_all_gameend(sn_colosseum_free_for_all_gameend notice) => MatchOf<ColosseumFreeForAllPvpProcessor>()?.FinishBattle(notice);

    void sa_zone_leave(sa_zone_leave answer) => MatchOf<PvpProcessor>()?.ExitPvpMode();

    void sa_colosseum_record(sa_colosseum_record answer)
    {
        if (answer.Record is { } record) PvpManager.UpdateRecord(record);
    }

    void sn_pvp_unit_spawn(sn_pvp_unit_spawn notice) => PvpManager.OnSpawn(notice.Unit_instant_id);
}
