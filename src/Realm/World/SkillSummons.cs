/*
 * Brings helper units into a zone for a monster or a player and takes them out again. Both paths
 * write the caller's ID into the helper's CREATURE_SUMMONER_INSTANT_ID; IsSummoned and SummonedBy
 * read this mark, so no separate list is kept. A monster's helper is left to the monster AI,
 * whereas a player's follows a chain of timers: SummonForPlayer schedules Come, which schedules
 * the shot and then a Strike for each area blow. Every path ends in Leave.
 */
using Ardo.Wire;
using action_meta;
using ardo_msg_skill;
using mobileunit_meta;
using skill_meta;
using spawner_meta;

namespace Ardo.Realm.World;

/// <summary>
/// Units that skills summon. A monster's summons fight beside it, give no reward, and disappear when the monster dies. A player's summons appear at the
/// skill's target, attack once and disappear. Without a target they appear where the skill lands.
/// </summary>
static class SkillSummons
{
    /// <summary>
    /// Only living summons count, so the death of one makes room for another.
    /// </summary>
    const int MostAtOnce = 2;
    const double Around = 3;

    static readonly TimeSpan s_stay = TimeSpan.FromSeconds(45), s_landing = TimeSpan.FromMilliseconds(300);

    public static bool IsSummoned(Creature creature) => creature.Variables.GetValueOrDefault(SyncVar.CREATURE_SUMMONER_INSTANT_ID) != 0;

    public static void SummonForMonster(Creature caller, Avatar enemy, int spawner)
    {
        Zone zone = caller.Zone;
        // An unknown spawner or a full retinue ends the call before anything has spawned.
        if (zone.Data.Find<spawner_data>(spawner) is not { } row || SummonedBy(caller).Count() >= MostAtOnce)
            return;
        Creature helper = zone.SpawnNear(row.Unit_meta_id, caller.Position, Around);
        helper.Variables[SyncVar.CREATURE_SUMMONER_INSTANT_ID] = caller.Id;
        helper.Phase = caller.Phase;
        zone.MonsterAI.Provoke(helper, enemy, zone.Now);
        zone.After(s_stay, () => Leave(helper));
    }

    public static void SummonForPlayer(Avatar caller, SkillCast skillCast, GameServer server)
    {
        foreach (timeline_event call in server.Data.Find<action_data>(skillCast.Skill.Shot_start)?.Events ?? [])
        {
            // The delay comes from the frame of the event: frame 45 gives 45 / 30 = 1.5 seconds.
            if (server.Data.Find<spawner_data>(call.Summon_spawner_meta_id) is { } row)
                caller.Zone.After(TimeSpan.FromSeconds(call.Event_frame / SkillCast.FramesPerSecond), () => Come(caller, skillCast, call, row, server));
        }
    }

    static void Come(Avatar caller, SkillCast skillCast, timeline_event call, spawner_data row, GameServer server)
    {
        Zone zone = caller.Zone;
        // The cast was some frames ago, so the caller may have died or the player may have another
        // avatar by now.
        if (caller.IsDead || caller.Player.Avatar != caller)
            return;
        (double sin, double cos) = Math.SinCos(caller.Position.Angle * Math.PI / 180);
        // Angle 0 looks along Z and 90 along X. With an offset of 4 and an angle of 90, X grows by
        // 4 and Z stays.
        Position there = caller.Position with { X = caller.Position.X + (sin * call.Offset_z), Z = caller.Position.Z + (cos * call.Offset_z) };
        if (server.Get<Combat>().FindEnemy(caller, skillCast.Target, Combat.Reach(skillCast.Skill)) is { } foe)
            there = foe.Position with { Angle = caller.Position.Angle };
        else if (zone.Ground?.IsClear(caller.Position, there) == false)
            there = caller.Position;
        Creature helper = zone.SpawnNear(row.Unit_meta_id, there, 0);
        helper.Phase = caller.Phase;
        helper.MaxHp = 1;
        helper.Hp = 1;
        helper.Variables[SyncVar.CREATURE_SUMMONER_INSTANT_ID] = caller.Id;
        // This is scheduled before the skill is looked up, so that a helper without a known skill
        // disappears too.
        zone.After(TimeSpan.FromMilliseconds(row.Duration_time), () => Leave(helper));
        int kind = server.Data.Find<mobileunit_data>(helper.Row.Mobileunit_meta_id)?.AiSkillGroups?.FirstOrDefault()?.Skill_meta_id01 ?? 0;
        if (server.Data.Find<skill_data>(kind) is not { } skill)
            return;
        zone.After(s_landing, () =>
        {
            zone.Broadcast(helper, new sn_skill_shot
            {
                Attack_instant_id = helper.Id, Skill_meta_id = skill.Meta_id, Src_x = helper.Position.X, Src_y = helper.Position.Y, Src_z = helper.Position.Z,
                Src_angle = helper.Position.Angle,
            });
            // These frames count from the shot, not from the summoning: a blow at frame 15 strikes
            // 0.3 + 0.5 = 0.8 seconds after the helper has appeared.
            foreach (timeline_event blow in (server.Data.Find<action_data>(skill.Shot_start)?.Events ?? []).Where(HitResolver.IsArea))
                zone.After(TimeSpan.FromSeconds(blow.Event_frame / SkillCast.FramesPerSecond), () => Strike(caller, helper, skill, blow, server));
        });
    }

    /// <summary>Lets a summoned unit attack. The damage counts as damage by the player who has summoned the unit.</summary>
    static void Strike(Avatar caller, Creature helper, skill_data skill, timeline_event blow, GameServer server)
    {
        List<HitInfo> hits = [.. caller.Zone.Creatures
            .Where(foe => !foe.IsDead && caller.IsEnemy(foe) && foe.Enemy is not null && HitResolver.Meets(helper.Position, blow, foe))
            .Select(foe => HitResolver.HitOn(foe, helper, blow))];
        if (hits.Count == 0 || caller.Player.Avatar != caller)
            return;
        // The rate is a percentage, so 150 becomes a factor of 1.5.
        foreach (Creature dead in HitResolver.Strike(caller, skill.Meta_id, hits, blow.Damage_rate / 100.0, blow.Hit_attribute_type).OfType<Creature>())
            Rewards.GiveForKill(dead, server);
    }

    /// <summary>Removes the units that a creature has summoned, because the creature has died.</summary>
    public static void Dismiss(Creature caller)
    {
        // SummonedBy is evaluated lazily. The array completes the search before Leave removes
        // units from the zone.
        foreach (Creature helper in SummonedBy(caller).ToArray())
            Leave(helper);
    }

    static IEnumerable<Creature> SummonedBy(Creature caller) =>
        caller.Zone.Creatures.Where(creature => !creature.IsDead && creature.Variables.GetValueOrDefault(SyncVar.CREATURE_SUMMONER_INSTANT_ID) == caller.Id);

    static void Leave(Creature helper)
    {
        // A timer may fire after the helper has died or been dismissed. Then nothing is removed.
        if (!helper.IsDead && helper.Zone.Find(helper.Id) == helper)
            helper.Zone.Remove(helper, RemoveType_e.Fade);
    }
}
