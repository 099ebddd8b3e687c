using action_meta;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_msg_area;
using buff_meta;
using item_meta;
using skill_meta;

namespace Ardo.Realm.Bots;

/// <summary>
/// Fights for the bot's leader or side: attacks the nearest enemy with the skills of its class and dodges some of the attacks. How well it does this depends on
/// the bot's difficulty.
/// </summary>
/// <param name="isAtPeace">Returns true for units that the bot must not attack; null for none.</param>
public sealed class CombatAI(GameServer server, Func<Unit, bool>? isAtPeace = null) : IBotAI
{
    // In metres.
    const double Sight = 22, SightInRuns = 200, Reach = 2, CompanyDistance = 3.5, WarpDistance = 30, ShelterDistance = 1.5, LongestDodge = 11,
        DodgeMargin = 0.3;

    /// <summary>In degrees: how far apart bots stand around the same position.</summary>
    const double AngleApart = 45;

    /// <summary>How often a bot dodges normal monsters, compared with bosses.</summary>
    const double NormalDodges = 0.35;

    /// <summary>The share of its health below which a bot drinks a potion.</summary>
    const double PotionHealth = 0.45;

    static readonly TimeSpan s_thought = TimeSpan.FromMilliseconds(250), s_glance = TimeSpan.FromMilliseconds(100);

    // Per difficulty: the pause after a skill, the chance to dodge an attack, and the chance to use a skill instead of a basic attack.
    static readonly (TimeSpan Pause, double Dodges, double Skilled)[] s_habits =
        [(TimeSpan.FromSeconds(1.1), 0.15, 0.3), (TimeSpan.FromSeconds(0.45), 0.5, 0.6), (TimeSpan.FromSeconds(0.1), 0.85, 0.95)];

    static readonly TimeSpan s_breath = TimeSpan.FromSeconds(1), s_lies = TimeSpan.FromSeconds(12), s_rise = TimeSpan.FromSeconds(1.5);

    /// <summary>The dead characters whom the bot has offered to revive.</summary>
    readonly List<Avatar> m_helped = [];

    DateTime? m_fellAt;
    bool m_isDown;
    Unit? m_foe;
    skill_data? m_plan;
    (int Foe, int Blow) m_judged;
    (Creature Foe, int Blow, Position Spot)? m_evades;
    int m_blow;
    DateTime m_nextDraught;

    public TimeSpan Think(Bot bot)
    {
        Avatar avatar = bot.Avatar;
        if (avatar.IsDead)
            return WaitForRevival(avatar);
        m_fellAt = null;
        if (avatar.IsStunned || avatar.Zone.Run is { IsPaused: true })
            return s_thought;
        (BeAttacked_e blow, avatar.LastHitReaction) = (avatar.LastHitReaction, default);
        // After getting up the bot acts at least once before it can be knocked down again, so that several enemies can't hold it on the ground for ever.
        m_isDown = !m_isDown && blow is BeAttacked_e.KNOCKDOWN or BeAttacked_e.AIRBORNE;
        if (m_isDown)
        {
            // The clients have stopped the bot already, because of the hit.
            avatar.Goal = null;
            return s_rise;
        }
        if (bot.Leader is { } leader && bot.DistanceTo(leader) > WarpDistance)
            avatar.Warp(avatar.Zone.Beside(leader.Position, avatar));
        if (TryDodge(bot))
            return s_glance;
        if (avatar.Zone.Run?.SafePosition is { } refuge && avatar.Position.DistanceTo(refuge) > Reach)
        {
            bot.WalkTo(SpotBeside(refuge, avatar, avatar.Zone.Avatars.TakeWhile(other => other != avatar).Select(other => other.Position), ShelterDistance));
            return s_thought;
        }
        if (PotionRules.AreAllowed(avatar.Zone.Row.Type, new(avatar.TeamId)))
            TryUsePotion(avatar);
        if (HelpsUp(bot))
            return s_thought * 2;
        Unit? chosen = avatar.Buffs.FindLast(buff => buff.Row.BuffFunction == BuffFunction_e.Provoke)?.By ?? m_foe;
        m_foe = chosen is { IsDead: false } foe && avatar.Zone.Find(foe.Id) == foe && avatar.IsEnemy(foe) && isAtPeace?.Invoke(foe) != true
            && bot.DistanceTo(foe) < Sight ? foe : FindFoe(bot);
        if (m_foe is null)
        {
            if (avatar.Zone.Run?.NextGimmick is { } errand)
                return SeeTo(bot, errand);
            if (bot.Leader is not null)
                Follow(bot, bot.Leader);
            return s_thought;
        }
        return Attack(bot, m_foe);
    }

