/*
 * Tests the models, clothes, weapons and clips of characters, made from the project's real
 * content. Some tests write models with ClassModels and load the .glb files again; others stay in
 * memory, bake a clip with ClipBaker and pose the skeleton with ClipSampler at single samples.
 * Most questions are then geometric: how low a vertex lies, how far two bones are apart, or which
 * surface a ray hits first. Where things are compared across bones, the indices are those of
 * Skeleton.
 */
using System.Numerics;
using Ardo.Builder.World;
using SharpGLTF.Schema2;
using Xunit;

namespace Ardo.Builder.Tests.World;

/// <summary>Checks character models in the form in which the client's importer reads them.</summary>
public sealed class PeopleTests : IDisposable
{
    readonly string made = Directory.CreateTempSubdirectory("people").FullName;

    public void Dispose() => Directory.Delete(made, true);

    [Fact]
    public void A_class_has_a_body_with_clips_and_parts_that_fit_its_bones()
    {
        string content = ProjectFolder.Find("content");
        var files = new StepFiles(content, made);
        var appearanceRecipes = new AppearanceRecipes(Path.Combine(content, "world"));
        var clips = new ClipLibrary(Path.Combine(content, "world", "clips.txt"));
        var archer = appearanceRecipes.Classes.Single(c => c.Word(1) == "archer");
        // The models are written by many small jobs that may run at the same time. ForEach returns
        // when all are done, so the files can be loaded after it.
        Parallel.ForEach(new ClassModels(files, appearanceRecipes, clips, archer, archer.Children.Single(b => b.Word(0) == "female")).Work(), make => make());

        string folder = Path.Combine(made, "bundle/unit/pc/archer_female");
        var body = ModelRoot.Load(Path.Combine(folder, "prefabs/archer_female_inlobby.glb"));
        // The body is only a skeleton with clips. What can be seen comes from the parts, which are
        // separate files.
        Assert.All(body.LogicalNodes, node => Assert.Null(node.Mesh));
        foreach (string name in new[] { "bip001 head", "r_weapon", "back_weapon_6", "dummy_top", "dummy_lhand" })
            Assert.Contains(body.LogicalNodes, n => n.Name == name);
        // Only clips with extras are held to end as they began; others, such as a fall, may end in
        // another pose.
        Assert.All(body.LogicalAnimations.Where(a => a.Extras != null), LoopsWithoutAJump);

        foreach (string slot in new[] { "armour", "helmet", "shoes" })
        {
            string name = $"archer_{slot}_1_female";
            var part = ModelRoot.Load(Path.Combine(folder, slot, name, name + ".glb"));
            // A part has four versions of its mesh, listed from the most triangles to the fewest.
            int[] triangles = [.. part.LogicalNodes.Where(n => n.Mesh != null).Select(n => n.Mesh.Primitives.Sum(p => p.GetTriangleIndices().Count()))];
            Assert.Equal(4, triangles.Length);
            Assert.Equal(triangles.OrderDescending(), triangles);
            var skin = part.LogicalSkins.Single();
            // The parts are matched to the body by the names of the bones, so a joint that the
            // body lacks would have nothing to follow.
            for (int i = 0; i < skin.JointsCount; i++)
                Assert.Contains(body.LogicalNodes, n => n.Name == skin.GetJoint(i).Joint.Name);
        }
    }

    [Fact]
    public void An_archer_draws_the_string_and_lets_it_go()
    {
        var clips = new ClipLibrary(Path.Combine(ProjectFolder.Find("content"), "world", "clips.txt"));
        var shot = ClipBaker.Bake(clips, clips.AnimationsOf("archer").Single(m => m.Name == "attack01"), "archer");
        // Clips have 30 samples a second, so .4 is sample 12, where the hand holds the string, and
        // .5 is sample 15, where the string has sprung back.
        Assert.True(ToHand(.4f) < .02f);
        Assert.True(ToHand(.5f) > .2f);

        float ToHand(float second)
        {
            var places = ClipSampler.At(Skeleton.Bones, shot, (int)(second * 30));
            // The matrices move points from the rest pose to the pose of the clip, which is why
            // they are applied to the rest position of the bone.
            Vector3 At(int bone) => Vector3.Transform(Skeleton.Rest(bone), places[bone]);
            return Vector3.Distance(At(Skeleton.Bowstring), At(Skeleton.RightWeapon));
        }
    }

