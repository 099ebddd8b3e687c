using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_party;
using ardo_msg_quest;
using quest_meta;
using questgroup_meta;
using questInfo_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The quests: those in progress, those whose reward waits, and those that are done. Other screens take from here what there is to do.</summary>
sealed class QuestScreen(RandomPlayer player) : ScreenPart(player)
{
    static readonly QuestType_e[] s_errands = [QuestType_e.Npc, QuestType_e.DailyRandom, QuestType_e.Maribel];

    readonly Dictionary<int, Shown> m_quests = [];
    readonly Dictionary<int, int> m_done = [];
    readonly HashSet<int> m_rewards = [], m_journal = [];
    readonly QuestPayments m_payments = player.Parts<QuestScreen>().FirstOrDefault()?.m_payments ?? new();

    int? m_redrawn;

    public override IEnumerable<Deed> Deeds =>
    [
        new(12, Accept),
        new(3, () => PickQuest(quest => quest.Type is QuestType_e.Local or QuestType_e.Main || s_errands.Contains(quest.Type)) is not 0 and var quest
            ? new cq_quest_giveup { Quest_meta_id = quest } : null),
        new(m_rewards.Count == 0 ? 0 : 15, () => Twice(new cq_quest_reward { QuestId = Log.Pick(m_rewards.Order()) })),
        new(m_rewards.Count == 0 ? 0 : 5, () => Twice(new cq_quest_rewardall { Quest_meta_ids = [.. m_rewards.Order().Where(_ => !Log.OneIn(3))] })),
        new(m_rewards.Count == 0 ? 0 : 1, () =>
        {
            Player.Send(new cq_quest_reward { QuestId = Log.Pick(m_rewards.Order()) });
            Player.LoseLine();
            return null;
        }),
        new(4, () => m_quests.FirstOrDefault(quest => quest.Value is { Type: QuestType_e.Main, IsFailed: true }).Key is not 0 and var quest
            ? new cq_quest_try { Quest_meta_id = quest, Ok = !Log.OneIn(4) } : null),
        new(2, Redraw),
        new(1, () => Log.OneIn(2) ? new cq_term_quest_info() : new cq_achievement_info { Show_notice = 1 }),
        new(1, Learn),
    ];

    /// <summary>The days begin while the players are in the world.</summary>
    public override IEnumerable<DateTime> Appointments => [Play.Game.Read(() => Play.Game.Calendar.Tomorrow)];

    QuestTracker Book => Play.Game.Get<QuestTracker>();

    /// <summary>Returns any quest in progress, of each type equally often; 0 if there is none.</summary>
    public int PickQuest(Func<Shown, bool>? which = null) =>
        Log.Pick(m_quests.Values.Where(quest => !quest.IsFailed && which?.Invoke(quest) != false).GroupBy(quest => quest.Type)) is { } kind
            ? Log.Pick(kind)!.Id : 0;

    /// <summary>Whether the player is in a town or a field, where quests are presented.</summary>
    public bool IsOutside { get; private set; }

    /// <summary>Whether the screen says that the quest is done.</summary>
    public bool IsDone(int quest) => m_done.ContainsKey(quest);

    /// <summary>Whether the quest counts as done in the journal: it was done at any time, or its reward waits.</summary>
    public bool IsInJournal(int quest) => m_journal.Contains(quest);

    /// <summary>Lets most characters begin in the middle of the story, often before the part in which things are handed over.</summary>
    public override void Prepare(Character character)
    {
        if (Log.OneIn(3))
            return;
        quest_data[] story = [.. character.DoneQuests.Select(quest => Book.RowOf(quest)!).OrderBy(quest => quest.Order)];
        int delivery = Array.FindIndex(story, quest => quest.Objective_type1 == QuestCategory_e.Give);
        character.DoneQuests = [.. story.Take(Log.OneIn(3) ? delivery : Log.Random.Next(1, story.Length)).Select(quest => quest.Meta_id)];
        // Begins the next part of the story, which may give a soul. The character then enters the world with that soul's stats.
        Book.LogOf(character);
    }

    public override void Enter(CharacterInfo2 self) =>
        IsOutside = Play.Game.Read(() => Play.Game.PlayerOf(Player.Character)?.Avatar?.Zone.Row.Type is AreaType_e.Field or AreaType_e.Town);

