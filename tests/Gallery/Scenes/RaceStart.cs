/*
 * Lines up four riders on the "race" map by day, through the People step of PlaceScene.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>Four riders just after the start of the racing game.</summary>
public sealed class RaceStart() : PlaceScene("race", "day")
{
    protected override void People(Node world)
    {
        Look(world, new(-3, 4.3f, -33.7f), new(-20, 4.9f, -28), 54);
        (string Mount, JobType_e Job)[] riders = [("bench_tortoise", JobType_e.Warrior), ("stilt_heron", JobType_e.Archer),
            ("retired_tusker", JobType_e.Sorceress), ("stag", JobType_e.Cleric)];
        // Riders stand 1.8 apart, and odd ones are one unit further along x. Clip times of 0 to .3
        // keep them out of step.
        for (int i = 0; i < riders.Length; i++)
            Riders.Ride(riders[i].Mount, riders[i].Job, i % 2 == 1, "run", .1f * i, world, new(-16 + i % 2, 1.05f, -33.6f + i * 1.8f), 270);
    }
}