    [Fact]
    public void A_string_stays_a_string_from_afar()
    {
        var far = Simplifier.Reduce(WeaponOf("archer"), 30, 180);
        foreach (var triangle in far.Vertices.Chunk(3).Where(t => t.Any(v => v.Bind.First == Skeleton.Bowstring)))
        {
            var (a, b, c) = (triangle[0].Position, triangle[1].Position, triangle[2].Position);
            float longest = MathF.Max(Vector3.Distance(a, b), MathF.Max(Vector3.Distance(b, c), Vector3.Distance(c, a)));
            // Twice the area divided by the longest side is the height of the triangle, here the
            // thickness of the string. A triangle 1 m long with a cross product of .005 is 5 mm
            // thick and passes; more than 1 cm fails.
            Assert.InRange(Vector3.Cross(b - a, c - a).Length() / longest, 0, .01f);
        }
    }

    /// <summary>
    /// The last value is the lowest height, in metres, that a vertex of the weapon may reach at any
    /// sample of the clip.
    /// </summary>
    [Theory]
    [InlineData("warrior", "hit_getup", -.12f)] // only the sword's pommel may sink into the ground
    [InlineData("warrior", "die", -.12f)]
    [InlineData("warrior", "revival", -.2f)]
    [InlineData("warrior", "skill06", -.2f)]
    [InlineData("sorceress", "die", -.12f)]
    [InlineData("sorceress", "sit_loop", -.12f)]
    [InlineData("archer", "sit_loop", -.12f)]
    public void A_weapon_lies_on_the_ground_and_not_in_it(string job, string clip, float deepest)
    {
        var clips = new ClipLibrary(Path.Combine(ProjectFolder.Find("content"), "world", "clips.txt"));
        var weapon = WeaponOf(job);
        // The clip is baked with the outline of the same mesh that is measured below, so both must
        // come from one call of WeaponOf.
        var moves = ClipBaker.Bake(clips, clips.AnimationsOf(job).Single(m => m.Name == clip), job, new HeldOutline(weapon));
        for (int sample = 0; sample < moves.Samples; sample++)
        {
            var places = ClipSampler.At(Skeleton.Bones, moves, sample);
            Assert.InRange(weapon.Vertices.Min(v => ClipSampler.Moved(v, places).Y), deepest, 2);
        }
    }

    [Theory]
    [InlineData("die")]
    [InlineData("hit_knockdown_loop")]
    public void A_long_skirt_lies_flat_on_the_legs_of_whoever_lies(string clip)
    {
        var appearanceRecipes = new AppearanceRecipes(Path.Combine(ProjectFolder.Find("content"), "world"));
        var clips = new ClipLibrary(Path.Combine(ProjectFolder.Find("content"), "world", "clips.txt"));
        var group = appearanceRecipes.Classes.Single(c => c.Word(1) == "sorceress");
        var robe = appearanceRecipes.Clothes(
            appearanceRecipes.Person(group, group.Children.Single(b => b.Word(0) == "female")), group.Children.First(l => l.Word(0) == "clothes"), false);
        var places = ClipSampler.At(Skeleton.Bones, ClipBaker.Bake(clips, clips.AnimationsOf("sorceress").Single(m => m.Name == clip), "sorceress"), 0);
        // The hem is chosen by its height in the rest pose, below 10 cm, but measured in the pose
        // of the clip.
        float[] hem = [.. robe.Vertices.Where(v => v.Position.Y < .1f).Select(v => ClipSampler.Moved(v, places).Y)];
        Assert.InRange(hem.Max() - hem.Min(), .1f, .5f); // the difference would be 0.7 m if the hem didn't follow the pose
    }

