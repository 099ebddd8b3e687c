/*
 * Checks how monsters take hits: guarded sides, openings after a missed attack, staggering,
 * knockback, self-destruction and summoned helpers. The first tests build bare creatures, and
 * Strike asks MonsterWeakPoints for a damage factor without a running world. The later ones play
 * in a WorldHost, where changes to the game go through game.Do and time moves only by
 * worldHost.Pass. Those tests therefore set the scene, let time pass, and then compare what is
 * left.
 */
using Ardo.Realm.Net;
using Ardo.Realm.World;
using Xunit;
using ardo_define;
using ardo_msg_skill;
using mobileunit_meta;
using skill_meta;
using spawner_meta;
using unit_meta;

namespace Ardo.Tests;

public sealed class MonsterWeakPointTests
{
    const int Breath = 5, Other = 6;

    /// <summary>Hits a monster that looks along the z axis, from this z position. Returns the share of the damage that it takes.</summary>
    static (double Share, HitInfo Hit, Creature Struck) Strike(double from, Action<Creature>? before = null)
    {
        using RealmHost host = new();
        // The host is disposed when Strike returns, so callers only read plain state of the
        // returned hit and creature, such as position and skill.
        GameServer game = host.Realm.Game!;
        // Row 2 is what the spawner's Mobileunit_meta_id points to. Its first behaviour lets 35
        // percent through from the guarded side, which gives the 0.35 in the tests. The second
        // names Breath as the skill that leaves the monster open.
        game.Data.With(new mobileunit_data
        {
            Meta_id = 2,
            Value_list =
            [
                new() { Behavior_type = BehaviorType_e.AttackedCondition, Index = 70, Value = 35 },
                new() { Behavior_type = BehaviorType_e.StopSkillLoopCondition, Value = Breath },
            ],
        });
        Zone zone = new(new() { Meta_id = 1 }, 1, game);
        Spawner home = new(new(), new() { Meta_id = 300, UnitType = unit_meta.UnitType_e.Monster, Mobileunit_meta_id = 2 }, 100);
        // The struck creature stands at the origin with rotation 0, so an attacker at z = 2 is in
        // front of it and one at z = -2 behind it.
        Creature struck = new(1, home, zone, new(0, 0, 0, 0)), attacker = new(2, home, zone, new(0, 0, from, 0));
        before?.Invoke(struck);
        // Starts as NONE, so a HIT_GUARD afterwards must have been written by DamageFactorOf.
        HitInfo hit = new() { HitAnimation = BeAttacked_e.NONE };
        return (MonsterWeakPoints.DamageFactorOf(struck, attacker, hit), hit, struck);
    }

    [Theory]
    [InlineData(2, 0.35, BeAttacked_e.HIT_GUARD)]
    [InlineData(-2, 1, BeAttacked_e.NONE)]
    public void Armour_covers_only_its_side(double from, double share, BeAttacked_e seen)
    {
        (double through, HitInfo hit, _) = Strike(from);
        Assert.Equal((share, seen), (through, hit.HitAnimation));
    }

    /// <summary>
    /// Both rows strike from the front, where the guard would give 0.35. A missed Breath replaces
    /// that with 1.25, while one that met its target leaves the guard in force.
    /// </summary>
    [Theory]
    [InlineData(false, 1.25)]
    [InlineData(true, 0.35)]
    public void Monster_takes_more_damage_after_a_missed_attack(bool met, double share) => Assert.Equal(share, Strike(2, creature =>
    {
        creature.BeginAttack(SkillType_e.AI_Assult, Breath);
        creature.NextThought = DateTime.MaxValue;
        creature.EndAttack(met);
    }).Share);

