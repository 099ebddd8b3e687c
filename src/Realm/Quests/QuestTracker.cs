using ardo_msg_quest;
using gimmick_meta;
using questInfo_meta;
using quest_meta;
using unit_meta;

namespace Ardo.Realm.Quests;

/// <summary>
/// Starts the quests of all characters, counts their progress and completes them. Progress comes from actions in the realm, not from what clients claim.
/// </summary>
public sealed partial class QuestTracker : IFeature
{
    /// <summary>Maximum time between the start of a quest and its opening dialogue. Other dialogues may be played before it.</summary>
    static readonly TimeSpan s_beginning = TimeSpan.FromMinutes(3);

    readonly GameServer m_server;
    readonly RollbackDictionary<int, Objective[]> m_aims = [];

    /// <summary>While a kill is counted: who has done the most damage. Otherwise null.</summary>
    readonly RollbackValue<Avatar?> m_striker = new(null);

    readonly IReadOnlyList<quest_data> m_story, m_own;

    /// <summary>The story chapters that have a reward, by the ID of their last quest.</summary>
    readonly IReadOnlyDictionary<int, questInfo_data> m_chapters;

    public QuestTracker(GameServer server)
    {
        m_server = server;
        ILookup<QuestStart, quest_data> rows = server.Data.Rows<quest_data>().Values
            .Where(row => row.Milestone < Milestone.M999 && (!row.Prologue || server.Settings.TellsTale)).OrderBy(row => row.Order)
            .ToLookup(row => QuestKind.Of(row).Begins);
        (m_story, m_own) = ([.. rows[QuestStart.InOrder]], [.. rows[QuestStart.ByItself]]);
        m_chapters = server.Data.Rows<questInfo_data>().Values.Where(row => row is { Zone_type: zonetype_e.Main, End_quest_reward_meta_id: not 0 })
            .DistinctBy(row => row.End_quest_meta_id).ToDictionary(row => row.End_quest_meta_id);
        m_places = [.. rows[QuestStart.AtItsPlace]];
    }

    public void Register(RequestHandlers handlers)
    {
        m_server.Arrived += SendAll;
        m_server.DeedReported += Count;
        m_server.Arrived += avatar => m_server.ReportDeed(avatar, QuestCategory_e.ZoneEnter, avatar.Zone.Row.Meta_id, 1);
        m_server.Scheduler.Every(s_look, Watch);
        m_server.Scheduler.Every(s_bossLook, HastenBosses);
        m_server.Scheduler.Every(TimeSpan.FromMinutes(1), CountTime);
        m_server.LeftWorld += player => m_watched.Remove(player.Avatar?.Character.Id ?? 0);
    }

    /// <summary>Returns a character's quests. Data that an older version of the realm has saved is converted.</summary>
    internal QuestLog LogOf(Character character)
    {
        QuestLog log = character.Get<QuestLog>();
        if (character.DoneQuests.Count == 0 && character.QuestCount == 0)
            return log;
        foreach (int id in character.DoneQuests)
            log.Done.TryAdd(id, new(1, m_server.Now));
        if (m_story.FirstOrDefault(row => !log.Done.ContainsKey(row.Meta_id)) is { } present && log.Find(present.Meta_id) is null)
        {
            ActiveQuest record = Begin(log, present);
            record.Counts[0] = character.QuestCount;
        }
        character.DoneQuests.Clear();
        character.QuestCount = 0;
        return log;
    }

    /// <summary>Returns the character's quests that are in progress. The character's quests may change during the enumeration.</summary>
    internal IEnumerable<(ActiveQuest Record, quest_data Row)> QuestsInProgress(Character character) =>
        LogOf(character).Running.ToArray().Where(record => record.IsInProgress).Select(record => (Record: record, Row: RowOf(record.Id)!))
            .Where(quest => quest.Row is not null);

