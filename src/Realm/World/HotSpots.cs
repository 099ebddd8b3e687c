using Ardo.Wire;
using ardo_msg_area;
using buff_meta;
using character_meta;
using hotspot_meta;
using trigger_meta;

namespace Ardo.Realm.World;

/// <summary>
/// Hot spots give a buff to characters who stay in them. The longer a character stays, the better is the buff. Some hot spots have pools, to which players can
/// add bath items. The buff of a bath item is for everybody in the pool.
/// </summary>
public sealed partial class HotSpots : IFeature
{
    static readonly TimeSpan s_look = TimeSpan.FromSeconds(1), s_absence = TimeSpan.FromMinutes(5);

    readonly GameServer m_server;
    readonly (trigger_data Place, hotspot_data Row)[] m_all;
    readonly Pool[] m_pools;
    readonly RollbackDictionary<Character, Stay> m_stays = [];

    public HotSpots(GameServer server)
    {
        m_server = server;
        var places = server.Data.Rows<trigger_data>().Values
            .Select(place => (Place: place, Way: server.Data.ActivationOf(place))).ToArray();
        m_all =
        [
            .. from place in places
               where place.Way?.Active_type == activate_meta.ActiveType_e.Hotspot
               let row = server.Data.Find<hotspot_data>(place.Way.Meta_id)
               where row?.Type == hotspot_type_e.spa
               select (place.Place, row),
        ];
        m_pools = [.. places.Where(place => place.Way?.Active_type == activate_meta.ActiveType_e.Bath).Select(place => new Pool(place.Place))];
    }

