/*
 * Draws a grid of frozen poses, with a vehicle per row and a moment per column. Fill poses each
 * vehicle first and then uses Riders.Seat to put a rider on its seat node, with a riding clip that
 * fits the vehicle's movement.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>One row for each vehicle with its rider: idle, walking, running, and the animation that it plays after standing for a while.</summary>
public sealed class MountClips : FigureScene
{
    /// <summary>
    /// Kind is the ending of the rider's clip names: "02" leads to "ride_idle02" and "ride_run02".
    /// </summary>
    static readonly (string Name, string Kind, JobType_e Job, (string Clip, float Seconds)[] Moments)[] s_mounts =
    [
        ("retired_tusker", "02", JobType_e.Warrior, [("idle01", 1.2f), ("walk_front", .2f), ("run", .2f), ("habit", .5f), ("habit", 2.1f), ("habit", 3.4f)]),
        ("stilt_heron", "01", JobType_e.Assassin, [("idle01", 1.2f), ("walk_front", .3f), ("run", .2f), ("habit", 1.1f), ("habit", 2.8f), ("habit", 4.72f)]),
        ("bench_tortoise", "03", JobType_e.Archer, [("idle01", 1.2f), ("walk_front", .3f), ("run", .1f), ("habit", 1.34f), ("habit", 2), ("habit", 3.1f)]),
    ];

    protected override void Fill(Node world)
    {
        Look(world, new(0, 6, -40), new(0, 0, 0), 14.6f);
        Camera camera = world.GetBelow<Camera>()!;
        (camera.Clear, camera.Background) = (ClearMode.Color, new(.79f, .74f, .62f));
        Lighting.Apply(new());
        for (int row = 0; row < s_mounts.Length; row++)
        {
            var (name, kind, job, moments) = s_mounts[row];
            for (int i = 0; i < moments.Length; i++)
            {
                // The offset 2.5 centres six columns, so a row with more or fewer moments would be
                // off centre.
                Node mount = Pose(Unit($"vehicle/{name}/{name}_ingame", world, new((i - 2.5f) * 2.95f, 1.88f - row * 3.42f, 0), -50, ""),
                    moments[i].Clip, moments[i].Seconds);
                // Anything but "run" uses the idle riding clip. The remainder keeps the rider's
                // time below .5: 4.72 becomes .22.
                Riders.Seat(mount, "dummy_seat", job, i % 2 == 0, $"ride_{(moments[i].Clip == "run" ? "run" : "idle")}{kind}", moments[i].Seconds % .5f);
                if (row == 2 && i % 2 == 0) Riders.Seat(mount, "dummy_seat_2", JobType_e.Sorceress, true, "ride_idle03", 1);
            }
        }
    }
}
