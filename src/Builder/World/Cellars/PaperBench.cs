/*
 * Assembles the bench from a fixed layout, varied by one generator that the "seed" setting starts.
 * Build adds legs and board, then five pots, five rolls, the mask on its stand and two locks of
 * hair. The pots draw from the generator before the rolls, so an extra draw for a pot also changes
 * the heights of the rolls. Where a part gets its own smoothing angle, the vertex count is noted
 * before it is added and passed to Smooth as the start.
 */
namespace Ardo.Builder.World;

/// <summary>A workbench with paint pots, rolls of paper, and the spare head of a paper dragon.</summary>
public static class PaperBench
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        Vector3[] paints = [Coral, Teal, Gold, Plum, Navy];
        foreach (int side in MeshBuilder.Signs)
        {
            foreach (int end in MeshBuilder.Signs)
                mesh.Beam(new(side * 1.45f, 0, end * .55f), new(side * 1.3f, .95f, end * .2f), .07f, .07f, Vector3.UnitZ, Wood, WoodLight);
        }
        mesh.Box(new(0, 1.0f, 0), new(1.9f, .06f, .66f), 1, 1, Wood, WoodLight);
        mesh.Smooth(0, 25);
        for (int i = 0; i < 5; i++)
        {
            // The pots stand at y 1.06, the top of the board: its centre 1.0 plus half its height,
            // .06.
            var at = new Vector3(-1.5f + i * .38f, 1.06f, .3f + seededRandom.Range(-.12f, .12f));
            int pot = mesh.VertexCount;
            mesh.Loft([Ring(at, .13f, .13f, 8), Ring(at + new Vector3(0, .24f, 0), .15f, .15f, 8)], [Ivory * .8f, Ivory], true, false);
            // The paint ends at .21, just below the rim at .24, and its radius of .14 fits inside
            // the pot wall.
            mesh.Loft([Ring(at + new Vector3(0, .2f, 0), .14f, .14f, 8), Ring(at + new Vector3(0, .21f, 0), .10f, .10f, 8)], [paints[i], paints[i]]);
            mesh.Rod(at + new Vector3(0, .1f, 0), at + new Vector3(.16f, .56f, -.06f), .022f, 4, WoodLight);
            mesh.Smooth(pot, 40);
        }
        for (int i = 0; i < 5; i++)
        {
            // Alternates between x -2.3 and -2.64, so that the rolls stand in two staggered rows.
            var at = new Vector3(-2.3f - i % 2 * .34f, 0, -.5f + i * .27f);
            float high = seededRandom.Range(1.7f, 2.7f);
            int roll = mesh.VertexCount;
            mesh.Tube([at, at + new Vector3(.25f, high, 0)], [.14f, .14f], 8, [Ivory * .85f, Ivory]);
            // The coloured band has radius .15 against .14 for the roll, so it shows, and its
            // points follow the roll's lean.
            mesh.Tube([at + new Vector3(.12f, high * .5f, 0), at + new Vector3(.15f, high * .5f + .22f, 0)], [.15f, .15f], 8,
                [paints[i], paints[i]], false, false);
            mesh.Smooth(roll, 50);
        }
        new Mask
        {
            Center = new(.95f, 1.72f, .05f), Size = new(.56f, .62f, .34f), Marks = Coral, Fire = Gold, Chin = .7f, Brow = 1.05f, EyeHeight = .1f,
            EyeSize = 1.3f, Tilt = -10, Angry = false,
        }.Carve(mesh);
        int stand = mesh.VertexCount;
        mesh.Rod(new(.95f, 1.02f, -.1f), new(.95f, 1.7f, -.1f), .06f, 5, Wood);
        mesh.Smooth(stand, 40);
        foreach (int side in MeshBuilder.Signs)
            HairLock.Add(mesh, [new(.95f + side * .35f, 2.15f, -.1f), new(.95f + side * .62f, 2.45f, -.16f), new(.95f + side * .60f, 2.9f, -.1f)], .14f, .12f,
                Coral, Ivory, new(side, 0, 1));
    }
}