    DayOfWeek Today => m_server.Calendar.Weekday;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_spa_list>(List);
        m_server.Arrived += Show;
        m_server.WentOffline += character =>
        {
            if (m_stays.GetValueOrDefault(character) is { Away: null } stay)
                PauseBlessings(character, stay, isLast: true);
        };
        FillAgain();
        if (m_all.Length > 0)
            m_server.Scheduler.Every(s_look, Look);
    }

    void Look()
    {
        foreach ((Character character, Stay stay) in m_stays.Where(known => m_server.PlayerOf(known.Key)?.Avatar is not { IsReady: true }).ToArray())
        {
            stay.Away ??= m_server.Now;
            if (m_server.Now - stay.Away > s_absence)
                m_stays.Remove(character);
        }
        foreach (Pool pool in m_pools.Where(pool => pool.Clear(m_server.Now)))
            Tell(pool);
        foreach (Avatar avatar in m_server.Avatars.Where(avatar => avatar.IsReady))
        {
            // A death ends the stay, since it also ends the buffs. They grow anew when the character is revived there.
            hotspot_data? here = avatar.IsDead ? null
                : Array.Find(m_all, bath => bath.Place.Zone_meta_id == avatar.Zone.Row.Meta_id && IsIn(bath.Place, avatar.Position)).Row;
            if (m_stays.GetValueOrDefault(avatar.Character) is not { } stay)
                Enter(avatar, here);
            else if (stay.Row != here)
                Leave(avatar, stay);
            else
            {
                ComeBack(avatar, stay);
                UpdateBuffs(avatar, stay);
            }
        }
    }

    static bool IsIn(trigger_data place, Position where) => DistanceTo(place, where) < place.Radius;

    static double DistanceTo(trigger_data place, Position where) => where.DistanceTo(new Position(place.X, where.Y, place.Z));

    void Enter(Avatar avatar, hotspot_data? here)
    {
        if (here is null)
            return;
        Riding.GetOff(avatar);
        m_stays[avatar.Character] = new(here, Today, new(m_server.Now)) { Body = avatar, PausedUntil = m_server.Now };
        avatar.Player.Send(new sn_enter_hotspot { Hotspot_meta_id = here.Meta_id, Enter_time = m_server.Now.Ticks });
        m_server.ReportDeed(avatar, QuestCategory_e.SpaBuff, here.Meta_id, 1);
        foreach (Pool pool in PoolsOf(avatar))
            avatar.Player.Send(pool.News(m_server.Now));
    }

    void Leave(Avatar avatar, Stay stay)
    {
        if (stay.Body == avatar)
            PauseBlessings(avatar.Character, stay, isLast: true);
        m_stays.Remove(avatar.Character);
        avatar.Player.Send(new sn_leave_hotspot { Hotspot_meta_id = stay.Row.Meta_id });
    }

    /// <summary>Continues the stay of a character after a reconnect or a change of channel. The time of the absence doesn't count.</summary>
    void ComeBack(Avatar avatar, Stay stay)
    {
        if (stay.Body == avatar)
            return;
        TimeSpan missed = m_server.Now - (stay.Away ?? m_server.Now);
        (stay.Body, stay.Away, stay.PausedUntil) = (avatar, null, m_server.Now);
        stay.Rest.Since += missed;
        stay.Bath?.Since += missed;
        avatar.Player.Send(new sn_enter_hotspot { Hotspot_meta_id = stay.Row.Meta_id, Enter_time = stay.Rest.Since.Ticks });
        if (stay.Pool is { } pool)
        {
            avatar.Player.Send(new sn_enter_spa
            {
                Enter_time = (stay.Bath ?? stay.Rest).Since.Ticks, Trigger_meta_id = pool.Row.Meta_id, Buff_meta_id = pool.Buff,
            });
        }
    }

    /// <summary>Extends the hot spot's buffs while the character stays there, so that their time starts to run only when the character leaves.</summary>
    void PauseBlessings(Character character, Stay stay, bool isLast = false)
    {
        m_server.Buffs.Pause(character, PauseType_e.Hotspot, m_server.Now - stay.PausedUntil, isLast);
        stay.PausedUntil = m_server.Now;
    }

    void UpdateBuffs(Avatar avatar, Stay stay)
    {
        PauseBlessings(avatar.Character, stay);
        // Each weekday has its own buff, which replaces that of the day before.
        if (stay.Day != Today)
        {
            m_server.Buffs.Remove(avatar, BuffOf(avatar, stay));
            m_stays[avatar.Character] = stay = stay with { Day = Today, Rest = new(m_server.Now) };
        }
        GiveBuff(avatar, stay.Rest, BuffOf(avatar, stay), m_server.Data.Config.hotspot.list);
        Bathe(avatar, stay);
    }

    int BuffOf(Avatar avatar, Stay stay) =>
        HotSpotBuffs.BuffOf(stay.Row, stay.Day, m_server.Data.Find<character_data>(avatar.Character.MetaId)?.JobType ?? 0);

    /// <summary>
    /// Gives the next level of the buff when the character has stayed long enough. Skipped if the character has a better buff of the same group.
    /// </summary>
    void GiveBuff(Avatar avatar, Rest rest, int blessing, List<Wire.GameConstants.bathtime> steps)
    {
        int step = HotSpotBuffs.StepAt(steps.Select(one => one.stay_time_sec), (m_server.Now - rest.Since).TotalSeconds);
        if (step <= rest.Step)
            return;
        rest.Step = step;
        if (step >= m_server.Buffs.LevelOf(avatar, blessing))
            m_server.Buffs.Give(avatar, blessing, step);
    }

    /// <summary>A character's stay in a hot spot, on one day.</summary>
    sealed record Stay(hotspot_data Row, DayOfWeek Day, Rest Rest)
    {
        /// <summary>The avatar with which the character was last there.</summary>
        public Avatar? Body { get; set; }

        public DateTime? Away { get; set; }

        /// <summary>The time up to which the buffs have been extended.</summary>
        public DateTime PausedUntil { get; set; }

        public Pool? Pool { get; set; }

        /// <summary>The character's stay in a pool with a buff; null if it isn't in one.</summary>
        public Rest? Bath { get; set; }

        /// <summary>Whether the player has been warned about leaving the pool.</summary>
        public bool IsWarned { get; set; }
    }

    /// <summary>The time at which a stay began, and the buff level that the character has reached since then.</summary>
    sealed class Rest(DateTime since)
    {
        public DateTime Since { get; set; } = since;

        public int Step { get; set; }
    }
}