    /// <summary>Returns the quests in progress for which the character's level is high enough. Actions count only for these.</summary>
    internal IEnumerable<(ActiveQuest Record, quest_data Row)> PlayableQuests(Character character) =>
        QuestsInProgress(character).Where(quest => character.Level >= quest.Row.Min_level);

    /// <summary>Returns the incomplete objectives of a type in the playable quests, with their index in the quest.</summary>
    internal IEnumerable<(ActiveQuest Record, quest_data Row, Objective Objective, int Index)> ObjectivesLeft(Character character, QuestCategory_e kind) =>
        PlayableQuests(character)
            .SelectMany(quest => ObjectivesOf(quest.Row).Select((objective, i) => (quest.Record, quest.Row, Objective: objective, Index: i)))
            .Where(open => open.Objective.Kind == kind && !open.Objective.IsDone(open.Record.Counts[open.Index]));

    internal quest_data? RowOf(int quest) => m_server.Data.Find<quest_data>(quest);

    /// <summary>Whether the quest is complete and can't be done again yet.</summary>
    internal bool IsDone(QuestLog log, quest_data row) =>
        log.Done.TryGetValue(row.Meta_id, out DoneQuest? done) && done.At >= m_server.Calendar.StartOf(QuestKind.Of(row).Returns, log);

    /// <summary>Whether the character meets the conditions of the quest.</summary>
    internal bool IsOpen(Character character, QuestLog log, quest_data row) =>
        row.Milestone < Milestone.M999 && IsOfLevel(character, row) && IsPriorDone(log, row) && m_server.Get<Commerce.LiveEvents>().Allows(character, row);

    /// <summary>
    /// Whether the previous quest is complete. In a repeated chain, the previous quest has to be completed anew each time. If it is of another type, completing
    /// it once is enough.
    /// </summary>
    bool IsPriorDone(QuestLog log, quest_data row) =>
        row.Quest_meta_prior == 0
        || (RowOf(row.Quest_meta_prior) is { } prior && prior.Type == row.Type ? IsDone(log, prior) : log.Done.ContainsKey(row.Quest_meta_prior));

    internal static bool IsOfLevel(Character character, quest_data row) =>
        character.Level >= row.Min_level && character.Level <= row.Max_level;

    /// <summary>Whether the character has as many active quests of this type as allowed. Failed quests don't count.</summary>
    internal bool IsFull(QuestLog log, QuestType_e type) =>
        log.Running.Count(record => !record.Failed && RowOf(record.Id)?.Type == type) >= Wire.QuestLimits.AtOnce(type);

    /// <summary>Starts a quest and notifies the client.</summary>
    internal ActiveQuest Start(Avatar avatar, QuestLog log, quest_data row)
    {
        ActiveQuest record = Begin(log, row);
        m_server.Get<Skills.Souls>().OnQuestStarted(avatar, row.Meta_id);
        TellStart(avatar, row, record);
        Renew(avatar, log);
        CountPast(avatar);
        return record;
    }

    /// <summary>Gives the reward of a completed quest. Returns false if no reward is waiting, so that a reward is never given twice.</summary>
    internal bool Pay(Avatar avatar, int quest)
    {
        QuestLog log = LogOf(avatar.Character);
        if (log.Find(quest) is not { Rewardable: true } record || RowOf(quest) is not { } row)
            return false;
        End(avatar, log, record, row);
        return true;
    }

    /// <summary>Returns the state of a quest as a record of the protocol.</summary>
    internal QuestInfo Info(quest_data row, ActiveQuest record) => new()
    {
        QuestId = row.Meta_id,
        Type = row.Type,
        Failed = record.Failed,
        RemainderTime = (record.Due ?? record.Until) is { } due ? (int)Math.Max(1, (due - m_server.Now).TotalMilliseconds) : 0,
        Objectives = [.. ObjectivesOf(row).Select((objective, i) =>
            new StateCount { Type2 = objective.Kind, Id = objective.Target, Count = record.Counts[i], Max_count = objective.Needs })],
    };

