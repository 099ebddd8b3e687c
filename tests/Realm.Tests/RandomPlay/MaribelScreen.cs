/*
 * Follows the client's view of Maribel's quests: when the chain ends, whether the better rewards
 * are open, and which of them are taken. A reward is marked as taken as soon as it is requested.
 * Ask sets these marks and remembers the quests in m_asked; Settle keeps the marks after an answer
 * and undoes them after a refusal or a lost connection. Whether a quest is done comes from
 * QuestScreen, and Compare checks the result against MaribelQuests and the quest log.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_quest;
using result_code;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Maribel's quest chain of seven days, and its better rewards.</summary>
sealed class MaribelScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Maps a quest to whether its better reward is taken, which includes rewards that are only
    /// requested so far.
    /// </summary>
    readonly Dictionary<int, bool> m_taken = [];
    /// <summary>
    /// The quests whose requests have no outcome yet. Settle empties the list.
    /// </summary>
    readonly List<int> m_asked = [];

    /// <summary>
    /// In ticks; 0 until the first quest list has come.
    /// </summary>
    long m_end;
    bool m_isOpen, m_isListed;

    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => Twice(new cq_refresh_event_quest())),
        new(m_isOpen ? 0 : 2, () => Twice(new cq_maribel_quality_open())),
        new(m_isOpen ? 3 : 0, () => new cq_maribel_quality_list()),
        new(m_isOpen ? 5 : 0, () =>
        {
            if (!Ask(Waiting.Take(1)))
                return null;
            return Twice(new cq_quality_reward { Quest_meta_id = m_asked[^1] });
        }),
        new(m_isOpen ? 2 : 0, () => Ask(Waiting) ? Twice(new cq_quality_rewardall { Quest_meta_ids = [.. m_asked] }) : null),
    ];

    /// <summary>The quests whose better reward the client offers.</summary>
    IEnumerable<int> Waiting => m_taken.Where(quest => !quest.Value && Player.Part<QuestScreen>().IsDone(quest.Key)).Select(quest => quest.Key).ToArray();

    public override void Enter(CharacterInfo2 self) => m_isOpen = self.Maribel_quality_open;

    /// <summary>
    /// No answer is awaited after a lost connection, so the pending quests are offered again.
    /// </summary>
    public override void Reconnect() => Settle(isReceived: false);

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_quest_list list:
                // Must be worked out before m_end is overwritten. The first list doesn't count as
                // a new chain, because m_end is still 0.
                bool isNew = m_end != 0 && list.Maribelquest_reset_date > m_end;
                m_end = list.Maribelquest_reset_date;
                if (isNew)
                    m_isListed = false;
                // Only an end more than six days ahead closes the better rewards and forgets the
                // taken ones. With 7 days left everything is reset; with 5 days left only
                // m_isListed was.
                if (isNew && m_end - Play.Game.Now.Ticks > TimeSpan.FromDays(6).Ticks)
                {
                    m_isOpen = false;
                    m_taken.Clear();
                }
                break;
            case sa_refresh_event_quest:
                // m_taken may stay as it is: while the rewards are closed, its deeds have weight 0
                // and Compare leaves it out. Opening them asks for a new list.
                m_isOpen = false;
                break;
            case sa_maribel_quality_open:
                m_isOpen = true;
                Player.Send(new cq_maribel_quality_list());
                break;
            case sa_maribel_quality_list answer:
                m_taken.Clear();
                answer.Quality_list.ForEach(quest => m_taken[quest.Quest_meta_id] = quest.Is_receive);
                m_isListed = true;
                break;
            case sa_quality_reward { Rewards: var rewards }:
                rewards.ForEach(Play.Holdings.Promise);
                Settle(isReceived: true);
                break;
            case sa_quality_rewardall { Rewards: var rewards }:
                rewards.ForEach(Play.Holdings.Promise);
                Settle(isReceived: true);
                break;
        }
    }

    public override void Refused(Id_e answer, ResultCode_e reason)
    {
        // The refusal of another request says nothing about the pending rewards, so their marks
        // stay.
        if (answer is Id_e.sa_quality_reward or Id_e.sa_quality_rewardall)
            Settle(isReceived: false);
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        // Until the list has come and the rewards are open, both sides of the last fact are empty
        // strings and can't differ. On the server's side only entries not older than CycleBegan
        // count, since older ones belong to an earlier cycle.
        QuestLog log = character.Get<QuestLog>();
        return
        [
            new("end of Maribel's quests", m_end, Play.Game.Get<MaribelQuests>().EndOf(log).Ticks),
            new("better rewards", m_isOpen, Play.Game.Get<MaribelQuests>().IsPremium(character)),
            // The window asks for the list whenever it opens.
            new("taken better rewards", m_isListed && m_isOpen ? Fact.Set(m_taken.Where(quest => quest.Value).Select(quest => quest.Key)) : "",
                m_isListed && m_isOpen ? Fact.Set(log.Premium.Where(taken => taken.Value >= log.CycleBegan).Select(taken => taken.Key)) : ""),
        ];
    }

    /// <summary>Marks better rewards as taken, as the client does with its request. Returns false if there are none.</summary>
    bool Ask(IEnumerable<int> quests)
    {
        // The quests come from Waiting, which is a finished array, so it isn't evaluated again
        // while m_taken changes here.
        foreach (int quest in quests)
        {
            m_asked.Add(quest);
            m_taken[quest] = true;
        }
        return m_asked.Count > 0;
    }

    void Settle(bool isReceived)
    {
        // The marks have to be undone before m_asked is cleared, as it alone knows which ones were
        // only requested.
        if (!isReceived)
            m_asked.ForEach(quest => m_taken[quest] = false);
        m_asked.Clear();
    }
}
