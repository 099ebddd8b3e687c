using activate_meta;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_skill;
using mobileunit_meta;

namespace Ardo.Realm.World;

/// <summary>The behaviour of monsters: they roam around their spawn point, attack enemies whom they notice, and return when an enemy is too far away.</summary>
public sealed partial class MonsterAI(Zone zone)
{
    const double DefaultSight = 8, DefaultLeash = 26, Shoulder = 5;

    /// <summary>Health that a monster recovers per second when nobody fights it, in percent.</summary>
    const int DefaultMending = 40;

    static readonly TimeSpan s_pursuit = TimeSpan.FromMilliseconds(250), s_surprise = TimeSpan.FromMilliseconds(500);

    /// <summary>Time between a boss's announcement that it will give up the fight, and the moment when it does so.</summary>
    static readonly TimeSpan s_warning = TimeSpan.FromSeconds(6);

    GameData Data => zone.Data;

    Random Random => zone.Server.Random;

    public void Think(Creature creature, DateTime now)
    {
        if (now < creature.NextThought)
            return;
        if (IsPaused)
        {
            if (creature.Goal is not null)
                zone.Stop(creature, creature.Position);
            creature.NextThought = now + s_pursuit;
            return;
        }
        if (creature.SelfDestructCause is { } undoer)
        {
            BeginSelfDestruct(creature, undoer, now);
            return;
        }
        creature.AttackType = skill_meta.SkillType_e._BEGIN;
        mobileunit_data? manner = Data.Find<mobileunit_data>(creature.Row.Mobileunit_meta_id);
        if (creature.Enemy is { } enemy && !MayFight(creature, enemy, manner))
        {
            if (FindNext(creature, manner) is { } next)
                StartFight(creature, next, now);
            else if (!Waits(creature, enemy, manner, now))
                GiveUp(creature, now);
            return;
        }
        creature.TurnsBack = null;
        if (creature.Enemy is null)
            Recover(creature, now);
        if (creature.IsReturning)
        {
            creature.NextThought = now + s_pursuit;
            creature.IsReturning = creature.Goal is not null || (!IsBoss(creature) && creature.Hp < creature.MaxHp);
            return;
        }
        if (creature.Enemy is null && manner?.AttackType == UnitAttackType_e.ActiveAttack && FindTarget(creature, manner) is { } prey)
            StartFight(creature, prey, now);
        if (creature.Enemy is null)
            Roam(creature, manner, now);
        else if (now >= creature.NextThought)
            Fight(creature, creature.Enemy, manner, now);
    }

    /// <summary>Called when a character has attacked a monster. The monster attacks the character, together with nearby monsters of its group.</summary>
    public void Provoke(Creature creature, Avatar by, DateTime now)
    {
        // Ordinary monsters ignore attackers while they return to their spawn point. A boss attacks again if it can.
        bool walksOn = creature.IsReturning && !(IsBoss(creature) && MayFight(creature, by, Data.Find<mobileunit_data>(creature.Row.Mobileunit_meta_id)));
        if (creature.Enemy is not null || walksOn)
            return;
        StartFight(creature, by, now);
        foreach (Creature friend in zone.Creatures
            .Where(c => c.Spawner == creature.Spawner && c is { Enemy: null, IsReturning: false, IsDead: false }
            && c.Position.DistanceTo(creature.Position) < Shoulder)
            .ToArray())
            StartFight(friend, by, now);
    }

    /// <summary>Whether monsters do nothing now, because a run is over or a boss's scene is shown.</summary>
    bool IsPaused => zone.Run is { IsPaused: true };

    /// <summary>Whether the creature is a boss. Bosses recover slowly, so that players who were revived can continue the fight.</summary>
    internal static bool IsBoss(Creature creature) => creature.Row.Hp_recovery > 0;

    bool MayFight(Creature creature, Avatar enemy, mobileunit_data? manner) =>
        !enemy.IsDead && !enemy.IsProtectedByDialogue && enemy.Phase == creature.Phase && creature.IsEnemy(enemy) && zone.Find(enemy.Id) == enemy
        && enemy.Position.DistanceTo(creature.Spawner.Centre) <= creature.Spawner.Row.Radius
        + (manner is { SectorDistane: > 0 } ? manner.SectorDistane : DefaultLeash);

    /// <summary>Returns the nearest character who has hurt the monster and whom the monster can fight; null if there is none.</summary>
    Avatar? FindNext(Creature creature, mobileunit_data? manner) => zone.Avatars
        .Where(a => a.IsReady && creature.DamageBy.ContainsKey(a.Character.Id) && MayFight(creature, a, manner))
        .MinBy(a => a.Position.DistanceTo(creature.Position));