    /// <summary>
    /// Builds the first weapon listed for the class, in the hands of its male body.
    /// </summary>
    static MeshBuilder WeaponOf(string job)
    {
        var appearanceRecipes = new AppearanceRecipes(Path.Combine(ProjectFolder.Find("content"), "world"));
        var group = appearanceRecipes.Classes.Single(c => c.Word(1) == job);
        return AppearanceRecipes.Weapon(appearanceRecipes.Person(group, group.Children.Single(b => b.Word(0) == "male")),
            group.Children.First(l => l.Word(0) == "weapon"));
    }

    [Fact]
    public void A_cape_has_a_back_below_it_and_lies_over_the_skirt()
    {
        string content = ProjectFolder.Find("content");
        var appearanceRecipes = new AppearanceRecipes(Path.Combine(content, "world"));
        var cleric = appearanceRecipes.Classes.Single(c => c.Word(1) == "cleric");
        var clips = new ClipLibrary(Path.Combine(content, "world", "clips.txt"));
        var models = new ClassModels(new(content, made), appearanceRecipes, clips, cleric, cleric.Children.Single(b => b.Word(0) == "male"));
        Parallel.ForEach(models.Work(), make => make());

        var armour = ModelRoot.Load(Path.Combine(made, "bundle/unit/pc/cleric/armour/cleric_armour_1/cleric_armour_1.glb"));
        var near = armour.LogicalMeshes[0].Primitives.Single();
        var places = near.GetVertexAccessor("POSITION").AsVector3Array();
        var corners = near.GetTriangleIndices().SelectMany(t => new[] { t.A, t.B, t.C });
        // RayTree takes three vertices a triangle, so the indexed mesh is written out corner by
        // corner.
        var body = new RayTree([.. corners.Select(i => new Vertex { Position = places[i] })]);
        // Shoots from inside the body to the front and to the back. A miss is negative and falls
        // out of the range, so a hole in the back fails just like a surface at the wrong distance.
        for (float y = .8f; y < .94f; y += .02f)
        {
            for (float x = -.08f; x < .09f; x += .02f)
            {
                foreach (float side in new[] { -1, 1 })
                    Assert.InRange(body.Hit(new(x, y, 0), new(0, 0, side), 1, false), .05f, .15f);
            }
        }

        var joints = near.GetVertexAccessor("JOINTS_0").AsVector4Array();
        // Splits the mesh into cape and the rest by the first joint of a triangle's first corner.
        // This relies on the joints in the file having the same numbers as the bones in Skeleton.
        var sides = corners.Chunk(3).ToLookup(t => joints[(int)t[0]].X is >= Skeleton.Cape1 and <= Skeleton.Cape3);
        RayTree Of(bool cape) => new([.. sides[cape].SelectMany(t => t).Select(i => new Vertex { Position = places[i] })]);
        var (cloth, below) = (Of(cape: true), Of(cape: false));
        for (float y = .45f; y < .9f; y += .005f)
        {
            for (float x = -.2f; x < .2f; x += .01f)
            {
                var from = new Vector3(x, y, -1);
                var (over, worn) = (cloth.Hit(from, Vector3.UnitZ, 1, false), below.Hit(from, Vector3.UnitZ, 1, false));
                // Rays come from behind, so the smaller distance is the outer surface. Where both
                // are hit, the cape needs 4 cm of room over what is worn below it; places that
                // only one of them covers don't count.
                if (over >= 0 && worn >= 0)
                    Assert.True(worn - over > .04f, $"a skirt that sways comes through at {from}");
            }
        }

        var weights = near.GetVertexAccessor("WEIGHTS_0").AsVector4Array();
        // Rebuilds vertices from the file with two joints and the weight of the first, which is
        // what ClipSampler.Moved needs to pose them.
        Vertex[] all = [.. corners.Select(i => (int)i).Select(i =>
            new Vertex { Position = places[i], Bind = new((int)joints[i].X, (int)joints[i].Y, weights[i].X) })];
        foreach (string name in new[] { "sit_loop", "attack03", "run" })
        {
            var clip = ClipBaker.Bake(clips, clips.AnimationsOf("cleric").First(m => m.Name == name), "cleric");
            // Looks at every third sample only, as each needs two new ray trees.
            for (int sample = 0; sample < clip.Samples; sample += 3)
                SkirtStaysBelowCape(all, ClipSampler.At(Skeleton.Bones, clip, sample), $"{name} {sample}");
        }
    }

