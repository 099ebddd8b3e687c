/*
 * Checks which targets a blow meets, for the shapes circle, sector and box. The first test places
 * real nodes and goes through `HitDetection.Hits`, which takes the attacker's direction into
 * account. The second passes plain numbers to `HitArea.Covers` and varies only the height.
 */
using Ardo.World;
using action_meta;
using ardo_msg_area;
using unit_meta;

namespace Ardo.Combat;

public sealed class HitShapesTests : TestHost
{
    /// <summary>The attacker is at the origin and faces the z axis. The target has a radius of half a metre.</summary>
    [Theory]
    [InlineData(0, 2, true, true, true)]
    [InlineData(0, 3.4, true, true, true)]
    [InlineData(0, 3.6, false, false, true)]
    [InlineData(3, 0.1, true, false, false)]
    [InlineData(-2, 2, true, true, false)]
    [InlineData(0, -2, true, false, false)]
    [InlineData(0.2, -0.2, true, true, true)]
    public void BlowsMeetWhoStandsInThem(double x, double z, bool circle, bool sector, bool box)
    {
        UnitController foe = new Node("foe") { Position = new((float)x, 0, (float)z) }.Add<PropController>();
        // The radius has to be known before `Initialize`. It widens each shape, because a blow
        // meets a target as soon as it touches its edge.
        UnitData.SetUnitMeta(foe, new unit_data { Meta_id = 1, Radius = 0.5 });
        foe.Initialize(new fade_in_info());
        Node attacker = new("attacker");
        bool Meets(timeline_event blow) => HitDetection.Hits(blow, attacker, foe);
        timeline_event Sector(int from, int to) => new()
        {
            Event_type = TimeLineEventType_e.EventCrashForSector, Range_attack_start_angle = from, Range_attack_end_angle = to, Range_attack_end_dist = 3,
        };
        // The reach is 3 + 0.5, so a target at 3.4 is hit and one at 3.6 is missed.
        Assert.Equal(circle, Meets(new() { Event_type = TimeLineEventType_e.EventCrash, Attack_range = 3 }));
        // A target at (-2, 2) stands at -45 degrees, just inside the sector. One at (0.2, -0.2) is
        // behind the attacker but so close that its body overlaps the sector.
        Assert.Equal(sector, Meets(Sector(-50, 50)));
        // Half the width plus the radius gives one metre to each side, so x = -2 is outside, while
        // the length of 5 still covers z = 3.6.
        Assert.Equal(box, Meets(new() { Event_type = TimeLineEventType_e.EventCrashForCube, Breath_attack_full_width = 1, Breath_attack_end_dist = 5 }));
        // A sector behind the attacker. The attacker is turned round, so the same targets are hit.
        attacker.LocalAngles = new(0, 180, 0);
        // The angles are relative to the attacker: 130 to 230 turned by 180 is again -50 to 50 in
        // the world.
        Assert.Equal(sector, Meets(Sector(130, 230)));
    }

    /// <summary>Hits don't go through the ceiling, but they land on slopes.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(2.5, true)]
    [InlineData(-2.5, true)]
    [InlineData(6, false)]
    [InlineData(-6, false)]
    public void BlowsMeetOnlyWhoIsOnTheSameFloor(double y, bool meets)
    {
        timeline_event[] blows =
        [
            new() { Event_type = TimeLineEventType_e.EventCrash, Attack_range = 3 },
            new()
            {
                Event_type = TimeLineEventType_e.EventCrashForSector, Range_attack_start_angle = -50, Range_attack_end_angle = 50, Range_attack_end_dist = 3,
            },
            new() { Event_type = TimeLineEventType_e.EventCrashForCube, Breath_attack_full_width = 1, Breath_attack_end_dist = 5, Breath_attack_hieght = 1 },
        ];
        // All three shapes must agree: a difference in height of 2.5 is still a hit, up or down,
        // and 6 is not. The box allows this although its own height is only 1.
        Assert.All(blows, blow => Assert.Equal(meets, Wire.HitArea.Covers(blow, 0, 1, 0.5, y, 1.6)));
    }
}
