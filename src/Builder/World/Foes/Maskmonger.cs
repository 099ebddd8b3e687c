/*
 * Makes the complete model of the mask seller: mesh, bones and clips. Model starts from a clothed
 * person, lets Head and Pack add the masks, then appends the weapon and bakes occlusion over the
 * whole. Head binds the tower to bone numbers that start at Skeleton.Bones.Length, and Model later
 * inserts the Tower bones at exactly that index; Sway writes its tracks for the same numbers.
 * These three places must agree, or the masks would follow the wrong bones.
 */
namespace Ardo.Builder.World;

/// <summary>A raider who sells masks. He wears a tower of them: a calm, an angry and a crying one, with unpainted masks on top.</summary>
public static class Maskmonger
{
    static readonly Vector3 Straw = Hex(0xC9A45C);

    /// <summary>Bones of the tower, in addition to those of a human. Each one follows the one below it with a delay.</summary>
    static readonly Bone[] Tower =
    [
        new("mask_calm", Skeleton.Head, new(0, 1.30f, .05f)), new("mask_cross", Skeleton.Bones.Length, new(0, 1.72f, .02f)),
        new("mask_tears", Skeleton.Bones.Length + 1, new(0, 2.16f, 0)), new("mask_blank", Skeleton.Bones.Length + 2, new(0, 2.54f, -.02f)),
    ];

    public static Model Model(ContentLine text, string folder)
    {
        var appearanceRecipes = new AppearanceRecipes(folder);
        var person = appearanceRecipes.Person(text, text);
        // Single throws unless there is exactly one "clothes" line, and the same holds for
        // "weapon" below.
        var mesh = appearanceRecipes.Clothes(person, text.Children.Single(l => l.Word(0) == "clothes"), false);
        Raider.AddFeet(mesh, person);
        Head(mesh, person);
        Pack(mesh);
        mesh.Append(AppearanceRecipes.Weapon(person, text.Children.Single(l => l.Word(0) == "weapon")));
        // Baking comes after the last part is appended, so the tower, the pack and the weapon are
        // included.
        AmbientOcclusion.Bake(mesh, .16f, 1, false, 32, .004f);

        var clips = new ClipLibrary(Path.Combine(folder, "clips.txt"), Path.Combine(folder, "foe_clips.txt"));
        var model = UnitModel.Person(text, clips, mesh);
        model.Nodes.InsertRange(Skeleton.Bones.Length, Tower);
        // The search must follow the insertion, which may have moved this node. If there is none
        // of that name, the index is -1 and the next line throws. The new height of 3.1 is close
        // to the hat's tip at 3.16.
        int top = model.Nodes.FindIndex(node => node.Name == "dummy_top");
        model.Nodes[top] = model.Nodes[top] with { Position = new(0, 3.1f, 0) };
        // Sway is lazy and reads clip.Tracks while it runs. Collecting its results first means
        // that reading has finished before the list grows.
        foreach (var clip in model.Clips)
            clip.Tracks.AddRange([.. Sway(clip)]);
        return model.WithMesh(text, mesh, (1000, 460, 220), FoesStep.Importance, 2750);
    }

