/*
 * Shows three mounts in mid-run before the gate, each at a different time of its clip so that
 * their strides differ.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>Four characters who ride out of the town's gate.</summary>
public sealed class Mounts : FigureScene
{
    protected override void Fill(Node world)
    {
        Place("lanternhill", world);
        Look(world, new(-1.6f, 1.7f, -63), new(.15f, 1.78f, -52), 30);
        Riders.Ride("retired_tusker", JobType_e.Warrior, false, "run", .40f, world, new(-2.2f, 0, -55), -30);
        Riders.Ride("stilt_heron", JobType_e.Cleric, false, "run", .22f, world, new(.1f, 0, -52.8f), -38);
        // The tortoise is kept in a variable because a second rider is seated on it, with the "03"
        // clip that MountClips also uses for it.
        Node bench = Riders.Ride("bench_tortoise", JobType_e.Archer, true, "run", .10f, world, new(2.5f, 0, -54), -24);
        Riders.Seat(bench, "dummy_seat_2", JobType_e.Sorceress, true, "ride_run03", .2f);
    }
}
