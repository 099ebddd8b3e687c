using Ardo.Wire;
using questextension_meta;
using quest_meta;
using spawner_meta;

namespace Ardo.Realm.Quests;

/// <summary>
/// Quests in which a player has to escort or guard an NPC. The NPC appears when the player enters the zone. It follows the player, walks ahead, or stays in one
/// place while monsters attack, and disappears when the quest is over. Quests to hold a place or to hunt at one work in the same way, but without an NPC.
/// </summary>
public sealed class Escorts(GameServer server) : IFeature
{
    // In metres.
    const double SideDistance = 2.4, ResidentDistance = 1.3, FollowDistance = 3.5, LostDistance = 40, GoalRadius = 9, EscortedGoalRadius = 14, PostRadius = 16,
        AttackDistance = 2.2;

    /// <summary>In degrees: the direction in which an NPC stands aside.</summary>
    const double SideAngle = 60;

    /// <summary>How many times as fast as the player an escorted NPC can run.</summary>
    const double HighestSpeed = 1.3;

    const int MonstersInWave = 4;

    /// <summary>How much health a guarded NPC loses per look and monster, in thousandths.</summary>
    const int HarmPerMille = 6;

    static readonly TimeSpan s_look = TimeSpan.FromMilliseconds(400), s_wave = TimeSpan.FromSeconds(24), s_usual = TimeSpan.FromMinutes(2),
        s_talkOpens = TimeSpan.FromSeconds(3);

    readonly RollbackDictionary<(long Character, int Quest), Company> m_company = new() { IsPermanent = true };

    /// <summary>A player with an escort quest, the quest's NPC and the monsters that attack.</summary>
    sealed class Company(Avatar avatar, quest_data row, Creature? friend, QuestAreaTimeout absence)
    {
        public Avatar Avatar => avatar;
        public quest_data Row => row;

        /// <summary>The quest's NPC; null for quests to hold a place or to hunt.</summary>
        public Creature? Friend => friend;

        /// <summary>The NPC that lives in this zone and looks like the quest's NPC; null for none. It is hidden from the player during the quest.</summary>
        public Creature? Resident { get; init; }
        public List<Creature> Others { get; } = [];

        /// <summary>The time until which the NPC or the place has to be guarded; null before the guarding has begun.</summary>
        public DateTime? Ends { get; set; }
        public DateTime NextWave { get; set; }

        /// <summary>When the player came into the zone of the quest.</summary>
        public required DateTime Since { get; init; }

        /// <summary>Measures how long the player has been away from the place that has to be held.</summary>
        public QuestAreaTimeout Absence { get; } = absence;
        public bool WereMet { get; set; }
    }

    public void Register(RequestHandlers handlers)
    {
        server.Scheduler.Every(s_look, Look);
        server.LeftWorld += player => Dismiss(company => company.Avatar.Player == player);
    }

    void Look()
    {
        Dismiss(company => company.Avatar.Player.Avatar != company.Avatar || RowsOf(company.Avatar).All(row => row != company.Row));
        foreach (Avatar avatar in server.Avatars.Where(avatar => avatar.IsReady))
        {
            bool guards = false;
            Creature? hidden = null;
            foreach (quest_data row in RowsOf(avatar).ToArray())
            {
                if (!m_company.TryGetValue((avatar.Character.Id, row.Meta_id), out Company? company))
                {
                    m_company[(avatar.Character.Id, row.Meta_id)] = company = Meet(avatar, row);
                    TellEnd(company);
                }
                Follow(company);
                if (row.Objective_type1 == QuestCategory_e.MoveAndHunt)
                    Hunt(company);
                else if (company.Friend is null)
                    Hold(company);
                else if (row.Objective_type1 == QuestCategory_e.With)
                    Lead(company, company.Friend);
                else if (row.Objective_type1 == QuestCategory_e.Guardian)
                    Accompany(company, company.Friend);
                else
                    Guard(company, company.Friend);
                guards |= company.Ends is not null;
                hidden ??= company.Resident;
            }
            (avatar.IsOnGuard, avatar.HiddenNpc) = (guards, hidden);
        }
    }

