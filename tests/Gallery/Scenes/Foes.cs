/*
 * Lines up eight monsters and one warrior on the first field. Fill walks a table of places, angles
 * and clips and hands each entry to Foe. Foe is also the way in which other scenes, such as
 * FoeSedge and Inferno, create a posed boss.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The monsters of the zones "fen" and "copperdeep" in a row, with a character to compare their sizes.</summary>
public sealed class Foes : FigureScene
{
    protected override void Fill(Node world)
    {
        Place("field01", world);
        Look(world, new(-.1f, 2.4f, -35.4f), new(-.1f, 2.2f, -21), 50);
        (string Name, Vector3 Place, float Yaw, string Clip, float Part)[] row =
        [
            ("mother_sedge", new(-7.6f, -.58f, -19.6f), -44, "idle01", .1f),
                ("bellows_frog", new(-4.4f, -.66f, -24.2f), -8, "idle01", .2f),
            ("lamp_moth", new(-3, -.3f, -22.8f), 6, "idle01", .2f), ("kettle_crab", new(-1.35f, -.68f, -23.2f), 14, "idle01", .1f),
            ("capling", new(1.0f, -.68f, -23.9f), 8, "idle01", .1f), ("maskmonger", new(2.1f, -.68f, -23), 4, "standing_idle01", .2f),
            ("bellman", new(3.7f, -.68f, -22.2f), -38, "idle01", .1f), ("founder", new(8.0f, -.64f, -19.8f), 14, "idle01", .05f),
        ];
        foreach ((string name, Vector3 place, float yaw, string clip, float part) in row) Foe(name, world, place, yaw, clip, part);
        Person(JobType_e.Warrior, false, 1, world, new(.15f, -.68f, -23.4f), -10);
    }

    /// <summary>
    /// `part` is a fraction of the clip, so the caller needn't know its length: .1 of a clip of 3
    /// seconds is the pose at .3 seconds. The model must have a ClipPlayer that knows `clip`,
    /// because both lookups suppress the null check.
    /// </summary>
    internal static Node Foe(string name, Node world, Vector3 place, float yaw, string clip, float part)
    {
        Node foe = Unit($"monster/{name}/{name}_ingame", world, place, yaw, "");
        return Pose(foe, clip, part * foe.Get<ClipPlayer>()![clip]!.Length);
    }
}