    internal void Restart(Avatar avatar, QuestLog log, ActiveQuest record, quest_data row)
    {
        (record.Failed, record.Began, record.Due) = (false, m_server.Now, DueOf(row));
        record.Counts = [.. ObjectivesOf(row).Select(_ => 0)];
        record.Touched.Clear();
        Update(avatar, row, record);
        // The player hasn't heard the opening dialogue yet. This happens if the quest had to wait until the player agreed to start it.
        if (record.Unheard)
            TellStart(avatar, row, record);
        Renew(avatar, log);
    }

    /// <summary>
    /// Starts a guide quest at the client's request, if the character meets its conditions. Returns whether the quest is active now. A second request changes
    /// nothing.
    /// </summary>
    internal bool StartGuide(Avatar avatar, int quest)
    {
        QuestLog log = LogOf(avatar.Character);
        if (log.Find(quest) is not null)
            return true;
        if (RowOf(quest) is not { Type: QuestType_e.Guide } row || IsDone(log, row) || !IsOpen(avatar.Character, log, row))
            return false;
        Start(avatar, log, row);
        return true;
    }

    /// <summary>
    /// Completes a guide quest after the player has opened the window that the quest explains. The server can't check this, so guide quests have no reward.
    /// </summary>
    internal bool EndGuide(Avatar avatar, int quest)
    {
        QuestLog log = LogOf(avatar.Character);
        if (log.Find(quest) is not { } record || RowOf(quest) is not { Type: QuestType_e.Guide } row)
            return false;
        End(avatar, log, record, row);
        return true;
    }

    /// <summary>Fails a quest. A local quest can be started again at its place; all others can be retried.</summary>
    internal void Fail(Avatar avatar, quest_data row)
    {
        QuestLog log = LogOf(avatar.Character);
        if (log.Find(row.Meta_id) is not { IsInProgress: true } record)
            return;
        if (QuestKind.Of(row).Begins == QuestStart.AtItsPlace)
        {
            log.Running.Remove(record);
            avatar.Player.Send(new sn_quest_result { QuestId = row.Meta_id, Show_result_ui = true });
        }
        else
        {
            (record.Failed, record.Due) = (true, null);
            Update(avatar, row, record);
            if (row.Fail_alert)
                avatar.Player.Send(new sn_quest_wait_alert { Quest_meta_id = row.Meta_id });
        }
        Renew(avatar, log);
    }

    /// <summary>Called when a dead character is revived at its respawn point. A story quest that it was playing in a private phase fails.</summary>
    internal void LosePhase(Avatar avatar)
    {
        if (avatar.Phase == 0)
            return;
        foreach ((_, quest_data row) in QuestsInProgress(avatar.Character))
        {
            if (row is { Use_phase: true, Retry_type: not 0 } && row.Zone_meta_id == avatar.Zone.Row.Meta_id)
                Fail(avatar, row);
        }
    }

    /// <summary>Sends the state of a quest.</summary>
    internal void Update(Avatar avatar, quest_data row)
    {
        if (LogOf(avatar.Character).Find(row.Meta_id) is { } record)
            Update(avatar, row, record);
    }

    internal void Update(Avatar avatar, quest_data row, ActiveQuest record)
    {
        sn_quest_update update = new() { QuestInfo = Info(row, record) };
        if (m_striker.Value is { } striker && striker != avatar)
            update.Contribute_info = new() { Unit_instant_id = striker.Id, Count = 1 };
        avatar.Player.Send(update);
    }

