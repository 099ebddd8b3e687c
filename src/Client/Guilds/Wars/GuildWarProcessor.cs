using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;
using ardo_msg_guild;

namespace Ardo.Guilds;

/// <summary>
/// Controls the UI during a war between two guilds: the countdown, notices about kills, and the result. The differences between the types of war are in <see
/// cref="GuildWarKind"/>.
/// </summary>
public class GuildWarProcessor : RunProcessor
{
    const int LEADER_FELL = 23324, THEIR_LEADER_FELL = 23325, STRIKES = 23326;

    protected static GuildManager Guilds => GuildManager.Instance;

    public override void Initialize()
    {
        // The quest list would cover the war's display.
        UIManager.Instance?.Close(eUI_TYPE.GameBoard);
        base.Initialize();
        // A player who joins late gets no message about the current step, so the step is applied here.
        UpdateBattle(Guilds.BattleStep);
    }

    public virtual void UpdateBattle(Event_Zone_Step_e step)
    {
        switch (step)
        {
            case Event_Zone_Step_e.CountDown: CountDown((float)Guilds.StepLeft.TotalSeconds); break;
            case Event_Zone_Step_e.Started: ShowStart(); break;
            case Event_Zone_Step_e.SuddenDeath: GuildManager.ShowWarNotice(LocalizeText.Translation(((GuildWarKind)Kind).SuddenDeath), isLoud: true); break;
        }
    }

    /// <summary>Announces that a player was killed: in sudden death every player, before that only the leading ones.</summary>
    public void KillPlayer(sn_guildwar_player_kill kill)
    {
        bool blueFell = GuildManager.Model.IsBlueTeam(kill.Target_guild_db_id);
        if (Guilds.BattleStep == Event_Zone_Step_e.SuddenDeath)
            GuildManager.ShowWarNotice(LocalizeText.Translation(STRIKES, GuildManager.GetTeamText(!blueFell, kill.Attacker_nickname ?? "")), isLoud: false);
        else if (kill.Isleader)
        {
            bool theirs = blueFell == GuildManager.Model.IsOtherBlue;
            int points = GuildLookups.BattleMeta?.Leader_kill_point ?? 0;
            GuildManager.ShowWarNotice(
                LocalizeText.Translation(theirs ? THEIR_LEADER_FELL : LEADER_FELL, GuildManager.GetTeamText(blueFell, kill.Target_nickname ?? ""))
                + (theirs && points > 0 ? " " + GuildManager.GetTeamText(blueFell, $"(+{points})") : ""), isLoud: true);
        }
    }

    /// <summary>Shows the result to players who took part.</summary>
    public void FinishBattle(sn_guildwar_freeforall_gameend end)
    {
        UIManager.Instance?.Close(eUI_TYPE.OptionMain);
        UIManager.Instance?.Close(eUI_TYPE.DungeonOption);
        UIManager.Instance?.Close(eUI_TYPE.Countdown);
        if (end.Win_guild_db_id != 0 && GuildManager.Model.BattleSlotInfo is { Our_guild_entry_count: 0 }) return;
        // A player who was removed from the guild during the war gets the result for that guild.
        long side = end.Own_guild_db_id != 0 ? end.Own_guild_db_id : Guilds.PCGuildDbId;
        GuildInfoMinimal? own = new[] { end.Red_guild_info, end.Blue_guild_info }.FirstOrDefault(guild => guild?.Db_id == side && side != 0);
        UIManager.Instance?.Open<IWindow, GuildWarResultPopup.Param>(Kind.Result,
            new(end.Win_guild_db_id, own, side == end.Win_guild_db_id, end.Guild_point, end.Guild_contribution, end.Reward_meta_id));
    }
}
