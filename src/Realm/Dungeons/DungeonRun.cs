using Ardo.Realm.Mates;
using Ardo.Realm.Runs;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_dungeon;
using unit_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>
/// One visit to a step of a dungeon: small ones in waves, then the great one. Neighbours take the places that people leave free. Whoever was in it to
/// its good end is paid once, also when his line is broken just then.
/// </summary>
public class DungeonRun : Run
{
    private static readonly TimeSpan s_loading = TimeSpan.FromMinutes(2), s_stay = TimeSpan.FromMinutes(2), s_breath = TimeSpan.FromSeconds(2), s_hope = TimeSpan.FromSeconds(25);

    // The games have to see the great one before they can show it, and it waits until they have.
    private static readonly TimeSpan s_seen = TimeSpan.FromSeconds(0.6), s_entrance = TimeSpan.FromSeconds(4);

    private const int AtOnce = 2, AtOnceEach = 2;

    private static readonly TimeSpan s_manners = TimeSpan.FromSeconds(0.3), s_boredom = TimeSpan.FromSeconds(25);

    private const double SeekersComeTo = 6;

    // What each great one says first stands at four numbers for each kind.
    private const int FirstWords = 84100, WordsOfEach = 4, Kinds = 10;

    private readonly Dictionary<long, Member> m_members = [];
    private readonly HashSet<Creature> m_foes = [];
    private readonly Duty? m_duty;
    private int m_wave;
    private DateTime m_began, m_nextWave, m_lastFight;
    private DateTime? m_ended, m_allDown;
    private TimeSpan m_more;
    private Creature? m_great;
    private DateTime m_greatFights;
    private DungeonEventState_e m_event;
    private DateTime m_eventBegan;
    private TimeSpan m_eventLasts;

    public DungeonRun(GameServer server, DungeonPlace place, IEnumerable<Character> people, IEnumerable<Character>? neighbours = null) : base(server, place.Zone, people)
    {
        Where = place;
        if (place.Dungeon.Type != dungeon_meta.DungeonType_e.DarkLair && place.Step.Mission_data is { } mission)
            m_duty = new(this, mission);
        foreach (Character character in People)
            m_members[character.Id] = new(character);
        if (!place.IsForTeams)
            return;
        Mates.Mates mates = server.Get<Mates.Mates>();
        foreach (Character neighbour in (neighbours ?? mates.WhoComes(place.Step.LimitLevel, People)).Take(place.Step.Max_player_count - People.Count))
        {
            Mate mate = mates.Join(neighbour, Zone, FirstPlace.Of(Zone.Row), power: place.Step.Recommended_cp);
            Join(new(neighbour), mate.Avatar);
        }
    }

    public DungeonPlace Where { get; }

    /// <summary>People and neighbours.</summary>
    public IReadOnlyCollection<Member> Members => m_members.Values;

    public bool IsWon { get; private set; }

    /// <summary>How long it has been played, or was.</summary>
    public TimeSpan Played => m_began == default ? TimeSpan.Zero : (m_ended ?? Server.Now) - m_began;

    protected IReadOnlyCollection<Creature> Foes => m_foes;

    protected TimeSpan Left => TimeOf(Event_Zone_Step_e.Started) - Played;

    /// <summary>How much of the reward has been earned when it is over.</summary>
    protected virtual double Share => 1;

    private protected Entry Entry => Server.Get<Dungeons>().Entry;

    protected List<int> Waves => Zone.Row.SpawnerList_meta_ids ?? [];

    protected override TimeSpan TimeOf(Event_Zone_Step_e step) => step switch
    {
        Event_Zone_Step_e.Wait => s_loading,
        Event_Zone_Step_e.CountDown => TimeSpan.FromMilliseconds(Where.Dungeon.Time_start_countdown),
        Event_Zone_Step_e.Started => TimeSpan.FromMilliseconds(Where.Dungeon.Time_play) + m_more,
        _ => s_stay,
    };

    protected override void Tell(IEnumerable<Avatar> whom)
    {
        if (Step == Event_Zone_Step_e.Ended)
            m_ended ??= Server.Now;
        sn_dungeon_state state = new()
        {
            State = Step,
            Play_time_ms = (int)(Step == Event_Zone_Step_e.CountDown ? Passed : Played).TotalMilliseconds,
            Remainder_time_ms = (int)Math.Max(0, Left.TotalMilliseconds),
            Bos_instant_id = m_great?.Id ?? 0,
            Event_state = m_event,
            Event_play_time_ms = m_event == 0 ? 0 : (int)(Server.Now - m_eventBegan).TotalMilliseconds,
            Event_remainder_time_ms = m_event == DungeonEventState_e.Fever ? (int)Math.Max(0, (m_eventLasts - (Server.Now - m_eventBegan)).TotalMilliseconds) : 0,
            Success = IsWon,
        };
        foreach (Avatar avatar in whom)
            avatar.Player.Send(state);
    }

