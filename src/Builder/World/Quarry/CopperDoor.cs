/*
 * Builds a grassy mound first and then sets a stone frame, a step, a door and a lantern into its
 * front, with fixed sizes and no random part. The mesh should be empty at the start, because the
 * mound is smoothed from vertex 0.
 */
namespace Ardo.Builder.World;

/// <summary>An old copper door in a mound, the entrance to a dungeon. Its front faces +z.</summary>
public static class CopperDoor
{
    public static void Build(MeshBuilder mesh)
    {
        // The colour follows the direction from the mound's centre: stone up to a Y of .15, green
        // from .6.
        mesh.Blob(2, d => d * new Vector3(4.4f, 4.5f, 2.6f) + new Vector3(0, -.2f, -3.5f),
            d => Mix(QuarryColors.StoneMiddle, Hex(0x86A84E), SmoothStep(.15f, .6f, d.Y)));
        mesh.Smooth(0, 24);
        int frame = mesh.VertexCount;
        mesh.Box(new(0, 1.4f, -1.5f), new(2.4f, 2.3f, 1.2f), .96f, .98f, QuarryColors.StoneLow, QuarryColors.StoneMiddle);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Box(new(side * 1.9f, 1.3f, -.35f), new(.5f, 2.1f, .75f), .9f, .94f, QuarryColors.StoneMiddle * .9f, QuarryColors.StoneHigh);
            mesh.Box(new(side * 1.9f, 3.5f, -.35f), new(.62f, .2f, .85f), 1, 1, QuarryColors.Green, QuarryColors.GreenLight);
        }
        mesh.Box(new(0, 3.95f, -.5f), new(2.7f, .34f, .95f), .95f, .95f, QuarryColors.StoneMiddle, QuarryColors.StoneHigh * 1.05f);
        // The top of the step is at -.2 + .28 = .08, the height at which the door stands.
        mesh.Box(new(0, -.2f, .6f), new(1.7f, .28f, .7f), .94f, .94f, QuarryColors.StoneMiddle, QuarryColors.StoneHigh);
        mesh.Smooth(frame, 20);
        // The flag stays in force until reset, so it is switched off before the lantern.
        mesh.CastsNoShade = true;
        DoorsAndWindows.Door(mesh, new(0, .08f, -.28f), Vector3.UnitZ, 2.3f, 3.2f, QuarryColors.Green);
        mesh.CastsNoShade = false;
        Trim.Lantern(mesh, new(1.9f, 3.7f, -.2f), 1.2f);
    }
}
