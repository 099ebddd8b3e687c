/*
 * Follows a character's titles as its client sees them and sends random requests about them.
 * Prepare gives some titles directly to the character, Begin asks for the list, and Take then
 * keeps the copy up to date from answers and notices. Compare checks the copy against TitleState
 * and also checks the titles above other visible characters. The worn and the marked title are
 * kept apart because they can differ after a reconnect.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_event;
using title_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Titles: which ones a character has, which are active, and which one is shown above its head, also above those of others.</summary>
sealed class TitleScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// The upper bound is exclusive, so Prepare draws between 0 and 11 titles.
    /// </summary>
    const int FirstTitles = 12;

    /// <summary>
    /// Ends is in seconds since the Unix epoch; Appointments treats 0 as a title without an end.
    /// </summary>
    readonly Dictionary<int, (long Got, long Ends)> m_owned = [];
    /// <summary>
    /// One title for each type, with 0 for none.
    /// </summary>
    readonly Dictionary<TitleType_e, int> m_active = [];

    /// <summary>The titles above the characters' heads, by unit.</summary>
    readonly Dictionary<int, int> m_seen = [];

    /// <summary>The title above the character's head, and the one that the title window marks as such.</summary>
    int m_worn, m_marked;

    /// <summary>
    /// The step of the title rewards, from the list or from the latest reward.
    /// </summary>
    int m_step;
    /// <summary>
    /// Set by Reconnect and used up by the next Enter.
    /// </summary>
    bool m_isReconnected;

    /// <summary>
    /// Equipping and activating work as switches: a title that is already worn is taken off,
    /// another one is put on.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => new cq_title_list()),
        new(3, () => Any is var title ? new cq_title_equip { Title_meta_id = title, Is_equip = m_worn != title } : null),
        new(4, Activate),
        new(1, () => new cq_conduct_reward { Conduct_type = (int)ConductReward_e.TitleList, Conduct_meta_id = Play.Game.Data.Config.titlereward_meta }),
        new(2, () => Do("earns a title", avatar => Earn(avatar.Character))),
    ];

    /// <summary>The ends of the player's titles.</summary>
    public override IEnumerable<DateTime> Appointments =>
        m_owned.Values.Where(title => title.Ends > 0).Select(title => DateTime.UnixEpoch.AddSeconds(title.Ends));

    /// <summary>
    /// A random title of the player, or 0 if there is none.
    /// </summary>
    int Any => Log.Pick(m_owned.Keys.Order());

    /// <summary>
    /// Works on the server's character without telling the client, which learns of these titles
    /// from the list. The same title can be drawn twice, so the character may end up with fewer
    /// than were drawn.
    /// </summary>
    public override void Prepare(Character character)
    {
        for (int i = Log.Random.Next(FirstTitles); i > 0; i--)
            Earn(character);
    }

    public override void Begin() => Player.Send(new cq_title_list());

    public override void Reconnect() => m_isReconnected = true;

    /// <summary>
    /// A normal entry marks the worn title, while a reconnect keeps the old mark. If 5 is marked
    /// and the character arrives with 0, the mark becomes 0 in the first case and stays 5 in the
    /// second, until a list or an equip answer changes it.
    /// </summary>
    public override void Enter(CharacterInfo2 self)
    {
        // Titles above heads are learnt anew from the updates that follow; a unit without one
        // counts as 0 in Compare.
        m_seen.Clear();
        m_worn = self.Title;
        m_marked = m_isReconnected ? m_marked : m_worn;
        m_isReconnected = false;
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_title_list list:
                Show(list);
                break;
            case sn_title_add added:
                m_owned[added.Title_meta_id] = (added.Get_date, added.Expire_date);
                break;
            case sa_title_equip answer:
                m_worn = m_marked = answer.Title_meta_id;
                break;
            case sa_title_activate answer:
                m_active[answer.Title_type] = answer.Title_meta_id;
                break;
            case sa_conduct_reward { Conduct_type: ConductReward_e.TitleList } answer:
                m_step = answer.Step;
                break;
            // The update may be about other things. Without the check for a set title, its default
            // value would overwrite the known one.
            case sn_zone_update_unit { __isset.title: true } update:
                m_seen[update.Unit_instant_id] = update.Title;
                break;
        }
    }

    /// <summary>
    /// Show stores a value for six types, also 0 where nothing is active. Entries of 0 are left out
    /// on both sides, so that 0 and a missing type are equal.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        TitleState own = character.Get<TitleState>();
        return
        [
            new("titles", Fact.Set(m_owned), Fact.Set(own.All)),
            new("active titles", Fact.Set(m_active.Where(title => title.Value != 0)), Fact.Set(own.Active.Where(title => title.Value != 0))),
            new("shown title", m_worn, own.Worn, Seconds: 0),
            new("marked title", m_marked, own.Worn, Seconds: 0),
            new("title rewards", m_step, character.Get<ConductRewardState>().Steps.Find(taken => taken.Kind == ConductReward_e.TitleList).Step),
            .. avatar.VisibleUnits.OfType<Avatar>().Select(other => new Fact($"title of {other.Name}", m_seen.GetValueOrDefault(other.Id),
                other.Character.Get<TitleState>().Worn)),
        ];
    }

    void Earn(Character character) => Play.Game.Get<Titles>().Give(character, Log.Pick(Play.Game.Data.Rows<title_data>().Keys.Order()));

    /// <summary>
    /// Merges the list into the known titles, with newer dates replacing older ones. Since the
    /// window is filled anew, its mark moves to the worn title.
    /// </summary>
    void Show(sa_title_list list)
    {
        foreach (title_info title in list.Title_list)
            m_owned[title.Title_meta_id] = (title.Get_date, title.Expire_date);
        (m_active[TitleType_e.Normal], m_active[TitleType_e.Colosseum], m_active[TitleType_e.Timespace]) =
            (list.Activate_normal, list.Activate_colosseum, list.Activate_timespace);
        (m_active[TitleType_e.Manufacture], m_active[TitleType_e.Deadline], m_active[TitleType_e.Donation]) =
            (list.Activate_manufacture, list.Activate_deadline, list.Activate_donation);
        (m_step, m_marked) = (list.Title_reward_step, m_worn);
    }

    /// <summary>
    /// Returns null if the drawn title has no data, as when the player has none. Otherwise it
    /// switches the title: if 5 is active for its type, drawing 5 turns it off and drawing 6 asks
    /// for 6 instead.
    /// </summary>
    cq_title_activate? Activate() => Play.Game.Data.Find<title_data>(Any) is not { } title ? null : new()
    {
        Title_meta_id = title.Meta_id, Title_type = title.Type, Is_activate = m_active.GetValueOrDefault(title.Type) != title.Meta_id,
    };
}
