using ardo_msg_area;
using buff_meta;
using item_meta;
using trigger_meta;

namespace Ardo.Realm.World;

// The pools of the hot spots, and the bath items that players add to them.
public sealed partial class HotSpots
{
    /// <summary>A character further from the pool's centre than this share of the radius gets a warning that it is about to leave the pool.</summary>
    const double Rim = 0.75;

    /// <summary>Returns why the character can't add a bath item now; null if it can.</summary>
    public ResultCode_e? ProblemOfPouring(Avatar avatar, item_data row) =>
        m_server.Data.Find<buff_data>(row.Extra_value) is null || PoolOf(avatar) is not { Buff: 0 } ? ResultCode_e.ITEM_USE : null;

    /// <summary>Adds the buff of a bath item to the pool. Everybody in the pool gets the buff, also those who come later.</summary>
    public void Pour(Avatar avatar, int buff)
    {
        if (PoolOf(avatar) is not { } pool)
            return;
        DateTime ends = m_server.Now.AddMilliseconds(m_server.Data.Config.bath.bathitem_duration);
        pool.Fill(buff, ends);
        m_server.Accounts.Realm.Get<SpaState>().Poured[pool.Row.Meta_id] = (buff, ends);
        Tell(pool);
    }

    /// <summary>Sends the state of a pool to everybody in its zone.</summary>
    void Tell(Pool pool)
    {
        foreach (Avatar avatar in m_server.Avatars.Where(avatar => avatar.IsReady && avatar.Zone.Row.Meta_id == pool.Row.Zone_meta_id))
            avatar.Player.Send(pool.News(m_server.Now));
    }

    void Show(Avatar avatar)
    {
        foreach (Pool pool in PoolsOf(avatar).Where(pool => pool.Buff != 0))
            avatar.Player.Send(pool.News(m_server.Now));
    }

    /// <summary>Restores the buffs that the pools had when the realm was shut down.</summary>
    void FillAgain()
    {
        TimeSpan longest = TimeSpan.FromMilliseconds(m_server.Data.Config.bath.bathitem_duration);
        foreach (Pool pool in m_pools)
        {
            if (!m_server.Accounts.Realm.Get<SpaState>().Poured.TryGetValue(pool.Row.Meta_id, out (int Buff, DateTime Ends) poured))
                continue;
            // A buff that was added while the clock was ahead would last too long. It counts as added when the clock was corrected.
            pool.Fill(poured.Buff, poured.Ends > m_server.Now + longest ? m_server.Clock.PutBack + longest : poured.Ends);
        }
    }

    /// <summary>Sends the state of all pools. Players can see from anywhere which pool has a buff.</summary>
    void List(Player player, cq_spa_list request) => player.Send(new sa_spa_list { Spa_lists = [.. m_pools.Select(pool => pool.State(m_server.Now))] });

    IEnumerable<Pool> PoolsOf(Avatar avatar) => m_pools.Where(pool => pool.Row.Zone_meta_id == avatar.Zone.Row.Meta_id);

    Pool? PoolOf(Avatar avatar) => PoolsOf(avatar).FirstOrDefault(pool => IsIn(pool.Row, avatar.Position));

    void Bathe(Avatar avatar, Stay stay)
    {
        Pool? pool = PoolOf(avatar);
        if (stay.Pool != pool)
        {
            (stay.Pool, stay.Bath, stay.IsWarned) = (pool, null, false);
            avatar.Player.Send(pool is null ? new sn_leave_spa { Leave_time = m_server.Now.Ticks }
                : new sn_enter_spa { Enter_time = m_server.Now.Ticks, Trigger_meta_id = pool.Row.Meta_id, Buff_meta_id = pool.Buff });
        }
        if (pool is not { Buff: > 0 })
        {
            stay.Bath = null;
            return;
        }
        GiveBuff(avatar, stay.Bath ??= new(m_server.Now), pool.Buff, m_server.Data.Config.bath.list);
        bool leaves = DistanceTo(pool.Row, avatar.Position) > pool.Row.Radius * Rim;
        if (leaves && !stay.IsWarned && stay.Bath.Since < m_server.Now)
            avatar.Player.Send(new sn_spa_leave_warning { Enter_time = stay.Bath.Since.Ticks, Leave_time = m_server.Now.Ticks });
        stay.IsWarned = leaves;
    }

    /// <summary>The last buff that was added to each pool, and when it ends.</summary>
    [StoredAs("Salts")]
    public sealed class SpaState
    {
        public Dictionary<int, (int Buff, DateTime Ends)> Poured { get; set; } = [];
    }

    sealed class Pool(trigger_data row)
    {
        readonly RollbackObject<Water> m_water = new();

        public trigger_data Row => row;

        /// <summary>ID of the pool's buff; 0 for none.</summary>
        public int Buff => m_water.Value.Buff;

        public void Fill(int buff, DateTime ends) => (m_water.Value.Buff, m_water.Value.Ends) = (buff, ends);

        /// <summary>Ends the pool's buff when its time is up. Returns whether the buff has just ended.</summary>
        public bool Clear(DateTime now)
        {
            if (Buff == 0 || now < m_water.Value.Ends)
                return false;
            m_water.Value.Buff = 0;
            return true;
        }

        public spa_trigger State(DateTime now) =>
            new() { Trigger_meta_id = row.Meta_id, Buff_meta_id = Buff, Duration = LeftAt(now), End_time = Buff == 0 ? 0 : m_water.Value.Ends.Ticks };

        public sn_spa_update News(DateTime now) => new() { Trigger_meta_id = row.Meta_id, Buff_meta_id = Buff, Spa_duration = LeftAt(now) };

        int LeftAt(DateTime now) => Buff == 0 ? 0 : (int)(m_water.Value.Ends - now).TotalMilliseconds;
    }

    sealed class Water
    {
        public int Buff { get; set; }

        public DateTime Ends { get; set; }
    }
}