    /// <summary>Returns tracks that turn the tower's bones to where the head pointed a moment earlier.</summary>
    static IEnumerable<Track> Sway(BakedClip clip)
    {
        // The last sample is at index "steps". A looping clip needs at least two samples, because
        // Looked divides by this number.
        int steps = clip.Samples - 1;
        Quaternion Looked(int step)
        {
            // A loop wraps around: with 30 steps, -2 becomes 28, and 30 becomes 0. Other clips
            // hold their first pose for times before the start.
            step = clip.Loop ? (step % steps + steps) % steps : Math.Max(0, step);
            var turn = Quaternion.Identity;
            // Walks from the head to the root, whose parent is negative, and puts each parent's
            // turn on the left. The product is the head's turn relative to the whole model. First
            // throws if a bone on the way has no rotation track.
            for (int bone = Skeleton.Head; bone >= 0; bone = Skeleton.Bones[bone].Parent)
            {
                // A track with two rotations is read at index 0 whatever the step, so it counts as
                // unchanging.
                var turns = clip.Tracks.First(t => t.Node == bone && t.Rotations != null).Rotations!;
                turn = turns[turns.Length == 2 ? 0 : step] * turn;
            }
            return turn;
        }
        for (int i = 0; i < Tower.Length; i++)
        {
            var turns = new Quaternion[clip.Samples];
            for (int step = 0; step <= steps; step++)
            {
                // Bone i gets 70 % of the turn that leads from the head's pose 2i samples ago back
                // to the one two samples earlier. For i = 2 at step 10 those are samples 6 and 4,
                // so a nod travels up the tower. The lowest mask gets no turn of its own and stays
                // rigid on the head.
                var (now, before) = (Looked(step - 2 * i), Looked(step - 2 * i - 2));
                turns[step] = i == 0 ? Quaternion.Identity : Quaternion.Normalize(Quaternion.Slerp(Quaternion.Identity,
                    Quaternion.Inverse(now) * before, .7f));
            }
            yield return new(Skeleton.Bones.Length + i) { Rotations = turns };
        }
    }

    static void Head(MeshBuilder mesh, Person person)
    {
        mesh.Bind = BoneWeights.To(Skeleton.Head);
        int skull = mesh.VertexCount;
        mesh.Ball(new(0, 1.42f, -.03f), new(.15f, .165f, .15f), 1, person.Skin * .8f);
        mesh.Smooth(skull, 180);
        foreach (int side in MeshBuilder.Signs)
            HairLock.Add(mesh, [new(side * .13f, 1.42f, -.04f), new(side * .25f, 1.46f, -.08f), new(side * .36f, 1.44f, -.12f)], .06f, .02f,
                person.Skin, person.Skin * 1.1f, Vector3.UnitZ);
        // Seven locks of straw hair fan out down the back: the outermost starts at x .15 and ends
        // at .33.
        for (int i = -3; i <= 3; i++)
        {
            float x = i * .05f;
            HairLock.Add(mesh, [new(x, 1.58f, -.06f), new(x * 1.5f, 1.62f, -.16f), new(x * 2, 1.52f, -.26f), new(x * 2.2f, 1.30f, -.30f)],
                .045f, .012f,
                Straw * .8f, Hex(0xE8CE84), -Vector3.UnitZ);
        }
        // This is the index the first Tower bone will have once Model has inserted it; the layers
        // above count on from there.
        int first = Skeleton.Bones.Length;
        Layer(mesh, first, 1.45f, .07f, .215f, .25f, Teal, Hex(0x8FE8D0), false, 0);
        Layer(mesh, first + 1, 1.92f, .05f, .285f, .275f, Coral, Hex(0xFF6A3A), true, 1);
        Layer(mesh, first + 2, 2.37f, .03f, .245f, .25f, Hex(0x4B7AB8), Hex(0x9FD0FF), false, 2);
        // the unpainted masks, under a straw hat
        mesh.Bind = BoneWeights.To(first + 3);
        int blank = mesh.VertexCount;
        // Limiting d.Z to -.3 flattens the back of the blob, leaving a mask shape instead of an
        // egg.
        mesh.Blob(1, d => new Vector3(.02f, 2.74f, .04f) + new Vector3(d.X, d.Y, MathF.Max(d.Z, -.3f)) * new Vector3(.19f, .19f, .13f),
            d => Mask.Pale * Lerp(.8f, 1.02f, (d.Y + 1) / 2));
        // The first two rings have the same radius and are .03 apart, which gives the brim its
        // thickness. The brim's underside at y 2.86 is below the blank mask's top at 2.93, so the
        // hat sits over it.
        mesh.Loft([Ring(new(.02f, 2.86f, .0f), .34f, .34f, 10), Ring(new(.02f, 2.89f, 0), .34f, .34f, 10),
            Ring(new(.03f, 3.02f, -.02f), .15f, .15f, 10), Ring(new(.06f, 3.16f, -.05f), .015f, .015f, 10)],
            [Straw * .7f, Straw, Straw * 1.1f, Coral]);
        mesh.Smooth(blank, 40);
    }