    void StartFight(Creature creature, Avatar enemy, DateTime now)
    {
        creature.Enemy = enemy;
        creature.IsReturning = false;
        creature.TurnsBack = null;
        // In the middle of an attack, the monster doesn't turn to the new enemy, since clients already show where the attack will hit.
        if (creature.Skill == 0)
        {
            creature.NextSkill = null;
            creature.NextThought = now + s_surprise;
            zone.Stop(creature, creature.Position with { Angle = creature.Position.AngleTo(enemy.Position) });
        }
        zone.Broadcast(creature, TargetOf(creature));
    }

    /// <summary>Returns the message that tells clients whom a monster is fighting.</summary>
    internal static sn_skill_target_unit TargetOf(Creature creature) =>
        new() { UnitInstantId = creature.Id, TargetInstantId = creature.Enemy?.Id ?? 0 };

    /// <summary>
    /// Whether a boss is still waiting for an enemy whom it can't fight now. The boss stays where it is for a while, and announces when it will give up.
    /// </summary>
    bool Waits(Creature creature, Avatar enemy, mobileunit_data? manner, DateTime now)
    {
        if (!IsBoss(creature))
            return false;
        if (creature.TurnsBack is null)
        {
            zone.Stop(creature, creature.Position);
            creature.TurnsBack = now + (enemy.IsDead ? TimeSpan.FromMilliseconds(manner?.AggroTimer ?? 0) : TimeSpan.Zero) + s_warning;
            creature.HasWarned = false;
        }
        if (!creature.HasWarned && now >= creature.TurnsBack - s_warning)
        {
            creature.HasWarned = true;
            if (manner?.Value_list?.Find(value => value.Behavior_type == BehaviorType_e.BackOutNode) is { } words)
                zone.Broadcast(creature, new sn_showmessage { Msg_meta_id = words.Value, Type = ActiveType_e.ShowMessage });
        }
        creature.NextThought = now + s_pursuit;
        return now < creature.TurnsBack;
    }

    void GiveUp(Creature creature, DateTime now)
    {
        creature.Enemy = null;
        creature.TurnsBack = null;
        creature.IsReturning = true;
        creature.NextThought = creature.Mended = now + s_pursuit;
        zone.Broadcast(creature, TargetOf(creature));
        zone.Walk(creature, creature.Spawner.Near(zone.Ground, Random), IsBoss(creature) ? creature.Row.Walk_speed : creature.Row.Run_speed);
    }

    /// <summary>Restores the monster's health while nobody fights it. When its health is full, it forgets who has hurt it.</summary>
    void Recover(Creature creature, DateTime now)
    {
        double seconds = Math.Max(0, (now - creature.Mended).TotalSeconds);
        creature.Mended = now;
        if (creature.Hp == creature.MaxHp)
            return;
        double percent = IsBoss(creature) ? creature.Row.Hp_recovery : DefaultMending;
        zone.SetVariables(creature, (SyncVar.UNIT_HP, (int)Math.Min(creature.MaxHp, creature.Hp + Math.Max(1, creature.MaxHp * percent * seconds / 100))));
        if (creature.Hp == creature.MaxHp)
            creature.DamageBy.Clear();
    }

    Avatar? FindTarget(Creature creature, mobileunit_data manner)
    {
        double sight = manner.SearchDistance > 0 ? manner.SearchDistance : DefaultSight;
        return zone.Avatars
            .Where(a => a.IsReady && a.Position.DistanceTo(creature.Position) < sight && MayFight(creature, a, manner))
            .MinBy(a => a.Position.DistanceTo(creature.Position));
    }

    void Roam(Creature creature, mobileunit_data? manner, DateTime now)
    {
        creature.NextThought = now + TimeSpan.FromSeconds(4 + (Random.NextDouble() * 8));
        Position goal = creature.Spawner.Near(zone.Ground, Random);
        // No walkable way leads back for a monster that was lured off the ground, so it returns in a straight line.
        bool strays = zone.Run is null && creature.Position.DistanceTo(creature.Spawner.Centre) > Math.Max(1, creature.Spawner.Row.Radius)
            && zone.Ground?.HeightAt(creature.Position.X, creature.Position.Z, creature.Position.Y) is null;
        if (creature.Goal is null && (strays || zone.Ground?.IsClear(creature.Position, goal) != false))
            zone.Walk(creature, goal, creature.Row.Walk_speed);
        // Aggressive monsters look for enemies more often than they move.
        if (manner?.AttackType == UnitAttackType_e.ActiveAttack)
            creature.NextThought = now + s_surprise;
    }
}