    protected override void Arrive(Avatar avatar)
    {
        Member member = m_members[avatar.Character.Id];
        Join(member, avatar);
        member.HasSack |= avatar.WantsDouble;
        foreach (Mate mate in Zone.Avatars.Select(Server.Get<Mates.Mates>().Of).OfType<Mate>().Where(_ => !avatar.Player.IsNobody))
            mate.Leader = mate.Leader is { } leader && Zone.Find(leader.Id) == leader ? leader : avatar;
        if (Step == Event_Zone_Step_e.Started)
            Charge(member);
        TellMembers();
        Pay(member);
    }

    protected override void Begin()
    {
        m_began = Server.Now;
        m_duty?.Begin();
        foreach (Member member in m_members.Values.Where(member => Present.Any(avatar => avatar.Character == member.Character)).ToArray())
            Charge(member);
    }

    protected override void Pass()
    {
        m_foes.RemoveWhere(foe => foe.IsDead);
        HoldBack();
        m_duty?.Pass();
        SendSeekers();
        if (m_foes.Count == 0 && m_great is null && Server.Now >= m_nextWave)
            Next();
        Despair();
    }

    /// <summary>Small ones come a few at a time, and whoever is struck at once: eight together would be more than anybody bears.</summary>
    private void HoldBack()
    {
        int places = AtOnce + (Present.Count() - 1) * AtOnceEach - m_foes.Count(foe => foe.Enemy is not null);
        foreach (Creature foe in m_foes.Where(foe => foe.Enemy is null && foe != m_great))
        {
            if (places-- <= 0)
                foe.NextThought = Server.Now + s_manners;
        }
    }

    /// <summary>Nobody has to search for the last crab: after a while without a fight it comes by itself.</summary>
    private void SendSeekers()
    {
        if (m_foes.Count == 0 || m_foes.Any(foe => foe.Enemy is not null))
            m_lastFight = Server.Now;
        if (Server.Now - m_lastFight < s_boredom || Present.FirstOrDefault(avatar => !avatar.IsDead) is not { } found)
            return;
        m_lastFight = Server.Now;
        Creature seeker = m_foes.MinBy(foe => foe.Place.DistanceTo(found.Place))!;
        for (int turn = 0; turn < 360; turn += 45)
        {
            (double sin, double cos) = Math.SinCos(turn * Math.PI / 180);
            Place spot = found.Place with { X = found.Place.X + (sin * SeekersComeTo), Z = found.Place.Z + (cos * SeekersComeTo) };
            if (Zone.Ground?.IsClear(found.Place, spot) == false)
                continue;
            Zone.Stop(seeker, Zone.Ground?.Stand(spot) ?? spot);
            return;
        }
    }

    /// <summary>Calls whoever comes next: the last list of the zone is the great one's.</summary>
    protected virtual void Next()
    {
        if (m_wave >= Waves.Count)
            Win();
        else if (m_wave < Waves.Count - 1 || m_duty?.IsDone() != false)
        {
            m_duty?.NextWave();
            do
            {
                Call(m_wave++);
            }
            while (m_duty?.IsRush == true && m_wave < Waves.Count - 1);
        }
    }

    protected IReadOnlyList<Creature> Call(int wave, int most = int.MaxValue)
    {
        List<Creature> called = Zone.Call(Waves[wave]);
        foreach (Creature extra in called.Skip(most))
            Zone.Remove(extra, spawner_meta.RemoveType_e.Fade);
        called = [.. called.Take(most)];
        m_foes.UnionWith(called);
        if (called.Find(creature => creature.Row.UnitType == UnitType_e.Boss) is { } great)
            Introduce(great);
        return called;
    }

    protected internal override void Fall(Unit unit, Unit? by)
    {
        if (unit is not Creature creature)
            return;
        m_nextWave = Server.Now + s_breath;
        if (by is Avatar victor)
            victor.Merits.Felled++;
        if (creature == m_great && Step == Event_Zone_Step_e.Started)
            Zone.After(TimeSpan.Zero, () => GreatFell(creature));
    }