    /// <summary>
    /// Each row pairs a blow with a size and a running attack. A Normal blow throws a Small foe
    /// that is idle, but not one in an AI_Assult. An Active blow throws a Middle foe even in an
    /// AI_Assult, but not during a Special.
    /// </summary>
    [Theory]
    [InlineData(SkillType_e.Normal, UnitScaleType_e.Small, SkillType_e._BEGIN, true)]
    [InlineData(SkillType_e.Normal, UnitScaleType_e.Small, SkillType_e.AI_Assult, false)]
    [InlineData(SkillType_e.Normal, UnitScaleType_e.Large, SkillType_e._BEGIN, false)]
    [InlineData(SkillType_e.Active, UnitScaleType_e.Middle, SkillType_e.AI_Assult, true)]
    [InlineData(SkillType_e.Active, UnitScaleType_e.Middle, SkillType_e.Special, false)]
    [InlineData(SkillType_e.RelateActive, UnitScaleType_e.Heavy, SkillType_e._BEGIN, false)]
    public void Only_strong_blows_throw_large_foes_and_those_who_strike(SkillType_e attack, UnitScaleType_e size, SkillType_e running, bool falls)
    {
        Spawner home = new(new(), new() { Meta_id = 300, Scale = size }, 100);
        // The zone is null, so the stagger rules must work from the row and the creature's own
        // state. NextThought lies far after the MinValue that is asked about, which keeps the
        // running attack current.
        Creature foe = new(1, home, null!, default) { AttackType = running, NextThought = DateTime.MaxValue };
        skill_data blow = new() { SkillType = attack };
        Assert.Equal(falls, foe.StaggerStateAt(DateTime.MinValue).IsStaggeredBy(blow));
        // Skills that break armour always stagger a monster, and so does every hit on a shocked one.
        blow.BreakArmor = true;
        Assert.True(foe.StaggerStateAt(DateTime.MinValue).IsStaggeredBy(blow));
        // Cleared again, so that in the rows that expect no fall only the shock can make the last
        // check pass.
        blow.BreakArmor = false;
        foe.Variables[Wire.SyncVar.UNIT_STATE_SHOCK] = 1;
        Assert.True(foe.StaggerStateAt(DateTime.MinValue).IsStaggeredBy(blow));
    }

    /// <summary>
    /// The blow comes from behind, so the guard plays no part. During Breath it does 1.5 times the
    /// damage, ends the skill and pushes the monster 4 along z, away from the attacker. During
    /// Other nothing of this happens.
    /// </summary>
    [Theory]
    [InlineData(Breath, 1.5, 4)]
    [InlineData(Other, 1, 0)]
    public void Hit_interrupts_a_charging_monster_and_knocks_it_back(int skill, double share, double way)
    {
        (double through, _, Creature struck) = Strike(-2, creature => creature.BeginAttack(SkillType_e.AI_Assult, skill));
        // The position is rounded because only the whole distance matters here, not the last
        // digits of the push.
        Assert.Equal((share, way), (through, Math.Round(struck.Position.Z)));
        Assert.Equal(way > 0, struck.Skill == 0);
    }

    [Fact]
    public void Self_destructing_monster_survives_until_it_explodes()
    {
        using WorldHost worldHost = new();
        using TestClient anna = worldHost.Play("Anna");
        GameServer game = worldHost.Game;
        skill_data last = game.Data.Rows<skill_data>().Values.First();
        last.AnimationTime = 1000;
        Creature kettle = null!;
        int beaten = 0;
        game.Do(() =>
        {
            // The handler reads kettle only when a Hunt deed is reported, so kettle must be
            // assigned before the first blow. Deeds for other monsters don't count.
            game.DeedReported += (_, deed, id, _) => beaten += deed == QuestCategory_e.Hunt && id == kettle.Row.Meta_id ? 1 : 0;
            Avatar avatar = game.PlayerOf(worldHost.Find("Anna"))!.Avatar!;
            unit_data row = new() { Meta_id = 300, UnitType = UnitType_e.Monster, Selfdestruction_skill_meta_id = last.Meta_id };
            kettle = avatar.Zone.Spawn(new(new() { Unit_count = 1, X = avatar.Position.X, Z = avatar.Position.Z }, row, 100), 0);
            // Damage returns false because the blow doesn't kill at once. The second blow shows
            // that a monster already down to 1 health isn't finished off or counted early.
            Assert.False(HitResolver.Damage(kettle, avatar, 1_000));
            Assert.False(HitResolver.Damage(kettle, avatar, 1_000));
        });
        Assert.Equal(1, kettle.Hp);
        // AnimationTime is in milliseconds: 1000 / 1000.0 + 1 gives 2 seconds, one more than the
        // last skill needs.
        worldHost.Pass((last.AnimationTime / 1000.0) + 1);
        Assert.True(kettle.IsDead);
        Assert.Equal(1, beaten);
    }

