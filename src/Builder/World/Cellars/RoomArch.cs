/*
 * Builds the wall in three pieces around an opening, frames it with fifteen wedge stones on two
 * piers, adds two lanterns, and finally turns everything by half a turn. The wall pieces stop
 * short of the curve, and the stones and piers cover the edges. Until that last step the front is
 * at +z, so new parts belong before it. The turn covers all vertices and lamps in the mesh, which
 * means that Build expects a mesh holding nothing else.
 */
namespace Ardo.Builder.World;

/// <summary>The passage between two rooms of a dungeon: an arch in a wall as wide as the room, with its front towards -z.</summary>
public static class RoomArch
{
    public static void Build(MeshBuilder mesh, ContentLine line)
    {
        var dress = CellarColors.Read(line);
        var seededRandom = new SeededRandom((int)line.Number("seed", 1));
        // Only "wide" is given as a full width and halved here; "half" is already half the width
        // of the opening.
        float wide = line.Number("wide") / 2, half = line.Number("half"), high = line.Number("high"), top = line.Number("top");
        float Tone(float y) => Clamp01(y / top) * .7f + .08f;
        foreach (int side in MeshBuilder.Signs)
        {
            var (a, b) = side > 0 ? (half + .5f, wide) : (-wide, -half - .5f);
            Masonry.Courses(mesh, seededRandom, dress, a, b, -1, _ => top, 0, 1.6f, 2, 2.6f, Tone);
        }
        Masonry.Courses(mesh, seededRandom, dress, -half - .5f, half + .5f, high + .4f, _ => top, 0, 1.6f, 2, 2.6f, Tone);
        // The arch is built towards +z first and turned around at the end.
        float spring = high - half;
        const int Stones = 15;
        for (int i = 0; i < Stones; i++)
        {
            // Each stone has a twelfth-degree share of 12 degrees and leaves out 3% at either
            // side, so a narrow joint stays visible.
            float a = (i + .03f) / Stones * MathF.PI, b = (i + .97f) / Stones * MathF.PI;
            // The odd count gives a middle stone, index 7, which reaches out furthest. The others
            // alternate between long and short.
            float outer = half + (i == Stones / 2 ? 1.9f : i % 2 == 0 ? 1.45f : 1.15f);
            Vector3 P(float angle, float r, float z) => new(MathF.Cos(angle) * r, spring + MathF.Sin(angle) * r, z);
            var color = i == Stones / 2 ? dress.MetalLight : dress.Stone(i % 2 == 0 ? .85f : .6f) * seededRandom.Range(.95f, 1.07f);
            int part = mesh.VertexCount;
            mesh.Quad(P(a, half, .45f), P(b, half, .45f), P(b, outer, .4f), P(a, outer, .4f), color * 1.06f);
            mesh.Quad(P(a, outer, .4f), P(b, outer, .4f), P(b, outer, -.3f), P(a, outer, -.3f), color * .9f);
            mesh.Quad(P(a, half, .45f), P(b, half, .45f), P(b, half, -2.2f), P(a, half, -2.2f), color * .72f);
            // A point inside the stone. Directions away from it turn the stone's three quads
            // outwards, so it must be computed for each stone.
            var heart = P((a + b) / 2, (half + outer) / 2, -.9f);
            mesh.FaceTowards(part, p => p - heart);
        }
        foreach (int side in MeshBuilder.Signs)
        {
            int pier = mesh.VertexCount;
            // The box reaches from y -1, the foot of the side walls, up to the start of the curve.
            mesh.Box(new(side * (half + .62f), spring / 2 - .5f, -.85f), new(.62f, spring / 2 + .5f, 1.35f), .98f, .98f, dress.Stone(.3f), dress.Stone(.6f));
            mesh.Box(new(side * (half + .62f), spring, -.85f), new(.82f, .22f, 1.5f), 1, 1, dress.Metal, dress.MetalLight);
            mesh.Box(new(side * (half + .62f), .1f, -.85f), new(.86f, .5f, 1.55f), .92f, .95f, dress.Stone(.2f), dress.Stone(.5f));
            mesh.Smooth(pier, 20);
        }
        mesh.Smooth(0, 22);
        foreach (int side in MeshBuilder.Signs)
            Trim.Lantern(mesh, new(side * (half + 2.1f), spring - .2f, .7f), 1.8f);
        // Negating x and z together is a rotation, not a mirroring, so the triangles keep their
        // winding. The normals must turn too, or the light would come from the wrong side.
        mesh.Each(0, (ref Vertex v) => (v.Position, v.Normal) = (v.Position * new Vector3(-1, 1, -1), v.Normal * new Vector3(-1, 1, -1)));
        // Lamps are held in their own list and are not reached by the loop over the vertices.
        for (int i = 0; i < mesh.Lamps.Count; i++)
            mesh.Lamps[i] = (mesh.Lamps[i].Position * new Vector3(-1, 1, -1), mesh.Lamps[i].Size);
    }
}