    /// <summary>
    /// Returns the character's active quests in this zone to escort or guard an NPC, to hold a place, or to hunt monsters that appear only for the quest.
    /// </summary>
    IEnumerable<quest_data> RowsOf(Avatar avatar) =>
        server.Get<QuestTracker>().QuestsInProgress(avatar.Character).Select(quest => quest.Row)
        .Where(row => (row.Objective_type1 is QuestCategory_e.With or QuestCategory_e.Guardian or QuestCategory_e.Protect or QuestCategory_e.Survival
                || (row.Objective_type1 == QuestCategory_e.MoveAndHunt && FoesOf(row).Any()))
            && row.Zone_meta_id == avatar.Zone.Row.Meta_id);

    /// <summary>Returns the spawners of the monsters that appear only for this quest.</summary>
    IEnumerable<spawner_data> FoesOf(quest_data row) =>
        (server.Data.Find<questextension_data>(row.Questextension_meta_id)?.Spawn_patterns ?? [])
        .Select(pattern => server.Data.Find<spawner_data>(pattern.Spawner_id)).OfType<spawner_data>();

    Position GoalOf(quest_data row) =>
        server.Data.Find<questextension_data>(row.Questextension_meta_id)?.Position is { } at ? new(at.X, at.Y, at.Z, 0) : default;

    Company Meet(Avatar avatar, quest_data row)
    {
        if (row.Objective_type1 is QuestCategory_e.Survival or QuestCategory_e.MoveAndHunt)
            return new(avatar, row, null, new(server)) { Since = server.Now };
        Position position = row.Objective_type1 is QuestCategory_e.With or QuestCategory_e.Guardian ? avatar.Position : GoalOf(row);
        Creature friend = avatar.Zone.SpawnNear(row.Objective_meta_id1, position, SideDistance);
        // If the zone's own NPC looks the same, it is hidden from this player, but other players still see it. So the quest's NPC stands a step beside it,
        // neither in front of the player nor inside the NPC of somebody else's quest.
        Creature? resident = avatar.Zone.Creatures.FirstOrDefault(npc => npc != friend && npc.Row.Meta_id == row.Unit_meta_id
            && npc.Row.Look is { Length: > 0 } look && look == friend.Row.Look);
        if (resident is not null)
            friend.Position = resident.Position.Around(position,
                avatar.Zone.Creatures.Where(other => other != friend && other.Row == friend.Row).Select(other => other.Position).Prepend(avatar.Position),
                SideAngle, ResidentDistance);
        friend.Position = friend.Position with { Angle = friend.Position.AngleTo(avatar.Position) };
        friend.Accompanies = avatar.Id;
        return new(avatar, row, friend, new(server)) { Since = server.Now, Resident = resident };
    }

    /// <summary>
    /// Moves the quest's monsters into the phase of the zone that the player sees now. Monsters that are dead or gone are removed from the list.
    /// </summary>
    static void Follow(Company company)
    {
        company.Others.RemoveAll(other => other.IsDead || company.Avatar.Zone.Find(other.Id) != other);
        foreach (Creature other in company.Others)
            other.Phase = company.Avatar.Phase;
    }

    /// <summary>Quest to hunt at a place: its monsters appear when the player arrives, and again until the player has defeated enough of them.</summary>
    void Hunt(Company company)
    {
        Position place = GoalOf(company.Row);
        if (company.Others.Count > 0 || company.Avatar.IsProtectedByDialogue || company.Avatar.Position.DistanceTo(place) > PostRadius)
            return;
        foreach (spawner_data foes in FoesOf(company.Row))
            for (int i = 0; i < Math.Max((int)foes.Unit_count, 1); i++)
                Disturb(company, foes.Unit_meta_id, place, enemy: null);
    }