    public override void Reconnect()
    {
        m_quests.Clear();
        m_rewards.Clear();
        m_done.Clear();
        m_journal.Clear();
        m_redrawn = null;
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_quest_list list:
                Begin(list);
                break;
            case sn_quest_start { QuestInfo: { } quest }:
                if (quest.Type is QuestType_e.Main or QuestType_e.Local)
                    RemoveAll(quest.Type);
                m_quests[quest.QuestId] = new(quest);
                break;
            case sn_quest_update { QuestInfo: { } quest } when m_quests.ContainsKey(quest.QuestId):
                m_quests[quest.QuestId] = new(quest);
                if (quest.Failed && s_errands.Contains(quest.Type))
                    m_quests.Remove(quest.QuestId);
                break;
            case sn_quest_rewardable notice:
                Earn(Book.RowOf(notice.QuestId)!);
                break;
            case sa_quest_reward answer:
                m_rewards.Remove(answer.QuestId);
                break;
            case sa_quest_rewardall answer:
                m_rewards.ExceptWith(answer.Quest_meta_ids);
                break;
            case sn_quest_result result:
                End(result);
                break;
            case sn_story_receive_reward chapter:
                Play.Holdings.Promise(RewardPreview.Of(Play.Game.Data, Play.Game.Data.Find<questInfo_data>(chapter.Meta_id)!.End_quest_reward_meta_id));
                break;
            case sn_quest_show_popup question when Book.RowOf(question.Quest_meta_id) is { Type: QuestType_e.Main } row && IsOutside:
                m_quests.TryAdd(row.Meta_id, new(new() { QuestId = row.Meta_id, Type = row.Type, Failed = true, Objectives = [] }));
                Player.Send(new cq_quest_try { Quest_meta_id = row.Meta_id });
                break;
            case sa_quest_try answer when m_quests.TryGetValue(answer.Quest_meta_id, out Shown? quest):
                quest.IsFailed = !answer.Ok;
                break;
            case sa_quest_giveup answer when Book.RowOf(answer.Quest_meta_id) is { } row && s_errands.Contains(row.Type):
                m_quests.Remove(row.Meta_id);
                break;
            case sn_outbreak_result result:
                m_quests.Remove(result.Quest_meta_id);
                break;
            case sa_open_quest_menu answer:
                m_redrawn = answer.Reset_counts[0].Refresh_count;
                break;
            // The journal asks again when the day's quests change.
            case sn_quest_list_at_menu when m_redrawn is not null:
                Player.Send(new cq_open_quest_menu());
                break;
            case sa_party_command_result { MsgId: (int)Id_e.cq_party_leave or (int)Id_e.cq_party_disband }
                or sn_party_update { Reason: party_remove_member_reason.disband }:
                LeaveParty();
                break;
            case sa_refresh_dailyrandom_quest:
                RemoveAll(QuestType_e.DailyRandom);
                foreach (int quest in m_done.Keys.Where(quest => Book.RowOf(quest)?.Type == QuestType_e.DailyRandom).ToArray())
                    m_done.Remove(quest);
                m_redrawn++;
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        QuestLog log = Book.LogOf(character);
        Fact payments = new("paid twice", m_payments.Check(character, log, Play.Game), "", Seconds: 0);
        if (!IsOutside)
            return [payments];
        IEnumerable<QuestInfo> running = log.Running.Where(record => !record.Rewardable)
            .Select(record => Book.Info(Book.RowOf(record.Id)!, record)).Concat(Play.Game.Get<Outbreaks>().QuestOf(avatar));
        return
        [
            payments,
            new("quests", Fact.Set(m_quests.Values.Where(IsListed)), Fact.Set(running.Select(info => new Shown(info)).Where(IsListed))),
            new("quest rewards", Fact.Set(m_rewards), Fact.Set(log.Running.Where(record => record.Rewardable).Select(record => record.Id))),
            new("done quests", Fact.Set(m_done.Keys), Fact.Set(log.Done.Keys.Where(quest => Book.RowOf(quest) is { } row && Book.IsDone(log, row)))),
            new("redrawn quests", m_redrawn, m_redrawn is null ? null : log.RedrawnAt >= Play.Game.Calendar.Today ? log.Redrawn : 0),
        ];
    }

    /// <summary>Whether the client shows the quest. Failed errands are on offer again, and other failed quests are only hints at what comes next.</summary>
    bool IsListed(Shown quest) => !m_rewards.Contains(quest.Id) && (!quest.IsFailed || quest.Type == QuestType_e.Main);

    /// <summary>Gives up the party's quests, as the client does when the player has left the party.</summary>
    void LeaveParty()
    {
        foreach (Shown quest in m_quests.Values.Where(quest => !quest.IsFailed && Book.RowOf(quest.Id)!.Party_play).ToArray())
            Player.Send(new cq_quest_giveup { Quest_meta_id = quest.Id });
    }

