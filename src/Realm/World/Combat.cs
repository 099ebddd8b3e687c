using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_msg;
using ardo_msg_skill;
using hitattribute_meta;
using result_code;
using skill_meta;

namespace Ardo.Realm.World;

/// <summary>Players' skills and hits, and what they earn by them.</summary>
public sealed class Combat(GameServer server)
{
    private const double MaxReach = 25, ReachSlack = 4, MaxLeap = 6, MaxPush = 6, MaxLying = 5000;
    private const int MaxTargets = 20, MaxHitsASecond = 30;

    // Messages may come a little closer together than they were sent.
    private static readonly TimeSpan s_coolTimeSlack = TimeSpan.FromMilliseconds(500);

    private static readonly TimeSpan s_stagger = TimeSpan.FromMilliseconds(450), s_rise = TimeSpan.FromMilliseconds(1500);

    private readonly Random m_random = new();

    public void Register(Handlers handlers)
    {
        handlers.On<cq_skill_cast>(Stage.World, Id_e.cq_skill_cast, Cast);
        handlers.On<cn_skill_shot>(Stage.World, Id_e.cn_skill_shot, Shoot);
        handlers.On<cn_skill_hit>(Stage.World, Id_e.cn_skill_hit, Hit);
    }

    private void Cast(Player player, cq_skill_cast request)
    {
        if (player.Avatar is not { IsDead: false } avatar || !Has(avatar, request.SkillMetaId))
        {
            player.Refuse(Id_e.sa_skill_cast, ResultCode_e.SKILL_CANT_SHOT);
            return;
        }
        player.Send(Id_e.sa_skill_cast, new sa_skill_cast { UnitInstantId = avatar.Id, SkillMetaId = request.SkillMetaId });
        avatar.Zone.Tell(avatar, Id_e.sn_skill_cast, new sn_skill_cast { UnitInstantId = avatar.Id, SkillMetaId = request.SkillMetaId, Unit_pos_angle = request.Unit_pos_angle });
    }

    private void Shoot(Player player, cn_skill_shot message)
    {
        if (player.Avatar is not { IsDead: false } avatar || !Has(avatar, message.Skill_meta_id) || server.Data.Find<skill_data>(message.Skill_meta_id) is not { } skill)
            return;
        DateTime now = server.Now;
        if (avatar.Ready.TryGetValue(skill.Meta_id, out DateTime ready) && now + s_coolTimeSlack < ready)
            return;
        avatar.Ready[skill.Meta_id] = now + TimeSpan.FromMilliseconds(skill.CoolTime);
        avatar.Interrupt();
        avatar.Begin(new(skill, now));
        if (SkillSlots.Of(skill.SkillType).Last > 0)
            avatar.Spirit.Ignite(avatar);
        // The action carries the character along; the realm follows as far as feet and ground allow.
        Place dest = new(message.Dst_x, message.Dst_y, message.Dst_z, message.Src_angle);
        avatar.Zone.Tell(avatar, Id_e.sn_skill_shot, new sn_skill_shot
        {
            Attack_instant_id = avatar.Id, Target_instant_id = message.Target_instant_id, Skill_meta_id = message.Skill_meta_id,
            Src_x = avatar.Place.X, Src_y = avatar.Place.Y, Src_z = avatar.Place.Z, Src_angle = message.Src_angle,
        });
        avatar.Goal = null;
        bool follows = dest.IsFinite && avatar.Place.DistanceTo(dest) <= MaxLeap && avatar.Zone.Ground?.IsClear(avatar.Place, dest) != false && avatar.MayBeAt(dest, now);
        avatar.Place = follows ? dest : avatar.Place with { Angle = double.IsFinite(message.Src_angle) ? message.Src_angle : 0 };
    }

