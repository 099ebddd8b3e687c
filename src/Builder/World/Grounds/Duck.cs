/*
 * Builds the duck's mesh around the bones of a given rig and returns it. Before a part is added,
 * mesh.Bind is set to the bone that shall move it, and it stays in force for the following parts
 * until it is set again. The rig therefore needs the bones body, head and tail, and a wing, leg
 * and foot for both sides. Positions are fixed numbers in the duck's own space, with the beak
 * towards +z; only the colours of down and head come from the content line.
 */
namespace Ardo.Builder.World;

/// <summary>A round duck, into which characters can be transformed for a while.</summary>
public static class Duck
{
    public static MeshBuilder Build(CreatureRig creature, ContentLine line)
    {
        var palette = new Palette();
        var (down, head, horn) = (palette.Color(line, "down", "F7C94E"), palette.Color(line, "head", "F7C94E"), Hex(0xEF8A3C));
        // Blue is reduced more than red, so the shade is warmer as well as darker than the down.
        var shade = down * new Vector3(.86f, .78f, .72f);
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, .42f, -.36f), .03f, .03f), (new(0, .37f, -.27f), .13f, .10f), (new(0, .31f, -.10f), .225f, .19f),
                (new(0, .30f, .08f), .235f, .205f), (new(0, .35f, .21f), .175f, .17f), (new(0, .42f, .27f), .10f, .10f),
            ],
            shade, down);
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        int ball = mesh.VertexCount;
        // Stretches the ball into an ellipsoid around the head's centre. The colour follows the
        // height: d.Y = -1 gives head * .9, and d.Y = 1 gives head * 1.05.
        mesh.Blob(2, d => new Vector3(0, .64f, .24f) + (d * new Vector3(.165f, .158f, .17f)), d => Mix(head * .9f, head * 1.05f, Clamp01((d.Y * .5f) + .5f)));
        mesh.Smooth(ball, 180);
        int beak = mesh.VertexCount;
        mesh.Loft(
            [RoundedRect(new(0, .605f, .37f), .075f, .03f, .028f, 1), RoundedRect(new(0, .60f, .47f), .085f, .03f, .028f, 1)], [horn, horn * 1.08f]);
        // The upper half of the beak reaches z = .535 and the darker lower half only .49, so the
        // upper one overhangs.
        mesh.Ball(new(0, .612f, .43f), new(.09f, .035f, .105f), 1, horn * 1.06f);
        mesh.Ball(new(0, .585f, .41f), new(.075f, .028f, .08f), 1, horn * .82f);
        mesh.Smooth(beak, 60);
        AnimalFaces.Eyes(mesh, creature, new(.125f, .675f, .345f), new(1, .1f, .75f), .028f, .034f, Hex(0x3B2A2E), shade);
        // Three locks fan out from the crown; they still follow the head, whose bone remains
        // bound.
        for (int i = -1; i <= 1; i++)
            HairLock.Add(mesh, [new(i * .02f, .78f, .22f), new(i * .04f, .86f, .20f), new(i * .07f, .90f, .13f)], .028f, .014f, head, head * 1.1f,
                Vector3.UnitZ);
        mesh.Bind = BoneWeights.To(creature.Bone("tail"));
        for (int i = -1; i <= 1; i++)
            HairLock.Add(mesh, [new(i * .04f, .39f, -.27f), new(i * .06f, .46f, -.36f), new(i * .05f, .56f, -.36f)], .05f, .02f, down, shade, Vector3.UnitY);
        foreach (int side in MeshBuilder.Signs)
        {
            mesh.Bind = BoneWeights.To(creature.Bone(side > 0 ? "r_wing" : "l_wing"));
            // Lower feathers end further forward, at z = -.22, -.18 and -.14, which tapers the
            // wing.
            for (int i = 0; i < 3; i++)
                HairLock.Add(mesh,
                    [
                        new(side * .20f, .42f - (i * .05f), .12f), new(side * .265f, .36f - (i * .045f), -.03f),
                        new(side * .20f, .37f - (i * .04f), -.22f + (i * .04f)),
                    ],
                    .075f, .03f, down * 1.03f, shade, new(side * 4, 2, 0));
            string name = side > 0 ? "r_" : "l_";
            float x = side * .10f;
            mesh.Bind = BoneWeights.To(creature.Bone(name + "leg"));
            int leg = mesh.VertexCount;
            mesh.Tube([new(x, .17f, .02f), new(x, .035f, .02f)], [.034f, .024f], 6, [horn, horn * .9f]);
            mesh.Smooth(leg, 70);
            mesh.Bind = BoneWeights.To(creature.Bone(name + "foot"));
            // The foot widens from .018 at the heel to .08 at the toes, and its own bone lets it
            // tilt apart from the leg.
            AnimalFaces.Flap(mesh, [new(x, .030f, -.01f), new(x, .024f, .07f), new(x + (side * .01f), .014f, .16f)], [.018f, .05f, .08f], .010f, Vector3.UnitY,
                horn * .9f, horn * 1.06f);
        }
        return mesh;
    }
}
