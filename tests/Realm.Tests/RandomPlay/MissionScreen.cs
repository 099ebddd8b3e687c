/*
 * Plays the client's mission and journal reward screens for one random player. Begin asks for the
 * missions, Take turns the server's messages into two dictionaries, Deeds chooses requests from
 * them, and Compare holds them against the realm's own state. How far a journal has got isn't
 * stored here but counted through the player's QuestScreen, so that screen has to follow its
 * quests correctly for the journal's requests and comparison to make sense.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_quest;
using mission_meta;
using questInfo_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Rewards in steps: those of the missions, and those of the journal for many completed quests of a place.</summary>
sealed class MissionScreen(RandomPlayer player) : ScreenPart(player)
{
    readonly Dictionary<int, (int Step, QuestStates_e State)> m_missions = [];
    /// <summary>
    /// The last reward step that the server reported, by kind and id. IsRewardWaiting reads a
    /// missing entry as step 0.
    /// </summary>
    readonly Dictionary<(ConductReward_e Kind, int Id), int> m_steps = [];

    /// <summary>
    /// A mission that isn't Rewardable still passes the filter about one time in ten, so the server
    /// also gets untimely requests. The journal's request names the number of quests done as its
    /// step, not the step after the last one taken.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(6, Progress),
        new(1, () => new cq_mission_info()),
        new(4, () => Twice(new cq_mission_reward
        {
            Meta_id = Log.Pick(m_missions.Where(mission => mission.Value.State == QuestStates_e.Rewardable || Log.OneIn(10))).Key,
        })),
        new(4, () => Log.Pick(Journals.Where(IsRewardWaiting)) is { } row
            ? Twice(new cq_conduct_reward { Conduct_meta_id = row.Meta_id, Conduct_type = (int)ConductReward_e.QuestList, Step = CountDone(row) }) : null),
    ];

    /// <summary>
    /// Sorting by Meta_id gives Log.Pick an order that doesn't depend on how the rows are stored.
    /// </summary>
    IEnumerable<questInfo_data> Journals => Play.Game.Data.Rows<questInfo_data>().Values.Where(row => row.Zone_type == zonetype_e.Local)
        .OrderBy(row => row.Meta_id);

    public override void Begin() => Player.Send(new cq_mission_info());

    public override void Reconnect()
    {
        m_missions.Clear();
        m_steps.Clear();
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_mission_info answer:
                // The answer lists the missions afresh, so entries that it doesn't name must go.
                m_missions.Clear();
                answer.Quests.ForEach(Show);
                break;
            // A notice for a mission that hasn't been listed is dropped, so it can't create an
            // entry.
            case sn_mission_rewardable notice when m_missions.ContainsKey(notice.Meta_id):
                m_missions[notice.Meta_id] = (notice.Step, QuestStates_e.Rewardable);
                break;
            case sa_mission_reward { Quest_info: { } mission }:
                Show(mission);
                break;
            // Overwrites the steps that the list names and keeps the others; only Reconnect
            // empties the dictionary.
            case sn_conduct_list list:
                foreach (conduct_reward reward in list.Conduct_rewards)
                    m_steps[(reward.Type, reward.Conduct_meta_id)] = reward.Step;
                break;
            case sa_conduct_reward answer:
                m_steps[(answer.Conduct_type, answer.Conduct_meta_id)] = answer.Step;
                break;
        }
    }

    /// <summary>
    /// The realm's side has an entry for each mission row, so the client must know of untouched
    /// missions too. While the player isn't outside, both sides of the journal's fact are the same
    /// count and can't differ.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
    [
        new("missions", Fact.Set(m_missions), Fact.Set(Play.Game.Data.Rows<mission_data>().Values.Select(row => KeyValuePair.Create(row.Meta_id,
            StateOf(character, row))))),
        new("steps of rewards", Fact.Set(m_steps), Fact.Set(character.Get<ConductRewardState>().Steps
            .Select(taken => KeyValuePair.Create((taken.Kind, taken.Id), taken.Step)))),
        // In runs the client doesn't hear of all rewards.
        new("journal", Fact.Set(Journals.Select(row => (row.Meta_id, CountDone(row)))), !Player.Part<QuestScreen>().IsOutside
            ? Fact.Set(Journals.Select(row => (row.Meta_id, CountDone(row))))
            : Fact.Set(Journals.Select(row => (row.Meta_id, Play.Game.Get<ConductRewards>().Kinds[ConductReward_e.QuestList](character, row.Meta_id).Done)))),
    ];

    /// <summary>Whether the journal has a reward for the player. Sometimes true without one.</summary>
    bool IsRewardWaiting(questInfo_data journal) =>
        CountDone(journal) > m_steps.GetValueOrDefault((ConductReward_e.QuestList, journal.Meta_id)) || Log.OneIn(20);

    /// <summary>
    /// With three of five quests in the journal this is 3; if step 2 was the last one taken,
    /// IsRewardWaiting sees 3 &gt; 2.
    /// </summary>
    int CountDone(questInfo_data journal) => journal.Quest_lists.Count(quest => Player.Part<QuestScreen>().IsInJournal(quest.Quest_meta_id));

    static (int Step, QuestStates_e State) StateOf(Character character, mission_data row)
    {
        MissionProgress own = character.Get<MissionState>().All.GetValueOrDefault(row.Meta_id) ?? new();
        // A finished mission stays on its last index: with three steps, an own step of 3 gives (2,
        // Complete).
        if (own.Step >= row.Steps.Count)
            return (row.Steps.Count - 1, QuestStates_e.Complete);
        step next = row.Steps[own.Step];
        // Count and level must both suffice: 5 of 5 at level 9 stays in Progress if the step asks
        // for level 10.
        return (own.Step, own.Count >= next.Condition_count && character.Level >= next.Limited_level ? QuestStates_e.Rewardable : QuestStates_e.Progress);
    }

    void Show(QuestStepInfo mission) => m_missions[mission.Meta_id] = (mission.Step, mission.States);

    /// <summary>Does a part of a mission's work.</summary>
    Record? Progress()
    {
        if (Play.Game.Data.Find<mission_data>(Log.Pick(m_missions).Key) is not { } row)
            return null;
        // The upper bound is exclusive, so a first step that needs 10 gives 1 to 19 and can be
        // overshot. The first step sets the range whichever step the mission is at.
        int count = Log.Random.Next(1, row.Steps[0].Condition_count * 2);
        return Do($"works on mission {row.Meta_id}", avatar => Play.Game.ReportDeed(avatar, (QuestCategory_e)row.Condition_type, 0, count));
    }
}
