using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Wire;
using action_meta;
using mobileunit_meta;
using skill_meta;
using unit_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo;

/// <summary>Each monster has attacks of its own, and strong ones are announced long enough for a player to avoid them.</summary>
public sealed class MonsterAttackTests
{
    /// <summary>
    /// Attacks that do at least `HARD` percent damage must be visible for `HALF_A_SECOND` frames before they hit. `HERO` is the id of the player's unit.
    /// </summary>
    const int HARD = 200, HALF_A_SECOND = 15, HERO = 10101;

    /// <summary>The reaction time of a player in seconds, and the distance in metres from a boss's body at which a player fights.</summary>
    const double FRIGHT = 0.33, AT_HIS_FEET = 1.2;

    [Fact]
    public void EveryFoeHasBlowsThatCanBeSeenComing()
    {
        GameData data = GameData.Load(App.ContentFolder);
        unit_data[] foes = [.. data.Rows<unit_data>().Values.Where(unit => unit.UnitType is UnitType_e.Monster or UnitType_e.Boss)];
        Assert.NotEmpty(foes);
        foreach (unit_data foe in foes)
        {
            skill_data[] skills = [.. Skills(data.Find<mobileunit_data>(foe.Mobileunit_meta_id)!).Select(id => data.Find<skill_data>(id)!)];
            action_data[] moves = [.. skills.Select(skill => data.Find<action_data>(skill.Shot_start)!)];
            Assert.All(moves, move => Assert.Equal(foe.Normal_action_group_name, move.Action_group));
            Assert.All(skills, skill => Assert.NotEmpty(HitResolver.AreasOf(skill, data)));
            Assert.All(moves.SelectMany(move => move.Events).Where(blow => IsBlow(blow) && blow.Damage_rate >= HARD),
                blow => Assert.True(blow.Event_frame >= HALF_A_SECOND));
            // A player who runs must be able to leave the area of every attack of the story's bosses, without dodging at the right moment.
            if (foe.ExceptionType == UnitExceptionType_e.FieldBoss)
            {
                foreach (timeline_event blow in moves.SelectMany(move => move.Events).Where(IsBlow))
                    Assert.True(CanBeLeft(foe, blow, data.Find<unit_data>(HERO)!), $"{foe.Meta_name}, {blow.Event_type} after {blow.Event_frame} frames");
            }
            Assert.NotNull(data.Find<reward_meta.reward_data>(foe.Reward_meta_id));
        }
    }

    /// <summary>Whether a player who stands before the boss can run out of the attack's area in time, in any direction.</summary>
    static bool CanBeLeft(unit_data foe, timeline_event blow, unit_data hero)
    {
        double way = hero.Run_speed * ((blow.Event_frame / 30.0) - FRIGHT), from = foe.Radius + hero.Radius + AT_HIS_FEET;
        return Enumerable.Range(0, 360).Select(i => (To: Math.SinCos(i * Math.PI / 18), Way: way * (1 + (i / 36)) / 10))
            .Select(run => (X: run.To.Sin * run.Way, Z: from + (run.To.Cos * run.Way)))
            .Any(end => double.Hypot(end.X, end.Z) > foe.Radius && !HitArea.Covers(blow, end.X, end.Z, hero.Radius));
    }

    static bool IsBlow(timeline_event row) =>
        row.Event_type is TimeLineEventType_e.EventCrash or TimeLineEventType_e.EventCrashForCube or TimeLineEventType_e.EventCrashForSector;

    static IEnumerable<int> Skills(mobileunit_data manner) => manner.AiSkillGroups
        .SelectMany(group => new[] { group.Skill_meta_id01, group.Skill_meta_id02, group.Skill_meta_id03 }).Where(id => id != 0).Distinct();
}