    /// <summary>Sends all quests again, after a zone change or a reconnect.</summary>
    internal void SendAll(Avatar avatar)
    {
        QuestLog log = LogOf(avatar.Character);
        m_watched.Remove(avatar.Character.Id);
        // Local quests end when the character leaves their zone.
        log.Running.RemoveAll(record => !record.Rewardable && RowOf(record.Id) is { Type: QuestType_e.Local } row && row.StartZone != avatar.Zone.Row.Meta_id);
        List<quest_data> ready = TellAll(avatar, log);
        // Plays the opening dialogues of new story quests. The dialogue of an active quest is played again in two cases: if the quest still has to teleport the
        // player, or if the player hasn't heard the dialogue to its end and it can be played here.
        IEnumerable<quest_data> ahead = QuestsInProgress(avatar.Character).Select(quest => quest.Row)
            .Where(row => m_server.Get<QuestWarps>().ConditionOf(avatar, row) != 0 || IsToldHere(avatar, log, row));
        foreach (quest_data row in ready.Union(ahead).Where(row => row.Type == QuestType_e.Main).ToArray())
            TellStart(avatar, row, log.Find(row.Meta_id)!);
        foreach (ActiveQuest record in log.Running.Where(record => record.Rewardable))
            TellReward(avatar, RowOf(record.Id)!, again: true);
        Renew(avatar, log);
        CountPast(avatar);
    }

    /// <summary>Whether this action would complete a quest that has a closing dialogue.</summary>
    internal bool EndsWithDialogue(Avatar avatar, QuestCategory_e deed, int id) => PlayableQuests(avatar.Character).Any(quest =>
        quest.Row is { Type: QuestType_e.Main or QuestType_e.Npc, End_dialog_group: not 0 }
        && AreDone(quest.Row, [.. quest.Record.Counts.Zip(ObjectivesOf(quest.Row),
            (done, objective) => objective.IsMetBy(deed, id) ? objective.Add(done, deed, id, 1) : done)]));

    /// <summary>Whether using the object counts. If a quest needs as many objects as the zone has, each object counts only once.</summary>
    internal bool CountsAsUse(Avatar avatar, Creature thing, gimmick_data row)
    {
        int kind = thing.Row.Meta_id, all = avatar.Zone.Creatures.Count(other => other.Row.Meta_id == kind);
        string place = FormattableString.Invariant($"{thing.Position.X:0.00} {thing.Position.Z:0.00}");
        ActiveQuest[] asking = row.Type != GimmickType_e.Find ? [] : [.. ObjectivesLeft(avatar.Character, QuestCategory_e.Active)
            .Where(open => open.Objective.Target == kind && open.Objective.Needs <= all).Select(open => open.Record)];
        // Earlier versions also saved uses that didn't count, such as those below the quest's level. Which ones is unknown, so all objects can be used again.
        foreach (ActiveQuest record in asking.Where(record => record.Touched.Count > record.Counts.Sum()))
            record.Touched.Clear();
        return asking.Length == 0 || asking.Count(record => record.Touched.Add(place)) > 0;
    }

    /// <summary>Marks the opening dialogue of a quest as heard to its end.</summary>
    internal void OnDialogueEnded(Avatar avatar, int talk)
    {
        if (talk != 0 && LogOf(avatar.Character).Running.Find(record => record.Unheard && RowOf(record.Id)?.Begin_dialog_group == talk) is { } record)
            record.Unheard = false;
    }

    /// <summary>
    /// Whether a quest has a dialogue for the player now: the opening dialogue until the player has heard it, or the closing dialogue until the reward is
    /// taken.
    /// </summary>
    internal bool HasDialogue(Avatar avatar) => LogOf(avatar.Character).Running.Exists(record => record is { Unheard: true, Failed: false }
        || (RowOf(record.Id) is { } row
            && (record.Rewardable ? row.Type == QuestType_e.Main || row.End_dialog_group != 0
                : row.Begin_dialog_group != 0 && m_server.Now - record.Began < s_beginning)));

    /// <summary>Whether the opening of a story quest can be played in this zone. Most can be played anywhere, except in runs and in the prologue.</summary>
    static bool IsToldHere(Avatar avatar, QuestLog log, quest_data row) =>
        (row.StartZone == avatar.Zone.Row.Meta_id || (row.StartZone == 0 && avatar.Zone.Run is null && !avatar.Zone.Row.Prologue))
        && IsOfLevel(avatar.Character, row) && log.Find(row.Meta_id) is { Unheard: true };

