/*
 * Builds a lamp post relative to the wall's front at z = 0: the foot stands on the rim at z =
 * -.35, and the bent post carries the lantern out over the arena.
 */
namespace Ardo.Builder.World;

/// <summary>A lamp post on the rim of the colosseum, which holds a lantern over the arena.</summary>
public static class ColosseumLamp
{
    public static void Build(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        mesh.Loft([RoundedRect(new(0, ColosseumLayout.Rim - .1f, -.35f), .36f, .36f, .08f, 1),
            RoundedRect(new(0, ColosseumLayout.Rim + .35f, -.35f), .28f, .28f, .08f, 1)],
            [Plaster * .8f, Ivory]);
        mesh.Tube(
            [new(0, ColosseumLayout.Rim + .2f, -.35f), new(0, 3.2f, -.42f), new(0, 4.9f, -.3f), new(0, 5.75f, .2f), new(0, 6.05f, 1.0f), new(0, 5.85f, 1.75f)],
            [.15f, .125f, .11f, .095f, .075f, .05f], 7, [WoodDark, Wood, Wood, Wood * 1.1f, WoodLight, Gold]);
        mesh.Smooth(part, 45);
        int cord = mesh.VertexCount;
        // The cord starts at the post's last point, so a change to the tip must move cord and
        // lantern too.
        mesh.Rod(new(0, 5.85f, 1.75f), new(0, 5.4f, 1.75f), .02f, 4, WoodDark);
        mesh.Smooth(cord, 50);
        Trim.Lantern(mesh, new(0, 4.82f, 1.75f), 1.9f);
    }
}