    [Fact]
    public void Whom_a_foe_calls_fights_beside_it_and_goes_with_it()
    {
        using WorldHost worldHost = new();
        using TestClient anna = worldHost.Play("Anna");
        GameServer game = worldHost.Game;
        spawner_data place = PlaceOfMonsters(game);
        (int Called, bool Fight, int Left, int Fallen) seen = default;
        game.Do(() =>
        {
            Avatar avatar = game.PlayerOf(worldHost.Find("Anna"))!.Avatar!;
            Zone zone = avatar.Zone;
            Creature caller = zone.SpawnNear(place.Unit_meta_id, avatar.Position, 1);
            // Five calls leave two helpers, as the expected tuple says, so further calls must add
            // none.
            for (int i = 0; i < 5; i++)
                SkillSummons.SummonForMonster(caller, avatar, place.Meta_id);
            Creature[] helpers = [.. zone.Creatures.Where(SkillSummons.IsSummoned)];
            // With 1 health the caller falls to the weak attack below, and its helpers have to go
            // with it.
            caller.Hp = 1;
            // One attack hits both the monster and the helpers that it has called.
            List<HitInfo> hits = [.. helpers.Prepend(caller).Select(foe => new HitInfo { DefenderInstantId = foe.Id })];
            avatar.CombatStats = new() { Attackpower = 1 };
            int fallen = HitResolver.Strike(avatar, 0, hits).Count;
            // Read after the strike: no helper is left in the zone, and only the caller counts as
            // fallen although three foes were hit. The array still holds the helpers, so their
            // enemy can be checked.
            seen = (helpers.Length, Array.TrueForAll(helpers, helper => helper.Enemy == avatar), zone.Creatures.Count(SkillSummons.IsSummoned), fallen);
        });
        Assert.Equal((2, true, 0, 1), seen);
    }

    [Fact]
    public void Monster_that_disappears_during_its_attack_does_no_damage()
    {
        using WorldHost worldHost = new();
        using TestClient anna = worldHost.Play("Anna");
        GameServer game = worldHost.Game;
        spawner_data place = PlaceOfMonsters(game);
        Avatar avatar = null!;
        Creature caller = null!, helper = null!;
        game.Do(() =>
        {
            avatar = game.PlayerOf(worldHost.Find("Anna"))!.Avatar!;
            // Other monsters could hurt the avatar and spoil the damage total. The copy is needed
            // because Remove changes the collection that is being walked.
            foreach (Creature other in avatar.Zone.Creatures.Where(creature => creature.IsMonster).ToArray())
                avatar.Zone.Remove(other, RemoveType_e.Fade);
            caller = avatar.Zone.SpawnNear(place.Unit_meta_id, avatar.Position, 1);
            // Keeps the caller from attacking, so that damage could come only from the helper.
            caller.Stagger(DateTime.MaxValue);
            SkillSummons.SummonForMonster(caller, avatar, place.Meta_id);
            helper = avatar.Zone.Creatures.Single(SkillSummons.IsSummoned);
        });
        // Short steps, up to 200 × 0.05 = 10 seconds, stop the clock after the helper has begun
        // its attack but before the blow lands.
        for (int i = 0; i < 200 && helper.AttackNumber == 0; i++)
            worldHost.Pass(0.05);
        Assert.Equal((1, 0L), (helper.AttackNumber, avatar.Totals.DamageTaken));
        // The caller's death takes the helper away in mid-attack. The 2 seconds that follow give
        // the blow time to land if it were still pending.
        game.Do(() => HitResolver.Damage(caller, avatar, 1_000_000));
        worldHost.Pass(2);
        Assert.Equal(0L, avatar.Totals.DamageTaken);
    }

    /// <summary>
    /// A spawner whose unit has no row yields null and is passed over. First throws if no spawner
    /// has a monster.
    /// </summary>
    static spawner_data PlaceOfMonsters(GameServer game) =>
        game.Data.Rows<spawner_data>().Values.First(row => game.Data.Find<unit_data>(row.Unit_meta_id)?.UnitType == UnitType_e.Monster);
}
