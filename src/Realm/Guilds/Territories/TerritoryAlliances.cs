using Ardo.Wire;
using ardo_msg_territory;

namespace Ardo.Realm.Guilds;

/// <summary>Temporary alliances during a territory war. The leader of a guild proposes one to another guild, and either can end it at any time.</summary>
public sealed class TerritoryAlliances(GameServer server) : IFeature
{
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(GuildWarSchedule.TruceSeconds), s_thought = TimeSpan.FromSeconds(2);

    // Open proposals by the ID of the proposing guild. A guild can have only one open proposal.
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
            // Sent before the separation: clients identify the message by the team number that both guilds still share.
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
        // Bots accept unless their guild holds the territory.
        if (asked.Player.IsBot)
            server.Scheduler.After(s_thought, () => question.Answer(asked.Character, !run.IsHolder(other)));
    }

    /// <summary>Handles the answer to a proposed alliance. The conditions are checked again, since they may have changed after the proposal.</summary>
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