    /// <summary>Escort quest: the NPC follows the player, and stops if the player is too far away. The quest is complete when both have arrived.</summary>
    void Lead(Company company, Creature friend)
    {
        (Avatar avatar, Position goal) = (company.Avatar, GoalOf(company.Row));
        double apart = friend.Position.DistanceTo(avatar.Position);
        if ((apart > FollowDistance || avatar.Goal is not null) && apart < LostDistance)
        {
            Position place = SideOf(avatar, friend.Position);
            double highest = HighestSpeed * Math.Max(4.6, avatar.Speed * avatar.SpeedFactor);
            avatar.Zone.Walk(friend, place, Math.Clamp(friend.Position.DistanceTo(place) / s_look.TotalSeconds, 1, highest));
        }
        // Monsters attack on the way.
        if (!company.WereMet && company.Row.Objective_list1 is { Count: > 0 } others && avatar.Position.DistanceTo(goal) < LostDistance)
        {
            company.WereMet = true;
            foreach (QuestObjective other in others)
                Disturb(company, other.Objective_meta_id, avatar.Position.Towards(goal, 10), avatar);
        }
        if (avatar.Position.DistanceTo(goal) < GoalRadius && friend.Position.DistanceTo(goal) < EscortedGoalRadius)
            server.ReportDeed(avatar, QuestCategory_e.With, company.Row.Objective_meta_id1, 1);
    }

    /// <summary>Returns where an escorted NPC walks: beside the player, where the camera shows it, or behind the player in narrow places.</summary>
    static Position SideOf(Avatar avatar, Position friend)
    {
        // A running player's position at the next update.
        Position player = avatar.Goal is { } goal
            ? avatar.Position.Towards(goal, avatar.Speed * avatar.SpeedFactor * s_look.TotalSeconds) : avatar.Position;
        int side = Math.IEEERemainder(player.AngleTo(friend) - player.Angle, 360) < 0 ? -1 : 1;
        (double sin, double cos) = Math.SinCos((player.Angle + (side * SideAngle)) * Math.PI / 180);
        Position place = player with { X = player.X + (sin * SideDistance), Z = player.Z + (cos * SideDistance) };
        return avatar.Zone.Ground?.IsClear(player, place) == false ? player.Towards(friend, SideDistance) : place;
    }

    /// <summary>The NPC walks to the goal by itself, and waits while the player is too far away. The quest is complete when both have arrived.</summary>
    void Accompany(Company company, Creature friend)
    {
        (Avatar avatar, Position goal) = (company.Avatar, GoalOf(company.Row));
        bool isNear = avatar.Position.DistanceTo(friend.Position) < PostRadius;
        if (isNear && friend.Position.DistanceTo(goal) < GoalRadius)
            server.ReportDeed(avatar, QuestCategory_e.Guardian, company.Row.Objective_meta_id1, 1);
        else if (isNear && friend.Goal is null)
        {
            // The first corner of the path that the NPC hasn't reached yet.
            Position[] way = avatar.Zone.Ground?.PathTo(friend.Position, goal) ?? [goal];
            avatar.Zone.Walk(friend, way.FirstOrDefault(corner => corner.DistanceTo(friend.Position) > 1, goal), Math.Max(2, friend.Row.Walk_speed));
        }
        else if (!isNear && friend.Goal is not null)
            avatar.Zone.Stop(friend, friend.Position);
    }

    /// <summary>
    /// Quest to hold a place: the player has to stay there until the time is up. The quest fails if the player dies. If the player leaves, the time starts anew
    /// at the next visit, since the way to other places may lead through this one.
    /// </summary>
    void Hold(Company company)
    {
        (Avatar avatar, Position post) = (company.Avatar, GoalOf(company.Row));
        if (company.Ends is not null && avatar.IsDead)
        {
            company.Ends = null;
            server.Get<QuestTracker>().Fail(avatar, company.Row);
        }
        else if (company.Ends is not null && company.Absence.IsTooLong(avatar, company.Row, avatar.Position.DistanceTo(post) > PostRadius))
        {
            company.Ends = null;
            Dismiss(other => other == company);
        }
        else if (IsOver(company, post, avatar))
            server.ReportDeed(avatar, QuestCategory_e.Survival, company.Row.Objective_meta_id1, 1);
        // Monsters that have lost the player attack again.
        else if (avatar.Position.DistanceTo(post) <= PostRadius)
            company.Others.ForEach(other => avatar.Zone.MonsterAI.Provoke(other, avatar, server.Now));
    }

