using Ardo.Wire;
using ardo_msg_area;
using spawner_meta;
using spawnerList_meta;

namespace Ardo.Realm.World;

/// <summary>
/// The boss that a player has summoned in a zone. Everybody in the zone is notified. The boss stays until it dies. If nobody fights it, it disappears after
/// some minutes.
/// </summary>
public sealed class BossSummon(Zone zone)
{
    static readonly TimeSpan s_rises = TimeSpan.FromSeconds(2), s_stays = TimeSpan.FromMinutes(5), s_looksAgain = TimeSpan.FromSeconds(10),
        s_remembered = TimeSpan.FromMinutes(2);

    Action? m_ended;
    DateTime m_fell;

    public Creature? Boss { get; private set; }

    /// <summary>The position at which players arrive who come to help. It is the place from which the boss was summoned.</summary>
    public Position Arrival { get; private set; }

    /// <summary>
    /// Tells a player which boss is in the zone. If there is none, the message removes the notice of an earlier boss, also of one in another zone.
    /// </summary>
    public void Greet(Avatar avatar)
    {
        avatar.Player.Send(Boss is not { } boss
            ? new sn_summon_boss_alarm()
            : new() { Unit_meta_id = boss.Row.Meta_id, Zone_meta_id = zone.Row.Meta_id, X = boss.Position.X, Y = boss.Position.Y, Z = boss.Position.Z });
        if (Boss is not null && IsVisitor(avatar))
            avatar.Player.Send(new sa_warp_summon_boss_pos());
    }

    /// <summary>
    /// Called when a player arrives. After a reconnect, tells the client again that the character was teleported to the boss and can return, even if the boss
    /// has died in the meantime.
    /// </summary>
    public void Meet(Avatar avatar)
    {
        if (Boss is null && zone.Now - m_fell < s_remembered && IsVisitor(avatar))
            avatar.Player.Send(new sa_warp_summon_boss_pos());
        Greet(avatar);
    }

    /// <summary>Whether the character was teleported to the boss and can return.</summary>
    bool IsVisitor(Avatar avatar) =>
        avatar.ReturnPosition is not null && avatar.LastFight == Arrival && avatar.Position.DistanceTo(Arrival) < Avatar.Nearby;

    /// <summary>Summons the first boss of a spawner list. Returns false if the list has none.</summary>
    public bool Call(int list, Avatar by, Action ended)
    {
        int first = zone.Data.Find<spawnerList_data>(list)?.Spawners?.FirstOrDefault()?.Spawner_meta_id ?? 0;
        if (Spawner.Of(zone.Data.Find<spawner_data>(first), zone.Data) is not { } spawner)
            return false;
        Creature boss = Boss = zone.Spawn(spawner, -1);
        (Arrival, m_ended, boss.SummonerId) = (by.Position, ended, by.Character.Id);
        boss.Position = boss.Position with { Angle = boss.Position.AngleTo(by.Position) };
        boss.NextThought = zone.Now + s_rises;
        // Players who arrive later don't see the spawn animation.
        zone.After(s_rises, () => boss.Variables.Remove(SyncVar.UNIT_SPAWN_ANI_TYPE));
        zone.After(s_stays, () => Dismiss(boss));
        Announce();
        return true;
    }

    /// <summary>Called when a creature has died or disappeared. If it was the boss, the summoning is over.</summary>
    public void End(Creature creature)
    {
        if (creature != Boss)
            return;
        (Boss, m_fell) = (null, zone.Now);
        Announce();
        m_ended?.Invoke();
    }

    /// <summary>Removes the boss, because the transaction in which its price was paid has been undone.</summary>
    public void TakeBack()
    {
        if (Boss is not { } boss)
            return;
        zone.Remove(boss, RemoveType_e.Fade);
        End(boss);
    }

    void Dismiss(Creature boss)
    {
        if (boss != Boss)
            return;
        // A boss that is fighting or hasn't recovered yet stays, since its summoner may be on the way back after a death.
        if ((boss.Enemy is not null || boss.Hp < boss.MaxHp) && zone.Avatars.Count > 0)
        {
            zone.After(s_looksAgain, () => Dismiss(boss));
            return;
        }
        zone.Remove(boss, RemoveType_e.Fade);
        End(boss);
    }

    void Announce()
    {
        foreach (Avatar avatar in zone.Avatars.Where(avatar => avatar.IsReady))
            Greet(avatar);
    }
}