    private void Hit(Player player, cn_skill_hit message)
    {
        if (player.Avatar is not { IsDead: false } avatar || avatar.DeedOf(message.SkillMetaId) is not { } deed
            || !deed.Tell(message.SkillHitIndex, server.Now) || !avatar.Hits.Allow(server.Now, MaxHitsASecond))
            return;
        skill_data skill = deed.Skill;
        // The client says whom it hit and how it looked; the realm says whether that can be, and what it did.
        List<HitInfo> hits = [.. (message.HitInfos ?? [])
            .DistinctBy(h => h.DefenderInstantId)
            .Where(h => avatar.Zone.Find(h.DefenderInstantId) is Creature { IsDead: false, Roams: true } target && target.Place.DistanceTo(avatar.Place) <= Reach(skill) + target.Row.Radius)
            .Take(MaxTargets)];
        if (hits.Count == 0)
            return;
        foreach (HitInfo hit in hits)
            React((Creature)avatar.Zone.Find(hit.DefenderInstantId)!, avatar, skill, hit);
        int level = avatar.Character.Skills.Find(s => s.MetaId == skill.Meta_id)?.Level ?? 1;
        double share = skill.SkillLevels is { Count: > 0 } levels && levels[Math.Clamp(level, 1, levels.Count) - 1].Damage is > 0 and int percent ? percent / 100.0 : 1;
        if (avatar.Spirit.Gain(avatar, skill.Attack_spirit_gauge))
            Refresh(avatar);
        foreach (Unit dead in Blows.Strike(avatar.Zone, avatar, avatar.Strength, skill.Meta_id, hits, server.Data, m_random, share * avatar.Spirit.Strength, HitAttributeType_e.CUT))
            Rewards.Share((Creature)dead, avatar.Zone, server);
    }

    /// <summary>A full spirit makes the weapon's skills ready at once.</summary>
    private void Refresh(Avatar avatar)
    {
        foreach (int skill in avatar.Ready.Keys.Where(id => server.Data.Find<skill_data>(id)?.SkillType == SkillType_e.Active).ToArray())
            avatar.Ready.Remove(skill);
    }

    private static double Reach(skill_data skill) => skill.AttackDistance > 0 ? skill.AttackDistance + ReachSlack : MaxReach;

    /// <summary>The creature turns on whoever struck it, and loses its feet if the blow was strong enough.</summary>
    private void React(Creature creature, Avatar by, skill_data skill, HitInfo hit)
    {
        DateTime now = server.Now;
        by.Zone.Brain.Provoke(creature, by, now);
        if (hit.HitAnimation is BeAttacked_e._BEGIN or BeAttacked_e.NONE)
            return;
        bool stands = now >= creature.NextThought || creature.Strikes == SkillType_e._BEGIN;
        if (!Staggering.Moves(skill.SkillType, creature.Row.Scale) || !(stands || Staggering.Breaks(skill.SkillType, creature.Strikes)))
        {
            hit.HitAnimation = BeAttacked_e.NONE;
            return;
        }
        double lies = Math.Clamp(hit.Knockdown_time, 0, MaxLying);
        bool falls = hit.HitAnimation is BeAttacked_e.KNOCKDOWN or BeAttacked_e.AIRBORNE;
        // Plain blows one after the other hold nobody down: whoever has reeled from one strikes back before the next one does that.
        if (falls || skill.SkillType != SkillType_e.Normal || !creature.IsSteady)
            creature.Stagger(now + (falls ? s_rise + TimeSpan.FromMilliseconds(lies) : s_stagger));
        Place dest = new(hit.DestPosition_x, hit.DestPosition_y, hit.DestPosition_z, creature.Place.AngleTo(by.Place));
        if (dest.IsFinite && creature.Place.DistanceTo(dest) <= MaxPush && by.Zone.Ground?.IsClear(creature.Place, dest) != false)
            creature.Place = dest;
    }

    // Own skills, and those that everybody has: plain blows, dodging and the like. A weapon's skill needs it in the hand.
    private bool Has(Avatar avatar, int skill) =>
        server.Data.Find<skill_data>(skill) is { } row
        && row.LevelLimit <= avatar.Character.Level
        && (row.Weapon_type == 0 || row.Weapon_type == Weapons.InHand(avatar.Character, server.Data))
        && (SkillSlots.Of(row.SkillType).Last == 0 || avatar.Character.Skills.Exists(s => s.MetaId == skill));
}
