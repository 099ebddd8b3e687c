/*
 * Assembles a heron mesh on stilts, with saddle, ladder and nightcap, and ties its parts to the
 * bones of a CreatureRig. Build adds the trunk, feathers and saddle while mesh.Bind is the body
 * bone; Ladder, Neck, Cap and Leg then choose their own bones. The neck and all that sits on it
 * are built first in one place and then pushed forward together, so the coordinates in Neck and
 * Cap are not the final ones. Vertex counts taken before a shape mark where recolouring, smoothing
 * or moving starts.
 */
namespace Ardo.Builder.World;

/// <summary>A heron as a vehicle. It walks on stilts and wears a nightcap.</summary>
public static class StiltHeron
{
    static readonly Vector3 Dark = Hex(0x3E5684), Blue = Hex(0x7FA0CC), Pale = Hex(0xF4F0E4), Shin = Hex(0xE58A4A);

    public static MeshBuilder Build(CreatureRig creature)
    {
        var mesh = new MeshBuilder { Bind = BoneWeights.To(creature.Bone("body")) };
        int body = mesh.VertexCount;
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, 1.60f, -.74f), .05f, .05f), (new(0, 1.61f, -.55f), .17f, .14f), (new(0, 1.59f, -.25f), .275f, .25f),
                (new(0, 1.57f, .05f), .285f, .28f), (new(0, 1.62f, .28f), .215f, .24f), (new(0, 1.72f, .42f), .13f, .16f),
            ],
            Blue * .8f, Blue);
        // Recolours the trunk by position: the underside below 1.50 and the chest ahead of z = .30
        // turn pale, the rest keeps its blue. It runs before the feathers are added, so they keep
        // the colours given to them.
        AnimalFaces.Mark(mesh, body, (p, c) => p.Y < 1.50f || p.Z > .30f ? Pale : c);
        // Spreads five tail feathers into a fan. The term with i * i shortens the outer ones: the
        // middle tip ends at z = -1.02, the outermost at -.90, which rounds off the tail.
        for (int i = -2; i <= 2; i++)
            HairLock.Add(mesh, [new(i * .04f, 1.63f, -.58f), new(i * .07f, 1.60f, -.82f), new(i * .09f, 1.50f, -1.02f + .03f * i * i)], .075f, .02f,
                Blue, Dark, Vector3.UnitY);
        for (int i = -1; i <= 1; i++)
            HairLock.Add(mesh, [new(i * .06f, 1.62f, .42f), new(i * .08f, 1.46f, .47f), new(i * .06f, 1.28f, .40f)], .06f, .025f, Pale, Ivory,
                Vector3.UnitZ * 2);
        foreach (int side in MeshBuilder.Signs)
        {
            // Layers five feathers down each wing. Every step starts .05 lower and ends .09
            // further forward, so the tips run from z = -.84 to -.48, and the lowest feather is
            // the dark one.
            for (int i = 0; i < 5; i++)
                HairLock.Add(mesh, [new(side * .22f, 1.72f - i * .05f, .26f), new(side * (.305f - i * .003f), 1.68f - i * .06f, -.05f),
                    new(side * .26f, 1.62f - i * .045f, -.44f + i * .03f), new(side * .13f, 1.56f - i * .02f, -.84f + i * .09f)], .085f, .022f,
                    i == 4 ? Dark : Blue * (1.08f - i * .05f), Dark, new(side * 4, 2, 0));
        }
        Saddle(mesh);
        Ladder(mesh, creature);
        // Must be read before Neck runs, because the shift below works from this vertex on and has
        // to take neck, head, beak, eyes and cap along. Its weight is 0 up to height 1.70, one
        // half at 1.85 and full from 2.0, so the root stays on the body while the head moves the
        // whole .15.
        int neck = mesh.VertexCount;
        Neck(mesh, creature);
        // Moves the neck forward, away from the rider's face.
        mesh.Each(neck, (ref Vertex v) => v.Position.Z += .15f * SmoothStep(1.70f, 2.0f, v.Position.Y));
        foreach (int side in MeshBuilder.Signs)
            Leg(mesh, creature, side);
        return mesh;
    }

    static void Saddle(MeshBuilder mesh)
    {
        int part = mesh.VertexCount;
        // Returns nine points on an arch over the back, at angles from -reach to +reach. A larger
        // grow widens and raises it: with .080 the top is at 1.575 + .35 = 1.925.
        Vector3[] Over(float z, float grow, float reach) =>
            [.. Enumerable.Range(0, 9).Select(i => (i / 4f - 1) * reach)
                .Select(a => new Vector3(MathF.Sin(a) * (.285f + grow), 1.575f + MathF.Cos(a) * (.27f + grow), z))];
        void Strip(float from, float to, float grow, float reach, Vector3 color)
        {
            var (front, back) = (Over(from, grow, reach), Over(to, grow, reach));
            for (int i = 0; i + 1 < front.Length; i++)
                mesh.Quad(front[i], front[i + 1], back[i + 1], back[i], color);
        }
        // The two gold borders and the cloth meet at z = .14 and -.26 with the same grow and
        // reach, so their edges coincide. The wooden seat uses .100 instead and therefore lies .02
        // above the cloth.
        Strip(.18f, .14f, .080f, 1.4f, Gold);
        Strip(.14f, -.26f, .080f, 1.4f, Coral);
        Strip(-.26f, -.30f, .080f, 1.4f, Gold);
        Strip(.12f, -.24f, .100f, .75f, WoodLight);
        mesh.FaceTowards(part, p => new(p.X, p.Y - 1.5f, 0));
        mesh.Smooth(part, 50);
        int wood = mesh.VertexCount;
        mesh.Box(new(0, 1.97f, .15f), new(.10f, .055f, .028f), .8f, .8f, Wood, WoodLight);
        mesh.Box(new(0, 2.0f, -.29f), new(.14f, .085f, .030f), .8f, .8f, Wood, WoodLight);
        mesh.Smooth(wood, 30);
    }

    static void Ladder(MeshBuilder mesh, CreatureRig creature)
    {
        // The ladder has its own bone and hangs only at negative x, the side whose leg bones start
        // with l_.
        mesh.Bind = BoneWeights.To(creature.Bone("ladder"));
        int part = mesh.VertexCount;
        foreach (float z in (float[])[-.17f, .05f])
            mesh.Tube([new(-.32f, 1.60f, z), new(-.365f, 1.30f, z), new(-.37f, .72f, z)], [.012f, .012f, .012f], 4, [Ivory, Ivory * .9f, Ivory * .8f]);
        // Rungs sit at heights 1.36, 1.17, .98 and .79, all within the rails, and stick out .045
        // beyond them at both ends.
        for (int i = 0; i < 4; i++)
            mesh.Tube([new(-.37f, 1.36f - i * .19f, -.215f), new(-.37f, 1.36f - i * .19f, .095f)], [.020f, .020f], 5, [WoodLight, WoodLight]);
        mesh.Smooth(part, 60);
    }

    static void Neck(MeshBuilder mesh, CreatureRig creature)
    {
        // One bone for each ring of the neck tube, looked up by ring number while the tube is
        // built, so this list must stay as long as the list of points. The first ring belongs to
        // the body, which keeps the root in place when the neck bends.
        string[] bones = ["body", "neck_1", "neck_1", "neck_2", "neck_2", "head"];
        int part = mesh.VertexCount;
        mesh.Tube(
            [new(0, 1.70f, .36f), new(0, 1.90f, .53f), new(0, 2.12f, .56f), new(0, 2.34f, .47f), new(0, 2.52f, .42f), new(0, 2.66f, .46f)],
            [.135f, .100f, .082f, .074f, .074f, .080f], 9,
            [Pale, Pale, Pale, Pale, Pale, Pale], true, true, null, i => mesh.Bind = BoneWeights.To(creature.Bone(bones[i])));
        mesh.Smooth(part, 70);
        mesh.Bind = BoneWeights.To(creature.Bone("head"));
        QuadrupedBody.Trunk(mesh,
            [
                (new(0, 2.70f, .32f), .05f, .045f), (new(0, 2.71f, .37f), .105f, .10f), (new(0, 2.71f, .48f), .115f, .11f),
                (new(0, 2.69f, .58f), .08f, .075f), (new(0, 2.68f, .64f), .052f, .046f),
            ],
            Pale, Pale);
        int beak = mesh.VertexCount;
        mesh.Tube([new(0, 2.695f, .60f), new(0, 2.685f, .80f), new(0, 2.64f, 1.13f)], [.046f, .032f, .003f], 6, [Shin, Gold, Gold * 1.1f]);
        mesh.Tube([new(0, 2.665f, .60f), new(0, 2.655f, .78f), new(0, 2.625f, 1.05f)], [.040f, .024f, .003f], 6, [Shin * .8f, Shin * .85f, Gold * .9f]);
        mesh.Smooth(beak, 50);
        AnimalFaces.Eyes(mesh, creature, new(.100f, 2.705f, .535f), new(1, .06f, .5f), .030f, .032f, Gold, Dark);
        Cap(mesh, creature);
    }

    static void Cap(MeshBuilder mesh, CreatureRig creature)
    {
        int part = mesh.VertexCount, head = creature.Bone("head"), tip = creature.Bone("cap");
        // The lower half of the cap follows the head and the drooping half follows the cap bone,
        // so the tip can swing on its own.
        int[] bones = [head, head, head, tip, tip, tip];
        mesh.Crisp = true;
        mesh.Tube(
            [new(0, 2.755f, .425f), new(0, 2.80f, .415f), new(0, 2.885f, .37f), new(0, 2.90f, .27f), new(0, 2.80f, .17f), new(0, 2.66f, .13f)],
            [.118f, .112f, .090f, .066f, .042f, .018f], 9,
            [Coral, Coral, Ivory, Coral, Ivory, Coral], false, true, Vector3.UnitX, i => mesh.Bind = BoneWeights.To(bones[i]));
        // Crisp is a setting of the whole mesh, so it is switched off again before the ball and
        // the rim are added.
        mesh.Crisp = false;
        mesh.Smooth(part, 60);
        mesh.Bind = BoneWeights.To(tip);
        int ball = mesh.VertexCount;
        mesh.Ball(new(0, 2.62f, .125f), new(.055f), 1, Gold);
        mesh.Smooth(ball, 180);
        // The rim goes back to the head bone, since the ball has just been bound to the swinging
        // tip. Its radius of .130 is wider than the cap's .118, so it shows around the edge.
        mesh.Bind = BoneWeights.To(head);
        int rim = mesh.VertexCount;
        mesh.Tube([new(0, 2.735f, .435f), new(0, 2.785f, .42f)], [.130f, .126f], 10, [Ivory, Ivory], true, true, Vector3.UnitX);
        mesh.Smooth(rim, 50);
    }

    static void Leg(MeshBuilder mesh, CreatureRig creature, int side)
    {
        string name = side > 0 ? "r_" : "l_";
        Vector3 hip = new(side * .14f, 1.46f, .02f), knee = new(side * .15f, 1.08f, .06f), foot = new(side * .15f, .60f, .03f);
        int part = mesh.VertexCount;
        mesh.Bind = BoneWeights.To(creature.Bone(name + "thigh"));
        mesh.Tube([hip, Vector3.Lerp(hip, knee, .45f), knee], [.125f, .085f, .040f], 8, [Pale, Pale, Shin]);
        // Everything from here to the end of the method stays on the calf bone, so shin, toes,
        // stilt, footrest and straps move as one piece.
        mesh.Bind = BoneWeights.To(creature.Bone(name + "calf"));
        mesh.Tube([knee + new Vector3(0, .01f, 0), foot], [.040f, .028f], 7, [Shin, Shin * .9f]);
        foreach (int i in (int[])[-1, 0, 1])
            mesh.Tube([foot, foot + new Vector3(i * .05f, .035f, .10f), foot + new Vector3(i * .06f, -.02f, .155f)], [.026f, .022f, .008f], 5,
                [Shin * .9f, Shin * .85f, Shin * .7f]);
        mesh.Smooth(part, 70);
        float x = side * .205f;
        int stilt = mesh.VertexCount;
        // Two rings share the height .05 with different radii and colours. This gives the stilt's
        // foot a flat step and a sharp change from coral to wood instead of a gradual blend.
        mesh.Tube([new(x, 0, .02f), new(x, .05f, .02f), new(x, .05f, .02f), new(x, 1.02f, .05f)], [.050f, .046f, .032f, .028f], 7,
            [Coral, Coral, Wood, WoodLight]);
        mesh.Box(new(side * .165f, .565f, .05f), new(.085f, .022f, .085f), 1, 1, WoodDark, WoodLight);
        mesh.Smooth(stilt, 40);
        foreach (float y in (float[])[.74f, .94f])
        {
            int strap = mesh.VertexCount;
            mesh.Box(new(side * .178f, y, .05f), new(.072f, .022f, .052f), 1, 1, Coral, Coral);
            mesh.Smooth(strap, 40);
        }
    }
}
