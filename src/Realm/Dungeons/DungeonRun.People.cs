using Ardo.Realm.Bots;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_dungeon;

namespace Ardo.Realm.Dungeons;

// The members of a run: entry fees, rewards and revivals.
public partial class DungeonRun
{
    static readonly TimeSpan s_hope = TimeSpan.FromSeconds(25), s_idle = TimeSpan.FromSeconds(20);

    readonly RollbackDictionary<long, DungeonMember> m_members = [];
    DateTime? m_allDown;
    sn_dungeon_vote_info? m_thanks;

    /// <summary>All members, bots included.</summary>
    public IReadOnlyCollection<DungeonMember> Members => m_members.Values;

    private protected DungeonEntry Entry => Server.Get<Dungeons>().Entry;

    protected override void OnArrived(Avatar avatar)
    {
        DungeonMember member = m_members[avatar.Character.Id];
        Join(member, avatar);
        // The ticket for a double reward can only be used together with the entry fee.
        member.HasDoubleReward |= avatar.WantsDoubleReward && !member.HasPaid;
        member.HasComeLate |= Step == Event_Zone_Step_e.Started && !member.HasPaid;
        if (Step == Event_Zone_Step_e.Started)
            Charge(member);
        TellMembers();
        if (member.Result is { } result)
            avatar.Player.Send(result);
        if (member.Result is not null && m_thanks is not null)
            avatar.Player.Send(m_thanks);
    }

    /// <summary>Assigns another leader to bots whose leader has left, or has done nothing for a while although another player goes on.</summary>
    void ReassignBots()
    {
        Avatar[] people = [.. Present.Where(avatar => !avatar.Player.IsBot)], active = [.. people.Where(IsActive)];
        Avatar? next = Array.Find(active, avatar => !avatar.IsDead);
        Bot[] bots = [.. Zone.Avatars.Select(Server.Get<BotSpawner>().Of).OfType<Bot>()
            .Where(bot => bot.Leader is not { } leader || Zone.Find(leader.Id) != leader || (next is not null && !active.Contains(leader)))];
        if ((next ?? people.FirstOrDefault()) is { } player)
            Array.ForEach(bots, bot => bot.Leader = player);
    }

    /// <summary>Whether a character has moved or fought lately.</summary>
    bool IsActive(Avatar avatar) => avatar.StoodStillFor(Server.Now) < s_idle || Server.Now - avatar.LastFightAt < s_idle;

    protected internal override bool AllowsRevival(Avatar avatar, ReviveType_e way) =>
        Step == Event_Zone_Step_e.Started && (avatar.Player.IsBot || RevivalsLeft(avatar) > 0);

    protected internal override void OnRevived(Avatar avatar)
    {
        m_members[avatar.Character.Id].Revivals++;
        Zone.SetVariables(avatar, (SyncVar.PC_DUNGEON_REVIVE_CNT, RevivalsLeft(avatar)));
    }

    /// <summary>Adds a player to a running dungeon. Returns false if it has ended.</summary>
    public bool TryJoin(Character character)
    {
        if (Step == Event_Zone_Step_e.Ended)
            return false;
        Admit(character);
        // A member who had left can earn the reward again.
        if (m_members.TryGetValue(character.Id, out DungeonMember? member))
            member.HasGivenUp = false;
        else
            m_members[character.Id] = new(character);
        return true;
    }

    /// <summary>Excludes a character from the reward, because the player gives up. The entry fee isn't refunded.</summary>
    public virtual void GiveUp(Character character)
    {
        // The client waits for the answer, so it is sent even if the run has ended.
        if (Step != Event_Zone_Step_e.Ended)
            m_members[character.Id].HasGivenUp = true;
        Server.PlayerOf(character)?.Send(new sa_dungeon_cancel { Dungeon_count_info = Entry.CountOf(character, DungeonStep.Dungeon) });
    }

    protected override void OnLeft(Character character) => m_members.Remove(character.Id);

    /// <summary>Records a member's vote for another member after the run. The vote gives the other member some ranking points.</summary>
    public void Vote(Character character, int unit)
    {
        if (!IsWon || unit == 0 || !m_members.TryGetValue(character.Id, out DungeonMember? voter) || voter.HasVoted
            || m_members.Values.FirstOrDefault(member => member.UnitId == unit && member != voter) is not { } thanked)
            return;
        voter.HasVoted = true;
        thanked.Votes++;
        long points = BotCharacters.IsBot(thanked.Character) ? 0 : Entry.AddPoints(thanked.Character, DungeonStep, DungeonScore.Vote);
        Say(new sn_dungeon_vote { Instantid = unit, Vote_count = thanked.Votes, Vote_rank_point = thanked.Votes * DungeonScore.Vote, Rank_point_64 = points });
    }