    /// <summary>
    /// Sends the list of quests again after some have expired or become available. Dialogues and rewards that the client is already showing aren't sent again.
    /// </summary>
    internal void Refresh(Avatar avatar)
    {
        QuestLog log = LogOf(avatar.Character);
        TellAll(avatar, log);
        Renew(avatar, log);
        CountPast(avatar);
    }

    /// <summary>
    /// Counts what the character did or got before the quest started: its level, purchases that can't be repeated, and the items that an NPC asks for.
    /// </summary>
    void CountPast(Avatar avatar)
    {
        Count(avatar, QuestCategory_e.LevelUp, avatar.Character.Level, 1);
        QuestLog log = LogOf(avatar.Character);
        Commerce.Shops shops = m_server.Get<Commerce.Shops>();
        foreach (Objective objective in log.Running.Select(record => RowOf(record.Id)).OfType<quest_data>().SelectMany(ObjectivesOf)
            .Where(objective => objective.Kind == QuestCategory_e.BuyShop && shops.IsUsedUp(avatar.Character, objective.Target)).ToArray())
            Count(avatar, objective.Kind, objective.Target, objective.Needs);
        foreach ((ActiveQuest record, quest_data row, Objective objective, int i) in ObjectivesLeft(avatar.Character, QuestCategory_e.Collect).ToArray())
        {
            // Items that the character already has count only for an NPC's quest that can't be repeated. They stay with the character, so they would complete a
            // repeatable quest again and again. A story quest would be complete at its start, because the monsters of the quest before it drop the same items.
            int held = (int)Math.Min(objective.Needs, Inventory.CountOf(avatar.Character, objective.Target));
            if (row.Type == QuestType_e.Npc && QuestKind.Of(row).Returns == QuestPeriod.Never && held > record.Counts[i] && log.Running.Contains(record))
                Count(avatar, log, record, row, objective.Kind, objective.Target, held - record.Counts[i]);
        }
    }

    /// <summary>Whether the character still has to collect such items for a quest.</summary>
    internal bool Collects(Character character, int item) => ObjectivesLeft(character, QuestCategory_e.Collect).Any(open => open.Objective.Target == item);

    Objective[] ObjectivesOf(quest_data row) => m_aims.TryGetValue(row.Meta_id, out Objective[]? objectives) ? objectives
        : m_aims[row.Meta_id] = Objective.Of(row);

    /// <summary>Whether this progress completes all objectives.</summary>
    bool AreDone(quest_data row, List<int> counts) => ObjectivesOf(row).Index().All(objective => objective.Item.IsDone(counts[objective.Index]));

    // Null for quests to guard somebody or to hold a place, since their time begins only when the character has arrived.
    DateTime? DueOf(quest_data row) => row is { Time_limit: > 0, Objective_type1: not (QuestCategory_e.Protect or QuestCategory_e.Survival) }
        ? m_server.Now.AddMilliseconds(row.Time_limit) : null;

    ActiveQuest Begin(QuestLog log, quest_data row)
    {
        // The most important story quests start only when the player agrees. Until then they are stored as failed, so that the player can "retry" them.
        bool asks = row is { Type: QuestType_e.Main, Retry_type: RetryType_e.Retry_and_popup };
        ActiveQuest record = new()
        {
            Id = row.Meta_id, Began = m_server.Now, Due = DueOf(row), Counts = [.. ObjectivesOf(row).Select(_ => 0)],
            Unheard = asks || row is { Type: QuestType_e.Main, Begin_dialog_group: not 0 }, Failed = asks,
        };
        log.Running.Add(record);
        return record;
    }