    /// <summary>The great one lies: that is the end of most runs.</summary>
    protected virtual void GreatFell(Creature great) => Win();

    protected void Win()
    {
        IsWon = true;
        End();
    }

    /// <summary>More time to play, and the games say how much.</summary>
    protected void Prolong(TimeSpan more)
    {
        m_more += more;
        Say(new sn_dungeon_change_time { Remainder_time_ms = (int)Left.TotalMilliseconds, Acc_time_ms = (int)more.TotalMilliseconds });
    }

    protected void Say(Record message)
    {
        foreach (Avatar avatar in Present)
            avatar.Player.Send(message);
    }

    protected internal override Place? Refuge => m_duty?.Refuge;

    protected internal override Creature? Errand => m_foes.Count == 0 ? m_duty?.Errand : null;

    protected internal override bool IsHeld => base.IsHeld || Server.Now < m_greatFights;

    protected internal override bool MayStrike(Avatar by, Unit unit) => unit != m_great || Server.Now >= m_greatFights;

    protected internal override bool MayRise(Avatar avatar, ReviveType_e way) =>
        Step == Event_Zone_Step_e.Started && (avatar.Player.IsNobody || m_members[avatar.Character.Id].Rises < Where.Step.Revive_cnt);

    protected internal override void Rise(Avatar avatar)
    {
        m_members[avatar.Character.Id].Rises++;
        Zone.Change(avatar, (SyncVar.PC_DUNGEON_REVIVE_CNT, RisesLeft(avatar)));
    }

    /// <summary>Lets in somebody who comes later; false when nobody can join it any more.</summary>
    public bool Take(Character character)
    {
        if (Step == Event_Zone_Step_e.Ended)
            return false;
        Admit(character);
        m_members[character.Id] = new(character);
        return true;
    }

    /// <summary>He leaves it to the others, or to nobody. What he has paid is spent.</summary>
    public void GiveUp(Character character)
    {
        if (Step == Event_Zone_Step_e.Ended)
            return;
        m_members[character.Id].HasGivenUp = true;
        Server.PlayerOf(character)?.Send(new sa_dungeon_cancel { Dungeon_count_info = Entry.CountOf(character, Where.Dungeon) });
    }

    protected override void Depart(Character character)
    {
        if (m_members.Remove(character.Id, out Member? member) && member.Prize is { } prize)
            prize.Send(character, Server, new() { FormId = Dungeons.LateForm });
    }

    protected override void Finish()
    {
        foreach (Member member in m_members.Values.Where(member => member.HasPaid && Where.Kind.IsGarden))
            Record(member).Tries++;
        if (!IsWon)
        {
            foreach (Member member in m_members.Values.Where(member => member.HasPaid && Where.Kind.IsNest))
                Achieve(member, QuestCategory_e.NestOrHellFail);
            return;
        }
        Score score = new(this);
        foreach (Member member in m_members.Values.Where(member => member is { HasPaid: true, HasGivenUp: false }).ToArray())
        {
            member.Prize = Entry.Finish(member, Where, Share);
            Clear(member);
            sa_dungeon_complete answer = score.Of(member, Entry);
            if (Where.Kind.IsGarden)
            {
                GardenRecord record = Record(member);
                (record.Wins, record.Points) = (record.Wins + 1, Math.Max(record.Points, Score.TotalOf(answer)));
            }
            answer.Reward = new() { Items = member.Prize.ItemInfos, Asset_rewards = member.Prize.AssetInfos };
            Server.PlayerOf(member.Character)?.Send(answer);
            Achieve(member, Where.Kind.Deed);
            Pay(member);
        }
        if (Where.IsForTeams)
            Say(score.Candidates());
    }

    /// <summary>He is gone, and nobody has sent him home.</summary>
    protected void Lose(Creature foe)
    {
        m_foes.Remove(foe);
        Zone.Remove(foe, spawner_meta.RemoveType_e.Fade);
    }

    /// <summary>Somebody has been through it to its good end.</summary>
    protected virtual void Clear(Member member) { }

    /// <summary>For a while everything is worth more, and the games show it.</summary>
    protected void Celebrate(TimeSpan time)
    {
        (m_event, m_eventBegan, m_eventLasts) = (DungeonEventState_e.Fever, Server.Now, time);
        Tell(Present);
        Zone.After(time, () =>
        {
            if (m_event == DungeonEventState_e.Fever)
                Go(0);
        });
    }

