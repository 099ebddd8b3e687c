using ardo_msg_quest;
using questextension_meta;
using quest_meta;
using skill_meta;

namespace Ardo.Realm.Quests;

// Checks what clients don't report: time limits, places that were reached, gestures to NPCs, new levels and new days.
public sealed partial class QuestTracker
{
    /// <summary>In metres: how near a character has to come to start a local quest, and how far from its place the character may go.</summary>
    const double PlaceRadius = 15, Area = Wire.QuestLimits.LocalArea;

    const double ArmsLength = 4, EarShot = 12;

    static readonly TimeSpan s_look = TimeSpan.FromMilliseconds(500), s_bossLook = TimeSpan.FromSeconds(10);

    readonly IReadOnlyList<quest_data> m_places;
    readonly RollbackDictionary<long, Watched> m_watched = [];

    /// <summary>
    /// Everything that has to be checked for a character in each tick. It is cached, so that the character's quests needn't be read each time.
    /// </summary>
    sealed record Watched(int Level, DateTime Next, List<quest_data> Here, List<(QuestCategory_e Kind, int Unit, Position? Place, double Radius)> Aims)
    {
        /// <summary>The last gesture that has counted.</summary>
        public SkillCast? Shown { get; set; }

        /// <summary>The active local quest; null for none.</summary>
        public quest_data? Local { get; init; }

        /// <summary>Measures how long the character has been away from the place of its local quest.</summary>
        public required QuestAreaTimeout Absence { get; init; }

        /// <summary>The local quest that has just ended or failed here. It can start again once the character has left its place.</summary>
        public quest_data? Over { get; set; }
    }

    /// <summary>Updates what has to be checked, after the character's quests have changed.</summary>
    void Renew(Avatar avatar, QuestLog log)
    {
        // Posted as a transaction of its own, which runs after the state of the quests is saved.
        m_server.Post(() => FollowPhase(avatar));
        DateTime next = m_server.Calendar.Tomorrow;
        List<(QuestCategory_e, int, Position?, double)> aims = [];
        foreach ((ActiveQuest record, quest_data row) in QuestsInProgress(avatar.Character))
        {
            if (record.Due < next)
                next = record.Due.Value;
            foreach (Objective objective in ObjectivesOf(row)
                .Where((objective, i) => objective.Kind is QuestCategory_e.Move or QuestCategory_e.Gesture && !objective.IsDone(record.Counts[i])))
                aims.Add((objective.Kind, objective.Target, PlaceOf(row, out double radius), radius));
        }
        foreach ((int id, DoneQuest done) in log.Done)
        {
            // At the end of its pause, a quest still counts as complete, so it has to be looked at once more.
            if ((done.At + Calendar.Pause) is var again && again >= m_server.Now && again < next && RowOf(id) is { } row
                && QuestKind.Of(row).Returns == QuestPeriod.Pause)
                next = again;
        }
        quest_data? local = log.Running.Where(record => !record.Rewardable).Select(record => RowOf(record.Id))
            .FirstOrDefault(row => row?.Type == QuestType_e.Local && row.StartZone == avatar.Zone.Row.Meta_id);
        Watched? before = m_watched.GetValueOrDefault(avatar.Character.Id);
        // A new level stays unnoticed here, because the next tick has to report it.
        Watched now = new(before?.Level ?? avatar.Character.Level, next, [.. Offered(avatar, log)], aims)
        {
            Shown = avatar.SkillCast, Local = local, Absence = before is not null && local == before.Local ? before.Absence : new(m_server),
            Over = before?.Local is { } was && local != was ? was : before?.Over,
        };
        m_watched[avatar.Character.Id] = now;
        TellPlaces(avatar, before?.Here, now.Here);
    }

    void FollowPhase(Avatar avatar)
    {
        if (avatar.Player.Avatar == avatar)
            ZonePhases.Update(avatar, LogOf(avatar.Character).Running.Select(record => (record, RowOf(record.Id)!)).Where(quest => quest.Item2 is not null));
    }

    void Watch()
    {
        foreach (Avatar avatar in m_server.Avatars)
        {
            if (avatar.IsReady && m_watched.TryGetValue(avatar.Character.Id, out Watched? watched))
                Watch(avatar, watched);
        }
    }

    /// <summary>Counts the minutes that characters spend in the world, for quests that need them.</summary>
    void CountTime()
    {
        foreach (Avatar avatar in m_server.Avatars.Where(avatar => avatar.IsReady))
            m_server.ReportDeed(avatar, QuestCategory_e.ConnectTime, 0, 1);
    }

    /// <summary>
    /// Lets the bosses that the story needs respawn soon after their death. Otherwise a player could stand at an empty place for half an hour, because somebody
    /// else has killed the boss, or because the character killed it before reaching the quest's level.
    /// </summary>
    void HastenBosses()
    {
        foreach (Avatar avatar in m_server.Avatars.Where(avatar => avatar.IsReady))
        {
            foreach ((_, quest_data row) in PlayableQuests(avatar.Character))
            {
                if (row is { Type: QuestType_e.Main, Use_phase: false, Objective_type1: QuestCategory_e.Hunt } && row.Zone_meta_id == avatar.Zone.Row.Meta_id)
                    avatar.Zone.HastenBoss(row.Objective_meta_id1);
            }
        }
    }

