/*
 * Keeps a character's titles, reputation and progress in the title reward as the realm reports
 * them, and makes requests to wear, activate and claim. Begin asks for the title list, while the
 * worn title comes with Enter. Take applies full lists and single changes to the same fields, from
 * which Deeds chooses and which Compare checks against the realm's state.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_event;
using ardo_msg_quest;
using rewardstep_meta;
using title_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>What quests bring besides things: titles and reputation.</summary>
sealed class FameScreen(RandomPlayer player) : ScreenPart(player)
{
    readonly Dictionary<int, (TitleType_e Type, long Got, long Ends)> m_titles = [];
    /// <summary>
    /// The active title for each type, where 0 means none.
    /// </summary>
    readonly Dictionary<TitleType_e, int> m_active = [];
    readonly Dictionary<int, int> m_reputation = [];

    /// <summary>
    /// The steps already claimed also serve as the index of the next one in Step_list.
    /// </summary>
    int m_worn, m_steps;

    /// <summary>
    /// Wearing and activating turn into the reverse request once in three times. The claim names
    /// the step after the last one taken: with two claimed it asks for step 3, whose condition is
    /// at index 2.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(2, () => new cq_title_equip { Title_meta_id = AnyTitle(), Is_equip = !Log.OneIn(3) }),
        new(2, () => AnyTitle() is var title && Play.Game.Data.Find<title_data>(title) is { } row
            ? new cq_title_activate { Title_meta_id = title, Title_type = row.Type, Is_activate = !Log.OneIn(3) } : null),
        new(IsRewardWaiting ? 10 : 0, () => Twice(new cq_conduct_reward
        {
            Conduct_meta_id = Steps.Meta_id, Conduct_type = (int)ConductReward_e.TitleList, Step = m_steps + 1,
        })),
    ];

    /// <summary>
    /// The row named in the configuration has to exist, since a missing one isn't handled here.
    /// </summary>
    rewardstep_data Steps => Play.Game.Data.Find<rewardstep_data>(Play.Game.Data.Config.titlereward_meta)!;

    /// <summary>
    /// The bound is tested first, because after the last step the index would lie past the end of
    /// the list.
    /// </summary>
    bool IsRewardWaiting => m_steps < Steps.Step_list.Count && Count >= Steps.Step_list[m_steps].Complete_count;

    /// <summary>The number of titles that count for the reward.</summary>
    int Count => m_titles.Values.Count(title => title.Type is not (TitleType_e.Deadline or TitleType_e.Donation));

    public override void Begin() => Player.Send(new cq_title_list());

    public override void Enter(CharacterInfo2 self) => m_worn = self.Title;

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_title_list list:
                // Adds or overwrites titles by ID, but doesn't remove those that the list lacks.
                list.Title_list.ForEach(title => m_titles[title.Title_meta_id] = (title.Title_type, title.Get_date, title.Expire_date));
                m_steps = list.Title_reward_step;
                (m_active[TitleType_e.Normal], m_active[TitleType_e.Colosseum]) = (list.Activate_normal, list.Activate_colosseum);
                (m_active[TitleType_e.Timespace], m_active[TitleType_e.Manufacture]) = (list.Activate_timespace, list.Activate_manufacture);
                (m_active[TitleType_e.Deadline], m_active[TitleType_e.Donation]) = (list.Activate_deadline, list.Activate_donation);
                break;
            case sn_title_add title:
                m_titles[title.Title_meta_id] = ((TitleType_e)title.Add_type, title.Get_date, title.Expire_date);
                break;
            case sa_title_equip answer:
                m_worn = answer.Title_meta_id;
                break;
            case sa_title_activate answer:
                m_active[answer.Title_type] = answer.Title_meta_id;
                break;
            case sn_conduct_list list:
                // A list without an entry for titles leaves the progress as it is.
                m_steps = list.Conduct_rewards.Find(reward => reward.Type == ConductReward_e.TitleList)?.Step ?? m_steps;
                break;
            // Answers for other kinds of conduct reward fall through, as their steps don't belong
            // to this count.
            case sa_conduct_reward { Conduct_type: ConductReward_e.TitleList } answer:
                m_steps = answer.Step;
                break;
            case sn_reputation_list list:
                list.Reputation_infos.ForEach(Show);
                break;
            case sn_reputation_update update:
                Show(update.Reputation_info);
                break;
        }
    }

    /// <summary>
    /// Types without an active title are stored as 0 after the list arrives, so zeros are dropped
    /// on both sides before comparing. The number of titles is checked against the realm's own
    /// count for the reward, which tests the choice of types in Count.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        TitleState own = character.Get<TitleState>();
        return
        [
            new("titles", Fact.Set(m_titles.Select(title => (title.Key, title.Value.Got, title.Value.Ends))),
                Fact.Set(own.All.Select(title => (title.Key, title.Value.Got, title.Value.Ends)))),
            new("active titles", Fact.Set(m_active.Where(title => title.Value != 0)), Fact.Set(own.Active.Where(title => title.Value != 0))),
            new("worn title", m_worn, own.Worn),
            new("number of titles", Count, Play.Game.Get<ConductRewards>().Kinds[ConductReward_e.TitleList](character, Steps.Meta_id).Done),
            new("reputation", Fact.Set(m_reputation.Where(town => town.Value != 0)), Fact.Set(character.Get<ReputationState>().Points)),
        ];
    }

    /// <summary>
    /// Sorted, so the choice doesn't depend on the order in which titles arrived.
    /// </summary>
    int AnyTitle() => Log.Pick(m_titles.Keys.Order());

    /// <summary>
    /// The message carries the total and not a gain, so it replaces the old value.
    /// </summary>
    void Show(ReputationInfo town) => m_reputation[town.Reputation_meta_id] = town.Repute_value;
}
