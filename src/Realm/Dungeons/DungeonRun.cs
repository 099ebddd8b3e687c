using Ardo.Realm.Bots;
using Ardo.Realm.Runs;
using ardo_msg_dungeon;

namespace Ardo.Realm.Dungeons;

/// <summary>
/// A run through a dungeon step: waves of monsters, then the boss. Bots take the free places in the team. Each member gets the reward for a won run once, even
/// if its client is disconnected at that moment.
/// </summary>
public partial class DungeonRun : Run
{
    static readonly TimeSpan s_loading = TimeSpan.FromMinutes(2), s_stay = TimeSpan.FromMinutes(2), s_breath = TimeSpan.FromSeconds(2);

    readonly DungeonMission? m_dungeonMission;

    /// <summary>The number of additional rewards from <see cref="Commerce.HotTimes"/> when the run was opened.</summary>
    readonly int m_moreRewards;
    DateTime m_began;
    DateTime? m_ended;
    TimeSpan m_more;
    DungeonEventState_e m_event;
    DateTime m_eventBegan;
    TimeSpan m_eventLasts;

    public DungeonRun(GameServer server, DungeonStep place, IEnumerable<Character> people, IEnumerable<Character>? neighbours = null)
        : base(server, place.Zone, people)
    {
        DungeonStep = place;
        m_moreRewards = server.Get<Commerce.HotTimes>().MoreOf(place.Dungeon);
        if (place.Dungeon.Type != dungeon_meta.DungeonType_e.DarkLair && place.Step.Mission_data is { } mission)
            m_dungeonMission = new(this, mission);
        foreach (Character character in People)
            m_members[character.Id] = new(character);
        if (!place.IsForTeams)
            return;
        BotSpawner botSpawner = server.Get<BotSpawner>();
        foreach (Character neighbour in (neighbours ?? botSpawner.AvailableFor(place.Step.LimitLevel, People)).Take(place.Step.Max_player_count - People.Count))
        {
            Bot bot = botSpawner.Spawn(neighbour, Zone, StartPosition.Of(Zone.Row), power: place.Step.Recommended_cp);
            Join(new(neighbour), bot.Avatar);
        }
    }

    public DungeonStep DungeonStep { get; }

    public bool IsWon { get; private set; }

    /// <summary>How long the run has lasted. The time stops when the run ends.</summary>
    public TimeSpan Played => m_began == default ? TimeSpan.Zero : (m_ended ?? Now) - m_began;

    protected TimeSpan Left => TimeOf(Event_Zone_Step_e.Started) - Played;

    /// <summary>The fraction of the reward that was earned, from 0 to 1.</summary>
    protected internal virtual double Share => 1;

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
    {
        Event_Zone_Step_e.Wait => s_loading,
        Event_Zone_Step_e.CountDown => TimeSpan.FromMilliseconds(DungeonStep.Dungeon.Time_start_countdown),
        Event_Zone_Step_e.Started => TimeSpan.FromMilliseconds(DungeonStep.Dungeon.Time_play) + m_more,
        _ => s_stay,
    };

    protected override void Tell(IEnumerable<Avatar> whom)
    {
        if (Step == Event_Zone_Step_e.Ended)
            m_ended ??= Now;
        sn_dungeon_state state = new()
        {
            State = Step,
            Play_time_ms = (int)(Step == Event_Zone_Step_e.CountDown ? Passed : Played).TotalMilliseconds,
            Remainder_time_ms = (int)Math.Max(0, Left.TotalMilliseconds),
            Bos_instant_id = m_great?.Id ?? 0,
            Event_state = m_event,
            Event_play_time_ms = m_event == 0 ? 0 : (int)(Now - m_eventBegan).TotalMilliseconds,
            Event_remainder_time_ms = m_event == DungeonEventState_e.Fever
                ? (int)Math.Max(0, (m_eventLasts - (Now - m_eventBegan)).TotalMilliseconds) : 0,
            Success = IsWon,
        };
        foreach (Avatar avatar in whom)
            avatar.Player.Send(state);
    }

    protected override void Begin()
    {
        m_began = Now;
        m_dungeonMission?.Begin();
        foreach (DungeonMember member in m_members.Values.Where(member => Present.Any(avatar => avatar.Character == member.Character)).ToArray())
            Charge(member);
    }

