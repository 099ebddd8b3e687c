/*
 * Keeps a client's view of the opened and equipped union skills, sends random requests about them
 * and compares the view with the server. Enter asks for the full state, and Take applies that
 * answer and the later changes. The equipped skills belong to the character, the opened ones to
 * its account.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Skills;
using Ardo.Realm.World;
using ardo_msg_area;
using unionskill_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Union skills, which all characters of an account share, and those that this character has equipped.</summary>
sealed class UnionSkillScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// The equipped skill of each slot. Messages carry just the skill, so its slot is looked up in
    /// Rows.
    /// </summary>
    readonly Dictionary<EquipSlotType_e, int> m_worn = [];
    readonly HashSet<int> m_open = [];
    bool m_isReconnected;

    /// <summary>
    /// With no open skill, Pick returns 0 and the request to equip goes out with that id.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => new cq_unionskill_info()),
        new(2, () => new cq_unionskill_open { Unionskill_meta_id = Log.Pick(Rows.Keys.Order()) }),
        new(3, () => new cq_unionskill_equip { Unionskill_meta_id = Log.Pick(m_open.Order()) }),
    ];

    IReadOnlyDictionary<int, unionskill_data> Rows => Play.Game.Data.Rows<unionskill_data>();

    public override void Reconnect() => m_isReconnected = true;

    public override void Enter(CharacterInfo2 self)
    {
        // After a reconnect, the client goes on with what it knows.
        if (!m_isReconnected)
        {
            m_worn.Clear();
            m_open.Clear();
        }
        m_isReconnected = false;
        Player.Send(new cq_unionskill_info());
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_unionskill_info answer:
                m_worn.Clear();
                // If two skills share a slot, the first one stays.
                answer.Equip_infos.ForEach(skill => m_worn.TryAdd(Rows[skill].Equip_slot, skill));
                // Adds to what is known; an open skill is not closed by this answer.
                m_open.UnionWith(answer.Open_infos);
                break;
            case sa_unionskill_open answer:
                m_open.Add(answer.Unionskill_meta_id);
                break;
            case sa_unionskill_equip answer:
                // A slot holds one skill, so the new one replaces the old one.
                m_worn[Rows[answer.Unionskill_meta_id].Equip_slot] = answer.Unionskill_meta_id;
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
    [
        new("equipped union skills", Fact.Set(m_worn), Fact.Set(character.Get<EquippedUnionSkills>().Slots), Seconds: 0),
        new("open union skills", Fact.Set(m_open), Fact.Set(character.Account!.Get<UnionSkillState>().Open), Seconds: 0),
    ];
}
