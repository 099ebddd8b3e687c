/*
 * Measures whole frames of one window with three scenes: a crowd, quads that change each frame,
 * and boxes. Quads and boxes are first drawn by direct Raylib calls, and that time, taken on the
 * same machine, sets the limit for the engine. Each measurement that has built a scene finishes
 * with Begin, so that the next one starts without it. If no window can be opened, the reason is
 * printed and nothing is measured.
 */
using Raylib_cs;
using Camera = Ardo.Engine.Camera;
using Look = Ardo.Engine.Material;
using Mesh = Ardo.Engine.Mesh;

namespace Ardo.Benchmarks;

/// <summary>Measures frames at 1280 × 720 with software rendering, and compares them with direct calls of the graphics library.</summary>
sealed class DrawingBenchmark : Benchmark
{
    const int Quads = 2000;
    const int Boxes = 400;

    public override void Run()
    {
        App.Forget();
        if (Window.Open("Benchmark", 1280, 720, out string error, fine: false) is not { } window)
        {
            Console.WriteLine($"       left out: {error}");
            return;
        }
        using (window)
        {
            MeasureCrowd(window);
            MeasureQuads(window);
            MeasureMeshes(window);
        }
    }

    static void Begin(Window window)
    {
        // Ended before Forget, while App.Loop still gives the loop of the finished scene.
        App.Loop.End();
        App.Forget();
        window.Attach();
    }

    void MeasureCrowd(Window window)
    {
        if (!Crowd.OpenContent())
        {
            Console.WriteLine("       people left out: build the content first");
            return;
        }
        Crowd.Stand(100);
        App.System<RenderScene>().LodScale = 1; // low detail, which the game itself chooses when frames take long
        // The limit is 33.3 ms, which is 30 frames per second.
        Tell("100 people, animated and drawn", Median(() => window.Frame(.025), 100), "ms", 1000 / 30.0);
        ClipPlayers clips = App.System<ClipPlayers>();
        Tell("their clips alone", Median(() =>
        {
            // The clip system runs here outside a frame, so the time step is set by hand.
            App.Loop.Clock.Delta = .025f;
            clips.Run(Phase.Routines);
        }), "ms", 1.5);
        Begin(window);
    }

    void MeasureQuads(Window window)
    {
        // Each of the four channels is 200, like the colour of the picture that Raylib draws, so
        // both sides blend the same pixels.
        Texture picture = new(64, 64, [.. Enumerable.Repeat((byte)200, 64 * 64 * 4)]);
        Texture2D theirs = Raylib.LoadTextureFromImage(Raylib.GenImageColor(64, 64, new Raylib_cs.Color(200, 200, 200, 200)));
        double baseline = Median(() =>
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            for (int i = 0; i < Quads; i++)
                Raylib.DrawTexturePro(theirs, new(0, 0, 64, 64), new(Place(i).X, Place(i).Y, 24, 24), default, 0, Raylib_cs.Color.White);
            Raylib.EndDrawing();
        }, 100);

        // Size 360 is half the window's height, so one unit is one pixel. Near is negative because
        // the quads lie at z = 0, in the camera's own plane.
        Camera camera = new Node("camera").Add<Camera>();
        (camera.Orthographic, camera.Size, camera.Clear, camera.Near) = (true, 360, ClearMode.Color, -1);
        UiBatch batch = new() { Texture = picture, Vertices = new UiVertex[Quads * 4], Count = Quads * 4 };
        camera.PreCull.Add(_ =>
        {
            // Cleared first, or the batch would be added once more with every frame.
            camera.Batches.Clear();
            camera.Batches.Add(batch);
        });
        double own = Median(() =>
        {
            for (int i = 0; i < Quads * 4; i++)
            {
                // The corners go (0,0), (0,1), (1,1), (1,0). Vertex 6 is the third corner of quad
                // 1, so it lies at (37 + 24 - 640, 91 + 24 - 360) = (-579, -245).
                Vector2 corner = new(i % 4 > 1 ? 1 : 0, i % 4 is 1 or 2 ? 1 : 0);
                Vector2 place = Place(i / 4) + (corner * 24) - new Vector2(640, 360);
                batch.Vertices[i] = new() { Position = new(place, 0), Uv = corner, Rgba = uint.MaxValue };
            }
            // Marks the vertices as changed, since the array itself stays the same object.
            batch.Version++;
            window.Frame(.025);
        }, 100);
        Tell($"{Quads} quads through the library's own calls", baseline, "ms");
        Tell($"{Quads} new quads", own, "ms", baseline * 1.3);
        Begin(window);
    }

    void MeasureMeshes(Window window)
    {
        Raylib_cs.Mesh box = Raylib.GenMeshCube(1, 1, 1);
        Raylib_cs.Material material = Raylib.LoadMaterialDefault();
        Camera3D eye = new(new(0, 12, -24), Vector3.Zero, Vector3.UnitY, 50, CameraProjection.Perspective);
        double baseline = Median(() =>
        {
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            Raylib.BeginMode3D(eye);
            // System.Numerics keeps a translation in the last row and Raylib in the last column,
            // hence the transposition.
            for (int i = 0; i < Boxes; i++)
                Raylib.DrawMesh(box, material, Matrix4x4.Transpose(Matrix4x4.CreateTranslation(Spot(i))));
            Raylib.EndMode3D();
            Raylib.EndDrawing();
        }, 100);

        Mesh own = Own(box);
        Look plain = new("prop");
        for (int i = 0; i < Boxes; i++)
        {
            MeshRenderer renderer = new Node("box") { Position = Spot(i) }.Add<MeshRenderer>();
            (renderer.Mesh, renderer.SharedMaterial) = (own, plain);
        }
        // Looks from the same point to the origin as the eye above, with the same angle of view.
        Camera camera = new Node("camera") { Position = eye.Position, Forward = -eye.Position }.Add<Camera>();
        (camera.FieldOfView, camera.Clear) = (50, ClearMode.Color);
        double time = Median(() => window.Frame(.025), 100);
        Tell($"{Boxes} meshes through the library's own calls", baseline, "ms");
        Tell($"{Boxes} meshes", time, "ms", baseline * 1.3);
        Begin(window);
    }

    /// <summary>
    /// 1256 and 696 are the window's size less the 24 pixels of a quad, so each quad lies fully
    /// inside. Quad 40 is at (224, 160).
    /// </summary>
    static Vector2 Place(int i) => new(i * 37 % 1256, i * 91 % 696);

    static Vector3 Spot(int i) => new((i % 20 * 1.5f) - 15, 0, (i / 20 * 1.5f) - 15);

    /// <summary>
    /// Copies the geometry out of the library's memory and widens the indices to int. The mesh
    /// needs an index list, which is read with three entries per triangle.
    /// </summary>
    static unsafe Mesh Own(Raylib_cs.Mesh mesh) =>
        new()
        {
            Vertices = new Span<Vector3>(mesh.Vertices, mesh.VertexCount).ToArray(),
            Triangles = [.. Enumerable.Range(0, mesh.TriangleCount * 3).Select(i => (int)mesh.Indices[i])],
        };
}
