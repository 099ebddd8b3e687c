/*
 * Places the town "lanternhill", sets the camera and freezes a character and her animals at chosen
 * moments of their clips, with the goose repeated in a nearer row.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>All animals that aren't monsters in one row, and before them the goose in each of its animations.</summary>
public sealed class Animals : FigureScene
{
    protected override void Fill(Node world)
    {
        Place("lanternhill", world);
        Look(world, new(.2f, 1.9f, -18.9f), new(.05f, .62f, -12), 30);
        Pose(Person(JobType_e.Archer, female: true, weapon: 1, world, new(-.2f, 0, -11.4f), 0), "idle01", .4f);
        // The clip is empty here because Pose stops the player and samples its own clip anyway.
        Pose(Unit("animal/heron/heron_ingame", world, new(-1.5f, 0, -11.2f), -30, ""), "idle01", .8f);
        Pose(Unit("animal/frog/frog_ingame", world, new(1.9f, 0, -11.8f), 10, ""), "applaud", .4f);
        Pose(Unit("pet/gate_puppy/gate_puppy_ingame", world, new(1.2f, 0, -11.8f), -34, ""), "idle01", .9f);
        (string Clip, float Seconds, float Yaw)[] moods =
            [("idle01", 1.4f, -30), ("idle01", 4.9f, -60), ("walk_front", .2f, -70), ("run", .12f, -70), ("habit", 1, -40),
                ("hit_pushed", .1f, -40), ("dead", 1.3f, -20)];
        // Subtracting 3 centres the seven moods: x runs from -2.16 to 2.16 in steps of .72.
        for (int i = 0; i < moods.Length; i++)
            Pose(Unit("animal/goose/goose_ingame", world, new((i - 3) * .72f, 0, -13.6f), moods[i].Yaw, ""), moods[i].Clip, moods[i].Seconds);
    }
}
