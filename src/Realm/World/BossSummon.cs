using Ardo.Wire;
using ardo_msg_area;
using spawner_meta;
using spawnerList_meta;

namespace Ardo.Realm.World;

/// <summary>The boss that somebody has called into a zone: everybody there hears of it, and it stays until it falls or nobody cares.</summary>
public sealed class BossSummon(Zone zone, GameData data)
{
    static readonly TimeSpan s_rises = TimeSpan.FromSeconds(2), s_stays = TimeSpan.FromMinutes(5), s_looksAgain = TimeSpan.FromSeconds(10),
        s_remembered = TimeSpan.FromMinutes(2);

    Action? m_ended;
    DateTime m_fell;

    public Creature? Boss { get; private set; }

    /// <summary>Where those who come to help arrive: where it was called from.</summary>
    public Position Arrival { get; private set; }

    /// <summary>Tells who comes into the zone of the boss, or that the one he has heard of elsewhere is not here.</summary>
    public void Greet(Avatar avatar)
    {
        avatar.Player.Send(Boss is not { } boss
            ? new sn_summon_boss_alarm()
            : new() { Unit_meta_id = boss.Row.Meta_id, Zone_meta_id = zone.Row.Meta_id, X = boss.Position.X, Y = boss.Position.Y, Z = boss.Position.Z });
        if (Boss is not null && IsVisitor(avatar))
            avatar.Player.Send(new sa_warp_summon_boss_pos());
    }

    /// <summary>Tells whoever arrives. His game may have forgotten that he was taken to the boss, and it may have fallen while he was away.</summary>
    public void Meet(Avatar avatar)
    {
        if (Boss is null && zone.Now - m_fell < s_remembered && IsVisitor(avatar))
            avatar.Player.Send(new sa_warp_summon_boss_pos());
        Greet(avatar);
    }

    /// <summary>He was taken there, and has a way back.</summary>
    bool IsVisitor(Avatar avatar) => avatar.ReturnPosition is not null && avatar.Position.DistanceTo(Arrival) < Avatar.Nearby;

    /// <summary>Brings the first one of a list of spawners; false when the list names nobody.</summary>
    public bool Call(int list, Avatar by, Action ended)
    {
        int first = data.Find<spawnerList_data>(list)?.Spawners?.FirstOrDefault()?.Spawner_meta_id ?? 0;
        if (Spawner.Of(data.Find<spawner_data>(first), data) is not { } spawner)
            return false;
        Creature boss = Boss = zone.Spawn(spawner, -1);
        (Arrival, m_ended, boss.SummonerId) = (by.Position, ended, by.Character.Id);
        boss.Position = boss.Position with { Angle = boss.Position.AngleTo(by.Position) };
        boss.NextThought = zone.Now + s_rises;
        // Only those who are there see it rise.
        zone.After(s_rises, () => boss.Variables.Remove(SyncVar.UNIT_SPAWN_ANI_TYPE));
        zone.After(s_stays, () => Dismiss(boss));
        Announce();
        return true;
    }

    /// <summary>A creature has fallen or gone; if it is the boss, the call is over.</summary>
    public void End(Creature creature)
    {
        if (creature != Boss)
            return;
        (Boss, m_fell) = (null, zone.Now);
        Announce();
        m_ended?.Invoke();
    }

    /// <summary>Whoever called it couldn't pay for it.</summary>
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
        if (boss.Enemy is not null && zone.Avatars.Count > 0)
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
