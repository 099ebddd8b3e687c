using Ardo.Wire;
using action_meta;
using ardo_msg_skill;
using skill_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Realm.Bots;

/// <summary>Casts skills for a bot, with the same requests that a player's client would send.</summary>
static class BotCasting
{
    const double SecondsAfterHit = 0.1;

    /// <summary>In metres per second.</summary>
    const double ArrowSpeed = 18;

    static readonly TimeSpan s_shortest = TimeSpan.FromSeconds(0.3), s_patience = TimeSpan.FromSeconds(4);

    /// <summary>
    /// Returns the skills that the bot can use, those with the longest cool-down first. The basic attack comes last; blow is the index of its next hit in the
    /// combo.
    /// </summary>
    public static IEnumerable<skill_data> Of(Avatar avatar, GameServer server, int blow = 0)
    {
        WeaponType_e weapon = Weapons.InHand(avatar.Character, server.Data);
        return avatar.Character.Skills.Select(skill => server.Data.Find<skill_data>(skill.MetaId)).OfType<skill_data>()
            .Where(row => row.SkillType is SkillType_e.Active or SkillType_e.Special && row.LevelLimit <= avatar.Character.Level
                && (row.Weapon_type == 0 || row.Weapon_type == weapon))
            .OrderByDescending(row => row.CoolTime)
            .Concat(Plain(weapon, blow, server));
    }

    static IEnumerable<skill_data> Plain(WeaponType_e weapon, int blow, GameServer server)
    {
        skill_data[] blows = [.. server.Data.Rows<skill_data>().Values.Where(row => row.SkillType == SkillType_e.Normal && row.Weapon_type == weapon)];
        return blows.Skip(blow % Math.Max(1, blows.Length)).Take(1);
    }

    public static bool IsReady(Avatar avatar, skill_data skill, DateTime now) => avatar.Ready.GetValueOrDefault(skill.Meta_id) <= now;

    /// <summary>Casts a skill and schedules its hits. Returns how long the bot is busy with it.</summary>
    public static TimeSpan Use(Avatar avatar, skill_data skill, Unit target, GameServer server)
    {
        Combat combat = server.Get<Combat>();
        SkillCast? before = avatar.SkillCast;
        combat.Shoot(avatar.Player, new()
        {
            Skill_meta_id = skill.Meta_id, Target_instant_id = target.Id, Src_angle = avatar.Position.AngleTo(target.Position),
            Dst_x = avatar.Position.X, Dst_y = avatar.Position.Y, Dst_z = avatar.Position.Z,
        });
        if (avatar.SkillCast == before)
        {
            // The cast was refused although the avatar has no cool-down, since the cool-downs of some skills are stored with the character. Don't retry at
            // once.
            if (skill.CoolTime > 0)
                avatar.Ready[skill.Meta_id] = server.Now + s_patience;
            return s_shortest;
        }
        List<timeline_event> blows = SkillHits.Of(skill, server.Data.Find<action_data>);
        for (int i = 0; i < Math.Max(1, blows.Count); i++)
        {
            (int number, timeline_event? blow) = (i, blows.ElementAtOrDefault(i));
            double wait = ((blow?.Event_frame ?? 10) / SkillCast.FramesPerSecond) + (i * SecondsAfterHit)
                + (blow is null || HitResolver.IsArea(blow) ? 0 : avatar.Position.DistanceTo(target.Position) / ArrowSpeed);
            avatar.Zone.After(TimeSpan.FromSeconds(wait), () => Land(avatar, skill, number, blow, target, combat));
        }
        // The bot can use its next skill as soon as the current skill allows a follow-up.
        double length = Math.Max(skill.LinkRate / SkillCast.FramesPerSecond,
            (blows.Select(blow => blow.Event_frame).DefaultIfEmpty(0).Max() / SkillCast.FramesPerSecond) + SecondsAfterHit);
        return length > s_shortest.TotalSeconds ? TimeSpan.FromSeconds(length) : s_shortest;
    }

    static void Land(Avatar avatar, skill_data skill, int number, timeline_event? blow, Unit target, Combat combat)
    {
        if (avatar.IsDead || avatar.Player.Avatar != avatar)
            return;
        IEnumerable<Unit> met = blow is not null && HitResolver.IsArea(blow)
            ? avatar.Zone.Near(avatar.Position, 12).Where(unit => !unit.IsDead && avatar.IsEnemy(unit) && HitResolver.Meets(avatar.Position, blow, unit))
            : [target];
        timeline_event shape = blow ?? new() { Event_type = TimeLineEventType_e.EventCrash, Attacked_state = BeAttacked_e.ATTACKED };
        cn_skill_hit message = new()
        {
            SkillMetaId = skill.Meta_id, SkillHitIndex = number, HitInfos = [.. met.Select(unit => HitResolver.HitOn(unit, avatar, shape))],
        };
        if (message.HitInfos.Count > 0)
            combat.Hit(avatar.Player, message);
    }
}