    protected override void OnTick()
    {
        ReassignBots();
        m_foes.RemoveWhere(foe => foe.IsDead);
        LimitAttackers();
        m_dungeonMission?.Pass();
        SendMonsterToPlayer();
        if (m_foes.Count == 0 && m_great is null && Now >= m_nextWave)
            SpawnNextWave();
        EndIfAllAreDead();
    }

    protected internal void Win()
    {
        IsWon = true;
        End();
    }

    /// <summary>Extends the time limit and tells the clients.</summary>
    protected void AddTime(TimeSpan more)
    {
        m_more += more;
        Say(new sn_dungeon_change_time { Remainder_time_ms = (int)Left.TotalMilliseconds, Acc_time_ms = (int)more.TotalMilliseconds });
    }

    protected void Say(Record message)
    {
        foreach (Avatar avatar in Present)
            avatar.Player.Send(message);
    }

    protected override void Finish()
    {
        foreach (DungeonMember member in m_members.Values.Where(member => member.HasPaid && DungeonStep.Kind.IsGarden))
            Record(member).Tries++;
        if (!IsWon)
        {
            foreach (DungeonMember member in m_members.Values.Where(member => member.HasPaid && DungeonStep.Kind.IsNest))
                Achieve(member, QuestCategory_e.NestOrHellFail);
            foreach (DungeonMember member in m_members.Values.Where(member => member.HasPaid && !Belongs(member.Character)).ToArray())
                GiveBackIfLate(member);
            return;
        }
        DungeonScore score = new(this);
        foreach (DungeonMember member in m_members.Values.Where(member => member is { HasPaid: true, HasGivenUp: false }).ToArray())
        {
            if (!Belongs(member.Character))
            {
                GiveBackIfLate(member);
                // Without a share of the reward, the member only gets the result.
                Tell(member, score.Without(member, Entry));
                continue;
            }
            RolledReward rolledReward = Entry.Finish(member, DungeonStep, m_members.Count >= DungeonStep.Step.Max_player_count, Share, m_moreRewards);
            Clear(member);
            sa_dungeon_complete answer = score.Of(member, Entry);
            if (DungeonStep.Kind.IsGarden)
            {
                TimeSpaceRecord record = Record(member);
                (record.Wins, record.Points) = (record.Wins + 1, Math.Max(record.Points, DungeonScore.TotalOf(answer)));
            }
            answer.Reward = new() { Items = rolledReward.ItemInfos, Asset_rewards = rolledReward.AssetInfos };
            Tell(member, answer);
            Achieve(member, DungeonStep.Kind.Deed);
            Achieve(member, QuestCategory_e.DungeonComplete);
            Pay(member.Character, rolledReward);
        }
        if (DungeonStep.IsForTeams)
            Say(m_thanks = score.Candidates());
    }

    /// <summary>Returns the entry price to a member without a share of the reward, if the reason is that the member has arrived late.</summary>
    void GiveBackIfLate(DungeonMember member)
    {
        if (member is { HasComeLate: true, HasGivenUp: false })
            Entry.GiveBack(member, DungeonStep);
    }

    void Tell(DungeonMember member, sa_dungeon_complete result)
    {
        member.Result = result;
        // Not sent to a member who is in another zone, because the client would take it for the result of the dungeon there.
        if (Server.PlayerOf(member.Character) is { } player && (player.Avatar is null || player.Avatar.Zone == Zone))
            player.Send(result);
    }

    /// <summary>Called for each member who has won the run and gets a share.</summary>
    protected virtual void Clear(DungeonMember member) { }

    /// <summary>Starts a fever phase with increased rewards.</summary>
    protected void StartFever(TimeSpan time)
    {
        (m_event, m_eventBegan, m_eventLasts) = (DungeonEventState_e.Fever, Now, time);
        Tell(Present);
        Zone.After(time, () =>
        {
            if (m_event == DungeonEventState_e.Fever)
                Go(0);
        });
    }

    void Go(DungeonEventState_e state)
    {
        if (Step != Event_Zone_Step_e.Started)
            return;
        (m_event, m_eventBegan) = (state, Now);
        Tell(Present);
    }
}
