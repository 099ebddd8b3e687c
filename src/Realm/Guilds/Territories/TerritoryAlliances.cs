using Ardo.Wire;
using ardo_msg_territory;

namespace Ardo.Realm.Guilds;

/// <summary>Whoever leads his guild at a beacon asks another one to fight at its side, and may go back on it at any time.</summary>
public sealed class TerritoryAlliances(GameServer server) : IFeature
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(GuildWarSchedule.TruceSeconds), s_thought = TimeSpan.FromSeconds(2);

    // Each guild asks one other at a time.
    readonly RollbackDictionary<long, (Avatar Asked, Question<bool> Question)> m_open = [];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_territory_alliance>(Ask);
        handlers.On<ca_territory_alliance>((player, answer) =>
        {
            if (player.Avatar is { Zone.Run: TerritoryWarRun run } avatar && run.GuildsOf(answer.Team_no) is [var asker]
                && m_open.TryGetValue(asker, out var open)
                && open.Asked == avatar)
                open.Question.Answer(avatar.Character, answer.Yes_no);
        });
    }

    void Ask(Player player, cq_territory_alliance request)
    {
        TerritoryWarRun? run = player.Avatar?.Zone.Run as TerritoryWarRun;
        long own = run?.GuildLedBy(player.Avatar!) ?? 0, other = run?.GuildsOf(request.Team_no).Find(guild => guild != own) ?? 0;
        ResultCode_e? problem = run is not { Step: Event_Zone_Step_e.Started } ? ResultCode_e.TERRITORY_INVALID_STATE
            : own == 0 ? ResultCode_e.GUILD_PERMISSION
            : other == 0 || request.Alliance == (run.TeamOf(own) == run.TeamOf(other)) ? ResultCode_e.GUILD_ALLIENCE_NOT_FIND
            : request.Alliance && m_open.ContainsKey(own) ? ResultCode_e.TERRITORY_INVALID_STATE
            : request.Alliance && (!run.MayAlly(own, other) || run.LeaderOf(other) is null) ? ResultCode_e.TERRITORY_WAR_ALLIANCE_COUNT_OVER
            : null;
        if (player.Refuse<sa_territory_alliance>(problem))
            return;
        if (request.Alliance)
            Propose(player, run!, own, other);
        else
        {
            // They stand under one number until then, by which their games know what it means.
            run!.Tell(other, new sa_territory_alliance { Team_no = run.TeamOf(own) });
            run.Part(own, other);
        }
    }

    void Propose(Player player, TerritoryWarRun run, long own, long other)
    {
        Avatar asked = run.LeaderOf(other)!;
        Question<bool> question = server.Scheduler.Ask<bool>([asked.Character], s_patience,
            answers => Decide(player, run, own, other, answers.GetValueOrDefault(asked.Character.Id)));
        m_open[own] = (asked, question);
        asked.Player.Send(new sq_territory_alliance { Team_no = run.TeamOf(own), Team_id = player.Avatar!.TeamId });
        // Guilds of the coast like company, unless the fire is theirs.
        if (asked.Player.IsBot)
            server.Scheduler.After(s_thought, () => question.Answer(asked.Character, !run.Keeps(other)));
    }

    /// <summary>All may have changed since they were asked.</summary>
    void Decide(Player player, TerritoryWarRun run, long own, long other, bool agrees)
    {
        m_open.Remove(own);
        agrees &= run.Step == Event_Zone_Step_e.Started && run.MayAlly(own, other);
        if (agrees)
        {
            run.Tell(own, new sa_territory_alliance { Yes_no = true, Team_no = run.TeamOf(other) });
            run.Tell(other, new sa_territory_alliance { Yes_no = true, Team_no = run.TeamOf(own) });
            run.Ally(own, other);
        }
        else if (player.Avatar?.Zone == run.Zone)
        {
            player.Send(new sa_territory_alliance { Team_no = run.TeamOf(other) });
        }
    }
}
