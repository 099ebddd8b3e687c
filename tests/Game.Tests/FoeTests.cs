using Ardo.Realm.Rules;
using action_meta;
using mobileunit_meta;
using skill_meta;
using unit_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo;

/// <summary>Whoever is wild can strike, with moves of its own, and nobody is felled without a sign.</summary>
public sealed class FoeTests
{
    /// <summary>From so many percent on, a blow shows for half a second before it lands.</summary>
    const int HARD = 200, HALF_A_SECOND = 15;

    /// <summary>In so many frames a person sees a ring, takes fright, and walks out of it.</summary>
    const int TIME_TO_LEAVE = 39;

    [Fact]
    public void EveryFoeHasBlowsThatCanBeSeenComing()
    {
        GameData data = GameData.Load(App.ContentFolder);
        unit_data[] foes = [.. data.Rows<unit_data>().Values.Where(unit => unit.UnitType is UnitType_e.Monster or UnitType_e.Boss)];
        Assert.NotEmpty(foes);
        foreach (unit_data foe in foes)
        {
            action_data[] moves = [.. Skills(data.Find<mobileunit_data>(foe.Mobileunit_meta_id)!)
                .Select(id => data.Find<action_data>(data.Find<skill_data>(id)!.Shot_start)!)];
            Assert.All(moves, move => Assert.Equal(foe.Normal_action_group_name, move.Action_group));
            Assert.All(moves, move => Assert.Contains(move.Events, IsBlow));
            Assert.All(moves.SelectMany(move => move.Events).Where(blow => IsBlow(blow) && blow.Damage_rate >= HARD),
                blow => Assert.True(blow.Event_frame >= HALF_A_SECOND));
            if (foe.Hp_recovery > 0)
                Assert.All(moves.SelectMany(move => move.Events).Where(IsBlow), blow => Assert.True(blow.Event_frame >= TIME_TO_LEAVE, foe.Meta_name));
            Assert.NotNull(data.Find<reward_meta.reward_data>(foe.Reward_meta_id));
        }
    }

    static bool IsBlow(timeline_event row) =>
        row.Event_type is TimeLineEventType_e.EventCrash or TimeLineEventType_e.EventCrashForCube or TimeLineEventType_e.EventCrashForSector;

    static IEnumerable<int> Skills(mobileunit_data manner) => manner.AiSkillGroups
        .SelectMany(group => new[] { group.Skill_meta_id01, group.Skill_meta_id02, group.Skill_meta_id03 }).Where(id => id != 0).Distinct();
}