    /// <summary>Returns the quests that have to start now: the next one of the story, and all others that start automatically.</summary>
    List<quest_data> QuestsToStart(Character character, QuestLog log)
    {
        // Characters who began the story before the prologue was added to the game don't have to play the prologue.
        foreach (quest_data tale in m_story.Where(row => row.Prologue && !log.Done.ContainsKey(row.Meta_id) && log.Find(row.Meta_id) is null))
            if (log.Done.Count > 0 || log.Running.Exists(record => RowOf(record.Id)?.Type == QuestType_e.Main))
                log.Done[tale.Meta_id] = new(1, m_server.Now);
        List<quest_data> ready = [.. m_own.Where(row => log.Find(row.Meta_id) is null && !IsDone(log, row) && IsOpen(character, log, row))];
        // An update may add quests anywhere in the story. The first incomplete quest therefore comes next, even if a later one is active.
        if (m_story.FirstOrDefault(row => !log.Done.ContainsKey(row.Meta_id)) is { } next && log.Find(next.Meta_id) is null)
        {
            log.Running.RemoveAll(record => RowOf(record.Id)?.Type == QuestType_e.Main);
            ready.Insert(0, next);
        }
        return ready;
    }

    /// <summary>
    /// Gives the waiting rewards of missions of an earlier day or week, because such a mission can't begin again until its reward is given. Rewarding a daily
    /// mission may complete a weekly one, so the list is searched again each time.
    /// </summary>
    void PayOldMissions(Avatar avatar, QuestLog log)
    {
        while (log.Running.Find(record => record.Rewardable && RowOf(record.Id) is { Type: QuestType_e.TermMission } row
            && record.Began < m_server.Calendar.StartOf(QuestKind.Of(row).Returns, log)) is { } old)
            End(avatar, log, old, RowOf(old.Id)!);
    }

    /// <summary>Removes quests of an earlier day, week or cycle. Quests that the player has accepted and rewards that haven't been taken stay.</summary>
    void Expire(QuestLog log)
    {
        log.Running.RemoveAll(record => !record.Rewardable
            && QuestKind.Of(RowOf(record.Id)!) is { Begins: not QuestStart.Accepted, Returns: not (QuestPeriod.Never or QuestPeriod.Pause) } kind
            && record.Began < m_server.Calendar.StartOf(kind.Returns, log));
    }

    /// <summary>Reports a kill for a character who had a share in it. The client marks who has done the most damage.</summary>
    internal void ReportKill(Avatar avatar, int unit, Avatar? striker)
    {
        m_striker.Value = striker;
        m_server.ReportDeed(avatar, QuestCategory_e.Hunt, unit, 1);
        m_striker.Value = null;
    }

    void Count(Avatar avatar, QuestCategory_e deed, int id, int count)
    {
        QuestLog log = LogOf(avatar.Character);
        // Giving a reward can itself count as an action for quests, so the list may change during the loop.
        foreach ((ActiveQuest record, quest_data row) in PlayableQuests(avatar.Character))
        {
            if (log.Running.Contains(record) && (row.Type != QuestType_e.TermMission || m_server.Calendar.IsHourOf(row)))
                Count(avatar, log, record, row, deed, id, count);
        }
        if (deed == QuestCategory_e.Active && m_server.Data.Find<unit_data>(id) is { } unit
            && m_server.Data.Find<gimmick_data>(unit.Unit_ex_meta_id) is { } gimmick
            && Objective.WorkOn(gimmick.Type) is not 0 and var work)
            Count(avatar, work, id, count);
    }

    /// <summary>Whether the objective can make progress now. Talking to an NPC counts only after all other objectives are done.</summary>
    static bool IsItsTurn(Objective objective, Objective[] all, ActiveQuest record) =>
        objective.Kind != QuestCategory_e.Meeting
        || all.Index().All(other => other.Item.Kind == QuestCategory_e.Meeting || other.Item.IsDone(record.Counts[other.Index]));