    static void Layer(MeshBuilder mesh, int bone, float y, float z, float wide, float high, Vector3 marks, Vector3 fire, bool angry,
        int mood)
    {
        mesh.Bind = BoneWeights.To(bone);
        // The angry and the crying mask are stacked a little askew.
        var (lean, shift) = mood == 1 ? (7, .035f) : mood == 2 ? (-8, -.03f) : (0, 0f);
        // Moving the centre to the origin first makes the mask lean around its own middle. Turned
        // around the model's origin, the angry one at y 1.92 would swing about .23 sideways at 7
        // degrees. The last matrix moves it back and adds the shift.
        mesh.Push(
            Matrix4x4.CreateTranslation(0, -y, 0) * Matrix4x4.CreateRotationZ(lean * Degree) * Matrix4x4.CreateTranslation(shift, y, 0));
        int post = mesh.VertexCount;
        // The wooden core is smaller than the mask, at .78 of its width and .86 of its height, and
        // is set .07 back, so the mask's edge stands out around it.
        mesh.Ball(new(0, y, z - .07f), new(wide * .78f, high * .86f, .11f), 1, WoodDark);
        mesh.Smooth(post, 60);
        new Mask
        {
            Center = new(0, y, z), Size = new(wide, high, .13f), Marks = marks, Fire = fire, Chin = .55f, Brow = 1.0f, EyeHeight = .08f,
            EyeSize = mood == 1 ? 1.15f : 1, Tilt = 2, Angry = angry,
        }.Carve(mesh);
        foreach (int side in MeshBuilder.Signs)
        {
            if (mood == 1) // angry: horns and frowning brows
            {
                HairLock.Add(mesh, [new(side * .21f, y + .13f, z), new(side * .38f, y + .20f, z - .02f), new(side * .45f, y + .38f, z - .01f)],
                    .05f,
                    .035f, Coral, Mask.Pale, new(0, 0, 4));
                HairLock.Add(mesh, [new(side * .05f, y + .055f, z + .150f), new(side * .13f, y + .115f, z + .140f),
                    new(side * .23f, y + .17f, z + .09f)], .022f, .02f, Coral * .8f, Coral, new(0, 0, 9));
            }
            else if (mood == 2) // crying: tears
                mesh.Gem(new(side * .115f, y - .11f, z + .125f), new(.036f, .085f, .022f), Hex(0x6FB4F0), Hex(0xCDE8FF), Hex(0x8FC8FA));
            else
                HairLock.Add(mesh, [new(side * .19f, y + .16f, z - .02f), new(side * .30f, y + .15f, z - .04f),
                    new(side * .36f, y + .06f, z - .04f)],
                    .05f, .02f, Teal, Teal * 1.3f, new(0, 0, 4));
        }
        // Popping after the horns, tears and locks lets them lean with their mask. Without it, the
        // next layer would inherit this lean.
        mesh.Pop();
    }

    /// <summary>Adds two more masks on his back.</summary>
    static void Pack(MeshBuilder mesh)
    {
        mesh.Bind = BoneWeights.To(Skeleton.Chest);
        foreach (int side in MeshBuilder.Signs)
        {
            int part = mesh.VertexCount;
            // These masks look backwards, so it is the positive Z side that is flattened. The .06f
            // * side sets the right one at y 1.04 and the left one at .92.
            mesh.Blob(1, d => new Vector3(side * .13f, .98f + .06f * side, -.20f) + new Vector3(d.X, d.Y,
                MathF.Min(d.Z, .25f)) * new Vector3(.11f,
                .14f, .07f), d => Mask.Pale * Lerp(.78f, 1, (d.Y + 1) / 2));
            mesh.Smooth(part, 40);
            // The gem sits at z -.27, the rearmost depth of the blob (-.20 - .07), and .04 above
            // its centre. Its height must keep the same side offset as the mask.
            mesh.Gem(new(side * .13f, 1.02f + .06f * side, -.27f), new(.03f, .045f, .015f), side > 0 ? Coral : Teal, Gold,
                side > 0 ? Coral : Teal);
        }
    }
}
