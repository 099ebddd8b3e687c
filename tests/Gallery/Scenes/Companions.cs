/*
 * Places six pets in "lanternhill" around an archer and freezes each at its own moment. The table
 * holds the name, clip, time, place and angle of each pet.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The pets on the town square around a character.</summary>
public sealed class Companions : FigureScene
{
    protected override void Fill(Node world)
    {
        Place("lanternhill", world);
        Look(world, new(.2f, 1.5f, -17.6f), new(.05f, .66f, -12), 27);
        Pose(Person(JobType_e.Archer, female: true, weapon: 1, world, new(0, 0, -11.7f), 0), "idle01", .4f);
        (string Name, string Clip, float Seconds, float X, float Z, float Yaw)[] pets =
        [
            ("soot_cat", "pet_idle_02", .92f, -1.36f, -12.4f, -30), ("gate_puppy", "idle01", .9f, .62f, -12.5f, -34),
            ("umbrella_frog", "idle01", .5f, 1.58f, -12.2f, 10),
            ("button_jackdaw", "idle01", .2f, -.62f, -12.75f, -40), ("young_jackdaw", "idle01", .2f, -.20f, -13.05f, -10),
            ("fox", "idle01", .6f, -2.06f, -11.9f, -35),
        ];
        // The name occurs twice in the key, as in "pet/fox/fox_ingame". Pose then sets the clip,
        // so Unit gets none.
        foreach (var pet in pets)
            Pose(Unit($"pet/{pet.Name}/{pet.Name}_ingame", world, new(pet.X, 0, pet.Z), pet.Yaw, ""), pet.Clip, pet.Seconds);
    }
}
