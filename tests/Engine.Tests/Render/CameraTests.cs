/*
 * Checks the camera's conversions between world and screen, and what a CameraView collects for
 * drawing: which renderers, in which order and at which level of detail. Tests place renderers
 * with Stand or Person, fill a view from the RenderScene system, and read its items. A view
 * remembers its choices from one Fill to the next, so tests of the level of detail depend on
 * whether they use a fresh view or keep one.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public class CameraTests : TestHost
{
    readonly Camera m_camera = new Node("camera").Add<Camera>();

    [Theory]
    [InlineData(false, 0)]
    [InlineData(false, 135)]
    [InlineData(true, 40)]
    public void APointComesBackFromTheScreen(bool orthographic, float yaw)
    {
        m_camera.Orthographic = orthographic;
        m_camera.Node.Position = new(3, 2, -5);
        m_camera.Node.Angles = new(10, yaw, 0);
        // Given in the camera's own space: to the right, up, and 12 ahead. The expected half of
        // the screen is therefore the same for each yaw, and the depth in seen.Z must be 12.
        var point = m_camera.Node.ToWorld(new(1.5f, .8f, 12));

        var seen = m_camera.ToScreen(point);

        Assert.InRange(seen.X, 641, 1279); // right of the screen's middle
        Assert.InRange(seen.Y, 361, 719); // above the middle
        Assert.Equal(12, seen.Z, .001f);
        Assert.True(Vector3.Distance(point, m_camera.ToWorld(seen)) < .01f);
        var ray = m_camera.RayAt(new(seen.X, seen.Y));
        // The cross product grows with the point's distance from the ray, so nearly zero means
        // that the ray goes through it.
        Assert.True(Vector3.Cross(point - ray.Origin, ray.Direction).Length() < .01f);
    }

    [Fact]
    public void TheViewFollowsItsPartOfThePictureAndAnOwnProjection()
    {
        m_camera.Target = new(400, 200);
        m_camera.Rect = new(.5f, 0, .5f, 1);
        Assert.Equal(1, m_camera.Aspect);
        // The right half of a 400 by 200 target starts at x = 200 and is 200 wide, hence the
        // aspect of 1 and a middle at (300, 100).
        Assert.Equal(new Vector2(300, 100), new Vector2(m_camera.ToScreen(new(0, 0, 5)).X, m_camera.ToScreen(new(0, 0, 5)).Y));

        var usual = m_camera.ToViewport(new(1, 0, 5));
        m_camera.Projection = Matrix4x4.CreateScale(.1f);
        Assert.NotEqual(usual, m_camera.ToViewport(new(1, 0, 5)));
        // Null gives the projection back to the camera, which then has to yield the same numbers
        // as before.
        m_camera.Projection = null;
        Assert.Equal(usual, m_camera.ToViewport(new(1, 0, 5)));
    }

    [Theory]
    [InlineData("Default", 0, 0, 10, true)]
    [InlineData("Default", 0, 0, -10, false)] // behind the camera
    [InlineData("Default", 60, 0, 10, false)] // outside the field of view
    [InlineData("Monster", 0, 0, 10, false)] // a layer that the camera doesn't draw
    [InlineData("NPC", 0, 0, 25, true)]
    [InlineData("NPC", 0, 0, 35, false)] // farther away than the layer's maximum distance
    public void ItSeesWhatIsInView(string layer, float x, float y, float z, bool seen)
    {
        m_camera.Mask = ~Layers.Mask("Monster");
        // Limits this layer alone: an NPC is seen at 25 and gone at 35, though both are in the
        // field of view.
        m_camera.LayerDistances[Layers.Index("NPC")] = 30;
        var renderer = Stand("thing", new(x, y, z));
        renderer.Node.SetLayer(layer);

        Step();

        // Visible is set by the frame that Step runs, while Drawn fills a view of its own. Both
        // must agree.
        Assert.Equal(seen, renderer.Visible);
        Assert.Equal(seen ? ["thing"] : [], Drawn());
        renderer.Node.Active = false;
        Step();
        Assert.Empty(Drawn());
    }

    [Fact]
    public void SolidThingsComeFirstAndWhatShinesThroughComesFromFarToNear()
    {
        Stand("near glass", new(0, 0, 5), "particle");
        Stand("wall", new(0, 0, 30));
        Stand("far glass", new(0, 0, 20), "particle");
        Stand("fading", new(0, 0, 9), "character").Material.Set("_Alpha", .5f);
        Stand("first", new(0, 0, 40)).Material.Queue = 5;
        // What one sees through comes last, or it would hide the effects behind it.
        Stand("sheer foe", new(0, 0, 4), "character").Material.Set("_Alpha", .3f);
        Stand("sheer tree", new(0, 0, 6), "ardo/worldModelFadeInOut_Tree").Material.Set("_ClipParams", new Vector4(0, 0, 0, .3f));

        Step();

        // Queue 5 puts "first" ahead although it is farthest away. The character with an alpha of
        // .5 still comes before the glass, the one with .3 after it. Within the glass and within
        // the sheer things, the farther one leads: 20 before 5, and 6 before 4.
        Assert.Equal(["first", "wall", "fading", "far glass", "near glass", "sheer tree", "sheer foe"], Drawn());
    }

    [Fact]
    public void FarThingsAreDrawnSimpler()
    {
        var renderer = Stand("house", new(0, 0, 5));
        renderer.LodMeshes = [new Mesh { Name = "middle" }, new Mesh { Name = "far" }];
        string At(float distance)
        {
            renderer.Node.Position = new(0, 0, distance);
            Step();
            // View makes a new CameraView each time, so the choice depends on the distance and not
            // on the level used before.
            return View().Items[0].Mesh!.Name;
        }

        Assert.Equal(["house", "middle", "far"], [At(5), At(20), At(60)]);
    }

    [Fact]
    public void AStillPictureKeepsItsDetailsWhenTheMachineGrowsSlow()
    {
        var renderer = Stand("house", new(0, 0, 20));
        renderer.LodMeshes = [new Mesh { Name = "middle" }];
        // One view is kept for the whole test, because what it remembers is the subject here.
        var view = new CameraView(m_camera);
        string With(float scale, float distance, int frames = 1)
        {
            App.System<RenderScene>().LodScale = scale;
            renderer.Node.Position = new(0, 0, distance);
            for (int i = 0; i < frames; i++)
                view.Fill(App.System<RenderScene>());
            return view.Items[0].Mesh!.Name;
        }

        // in the first frames a view changes its level of detail at once, since the loading screen still covers it
        Assert.Equal(["middle", "house"], [With(1, 20), With(.3f, 20)]);
        Assert.Equal("house", With(.3f, 20, frames: 40));
        // The same scale and distance gave "middle" at first. After the early frames a change of
        // LodScale alone no longer switches the mesh, so a still picture doesn't flicker.
        Assert.Equal("house", With(1, 20, frames: 40));
        // Once the distance changes, from 20 to 23, the view chooses anew.
        Assert.Equal("middle", With(1, 23));
    }

    [Fact]
    public void OnASlowMachineTheHeroAndTheNearestKeepTheirFullFormAndNobodyIsHalfSimplified()
    {
        App.System<RenderScene>().LodScale = 1.6f;
        // The hero stands at 9, behind the others at 6.2 to 8.2, so that nearness can't be why it
        // keeps its full form.
        m_camera.Subject = Person("hero", 9);
        string[] names = ["a", "b", "c", "d", "e", "f"];
        foreach (string name in names)
            Person(name, 6.2f + names.IndexOf(name) * .4f);
        var view = new CameraView(m_camera);
        view.Fill(App.System<RenderScene>());
        view.Fill(App.System<RenderScene>());

        var shown = view.Items.ToArray().GroupBy(item => item.Renderer.Node.Root.Name).ToDictionary(
            body => body.Key, body => body.Select(item => item.Mesh!.Name).Distinct().ToArray());

        // Each body has two parts. A single distinct mesh name means that both were given the same
        // level.
        Assert.All(shown.Values, parts => Assert.Single(parts));
        // The four nearest, up to d at 7.4, stay "near" besides the hero, while e and f are
        // simplified.
        Assert.Equal(["a", "b", "c", "d", "hero"], shown.Where(body => body.Value[0] == "near").Select(body => body.Key).Order());

        // The distances of head and shoes differ, but both must get the same level of detail.
        static Node Person(string name, float distance)
        {
            Node body = new(name) { Position = new(0, 0, distance) }, bone = new("bone", body);
            // One part at the feet and one at the head, both hung on the same bone.
            foreach (float height in (ReadOnlySpan<float>)[0, 1.5f])
            {
                var part = new Node("part", body).Add<SkinnedRenderer>();
                part.Mesh = new Mesh
                {
                    Name = "near", Vertices = [new(-.2f, height, 0), new(0, height + .4f, 0), new(.2f, height, 0)], Triangles = [0, 1, 2],
                    BindPoses = [Matrix4x4.CreateTranslation(0, -1.95f, 0)],
                };
                part.LodMeshes = [new Mesh { Name = "middle" }, new Mesh { Name = "far" }];
                part.Bones = [bone];
                part.SharedMaterial = new Material("character");
            }
            return body;
        }
    }

    /// <summary>
    /// The mesh carries the name of its node, which lets tests tell the full form from the
    /// LodMeshes by name. Each call makes its own material, so a value set for one thing leaves the
    /// others alone.
    /// </summary>
    MeshRenderer Stand(string name, Vector3 position, string shader = "prop")
    {
        var renderer = new Node(name) { Position = position }.Add<MeshRenderer>();
        renderer.Mesh = new Mesh { Name = name, Vertices = [new(-.5f, 0, 0), new(0, 1, 0), new(.5f, 0, 0)], Triangles = [0, 1, 2] };
        renderer.SharedMaterial = new Material(shader);
        return renderer;
    }

    CameraView View()
    {
        var view = new CameraView(m_camera);
        view.Fill(App.System<RenderScene>());
        return view;
    }

    List<string> Drawn()
    {
        var names = new List<string>();
        foreach (var item in View().Items)
            names.Add(item.Renderer.Node.Name);
        return names;
    }
}
