/*
 * Shows the first field with a walking mossling and an idle boar, seen from a raised camera.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The first field with two of its monsters.</summary>
public sealed class Meadow : WorldScene
{
    /// <summary>
    /// The units play their clips here and aren't frozen with Pose.
    /// </summary>
    public override float Seconds => 6;

    protected override void Fill(Node world)
    {
        Place("field01", world);
        Look(world, new(-4.2f, 4.6f, -36.5f), new(4.5f, 1.2f, 0), 44);
        Unit("monster/mossling/mossling_ingame", world, new(2.4f, -.4f, -23), 20, "walk_front");
        Unit("monster/boar/boar_ingame", world, new(8, -.3f, -17), 250, "idle01");
    }
}