    /// <summary>Whether the character is in the right place for the objective. Some monsters count only near the quest's place.</summary>
    bool IsItsPlace(Avatar avatar, Objective objective, quest_data row) => objective.Kind switch
    {
        // The same NPC may have another quest of this kind in another zone.
        QuestCategory_e.With or QuestCategory_e.Protect => avatar.Zone.Row.Meta_id == row.Zone_meta_id,
        // In another zone, the same coordinates are a different place.
        QuestCategory_e.Move or QuestCategory_e.MoveAndHunt when PlaceOf(row, out double radius) is { } position =>
            avatar.Zone.Row.Meta_id == row.Zone_meta_id && position.DistanceTo(avatar.Position) <= radius,
        _ => true,
    };

    void Count(Avatar avatar, QuestLog log, ActiveQuest record, quest_data row, QuestCategory_e deed, int id, int count)
    {
        Objective[] objectives = ObjectivesOf(row);
        bool changed = false;
        for (int i = 0; i < objectives.Length; i++)
        {
            int done = objectives[i].IsMetBy(deed, id) && IsItsTurn(objectives[i], objectives, record) && IsItsPlace(avatar, objectives[i], row)
                ? objectives[i].Add(record.Counts[i], deed, id, count) : record.Counts[i];
            changed |= done != record.Counts[i];
            record.Counts[i] = done;
        }
        if (!changed)
            return;
        Update(avatar, row, record);
        if (!AreDone(row, record.Counts))
            return;
        if (QuestKind.Of(row).PaysAtOnce)
        {
            End(avatar, log, record, row);
            return;
        }
        (record.Rewardable, record.Due) = (true, null);
        TellReward(avatar, row);
        m_server.Get<Prologue>().Finish(avatar, row);
    }

    /// <summary>Completes a quest: saves it, starts the next ones and gives the reward.</summary>
    void End(Avatar avatar, QuestLog log, ActiveQuest record, quest_data row)
    {
        log.Running.Remove(record);
        int times = (log.Done.GetValueOrDefault(row.Meta_id)?.Times ?? 0) + 1;
        // If the reward was only taken after the daily reset, the quest counts as completed on the day on which it was started.
        QuestPeriod returns = QuestKind.Of(row).Returns;
        log.Done[row.Meta_id] = new(times, returns != QuestPeriod.Pause && record.Began < m_server.Calendar.StartOf(returns, log) ? record.Began
            : m_server.Now);
        // A quest of an earlier day can be done again at once. To show this, it is sent with a count of 0.
        avatar.Player.Send(new sn_quest_result { QuestId = row.Meta_id, Success = true, Repeat_count = IsDone(log, row) ? times : 0, Show_result_ui = true });
        StartReady(avatar, log);
        Rewards.Give(avatar, row.Reward_meta_id_basic, m_server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Quest);
        if (times == 1 && m_chapters.TryGetValue(row.Meta_id, out questInfo_data? chapter))
        {
            Rewards.Give(avatar, chapter.End_quest_reward_meta_id, m_server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Quest);
            avatar.Player.Send(new sn_story_receive_reward { Meta_id = chapter.Meta_id });
        }
        if (QuestKind.Of(row).Deed is not 0 and var deed)
            m_server.ReportDeed(avatar, deed, row.Meta_id, 1);
    }

