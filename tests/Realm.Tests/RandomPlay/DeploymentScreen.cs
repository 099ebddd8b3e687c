/*
 * Mirrors the deployment slots and points of a character from the realm's answers, and makes
 * random requests to unlock, fill, clear or view slots. Enter asks for the whole list, which Take
 * stores; later answers change single slots. Deeds picks slots by this state, and Compare checks
 * it against the character's DeploymentState.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.World;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_specialization;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The friends whom a character has deployed for its specialization.</summary>
sealed class DeploymentScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Stands in Pc_db_id for a locked slot. An open slot without a friend is null or has 0 there,
    /// and a friend has a positive ID.
    /// </summary>
    const int Locked = -1;

    /// <summary>The slots as the realm has last sent them; null for an empty one.</summary>
    readonly Dictionary<int, deploy_info?> m_slots = [];

    (int Now, int Before) m_points;

    /// <summary>
    /// Adding accepts each slot that isn't locked, so null matches too, and a slot that already
    /// holds a friend can be chosen. Removing and viewing need a positive ID.
    /// </summary>
    public override IEnumerable<Deed> Deeds =>
    [
        new(1, () => new cq_specialization_deploy_list()),
        new(3, () => new cq_specialization_deploy_unlock { Slotno = Any(slot => slot is { Pc_db_id: Locked }) }),
        new(5, () => new cq_specialization_deploy_add
        {
            Slotno = Any(slot => slot is not { Pc_db_id: Locked }), Pc_db_id = Player.Part<FriendScreen>().Any, Keep_level = Log.OneIn(2),
        }),
        new(1, () => new cq_specialization_deploy_del { Slotno = Any(slot => slot is { Pc_db_id: > 0 }) }),
        new(1, () => new cq_specialization_deploy_simpleinfo { Slotno = Any(slot => slot is { Pc_db_id: > 0 }) }),
    ];

    public override void Enter(CharacterInfo2 self) => Player.Send(new cq_specialization_deploy_list());

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_specialization_deploy_list list:
                m_points = (list.Deploy_point, list.Before_deploy_point);
                foreach ((int slot, deploy_info info) in list.Deploy_lists)
                    m_slots[slot] = info;
                break;
            // The slot must still be shown as locked at this point, since Empty overwrites it.
            case sa_specialization_deploy_unlock answer:
                Empty(answer.Slotno, m_slots.GetValueOrDefault(answer.Slotno) is { Pc_db_id: Locked });
                break;
            case sa_specialization_deploy_add answer:
                m_slots[answer.Slotno] = answer.Info;
                break;
            case sa_specialization_deploy_del answer:
                Empty(answer.Slotno, m_slots.GetValueOrDefault(answer.Slotno) is { Pc_db_id: not 0 });
                break;
        }
    }

    /// <summary>
    /// Locked slots are left out, while an open slot 3 without a friend is compared as (3, 0, 0).
    /// Both facts allow no delay, so slots and points must agree at once.
    /// </summary>
    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        DeploymentState own = character.Get<DeploymentState>();
        return
        [
            new("deployed friends", Fact.Set(m_slots.Where(slot => slot.Value?.Pc_db_id != Locked)
                    .Select(slot => (slot.Key, slot.Value?.Pc_db_id ?? 0, slot.Value?.Deploy_level ?? 0))),
                Fact.Set(own.Places.Select(place => (place.Key, place.Value.Id, place.Value.Level))), Seconds: 0),
            new("deployment points", m_points, (own.Points, own.Before), Seconds: 0),
        ];
    }

    /// <summary>
    /// Sorted, so the choice doesn't depend on the order of the dictionary.
    /// </summary>
    int Any(Func<deploy_info?, bool> which) => Log.Pick(m_slots.Where(slot => which(slot.Value)).Select(slot => slot.Key).Order());

    /// <exception cref="RandomFault">The slot can't become empty, which the client would log as an error.</exception>
    void Empty(int slot, bool isPossible)
    {
        if (!isPossible)
            throw new RandomFault("deployment slot", $"{Player.User} shows {StepLog.TextOf(m_slots.GetValueOrDefault(slot) ?? new())} in slot {slot}.");
        // Stored as null rather than removed, so the slot stays among the open ones that can be
        // filled.
        m_slots[slot] = null;
    }
}