    void RemoveAll(QuestType_e type)
    {
        foreach (int quest in m_quests.Where(quest => quest.Value.Type == type).Select(quest => quest.Key).ToArray())
            m_quests.Remove(quest);
    }

    void Begin(sn_quest_list list)
    {
        m_quests.Clear();
        m_done.Clear();
        foreach (QuestInfo quest in list.ProgressQuests.Concat(list.ProgressAchievements))
        {
            if ((quest.Type is QuestType_e.Achievement or QuestType_e.TermMission && m_rewards.Contains(quest.QuestId))
                || (quest.Failed && s_errands.Contains(quest.Type)))
                continue;
            m_quests[quest.QuestId] = new(quest);
        }
        foreach (CompletedQuestInfo done in list.CompletedQuests)
            Complete(done.Quest_meta_id, done.Repeat_count);
    }

    void Complete(int quest, int times)
    {
        m_done[quest] = times;
        m_journal.Add(quest);
    }

    void Earn(quest_data row)
    {
        // The client presents no rewards in runs. It hears of them again when it leaves.
        if (!IsOutside && row.Type is not (QuestType_e.Maribel or QuestType_e.Achievement or QuestType_e.TermMission))
            return;
        m_rewards.Add(row.Meta_id);
        m_journal.Add(row.Meta_id);
        if (row.Type is not (QuestType_e.Outbreak or QuestType_e.Maribel))
            m_quests.Remove(row.Meta_id);
    }

    void End(sn_quest_result result)
    {
        // Some quests pay by themselves when their last objective is complete, whatever the player has done for it.
        if (result.Success)
        {
            Play.Holdings.Note(Id_e.cq_quest_reward);
            Play.Holdings.Promise(RewardPreview.Of(Play.Game.Data, Book.RowOf(result.QuestId)!.Reward_meta_id_basic, Player.Character));
        }
        if (result.Success && result.Repeat_count > 0)
            Complete(result.QuestId, result.Repeat_count);
        m_quests.Remove(result.QuestId);
        m_rewards.Remove(result.QuestId);
    }

    /// <summary>Accepts a quest that the journal offers. Sometimes the player asks for one that isn't on offer any more.</summary>
    cq_start_quest_at_menu? Accept()
    {
        kind_e kind = Log.Pick([kind_e.NPCNormal, kind_e.DailyRandom, kind_e.MaribelQuest]);
        IEnumerable<int> quests = Play.Game.Data.Rows<questgroup_data>().Values.Where(group => group.Kind == kind)
            .SelectMany(group => group.Quests).Select(entry => entry.Quest_meta_id).Order();
        int quest = Log.Pick(Log.OneIn(8) ? quests : quests.Where(quest => !m_quests.ContainsKey(quest) && !m_done.ContainsKey(quest)
            && Book.RowOf(quest) is { } row && QuestTracker.IsOfLevel(Player.Character, row)
            && (row.Quest_meta_prior == 0 || m_done.ContainsKey(row.Quest_meta_prior))));
        return quest == 0 ? null : new() { Quest_meta_id = quest };
    }

    Record? Redraw()
    {
        if (m_redrawn is null || Log.OneIn(10))
            return new cq_open_quest_menu();
        return m_done.Keys.Any(quest => Book.RowOf(quest)?.Type == QuestType_e.DailyRandom) || Log.OneIn(5) ? Twice(new cq_refresh_dailyrandom_quest()) : null;
    }

    /// <summary>Starts or completes one of the quests that belong to the client's guides.</summary>
    Record Learn()
    {
        int quest = Log.Pick(Play.Game.Data.Rows<quest_data>().Values.Where(row => row.Type == QuestType_e.Guide).Select(row => row.Meta_id).Order());
        return m_quests.ContainsKey(quest) ? new cq_complete_guide_quest { Quest_meta_id = quest } : new cq_start_guide_quest { Quest_meta_id = quest };
    }

    /// <summary>A quest as the client shows it.</summary>
    public sealed class Shown(QuestInfo info)
    {
        public int Id => info.QuestId;

        public QuestType_e Type => info.Type;

        public bool IsFailed { get; set; } = info.Failed;

        public override string ToString() => $"{Id}{(IsFailed ? " failed" : "")} {string.Join('/', IsFailed ? [] : info.Objectives.Select(aim => aim.Count))}";
    }
}