    /// <summary>Starts all quests that have to start now, and sends the whole list. Returns the new quests.</summary>
    List<quest_data> TellAll(Avatar avatar, QuestLog log)
    {
        m_server.Get<MaribelQuests>().UpdateCycle(avatar.Character, log);
        m_server.Get<Commerce.LiveEvents>().ResetEndedQuests(log);
        // Removes active quests that an update has deleted or changed. This comes first, because giving a reward below counts as an action for all quests in
        // the list.
        log.Running.RemoveAll(record => RowOf(record.Id) is not { } row || ObjectivesOf(row).Length != record.Counts.Count);
        // Earlier versions could start a quest twice.
        HashSet<int> seen = [];
        log.Running.RemoveAll(record => !seen.Add(record.Id));
        // If an update has lowered a quest's numbers to what is already done, one action is taken back, so that the next one completes the quest.
        foreach (ActiveQuest record in log.Running
            .Where(record => record is { Rewardable: false, Counts.Count: > 0 } && AreDone(RowOf(record.Id)!, record.Counts)))
            record.Counts[0]--;
        PayOldMissions(avatar, log);
        Expire(log);
        List<quest_data> ready = QuestsToStart(avatar.Character, log);
        foreach (quest_data row in ready)
        {
            Begin(log, row);
            m_server.Get<Skills.Souls>().OnQuestStarted(avatar, row.Meta_id);
        }
        // Completed quests of the seven-day chain stay in the list until the player takes their reward.
        ILookup<bool, QuestInfo> running = log.Running.Select(record => (Record: record, Row: RowOf(record.Id)!))
            .Where(quest => !quest.Record.Rewardable || quest.Row.Type == QuestType_e.Maribel).Select(quest => Info(quest.Row, quest.Record))
            .ToLookup(quest => quest.Type == QuestType_e.Achievement);
        avatar.Player.Send(new sn_quest_list
        {
            ProgressQuests = [.. running[false], .. m_server.Get<Outbreaks>().QuestOf(avatar)],
            ProgressAchievements = [.. running[true]],
            CompletedQuests = [.. log.Done.Where(done => RowOf(done.Key) is { } row && IsDone(log, row))
                .Select(done => new CompletedQuestInfo { Quest_meta_id = done.Key, Repeat_count = (short)Math.Min(short.MaxValue, done.Value.Times) })],
            Maribelquest_questgroup_meta_id = m_server.Get<MaribelQuests>().Group?.Meta_id ?? 0,
            Maribelquest_reset_date = m_server.Get<MaribelQuests>().EndOf(log).Ticks,
        });
        avatar.Player.Send(new sn_quest_list_at_menu());
        return ready;
    }

    void StartReady(Avatar avatar, QuestLog log)
    {
        // A quest that is complete as soon as it starts may already have started the others.
        foreach (quest_data row in QuestsToStart(avatar.Character, log))
        {
            if (log.Find(row.Meta_id) is null && !IsDone(log, row))
                Start(avatar, log, row);
        }
        Renew(avatar, log);
    }

    void TellStart(Avatar avatar, quest_data row, ActiveQuest record)
    {
        if (record.Failed)
            avatar.Player.Send(new sn_quest_show_popup { Quest_meta_id = row.Meta_id });
        else
        {
            avatar.Player.Send(new sn_quest_start
            {
                QuestId = row.Meta_id, QuestInfo = Info(row, record), Wait_levelup = avatar.Character.Level < row.Min_level,
                Warp_condition = m_server.Get<QuestWarps>().ConditionOf(avatar, row),
            });
        }
    }

    /// <summary>
    /// Sends a reward that waits to be taken. <paramref name="again"/> says that the player was notified before; then the client doesn't present rewards of
    /// missions and achievements once more.
    /// </summary>
    void TellReward(Avatar avatar, quest_data row, bool again = false)
    {
        // The end of the prologue is only shown after the character has left the prologue's zone.
        if (row.Prologue && avatar.Zone.Row.Meta_id == row.Zone_meta_id)
            return;
        // If the quest then teleports the player to another zone, the reward is shown there.
        int way = m_server.Get<QuestWarps>().ConditionOf(avatar, row);
        avatar.Player.Send(new sn_quest_rewardable
        {
            QuestId = row.Meta_id, Success = true, Show_dialogues = true, Show_result = way == 0, Show_notice = again ? 1 : 0, Warp_condition = way,
            Reward_group = RewardPreview.Of(m_server.Data, row.Reward_meta_id_basic, avatar.Character),
        });
    }
}
