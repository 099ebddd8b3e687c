/*
 * Once a second, compares where each player's avatar stands with the hotspot triggers of the game
 * data, and keeps one Stay per bather in m_stays. Register starts the timer. Look first drops
 * stays of avatars no longer in use, then passes each current avatar to Enter, Leave or Warm. A
 * look does just one of these per avatar, so going straight from one bath to another takes two
 * looks: one to leave, one to enter.
 */
using Ardo.Wire;
using activate_meta;
using ardo_msg_area;
using character_meta;
using hotspot_meta;
using trigger_meta;

namespace Ardo.Realm.World;

/// <summary>Warm places: whoever stays in one takes a blessing along, a greater one the longer he sat.</summary>
public sealed class Baths(GameServer server) : IFeature
{
    private static readonly TimeSpan s_look = TimeSpan.FromSeconds(1);

    /// <summary>
    /// Read once at construction, so the server's tables must be loaded by then. Triggers that
    /// activate something else, or whose hotspot row is missing, are left out.
    /// </summary>
    private readonly (trigger_data Place, hotspot_data Row)[] m_all =
    [
        .. from place in server.Data.Rows<trigger_data>().Values
           let way = server.Data.Find<activate_data>(place.Active_in)?.Data?.FirstOrDefault()
           where way?.Active_type == activate_meta.ActiveType_e.Hotspot
           let row = server.Data.Find<hotspot_data>(way.Meta_id)
           where row is not null
           select (place, row),
    ];

    private readonly Dictionary<Avatar, Stay> m_stays = [];

    private IEnumerable<int> Steps => server.Data.Limits.Bath.Steps.Select(step => step.Seconds);

    public void Register(Handlers handlers)
    {
        if (m_all.Length > 0)
            server.Timetable.Every(s_look, Look);
    }

    private void Look()
    {
        // The loop below visits current avatars only, so a replaced one would otherwise remain as
        // a key.
        foreach (Avatar avatar in m_stays.Keys.Where(avatar => avatar.Player.Avatar != avatar).ToArray())
            m_stays.Remove(avatar);
        foreach (Avatar avatar in server.Players.Select(player => player.Avatar).OfType<Avatar>().ToArray())
        {
            // Without a match, Array.Find gives a default tuple, whose Row is null: no bath. Where
            // circles overlap, the first in m_all counts.
            hotspot_data? here = Array.Find(m_all, bath => bath.Place.Zone_meta_id == avatar.Zone.Row.Meta_id && IsIn(bath.Place, avatar.Place)).Row;
            if (m_stays.GetValueOrDefault(avatar) is not { } stay)
                Enter(avatar, here);
            else if (stay.Row != here)
                Leave(avatar, stay);
            else
                Warm(avatar, stay);
        }
    }

    /// <summary>
    /// The centre takes the avatar's own Y, so height doesn't matter. The rim itself is outside.
    /// </summary>
    private static bool IsIn(trigger_data place, Place where) => where.DistanceTo(new Place(place.X, where.Y, place.Z)) < place.Radius;

    private void Enter(Avatar avatar, hotspot_data? here)
    {
        if (here is null || avatar.IsDead)
            return;
        Riding.GetOff(avatar);
        m_stays[avatar] = new(here, server.Now);
        avatar.Player.Send(new sn_enter_hotspot { Hotspot_meta_id = here.Meta_id, Enter_time = server.Now.Ticks });
    }

    /// <summary>
    /// Takes no buff away. Whoever comes back starts a new Stay at step 0.
    /// </summary>
    private void Leave(Avatar avatar, Stay stay)
    {
        m_stays.Remove(avatar);
        avatar.Player.Send(new sn_leave_hotspot { Hotspot_meta_id = stay.Row.Meta_id });
    }

    private void Warm(Avatar avatar, Stay stay)
    {
        int step = HotSpots.StepAt(Steps, (server.Now - stay.Since).TotalSeconds);
        // Gives a buff only when the step rises, not again at each look.
        if (step <= stay.Step)
            return;
        stay.Step = step;
        JobType_e job = server.Data.Find<character_data>(avatar.Character.MetaId)?.JobType ?? 0;
        server.Buffs.Give(avatar, HotSpots.BuffOf(stay.Row, server.Get<Quests.QuestBook>().Calendar.Weekday, job), step);
    }

    private sealed record Stay(hotspot_data Row, DateTime Since)
    {
        public int Step { get; set; }
    }
}