    /// <summary>
    /// Walks to the leader if it is far away, at least as fast as the leader. Each of the leader's bots gets its own direction and distance, so that they don't
    /// overlap, even on a narrow path.
    /// </summary>
    void Follow(Bot bot, Avatar leader)
    {
        Avatar avatar = bot.Avatar;
        Position[] others = [.. server.Get<BotSpawner>().FollowersOf(leader).TakeWhile(other => other != bot).Select(other => other.Avatar.Position)];
        double distance = CompanyDistance + others.Length;
        if (bot.DistanceTo(leader) <= distance * 1.5)
            return;
        // The position right behind the leader counts as taken, because a bot there would hide the leader from the player.
        (double sin, double cos) = Math.SinCos(leader.Position.Angle * Math.PI / 180);
        Position behind = new(leader.Position.X - sin, leader.Position.Y, leader.Position.Z - cos);
        bot.WalkTo(SpotBeside(leader.Position, avatar, [behind, .. others], distance), Math.Max(avatar.Row.Run_speed, leader.Speed * leader.SpeedFactor));
    }

    /// <summary>
    /// Returns a walkable position at this distance from the middle, in another direction than the others; if an obstacle is in the way, in the avatar's
    /// direction.
    /// </summary>
    static Position SpotBeside(Position middle, Avatar avatar, IEnumerable<Position> others, double distance)
    {
        Position spot = middle.Around(avatar.Position, others, AngleApart, distance);
        return avatar.Zone.Ground is not { } ground ? spot
            : ground.IsClear(middle, spot) && ground.Snap(spot) is { } free ? free : middle.Towards(avatar.Position, distance);
    }

    /// <summary>While dead, accepts the first offer of revival, or respawns after some time.</summary>
    TimeSpan WaitForRevival(Avatar avatar)
    {
        m_fellAt ??= server.Now;
        if (avatar.RevivalHelper is { } helper)
            server.Get<Revival>().Revive(avatar.Player, new() { Type = (int)ReviveType_e.Other, Other_instant_id = helper.Id });
        else if (server.Now - m_fellAt > s_lies)
            server.Get<Revival>().Revive(avatar.Player, new() { Type = (int)ReviveType_e.Point });
        return s_breath;
    }

    /// <summary>Goes to a gimmick that the dungeon's task requires, and uses it. Called when there is nothing to fight.</summary>
    TimeSpan SeeTo(Bot bot, Creature thing)
    {
        if (bot.Avatar.Casting is null && bot.DistanceTo(thing) < Reach)
            server.Get<Gimmicks>().Begin(bot.Avatar.Player, new() { Gimmick_instant_id = thing.Id });
        else if (bot.Avatar.Casting is null)
            bot.WalkTo(thing.Position.Towards(bot.Avatar.Position, 1));
        return s_thought;
    }

    /// <summary>Uses a potion below a certain health, with the normal cool-down.</summary>
    void TryUsePotion(Avatar avatar)
    {
        if (avatar.Hp >= avatar.MaxHp * PotionHealth || server.Now < m_nextDraught)
            return;
        item_data? draught = server.Data.Rows<item_data>().Values
            .Where(row => row is { Equip_type: EquipType_e.PotionRecovery, Healing_value: > 0 } && row.Use_limit_level <= avatar.Character.Level)
            .MaxBy(row => row.Healing_value);
        if (draught is null)
            return;
        m_nextDraught = server.Now + TimeSpan.FromMilliseconds(Math.Max(1000, draught.ConsumeCooltime));
        avatar.Zone.ChangeHealth(avatar, draught.Healing_value);
    }

    /// <summary>
    /// Offers a revival to a dead ally, once per death; in an open zone only to members of the bot's party. Returns true while the bot is busy with this.
    /// </summary>
    bool HelpsUp(Bot bot)
    {
        Avatar avatar = bot.Avatar;
        Avatar[] dead = [.. avatar.Zone.Avatars.Where(other => other.IsDead && avatar.Sees(other) && !avatar.IsEnemy(other) && bot.DistanceTo(other) < Sight
            && (avatar.Zone.Run?.AllowsRevival(other, ReviveType_e.Other) ?? server.Get<Parties>().AreTogether(avatar.Character, other.Character)))];
        m_helped.RemoveAll(other => !dead.Contains(other));
        if (Array.Find(dead, other => other.RevivalHelper is null && !m_helped.Contains(other)) is not { } fallen)
            return false;
        if (bot.DistanceTo(fallen) > CompanyDistance)
        {
            bot.WalkTo(fallen.Position);
            return true;
        }
        m_helped.Add(fallen);
        server.Inventory.Give(avatar.Character, server.Get<Revival>().StoneFor(avatar), 1);
        server.Get<Revival>().Offer(avatar.Player, new() { Dest_instant_id = fallen.Id });
        return true;
    }