    /// <summary>Checks from behind the hips, where players see it, that the skirt doesn't stick through the cape.</summary>
    static void SkirtStaysBelowCape(Vertex[] corners, Matrix4x4[] pose, string moment)
    {
        // Undoes the movement of the hips, so that a ray along z still comes from behind when the
        // character sits, leans or turns.
        Matrix4x4.Invert(pose[Skeleton.Hips], out var upright);
        var sides = corners.Chunk(3).ToLookup(t => t[0].Bind.First is >= Skeleton.Cape1 and <= Skeleton.Cape3);
        RayTree Of(IEnumerable<Vertex[]> triangles) =>
            new([.. triangles.SelectMany(t => t).Select(v => v with { Position = Vector3.Transform(ClipSampler.Moved(v, pose), upright) })]);
        var cape = Of(sides[true]);
        // One corner bound to the back of the skirt is enough, so triangles that reach over to
        // other bones are included.
        var skirt = Of(sides[false].Where(t => t.Any(v => v.Bind.First == Skeleton.SkirtBack || v.Bind.Second == Skeleton.SkirtBack)));
        for (float y = .5f; y < .85f; y += .01f)
        {
            for (float x = -.06f; x < .07f; x += .02f)
            {
                var from = new Vector3(x, y, -2);
                var (over, below) = (cape.Hit(from, Vector3.UnitZ, 3, false), skirt.Hit(from, Vector3.UnitZ, 3, false));
                // The cape must be hit first: 1.80 for it and 1.85 for the skirt is fine, while
                // 1.85 and 1.80 fails and is reported as about .05.
                Assert.True(over < 0 || below < 0 || over < below, $"{moment}: the skirt comes through at {from}, by {over - below}");
            }
        }
    }

    /// <summary>
    /// Goes through all nodes of the model and compares their local transforms at the start and at
    /// the end of the clip. The limit of .999 for turns allows about 5 degrees.
    /// </summary>
    static void LoopsWithoutAJump(Animation clip)
    {
        foreach (var node in clip.LogicalParent.LogicalNodes)
        {
            var (start, end) = (node.GetLocalTransform(clip, 0), node.GetLocalTransform(clip, clip.Duration));
            Assert.True(Vector3.Distance(start.Translation, end.Translation) < .001f, $"{clip.Name} moves {node.Name}");
            Assert.True(MathF.Abs(Quaternion.Dot(start.Rotation, end.Rotation)) > .999f, $"{clip.Name} turns {node.Name}");
        }
    }

    [Theory]
    [InlineData("walk_front", 1.45f)]
    [InlineData("run_normal", 4.6f)]
    public void A_foot_on_the_ground_does_not_slide(string name, float speed)
    {
        var clips = new ClipLibrary(Path.Combine(ProjectFolder.Find("content"), "world", "clips.txt"));
        var gait = (Gait)clips.AnimationsOf("warrior").Single(m => m.Name == name);
        // The time in seconds for which a foot stays on the ground, as a share of the whole gait.
        float carried = gait.Length * gait.Carry;
        float start = gait.PoseAt(0)[PoseChannel.RightFoot].Z;
        // Measures just before the foot is lifted, at 99% of that time.
        float end = gait.PoseAt(carried * .99f)[PoseChannel.RightFoot].Z;
        // The pose is relative to the body, so a foot that stands still on the ground must move
        // back at walking speed. At 1.45 m/s and, say, .5 s on the ground it has to cover 1.45 *
        // .495 = .718 m.
        Assert.Equal(speed * carried * .99f, start - end, .001f);
    }
}