    void Watch(Avatar avatar, Watched watched)
    {
        if (avatar.Character.Level != watched.Level)
        {
            m_watched[avatar.Character.Id] = watched = watched with { Level = avatar.Character.Level };
            Grow(avatar);
        }
        if (m_server.Now >= watched.Next)
            EndTime(avatar);
        if (avatar.Phase == avatar.Character.Id)
            FollowPhase(avatar);
        if (watched.Over is { } over && DistanceTo(avatar, over) > PlaceRadius)
            watched.Over = null;
        // Local quests don't start while the character is in a private phase, for example in a solo boss fight.
        if (avatar.Phase == 0 && watched.Here.Find(row => row != watched.Over && DistanceTo(avatar, row) < PlaceRadius) is { } near)
            Start(avatar, LogOf(avatar.Character), near);
        else if (watched.Local is { } local && watched.Absence.IsTooLong(avatar, local, DistanceTo(avatar, local) > Area))
            Fail(avatar, local);
        foreach ((QuestCategory_e kind, int unit, Position? position, double radius) in watched.Aims)
        {
            if (kind == QuestCategory_e.Move && (position?.DistanceTo(avatar.Position) < radius || IsNear(avatar, unit, ArmsLength)))
                m_server.ReportDeed(avatar, kind, unit, 1);
            else if (kind == QuestCategory_e.Gesture && avatar.SkillCast is { Skill.SkillType: SkillType_e.Gesture } bow && bow != watched.Shown
                && IsNear(avatar, unit, EarShot)
                && m_server.Get<QuestGestures>().IsExpected(avatar, unit, bow.Skill.Meta_id))
            {
                watched.Shown = bow;
                m_server.ReportDeed(avatar, kind, unit, 1);
            }
        }
    }

    internal static bool IsNear(Avatar avatar, int unit, double distance) =>
        unit != 0 && avatar.Zone.Creatures.Any(other => other.Row.Meta_id == unit && other.Position.DistanceTo(avatar.Position) < distance);

    void Grow(Avatar avatar)
    {
        StartReady(avatar, LogOf(avatar.Character));
        m_server.ReportDeed(avatar, QuestCategory_e.LevelUp, avatar.Character.Level, 1);
    }

    /// <summary>Fails the quests whose time is up, and sends the new quests when a day begins.</summary>
    void EndTime(Avatar avatar)
    {
        QuestLog log = LogOf(avatar.Character);
        foreach (ActiveQuest record in log.Running.Where(record => record.Due <= m_server.Now).ToArray())
            Fail(avatar, RowOf(record.Id)!);
        Refresh(avatar);
    }

    /// <summary>Returns the local quests in this zone that the character can start.</summary>
    IEnumerable<quest_data> Offered(Avatar avatar, QuestLog log) =>
        log.Running.Exists(record => RowOf(record.Id) is { Type: QuestType_e.Local }) ? [] : m_places.Where(row =>
            row.StartZone == avatar.Zone.Row.Meta_id && log.Find(row.Meta_id) is null && !IsDone(log, row) && IsOpen(avatar.Character, log, row));

    static double DistanceTo(Avatar avatar, quest_data row) => avatar.Position.DistanceTo(new(row.StartPos_X, row.StartPos_Y, row.StartPos_Z, 0));

    /// <summary>Sends the local quests of the zone: all of them to a character who has just arrived, later only the changes.</summary>
    static void TellPlaces(Avatar avatar, List<quest_data>? before, List<quest_data> now)
    {
        static LocalQuestInfo Info(quest_data row) =>
            new() { QuestMetaId = row.Meta_id, Pos_x = row.StartPos_X, Pos_y = row.StartPos_Y, Pos_z = row.StartPos_Z, Radius = (int)Area };
        if (before is null)
        {
            avatar.Player.Send(new sn_quest_local_quest_list { Quests = [.. now.Select(Info)] });
            return;
        }
        foreach (quest_data gone in before.Except(now))
            avatar.Player.Send(new sn_quest_delete_local_quest { QuestMetaId = gone.Meta_id });
        foreach (quest_data come in now.Except(before))
            avatar.Player.Send(new sn_quest_add_local_quest { Quest = Info(come) });
    }

    /// <summary>Returns the position and the radius of a quest's place; null if the quest has none.</summary>
    Position? PlaceOf(quest_data row, out double radius)
    {
        Float4? at = m_server.Data.Find<questextension_data>(row.Questextension_meta_id)?.Position;
        radius = at?.W > 0 ? at.W : ArmsLength;
        return at is null or { X: 0, Y: 0, Z: 0 } ? null : new(at.X, at.Y, at.Z, 0);
    }
}
