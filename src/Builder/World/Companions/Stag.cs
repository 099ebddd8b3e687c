/*
 * Assembles a stag mesh from fixed coordinates and ties its parts to the bones of a CreatureRig.
 * Build sets mesh.Bind to a bone and then adds the geometry that should follow it, going from body
 * to tail, neck, head and legs. Head, Antler and Saddle do not change Bind themselves, so they
 * depend on the bone their caller has chosen. Several steps note VertexCount before adding shapes
 * and hand it to Smooth or FaceTowards as the start of the range to work on.
 */
namespace Ardo.Builder.World;

/// <summary>A stag as a vehicle, with a felt saddle and lanterns in its antlers.</summary>
public static class Stag
{
    static readonly Vector3 Dark = Hex(0x7A4A3A);
    static readonly Vector3 Light = Hex(0xC98A56);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        QuadrupedBody.Trunk(
            mesh,
            [
                (new(0, 1.14f, -.70f), .09f, .10f), (new(0, 1.15f, -.62f), .21f, .22f), (new(0, 1.15f, -.34f), .265f, .28f), (new(0, 1.12f, 0), .27f, .28f),
                (new(0, 1.14f, .34f), .265f, .31f), (new(0, 1.22f, .56f), .20f, .25f), (new(0, 1.30f, .66f), .12f, .16f),
            ],
            Dark, Light);
        // Has to run before Bind moves on to the tail, because the saddle takes the body bone that
        // is current here.
        Saddle(mesh);
        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        HairLock.Add(mesh, [new(0, 1.20f, -.70f), new(0, 1.24f, -.80f), new(0, 1.14f, -.88f)], .06f, .05f, Light, Ivory, Vector3.UnitY);

        mesh.Bind = BoneWeights.To(creature.Bone("neck"));
        QuadrupedBody.Trunk(mesh, [(new(0, 1.16f, .50f), .15f, .21f), (new(0, 1.45f, .74f), .125f, .16f), (new(0, 1.72f, .90f), .105f, .125f),
            (new(0, 1.84f, .94f), .09f, .10f)], Dark, Light * 1.04f);
        for (int i = 0; i < 5; i++)
        {
            // Dividing by 4 lets the five tufts reach both ends of the throat: i = 0 sits at
            // height 1.22, i = 2 at 1.42 and i = 4 at 1.62.
            var root = Vector3.Lerp(new(0, 1.22f, .74f), new(0, 1.62f, .98f), i / 4f);
            HairLock.Add(mesh, [root, root + new Vector3(0, -.10f, .09f), root + new Vector3(0, -.24f, .08f)], .09f, .035f, Light, Ivory, Vector3.UnitZ);
        }
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        Head(mesh);
        foreach (string leg in new[] { "fr", "fl", "hr", "hl" })
            QuadrupedBody.Leg(mesh, creature, leg, leg[0] == 'f' ? .125f : .145f, Mix(Dark, Light, .55f), WoodDark * .7f);
        return mesh;
    }

    static void Head(MeshBuilder mesh)
    {
        QuadrupedBody.Trunk(mesh, [(new(0, 1.90f, .82f), .08f, .08f), (new(0, 1.90f, .90f), .125f, .125f), (new(0, 1.87f, 1.04f), .115f, .115f),
            (new(0, 1.80f, 1.20f), .07f, .07f), (new(0, 1.78f, 1.27f), .055f, .05f)], Light, Light * 1.12f);
        int nose = mesh.VertexCount;
        mesh.Ball(new(0, 1.80f, 1.285f), new(.04f, .032f, .03f), 0, Hex(0x3A2A30));
        mesh.Smooth(nose, 180);
        QuadrupedBody.Eyes(mesh, new(.112f, 1.91f, 1.02f), .030f);
        foreach (int side in MeshBuilder.Signs)
        {
            HairLock.Add(mesh, [new(side * .08f, 1.97f, .90f), new(side * .19f, 2.03f, .87f), new(side * .30f, 2.00f, .84f)], .055f, .02f, Light * .85f,
                Light * 1.1f, Vector3.UnitZ);
            Antler(mesh, side);
        }
    }

    static void Antler(MeshBuilder mesh, int side)
    {
        // Mirrors x by the sign of the side, so one list of points serves both antlers: .30 with
        // side -1 lands at x = -.30.
        Vector3 P(float x, float y, float z) => new(side * x, y, z);
        int part = mesh.VertexCount;
        var (wood, tip) = (Mask.Pale * .82f, Mask.Pale);
        mesh.Tube([P(.05f, 1.99f, .92f), P(.14f, 2.16f, .84f), P(.30f, 2.34f, .80f), P(.36f, 2.56f, .86f), P(.30f, 2.72f, .94f)],
            [.032f, .030f, .026f, .018f, .004f], 6, [wood, wood, wood, tip, tip]);
        mesh.Tube([P(.11f, 2.11f, .86f), P(.13f, 2.22f, .98f), P(.11f, 2.32f, 1.04f)], [.022f, .016f, .004f], 5, [wood, wood, tip]);
        mesh.Tube([P(.31f, 2.36f, .80f), P(.44f, 2.42f, .84f), P(.50f, 2.54f, .90f)], [.020f, .014f, .004f], 5, [wood, wood, tip]);
        mesh.Smooth(part, 60);
        Trim.Lantern(mesh, P(.42f, 2.26f, .84f), .62f);
    }

    static void Saddle(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        // Draws an arch of nine points at angles from -drop to +drop, with i = 4 at the top. A
        // drop of 1.95 is more than a quarter turn, so the ends hang past the widest point and
        // curve inwards again.
        Vector3[] Over(float z, float half, float drop) =>
            [.. Enumerable.Range(0, 9).Select(i => (i / 8f * 2 - 1) * drop)
                .Select(a => new Vector3(MathF.Sin(a) * (half + .02f), 1.13f + MathF.Cos(a) * (half + .035f), z))];
        mesh.Loft([Over(.26f, .275f, 1.95f), Over(-.30f, .28f, 1.95f)], [Teal, Teal * .92f]);
        // The seat uses a larger half width than the blanket, which lifts it about .025 above the
        // cloth at the front and keeps the two surfaces apart.
        mesh.Loft([Over(.22f, .30f, .8f), Over(-.04f, .295f, .85f), Over(-.26f, .31f, .8f)], [Coral, Coral * .9f, Coral]);
        mesh.FaceTowards(part, p => new(p.X, p.Y - 1.1f, 0));
        mesh.Smooth(part, 50);
        int wood = mesh.VertexCount;
        mesh.Box(new(0, 1.46f, .23f), new(.11f, .05f, .028f), .8f, .8f, Wood, WoodLight);
        mesh.Box(new(0, 1.47f, -.27f), new(.14f, .075f, .030f), .8f, .8f, Wood, WoodLight);
        mesh.Smooth(wood, 30);
        foreach (int side in MeshBuilder.Signs)
            Trim.Diamonds(mesh, new(side * .305f, 1.08f, -.28f), new(side * .30f, 1.08f, .24f), new(side, 0, 0), .09f, Gold, Ivory, 4);
    }
}