    /// <summary>Whether a character gets a share of the team's reward, also while the client reconnects.</summary>
    protected bool Belongs(Character character) => m_members.GetValueOrDefault(character.Id) is { HasPaid: true, HasGivenUp: false } member
        && (!DungeonStep.IsForTeams || (IsOneDeedEnough && member.HasHelped) || HasShare(character));

    /// <summary>
    /// Whether a single contribution earns a share of the reward, however long the member was away. True if there is only one player: if the bots win the run,
    /// that player should get something, too.
    /// </summary>
    protected virtual bool IsOneDeedEnough => People.Count == 1;

    void Join(DungeonMember member, Avatar avatar)
    {
        m_members[member.Character.Id] = member;
        member.UnitId = avatar.Id;
        avatar.Totals = member.Totals;
        avatar.Variables[SyncVar.PC_DUNGEON_REVIVE_CNT] = RevivalsLeft(avatar);
        Zone.SetVariables(avatar, (SyncVar.PC_DUNGEON_REVIVE_CNT, RevivalsLeft(avatar)));
    }

    /// <summary>Returns how often the character can still be revived; 0 for one who has left for another run, but is still in this zone.</summary>
    int RevivalsLeft(Avatar avatar) =>
        m_members.TryGetValue(avatar.Character.Id, out DungeonMember? member) ? Math.Max(0, DungeonStep.Step.Revive_cnt - member.Revivals) : 0;

    /// <summary>Takes the entry fee. A member who can't pay has to leave the run.</summary>
    void Charge(DungeonMember member)
    {
        if (member.HasPaid || BotCharacters.IsBot(member.Character))
            return;
        member.HasPaid = Entry.Pay(member.Character, DungeonStep);
        if (!member.HasPaid)
            Zone.After(TimeSpan.Zero, () => Leave(member.Character));
        else if (member.HasDoubleReward)
            member.HasDoubleReward = Entry.PayDoubleReward(member.Character, DungeonStep);
    }

    /// <summary>
    /// Hands out a reward. If the character isn't in the dungeon at the moment, the reward is sent by mail, so that it isn't lost even if the server stops.
    /// </summary>
    protected void Pay(Character character, RolledReward rolledReward)
    {
        NotePaid(character);
        if (Server.PlayerOf(character)?.Avatar is { IsReady: true } avatar && avatar.Zone == Zone)
            rolledReward.Give(avatar, Server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Dungeon);
        else
            rolledReward.Send(character, Server, Dungeons.UncollectedMailForm);
    }

    void Achieve(DungeonMember member, QuestCategory_e deed)
    {
        if (deed != 0)
            Server.ReportDeed(member.Character, deed, DungeonStep.Dungeon.Meta_id, 1);
    }

    TimeSpaceRecord Record(DungeonMember member)
    {
        Dictionary<int, TimeSpaceRecord> steps = member.Character.Get<TimeSpaceState>().Steps;
        return steps.TryGetValue(Zone.Row.Meta_id, out TimeSpaceRecord? record) ? record : steps[Zone.Row.Meta_id] = new();
    }

    void TellMembers() => Say(new sn_dungeon_member_infos
    {
        Member_infos = [.. Present.Select(avatar => new dungeon_member_info { UnitInstantId = avatar.Id, UnitMetaId = avatar.Row.Meta_id })],
    });

    /// <summary>
    /// Ends the run when all players have been dead for some time. They get more time if one of them can still be revived, or if a living one may reconnect.
    /// </summary>
    void EndIfAllAreDead()
    {
        Avatar[] people = [.. Present.Where(avatar => !avatar.Player.IsBot)];
        if (people.Length == 0 || !people.All(avatar => avatar.IsDead) || People.Any(MayReturnAlive))
        {
            m_allDown = null;
            return;
        }
        m_allDown ??= Now;
        if (Now - m_allDown > (people.Any(avatar => RevivalsLeft(avatar) > 0) ? s_hope * 4 : s_breath))
            OnTeamWiped();
    }

    /// <summary>Called when all players are dead and none was revived. Ends the run without a reward.</summary>
    protected virtual void OnTeamWiped() => End();
}