    /// <summary>
    /// Returns the nearest enemy within sight of the leader. If the bot has no leader, searches around the bot. In open zones, monsters that aren't fighting
    /// are left alone.
    /// </summary>
    Unit? FindFoe(Bot bot)
    {
        Avatar avatar = bot.Avatar;
        double sight = bot.Leader is null && avatar.Zone.Run is not null ? SightInRuns : Sight;
        Unit[] foes = [.. avatar.Zone.Near(bot.Leader?.Position ?? avatar.Position, sight)
            .Where(unit => unit != avatar && !unit.IsDead && avatar.IsEnemy(unit) && unit is not Avatar { IsReady: false } && isAtPeace?.Invoke(unit) != true)];
        return foes.Where(unit => unit is Avatar || unit is Creature { Enemy: not null } || avatar.Zone.Run is not null).MinBy(bot.DistanceTo);
    }

    TimeSpan Attack(Bot bot, Unit foe)
    {
        Avatar avatar = bot.Avatar;
        (TimeSpan pause, _, double skilled) = s_habits[(int)bot.Difficulty];
        // The bot keeps to the chosen skill until it is in range.
        skill_data? skill = m_plan is { } plan && avatar.MayUse(plan) ? plan : m_plan = BotCasting.Of(avatar, server, m_blow)
            .FirstOrDefault(row => row.SkillType == SkillType_e.Normal
                || (avatar.MayUse(row) && server.Random.NextDouble() < skilled && BotCasting.IsReady(avatar, row, server.Now)));
        if (skill is null)
            return s_thought;
        double reach = (skill.AttackDistance > 0 ? skill.AttackDistance : Reach) + foe.Row.Radius;
        if (bot.DistanceTo(foe) > reach)
        {
            bot.WalkTo(foe.Position.Towards(avatar.Position, Math.Max(foe.Row.Radius + avatar.Row.Radius, reach - 0.5)));
            return s_thought;
        }
        bot.Stand();
        m_plan = null;
        if (skill.SkillType == SkillType_e.Normal)
            m_blow++;
        return BotCasting.Use(avatar, skill, foe, server) + pause;
    }

    /// <summary>Decides once for each enemy attack whether to dodge it. A bot that dodges stays at the safe spot until the attack has ended.</summary>
    bool TryDodge(Bot bot)
    {
        Avatar avatar = bot.Avatar;
        if (m_evades is { } evades)
        {
            if (evades.Foe.Skill != 0 && evades.Foe.AttackNumber == evades.Blow && !evades.Foe.IsDead)
            {
                if (bot.Avatar.Position.DistanceTo(evades.Spot) > DodgeMargin)
                    bot.WalkTo(evades.Spot);
                else
                    bot.Stand();
                return true;
            }
            m_evades = null;
        }
        foreach (Creature foe in avatar.Zone.Near(avatar.Position, Sight).OfType<Creature>().Where(creature => creature.Skill != 0))
        {
            if (m_judged == (foe.Id, foe.AttackNumber) || !HitsOf(foe).Any(blow => HitResolver.Meets(foe.Position, blow, avatar)))
                continue;
            m_judged = (foe.Id, foe.AttackNumber);
            // Attacks of normal monsters are dodged less often than those of bosses.
            double dodges = s_habits[(int)bot.Difficulty].Dodges * (foe.Row.UnitType == unit_meta.UnitType_e.Boss ? 1 : NormalDodges);
            if (server.Random.NextDouble() >= dodges
                || (MonsterWeakPoints.HitsOnlyMoving(foe, foe.Skill) ? avatar.Position : SafeSpot(bot, foe)) is not { } spot)
                continue;
            m_evades = (foe, foe.AttackNumber, spot);
            bot.WalkTo(spot);
            return true;
        }
        return false;
    }

    IEnumerable<timeline_event> HitsOf(Creature foe) => HitResolver.AreasOf(server.Data.Find<skill_data>(foe.Skill), server.Data);

    /// <summary>Returns the nearest position that the attack doesn't hit; null if there is none.</summary>
    Position? SafeSpot(Bot bot, Creature foe)
    {
        Avatar avatar = bot.Avatar;
        timeline_event[] blows = [.. HitsOf(foe)];
        double ahead = foe.Position.AngleTo(avatar.Position);
        for (double far = 1; far <= LongestDodge; far += 1)
        {
            for (int turn = 0; turn < 360; turn += 30)
            {
                (double sin, double cos) = Math.SinCos((ahead + turn) * Math.PI / 180);
                Position spot = avatar.Position with { X = avatar.Position.X + (sin * far), Z = avatar.Position.Z + (cos * far) };
                if (!blows.Any(blow => HitResolver.Meets(foe.Position, blow, spot, avatar.Row.Radius + DodgeMargin, avatar.Row.Height))
                    && avatar.Zone.Ground?.IsClear(avatar.Position, spot) != false)
                    return spot;
            }
        }
        return null;
    }
}