    /// <summary>Whether the guarding time is up. Until then monsters attack in waves.</summary>
    bool IsOver(Company company, Position post, Avatar? enemy)
    {
        DateTime now = server.Now;
        if (company.Ends is null)
        {
            // The time starts when the player has arrived and has heard the opening dialogue.
            if (company.Avatar.Position.DistanceTo(post) > GoalRadius || company.Avatar.IsProtectedByDialogue
                || (company.Row.Begin_dialog_group != 0 && now < company.Since + s_talkOpens))
                return false;
            company.Ends = now + (company.Row.Time_limit > 0 ? TimeSpan.FromMilliseconds(company.Row.Time_limit) : s_usual);
            company.NextWave = now;
            TellEnd(company);
        }
        if (now < company.Ends && now >= company.NextWave && company.Others.Count < MonstersInWave * 2 && company.Row.Objective_list1 is [var comes, ..])
        {
            company.NextWave = now + s_wave;
            for (int i = 0; i < MonstersInWave; i++)
            {
                (double sin, double cos) = Math.SinCos((i * Math.Tau / MonstersInWave) + now.Second);
                Position from = post with { X = post.X + (sin * 11), Z = post.Z + (cos * 11) };
                // Monsters walk to a guarded NPC in a straight line. If water or a wall is in the way, they appear nearer to the NPC.
                while (enemy is null && from.DistanceTo(post) > 1 && company.Avatar.Zone.Ground?.IsClear(post, from) == false)
                    from = post.Towards(from, from.DistanceTo(post) - 0.5);
                Disturb(company, comes.Objective_meta_id, from, enemy);
            }
        }
        return now >= company.Ends;
    }

    /// <summary>Sends the player the time at which the quest's task ends, if it has changed.</summary>
    void TellEnd(Company company)
    {
        QuestTracker book = server.Get<QuestTracker>();
        if (book.LogOf(company.Avatar.Character).Find(company.Row.Meta_id) is not { } record || record.Until == company.Ends)
            return;
        record.Until = company.Ends;
        book.Update(company.Avatar, company.Row, record);
    }

    /// <summary>Guard quest: monsters go to the NPC, and only the player can stop them.</summary>
    void Guard(Company company, Creature ward)
    {
        Avatar avatar = company.Avatar;
        if (IsOver(company, ward.Position, null))
        {
            server.ReportDeed(avatar, QuestCategory_e.Protect, company.Row.Objective_meta_id1, 1);
            return;
        }
        if (company.Ends is null)
            return;
        int disturbing = 0;
        foreach (Creature other in company.Others.Where(other => other.Enemy is null))
        {
            if (other.Position.DistanceTo(ward.Position) < AttackDistance + ward.Row.Radius)
                disturbing++;
            else if (other.Goal is null || other.Goal.Value.DistanceTo(ward.Position) > AttackDistance)
                avatar.Zone.Walk(other, ward.Position.Towards(other.Position, 1.2), other.Row.Run_speed * .7);
        }
        if (disturbing == 0)
            return;
        avatar.Zone.SetVariables(ward, (SyncVar.UNIT_HP, Math.Max(0, ward.Hp - (ward.MaxHp * disturbing * HarmPerMille / 1000))));
        if (ward.Hp == 0)
        {
            avatar.Zone.Kill(ward);
            server.Get<QuestTracker>().Fail(avatar, company.Row);
        }
    }

    void Disturb(Company company, int unit, Position position, Avatar? enemy)
    {
        Creature other = company.Avatar.Zone.SpawnNear(unit, position, 2);
        other.Phase = company.Avatar.Phase;
        company.Others.Add(other);
        if (enemy is not null)
            company.Avatar.Zone.MonsterAI.Provoke(other, enemy, server.Now);
    }

    void Dismiss(Func<Company, bool> over)
    {
        foreach ((var key, Company company) in m_company.Where(entry => over(entry.Value)).ToArray())
        {
            m_company.Remove(key);
            // Dead units disappear by themselves after a few seconds. But if the same NPC lives here, the player sees it again at once, so its dead double is
            // removed, too.
            foreach (Creature one in company.Others.Append(company.Friend).OfType<Creature>().Where(one => !one.IsDead || company.Resident is not null))
                company.Avatar.Zone.Remove(one, RemoveType_e.Fade);
        }
    }
}
