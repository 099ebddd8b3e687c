using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_skill;
using result_code;
using skill_meta;

namespace Ardo.Realm.World;

/// <summary>Players' skills and hits, what they earn by them, and how they get up again.</summary>
public sealed class Combat(GameServer server)
{
    private const double MaxReach = 25;
    private const int MaxTargets = 20, MaxHitsASecond = 30;

    private readonly Random m_random = new();

    public void Register(Handlers handlers)
    {
        handlers.On<cq_skill_cast>(Stage.World, Id_e.cq_skill_cast, Cast);
        handlers.On<cn_skill_shot>(Stage.World, Id_e.cn_skill_shot, Shoot);
        handlers.On<cn_skill_hit>(Stage.World, Id_e.cn_skill_hit, Hit);
        handlers.On<cq_zone_revival>(Stage.World, Id_e.cq_zone_revival, Revive);
        handlers.On<cq_zone_revival_cancel>(Stage.World, Id_e.cq_zone_revival_cancel, (_, _) => { });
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
        if (player.Avatar is not { IsDead: false } avatar || !Has(avatar, message.Skill_meta_id))
            return;
        avatar.Zone.Tell(avatar, Id_e.sn_skill_shot, new sn_skill_shot
        {
            Attack_instant_id = avatar.Id, Target_instant_id = message.Target_instant_id, Skill_meta_id = message.Skill_meta_id,
            Src_x = avatar.Place.X, Src_y = avatar.Place.Y, Src_z = avatar.Place.Z, Src_angle = message.Src_angle,
        });
    }

    private void Hit(Player player, cn_skill_hit message)
    {
        if (player.Avatar is not { IsDead: false } avatar || !Has(avatar, message.SkillMetaId) || !avatar.Hits.Allow(server.Now, MaxHitsASecond))
            return;
        skill_data skill = server.Data.Find<skill_data>(message.SkillMetaId)!;
        // The client says whom it hit and how it looked; the realm says whether that can be, and what it did.
        List<HitInfo> hits = [.. (message.HitInfos ?? [])
            .DistinctBy(h => h.DefenderInstantId)
            .Where(h => avatar.Zone.Find(h.DefenderInstantId) is Creature { IsDead: false, Roams: true } target && target.Place.DistanceTo(avatar.Place) <= MaxReach)
            .Take(MaxTargets)];
        if (hits.Count == 0)
            return;
        foreach (HitInfo hit in hits)
            ((Creature)avatar.Zone.Find(hit.DefenderInstantId)!).Provoke(avatar);
        int level = avatar.Character.Skills.Find(s => s.MetaId == skill.Meta_id)?.Level ?? 1;
        double share = skill.SkillLevels is { Count: > 0 } levels && levels[Math.Clamp(level, 1, levels.Count) - 1].Damage is > 0 and int percent ? percent / 100.0 : 1;
        foreach (Unit dead in Blows.Strike(avatar.Zone, avatar, avatar.Strength, skill.Meta_id, hits, server.Data, m_random, share))
        {
            Rewards.Give(avatar, dead.Row.Reward_meta_id, server);
            server.Achieve(avatar, QuestCategory_e.Hunt, dead.Row.Meta_id, 1);
        }
    }

    // Own skills, and those that everybody has: plain blows, dodging and the like.
    private bool Has(Avatar avatar, int skill) =>
        server.Data.Find<skill_data>(skill) is { } row
        && (SkillSlots.Of(row.SkillType).Last == 0 || avatar.Character.Skills.Exists(s => s.MetaId == skill));

    private void Revive(Player player, cq_zone_revival request)
    {
        if (player.Avatar is not { IsDead: true } avatar)
        {
            player.Refuse(Id_e.sa_zone_revival, ResultCode_e.ZONE_REVIVAL_PC_NOT_DEAD_STATUS);
            return;
        }
        ReviveType_e way = (ReviveType_e)request.Type;
        if (way == ReviveType_e.Curr && avatar.Character.Items.Find(i => i.MetaId == server.Data.Limits.Revival.Stone) is { } stone)
        {
            Bag.Take(player, stone, 1);
        }
        else if (way is not (ReviveType_e.Point or ReviveType_e.Auto))
        {
            player.Refuse(Id_e.sa_zone_revival, ResultCode_e.ZONE_REVIVAL_NO_REVIVE_CNT);
            return;
        }
        avatar.Hp = avatar.MaxHp;
        player.Send(Id_e.sa_zone_revival, new sa_zone_revival { Hp = avatar.Hp, MaxHp = avatar.MaxHp });
        // A unit without hit points counts as dead, so they come first.
        avatar.Zone.Change(avatar, (SyncVar.UNIT_HP, avatar.Hp), (SyncVar.UNIT_MAXHP, avatar.MaxHp));
        if (way != ReviveType_e.Curr)
            avatar.Warp(FirstPlace.Of(avatar.Zone.Row));
        avatar.Zone.Tell(avatar, Id_e.sn_zone_revival, new sn_zone_revival { Dest_instant_id = avatar.Id, Hp = avatar.Hp, MaxHp = avatar.MaxHp, Type = way }, true);
    }
}
