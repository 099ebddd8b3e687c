/*
 * Lays out a grid with one row for each of three vehicles and one column for each class. Fill goes
 * through the grid and calls Ride, which creates and poses the vehicle and then has Seat hang a
 * posed rider below the vehicle's seat node.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>Every class on every vehicle. One of the vehicles carries two characters.</summary>
public sealed class Riders : FigureScene
{
    static readonly string[] s_mounts = ["retired_tusker", "stilt_heron", "bench_tortoise"];

    protected override void Fill(Node world)
    {
        Look(world, new(0, 6, -40), new(0, 0, 0), 14.6f);
        Camera camera = world.GetBelow<Camera>()!;
        (camera.Clear, camera.Background) = (ClearMode.Color, new(.79f, .74f, .62f));
        Lighting.Apply(new());
        for (int row = 0; row < s_mounts.Length; row++)
        {
            for (int i = 0; i < Jobs.Length; i++)
                Ride(s_mounts[row], Jobs[i], (i + row) % 2 == 1, (i + row) % 2 == 0 ? "run" : "idle01", .1f * i, world,
                    new((i - 2) * 3.5f, 1.88f - row * 3.42f, 0), i == 4 ? -130 : -45);
        }
    }

    internal static Node Ride(string mount, JobType_e job, bool female, string clip, float seconds, Node world, Vector3 place, float yaw)
    {
        // The rider's clip joins the way of moving with a number that belongs to the vehicle:
        // retired_tusker with "run" gives ride_run02. Any clip but "run" counts as idle, and a
        // vehicle that isn't listed gets 01.
        string way = clip == "run" ? "run" : "idle", kind = mount switch { "retired_tusker" => "02", "bench_tortoise" => "03", _ => "01" };
        Node model = Pose(Unit($"vehicle/{mount}/{mount}_ingame", world, place, yaw, ""), clip, seconds);
        Seat(model, "dummy_seat", job, female, $"ride_{way}{kind}", seconds);
        return model;
    }

    internal static Node Seat(Node mount, string seat, JobType_e job, bool female, string clip, float seconds) =>
        Pose(Person(job, female, weapon: 1, EngineFunc.FindChildByName(seat, mount)!, default, 0), clip, seconds);
}