    /// <summary>A word of thanks after the run: worth a few points to whoever gets it.</summary>
    public void Vote(Character character, int unit)
    {
        if (!IsWon || !m_members.TryGetValue(character.Id, out Member? voter) || voter.HasVoted || m_members.Values.FirstOrDefault(member => member.UnitId == unit && member != voter) is not { } thanked)
            return;
        voter.HasVoted = true;
        thanked.Votes++;
        long points = Neighbours.Is(thanked.Character) ? 0 : Entry.AddPoints(thanked.Character, Where, Score.Vote);
        Say(new sn_dungeon_vote { Instantid = unit, Vote_count = thanked.Votes, Vote_rank_point = thanked.Votes * Score.Vote, Rank_point_64 = points });
    }

    private void Join(Member member, Avatar avatar)
    {
        m_members[member.Character.Id] = member;
        member.UnitId = avatar.Id;
        avatar.Merits = member.Merits;
        avatar.Variables[SyncVar.PC_DUNGEON_REVIVE_CNT] = RisesLeft(avatar);
        Zone.Change(avatar, (SyncVar.PC_DUNGEON_REVIVE_CNT, RisesLeft(avatar)));
    }

    private int RisesLeft(Avatar avatar) => Math.Max(0, Where.Step.Revive_cnt - m_members[avatar.Character.Id].Rises);

    /// <summary>Whoever can't pay any more has to stay outside.</summary>
    private void Charge(Member member)
    {
        if (member.HasPaid || Neighbours.Is(member.Character))
            return;
        member.HasPaid = Entry.Pay(member.Character, Where);
        if (!member.HasPaid)
            Zone.After(TimeSpan.Zero, () => Leave(member.Character));
        else if (member.HasSack)
            member.HasSack = Entry.PaySack(member.Character, Where);
    }

    private void Pay(Member member)
    {
        if (member.Prize is not { } prize || Server.PlayerOf(member.Character)?.Avatar is not { IsReady: true } avatar || avatar.Zone != Zone)
            return;
        member.Prize = null;
        prize.Give(avatar, Server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Dungeon);
    }

    private void Achieve(Member member, QuestCategory_e deed)
    {
        if (deed != 0 && Server.PlayerOf(member.Character)?.Avatar is { } avatar)
            Server.Achieve(avatar, deed, Where.Dungeon.Meta_id, 1);
    }

    private GardenRecord Record(Member member)
    {
        Dictionary<int, GardenRecord> steps = member.Character.Of<GardenRecords>().Steps;
        return steps.TryGetValue(Zone.Row.Meta_id, out GardenRecord? record) ? record : steps[Zone.Row.Meta_id] = new();
    }

    private void TellMembers() =>
        Say(new sn_dungeon_member_infos { Member_infos = [.. Present.Select(avatar => new dungeon_member_info { UnitInstantId = avatar.Id, UnitMetaId = avatar.Row.Meta_id })] });

    /// <summary>The great one shows itself, while everybody holds his breath.</summary>
    private void Introduce(Creature great)
    {
        m_great = great;
        m_duty?.Rest();
        great.NextThought = m_greatFights = Server.Now + s_seen + s_entrance;
        if (m_event != DungeonEventState_e.Fever)
            Zone.After(s_seen, () => Go(DungeonEventState_e.BossEvent));
        Zone.After(s_seen + s_entrance, () =>
        {
            if (m_event == DungeonEventState_e.BossEvent)
                Go(0);
            Say(new sn_showmessage { Msg_meta_id = FirstWords + (great.Row.Meta_id % Kinds * WordsOfEach), Type = activate_meta.ActiveType_e.ShowMessage });
        });
    }

    private void Go(DungeonEventState_e state)
    {
        if (Step != Event_Zone_Step_e.Started)
            return;
        (m_event, m_eventBegan) = (state, Server.Now);
        Tell(Present);
    }

    /// <summary>When all lie on the ground and nobody gets up, it is lost.</summary>
    private void Despair()
    {
        Avatar[] people = [.. Present.Where(avatar => !avatar.Player.IsNobody)];
        if (people.Length == 0 || !people.All(avatar => avatar.IsDead))
        {
            m_allDown = null;
            return;
        }
        m_allDown ??= Server.Now;
        if (Server.Now - m_allDown > (people.Any(avatar => RisesLeft(avatar) > 0) ? s_hope * 4 : s_breath))
            AllFell();
    }

    /// <summary>Nobody gets up again: that is the end without a reward.</summary>
    protected virtual void AllFell() => End();
}
